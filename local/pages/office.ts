/** The office at "/local/office": what has arrived from a driver, and what is done for him there. One file a desk. */

import { messageOf } from '#core/texts/error_messages.ts';
import type { OfficeDriver } from '../levers/office_levers.ts';
import { accountDesk } from './office/account_desk.ts';
import { alertsDesk } from './office/alerts_desk.ts';
import type { Desk } from './office/desk.ts';
import { element, pullLever } from './office/desk.ts';
import { documentsDesk } from './office/documents_desk.ts';
import { inspectionsDesk } from './office/inspections_desk.ts';
import { messagesDesk } from './office/messages_desk.ts';
import { routesDesk } from './office/routes_desk.ts';

/**
 * Their order is that of the links, and the first opens when the address names no known desk.
 */
const desks: readonly Desk[] = [documentsDesk, inspectionsDesk, routesDesk, messagesDesk, alertsDesk, accountDesk];

const REFRESH_MS = 1500;

const find = <E extends HTMLElement>(selector: string) => document.querySelector(selector) as E;
const driverList = find<HTMLSelectElement>('[name="driver"]');
/**
 * Belongs to the desk that is open now, and is replaced with each opening. It is undefined until
 * the first one.
 */
let refresh: (() => Promise<void>) | undefined;

/** The address holds the choice, so that a reload keeps it: "#desk=documents&driver=1001". */
function openChosenDesk(drivers: readonly OfficeDriver[]): void {
  const chosen = new URLSearchParams(location.hash.slice(1));
  const desk = desks.find(({ name }) => name === chosen.get('desk')) ?? desks[0];
  const driver = drivers.find(({ id }) => String(id) === chosen.get('driver')) ?? drivers[0];
  if (!desk || !driver) return;
  driverList.value = String(driver.id);
  // Only the address changes here. The hashchange event then opens the desk anew, the same way as
  // a press on a link does.
  driverList.onchange = () => location.assign(`#desk=${desk.name}&driver=${driverList.value}`);
  find('nav').replaceChildren(
    ...desks.map(({ name, title }) =>
      element(
        'a',
        { href: `#desk=${name}&driver=${driver.id}`, ariaCurrent: name === desk.name ? 'page' : null },
        title,
      ),
    ),
  );
  // A place of its own: late answers for the former desk draw into one that is gone.
  const place = element('div', {});
  find('#desk').replaceChildren(place);
  refresh = desk.open(place, { driver, act });
  // Nothing to wait for: this draws the desk at once instead of after the first interval of 1.5
  // seconds.
  void act(Promise.resolve());
}

/**
 * The refresh comes after the work, so that it shows the work's result. The trouble is cleared
 * only when both have succeeded. Errors end here, so callers need not catch them.
 */
async function act(work: Promise<unknown>): Promise<void> {
  try {
    await work;
    await refresh?.();
    find('#trouble').textContent = '';
  } catch (error) {
    showTrouble(error);
  }
}

/**
 * `fetch` rejects with a TypeError when no answer comes, while `pullLever` throws a plain Error
 * with the text of a refusal.
 */
function showTrouble(error: unknown): void {
  find('#trouble').textContent =
    error instanceof TypeError ? 'No answer. Is the program still running?' : messageOf(error);
}

async function start(): Promise<void> {
  const drivers = await pullLever('listOfficeDrivers', {});
  driverList.replaceChildren(
    ...drivers.map(({ id, name, organizationName }) => new Option(`${name}, ${organizationName}`, String(id))),
  );
  // The list of drivers is read once, and each change of the address chooses from it.
  window.addEventListener('hashchange', () => openChosenDesk(drivers));
  openChosenDesk(drivers);
  // Unlike `act`, the timer leaves an earlier message standing when it succeeds, so the reason for
  // a failed press does not vanish with the next tick.
  setInterval(() => refresh?.().catch(showTrouble), REFRESH_MS);
}

start().catch(showTrouble);
