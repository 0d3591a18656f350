/** The web sites that the driver app's help leads to, with as much as it takes to see that it gets there. */

import { helpHosts } from '#connection/hosts/deployment_constants.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { helpCenterUrl } from '#driver/help/help_constants.ts';
import type { CloudRoute } from '../server.ts';
import { answerWebPage } from '../web_page.ts';

const { supportPhoneNumber, supportEmail } = buildRecord.current;
const contact = `<aside>Call ${supportPhoneNumber} or write to ${supportEmail}.</aside>`;

function makePage(path: string, title: string, html: string): CloudRoute {
  return { method: 'GET', path, answer: () => answerWebPage(title, html, path) };
}

export const routes: readonly CloudRoute[] = [
  makePage(
    new URL(helpCenterUrl).pathname,
    'Help for drivers',
    `<p>Your fleet manager can reset your password, change your home terminal and correct your license number. For anything else, we are there day and night.</p>${contact}`,
  ),
  makePage(
    '/FAQ',
    'Questions about ELDs',
    `<p>This stands in for the regulator's own page, which can't be reached from here. It is at ${helpHosts.regulator}/FAQ.</p>`,
  ),
];
