/**
 * When a manager may no longer see what a page is about, the page is left, whatever lies over it, and opens again once
 * she may. A page that is kept from her because her session has ended stays.
 */

import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { UserRoles } from '#accounts/user_role_constants.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { fleetNavigateToVehicleShow } from '#fleet/map/map_actions.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { fleetCases } from '#local/cloud/demo/fleet_devices.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import { demoUsers } from '#local/cloud/demo/users.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { fleetAppLevers } from '#local/levers/fleet_app_levers.ts';
import { safetyLevers } from '#local/levers/safety_levers.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import {
  navigateToFleetDriverHosDetails,
  navigateToFleetMessageChannel,
  navigateToSafetyEventReviewPage,
  navigateToVehicleShowDriver,
} from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate, globalPopNavigation } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';
import { toastTitlesOf } from '#test/fleet/fleet_vehicles.ts';

/**
 * Takes the first event of the organization. The zeros satisfy the types when the list is empty;
 * no page is meant to open with them.
 */
function reviewedEvent() {
  const [event] = safetyLevers.listSafetyEvents({ organizationId: haulage });
  return { deviceId: event?.deviceId ?? 0, eventMs: event?.eventMs ?? 0 };
}

/**
 * Functions rather than ready actions, so that each is built when a test calls it, after the app
 * has started.
 */
const openVehicle = () => fleetNavigateToVehicleShow({ id: fleetCases.driving, source: 'list' });
const openEvent = () => navigateToSafetyEventReviewPage(reviewedEvent());
const openHours = () => navigateToFleetDriverHosDetails(demoDrivers.maria);
const openChannel = () => navigateToFleetMessageChannel(demoDrivers.maria);

// Each row gives a name, the page to open and, in some rows, a second page that covers it. The
// covered rows check that losing the right closes both layers, not just the upper one.
test.each<[string, () => Dispatchable, (() => Dispatchable)?]>([
  ['a vehicle', openVehicle],
  [
    'a vehicle under its driver’s hours',
    openVehicle,
    () => navigateToVehicleShowDriver(fleetCases.driving, demoDrivers.tom),
  ],
  ['a driver’s hours', openHours],
  ['a channel', openChannel],
  ['a safety event', openEvent],
  [
    'a safety event under its menu',
    openEvent,
    () => navigateToSafetyEventReviewPage({ ...reviewedEvent(), modal: 'ShareOptions' }),
  ],
  [
    'a safety event under its comments',
    openEvent,
    () => globalNavigate(makePath(KorvaneFleetPaths.safetyEventReviewComments, reviewedEvent())),
  ],
])('%s', async (_, open, cover) => {
  const app = await startFleetApp();
  await app.signIn('ines');
  // Sets the manager's membership and gives the app 30 seconds to learn of it. With tags she is
  // limited to those; without an argument the tagIds key is left out altogether, which lifts the
  // limit again.
  const limitTo = async (tagIds?: readonly number[]) => {
    const membership = { organizationId: haulage, roleId: UserRoles.admin.id, ...(tagIds && { tagIds }) };
    fleetAppLevers.setUserRole({ userId: demoUsers.ines, ...membership });
    await app.pass(30 * MILLISECONDS_IN_SECOND);
  };
  const go = async (action: Dispatchable) => {
    app.dispatch(action);
    await app.pass(5 * MILLISECONDS_IN_SECOND);
  };
  await go(open());
  // Copies the page's path at this moment, before a cover is opened; app.page is read anew further
  // down. The check that follows makes sure that the page did open, since otherwise the later
  // return to the fleet page would prove nothing.
  const { page } = app;
  expect(page).not.toBe(KorvaneFleetPaths.fleet);
  if (cover) await go(cover());

  await limitTo([demoTags.toronto]);
  // The event's comments don't close under the manager's hands: she leaves them herself.
  if (app.page === KorvaneFleetPaths.safetyEventReviewComments) await go(globalPopNavigation());
  // The set folds repeated toasts into one, so this checks which message appears and not how
  // often. A toast with any other title would fail it.
  expect([app.page, new Set(toastTitlesOf(app))]).toEqual([
    KorvaneFleetPaths.fleet,
    new Set(['fleet-vehicle-show-incorrect-permissions-header']),
  ]);

  // With the limit lifted, the same action has to lead to the same page, so the refusal must leave
  // nothing behind that blocks it.
  await limitTo();
  await go(open());
  expect(app.page).toBe(page);
});

// The four pages run through one app in turn, so each round starts from the session that the
// previous one signed in, and a toast left over from an earlier round would fail a later one.
test('a manager whose session has ended over night finds her page again, and is told nothing of her rights', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  for (const open of [openVehicle, openHours, openChannel, openEvent]) {
    app.dispatch(open());
    await app.pass(5 * MILLISECONDS_IN_SECOND);
    const { page } = app;
    app.goOffline();
    await app.pass(5 * MILLISECONDS_IN_MINUTE);
    // The session ends while the phone is offline, so the app can't find out before it is online
    // again. The sign-in page has to appear first; after signing in she must be back where she
    // was, with no toast about permissions.
    endSession(lastSessionOf(app.line.id));
    app.goOnline();
    await app.until(() => app.page === KorvaneFleetPaths.signinWebview);
    await app.signIn('ines');
    expect([app.page, toastTitlesOf(app)]).toEqual([page, []]);
  }
});

test('a page that is kept from a manager is left, also where the network fails for a moment right then', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  app.dispatch(openHours());
  await app.pass(15 * MILLISECONDS_IN_SECOND);
  // Counts the requests that were dropped, and limits them to two.
  let lostQuestions = 0;
  app.phone.http.answer = (request) => {
    // Picks out the requests for the current user by their query and URL. Everything else goes
    // through, so the loss hits just the moment when the app asks about her rights.
    const asksWhoSheIs = request.body.includes('query CurrentUser') && !request.url.includes('q=');
    if (!asksWhoSheIs || lostQuestions === 2) return app.line.send(request);
    lostQuestions += 1;
    // Resolving to undefined stands for a request without a response, as on a failing network.
    return Promise.resolve(undefined);
  };
  // The role changes after the faulty network is in place; the other way round, the first question
  // could be answered before any is lost.
  const membership = { organizationId: haulage, roleId: UserRoles.admin.id, tagIds: [demoTags.toronto] };
  fleetAppLevers.setUserRole({ userId: demoUsers.ines, ...membership });
  await app.until(() => app.page !== KorvaneFleetPaths.driverHosDetails);
  // The count of 2 shows that both losses did happen, so the page was left in spite of them and
  // not because the network held.
  expect([app.page, lostQuestions]).toEqual([KorvaneFleetPaths.fleet, 2]);
});
