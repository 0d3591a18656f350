/** The maker's articles to which the installer's pages link. */

import { skuLabels } from '#fleet/installer/cables/cable_constants.ts';
import { installerHelpLinks } from '#fleet/installer/installer_help_constants.ts';
import type { CloudRoute } from '../server.ts';
import { answerWebPage } from '../web_page.ts';

/** A link may name a section by its id. */
type Section = readonly [id: string, heading: string, html: string];

/**
 * Turns a link of the installer's pages into the route that answers it. The title, headings and
 * bodies go into the page as HTML without escaping here, so they must be written as valid markup:
 * an ampersand in a heading has to be an entity.
 */
function makeArticle(link: string, title: string, sections: readonly Section[]): CloudRoute {
  // Only the path counts; host, query and fragment are dropped. A link to /help/cables#ports is
  // served at /help/cables, and the browser finds the section itself. Two links that differ only
  // in their fragment would therefore claim the same route. A link that isn't a full address
  // throws here, while the module loads.
  const path = new URL(link).pathname;
  // The sections are built once, when the module loads, and keep the order of the list. The id
  // becomes the anchor, so renaming one breaks the links that name it, though the page still opens
  // at its top.
  const html = sections.map(([id, heading, body]) => `<section id="${id}"><h2>${heading}</h2>${body}</section>`);
  return { method: 'GET', path, answer: () => answerWebPage(title, html.join(''), path) };
}

/**
 * Made from the same labels that the installer's pages use, so a cable added there appears in the
 * guide without a change here.
 */
const cableList = Object.entries(skuLabels).map(([sku, label]) => `<li><b>${sku}</b>: ${label}</li>`);

/**
 * The links come from the installer's constants, so an address changed there moves its article
 * along.
 */
export const routes: readonly CloudRoute[] = [
  makeArticle(installerHelpLinks.gatewayInstallation, 'Install the vehicle gateway', [
    [
      'connect',
      '1. Connect it',
      '<p>With the engine off, plug the cable into the diagnostic port, and its other end into the gateway until it clicks.</p>',
    ],
    [
      'mount',
      '2. Mount it',
      '<p>Tie the gateway down under the dashboard, label up, with no metal above it. Keep the cable clear of the pedals.</p>',
    ],
    [
      'verify',
      '3. Verify it',
      '<p>Start the engine. The light turns from orange to green within ten minutes, and the app ticks off its checks.</p>',
    ],
  ]),
  makeArticle(installerHelpLinks.gatewayTroubleshooting, 'Gateway troubleshooting', [
    [
      'dark',
      'No light',
      '<p>The gateway has no power. Check both ends of the cable, and the fuse of the diagnostic port.</p>',
    ],
    [
      'orange',
      'An orange light',
      '<p>It is looking for a signal. Leave the garage, and take the vehicle on a short trip.</p>',
    ],
  ]),
  makeArticle(installerHelpLinks.gatewayProduct, 'The vehicle gateway', [
    [
      'purpose',
      'What it does',
      "<p>It reports the vehicle's position, engine data and fault codes, and connects a dash camera.</p>",
    ],
    [
      'models',
      'Two models',
      '<p>The TR70 takes the cables that begin with WRH-TR-M, the newer TR90 those with WRH-TR-N.</p>',
    ],
  ]),
  makeArticle(installerHelpLinks.cableGuide, 'Which cable connects the gateway?', [
    [
      'ports',
      'Find the port',
      '<p>It is under the dashboard, on the side of the driver. Trucks have a round port with 6 or 9 pins, vans and cars a flat one with 16.</p>',
    ],
    ['cables', 'All cables', `<ul>${cableList.join('')}</ul>`],
  ]),
  makeArticle(installerHelpLinks.rp1226Cable, 'Cable install guide', [
    [
      'rp1226',
      'RP1226',
      '<p>Newer trucks have this port of 14 pins behind the dashboard, near the fuses. Using it leaves the diagnostic port free for the workshop.</p>',
    ],
    [
      'j1939',
      'J1939',
      '<p>Push the round plug of 9 pins into the diagnostic port, and turn its ring until it locks.</p>',
    ],
  ]),
  makeArticle(installerHelpLinks.remoteTachograph, 'Remote tachograph installation', [
    [
      'fms-port',
      'With an FMS port',
      '<p>The port is green, has 12 pins, and is usually behind the radio or the fuses. The FMS cable alone is enough.</p>',
    ],
    [
      'tachograph',
      'Without one',
      '<p>Plug the tachograph cable into the back of the tachograph. For remote downloads, connect the download cable to the gateway through the USB hub.</p>',
    ],
  ]),
];
