/*
 * Drives the fleet app through its gate, from the sign-in to the pages. Each test starts an app of
 * its own, signs in a demo user and reads the outcome through selectors rather than from rendered
 * output. Changes at the backend are made with `users` and `levers`. `until` and `untilPage` wait
 * for something to arrive, while `select` and `page` read what is there now, so the choice between
 * them says whether a change may take time.
 */
import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { UserRoles } from '#accounts/user_role_constants.ts';
import type { RootState } from '#app/root_state.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { selectFleetActiveSubscriptions } from '#fleet/live_queries/fleet_active_subscriptions_selectors.ts';
import { selectFleetAllTags } from '#fleet/map/search/tag_list_selectors.ts';
import { selectFleetHamburgerMenuSectionData, selectFleetNormalSectionData } from '#fleet/more/fleet_menu_actions.ts';
import { makeReferenceCustomerActions } from '#fleet/more/reference_customers_actions.ts';
import { referenceCustomers } from '#fleet/more/reference_customers_constants.ts';
import {
  selectFleetBottomNavButtons,
  selectFleetShouldShowBottomNav,
  selectFleetShowSafetyInbox,
} from '#fleet/navigation/bottom_nav_selectors.ts';
import {
  selectFleetCurrentIdForVehicleShow,
  selectFleetCurrentImageURI,
  selectFleetCurrentPath,
  selectFleetMapOverviewModal,
  selectFleetTagSelected,
} from '#fleet/navigation/fleet_route_selectors.ts';
import {
  selectFleetCurrentSafetyEventReview,
  selectFleetCurrentSafetyEventReviewModal,
  selectFleetSafetySearchTabIdx,
  selectFleetSafetyTabIdx,
  selectFleetVideoRetrievalView,
} from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { fleetOverrideFeatures, fleetResetFeatureOverrides } from '#frame/feature_flags/fleet_features_actions.ts';
import { selectFleetHasMessaging } from '#frame/feature_flags/fleet_features_selectors.ts';
import {
  selectFleetAllPermissions,
  selectFleetViewerCanDriverMessageWrite,
} from '#frame/feature_flags/fleet_permissions_selectors.ts';
import { foods, haulage } from '#local/cloud/demo/organizations.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import { demoUsers, users } from '#local/cloud/demo/users.ts';
import { levers } from '#local/levers/levers.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToDriverList, navigateToFleetLanguageSwitcherPage } from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { vehicleShowPath } from '#navigation/path_matchers.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';
import { selectGlobalSelectedOrgId } from '#organizations/organizations_selectors.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

test('the gate leads from the sign-in to the map, and gives the page back after a time offline', async () => {
  const app = await startFleetApp();
  expect(app.page).toBe(KorvaneFleetPaths.signinWebview);
  // A Set keeps each path at the place of its first appearance, so its last two entries are the
  // last two pages that were new: the loading page, then the map.
  const pages = new Set<string>();
  app.store.watch((state) => void pages.add(selectFleetCurrentPath(state)));
  await app.signIn('ines');
  expect([...pages].slice(-2)).toEqual([KorvaneFleetPaths.loading, KorvaneFleetPaths.fleet]);

  app.dispatch(globalNavigate(vehicleShowPath(12)));
  // Being offline changes the page shown but not the path asked for. The vehicle's id is still 12
  // behind the offline page, and going online brings the vehicle back without another navigation.
  app.goOffline();
  await app.until((state) => selectFleetCurrentPath(state) === KorvaneFleetPaths.offline);
  expect(app.select(selectFleetCurrentIdForVehicleShow)).toBe(12);
  app.goOnline();
  await app.until((state) => selectFleetCurrentPath(state) === KorvaneFleetPaths.vehicleShow);
});

// The columns are the user, the first page, the buttons in the set's order, and whether the user
// may write to drivers. Pat may write and yet has no messages button, so the permission alone
// doesn't bring the button.
test.each([
  ['ines', KorvaneFleetPaths.fleet, 'map safety messages alerts more', true],
  ['vera', KorvaneFleetPaths.fleet, 'map safety messages alerts more', false],
  ['pat', KorvaneFleetPaths.fleet, 'map', true],
  ['igor', KorvaneFleetPaths.installerWelcomeScreen, 'map more', false],
  ['stella', KorvaneFleetPaths.noOrgsLanding, 'map', false],
] as const)('%s begins on %s', async (name, page, buttons, mayWrite) => {
  const app = await startFleetApp();
  await app.signIn(name);
  expect(app.page).toBe(page);
  expect([...app.select(selectFleetBottomNavButtons)].join(' ')).toBe(buttons);
  expect(app.select(selectFleetViewerCanDriverMessageWrite)).toBe(mayWrite);
  // The bar needs more than one button and a top page. Pat is on the map with one button, Igor has
  // two but is on the welcome screen, and Stella lacks both, so Ines and Vera alone get it.
  expect(app.select(selectFleetShouldShowBottomNav)).toBe(name === 'ines' || name === 'vera');
});

test('one of the staff enters a customer from the page without organizations, and has the menu of the staff', async () => {
  const app = await startFleetApp();
  await app.signIn('stella');
  app.dispatch(globalNavigate(KorvaneFleetPaths.referenceCustomers));
  expect(app.page).toBe(KorvaneFleetPaths.referenceCustomers);
  // A function, because the menu has to be read anew after each switch. Each section becomes its
  // title followed by those of its entries.
  const titles = () =>
    app
      .select(selectFleetHamburgerMenuSectionData)
      .map(({ title, data }) => [title, ...data.map((item) => item.title)]);
  for (const customer of referenceCustomers[0]?.items.slice(0, 4).toReversed() ?? []) {
    // With zeros as the current ids, each of these customers counts as elsewhere and gives the
    // full list of four actions. Going back comes after the history is cleared, and the app is
    // expected to land on the map.
    for (const action of makeReferenceCustomerActions(customer, { org: 0, group: 0 })) app.dispatch(action);
    await app.untilPage();
    expect([app.page, titles()[0]?.[0]]).toEqual([KorvaneFleetPaths.fleet, customer.label]);
    // No way back leads from the next customer to this one's pages.
    app.dispatch(navigateToDriverList());
    // Puts the customers page on top of the driver list. If the next round didn't clear the
    // history, going back would lead to that list instead of the map.
    app.dispatch(globalNavigate(KorvaneFleetPaths.referenceCustomers));
  }
  expect(titles().slice(1)).toEqual([
    ['Developer', 'Devtools'],
    ['', 'Reference Customers'],
  ]);
});

test('a user who is shut out of his organization, or loses its group, goes on in another', async () => {
  const app = await startFleetApp();
  await app.signIn('paul');
  const { id, memberships } = users.get(demoUsers.paul);
  expect(app.select(selectGlobalSelectedOrgId)).toBe(haulage);
  // Takes away the membership in the selected organization and leaves the others. After the
  // restart the old selection can't be kept, so the app has to settle on another organization.
  users.change(id, { memberships: memberships.filter(({ organizationId }) => organizationId !== haulage) });
  await app.restart();
  await app.untilPage();
  expect([app.page, app.select(selectGlobalSelectedOrgId)]).toEqual([KorvaneFleetPaths.fleet, foods]);

  // The organization stays the same and only the selected group changes, after which a restart
  // must still reach the map.
  app.dispatch(globalChangeSelectedOrgId({ org: foods, group: 1 }));
  await app.restart();
  await app.untilPage();
  expect(app.page).toBe(KorvaneFleetPaths.fleet);
});

test('tabs and menu follow the backend at once, and an override wins over it until it is reset', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  const menu = () => app.select(selectFleetNormalSectionData)[0]?.data.map(({ action }) => action);
  // `toContain` compares by identity, so the menu has to hold this very value, not an equal copy.
  expect(menu()).not.toContain(navigateToFleetLanguageSwitcherPage);
  levers.setFleetFeatures({
    organizationId: haulage,
    features: { hasCMOnlyBundle: true, hasMessagesPushNotifications: false },
  });
  await app.until((state) => !selectFleetHasMessaging(state));
  expect(menu()).toContain(navigateToFleetLanguageSwitcherPage);

  // Overrides one feature and leaves the rest to the backend. Signing out and in again shows that
  // the override outlives the session. Messaging comes back although
  // `hasMessagesPushNotifications` is still false at the backend.
  app.dispatch(fleetOverrideFeatures({ hasCMOnlyBundle: false }));
  await app.signOut();
  await app.signIn('ines');
  expect(app.select(selectFleetHasMessaging)).toBe(true);
  // With the override gone, the backend's `hasCMOnlyBundle: true` counts again, so messaging is
  // off at once, with no wait.
  app.dispatch(fleetResetFeatureOverrides());
  expect(app.select(selectFleetHasMessaging)).toBe(false);

  levers.setUserRole({ userId: demoUsers.ines, organizationId: haulage, roleId: UserRoles.viewer_without_dashcam.id });
  await app.until((state) => !selectFleetShowSafetyInbox(state));
});

test('a role that is limited to a tag sees that tag and those below it', async () => {
  const app = await startFleetApp();
  await app.signIn('milo');
  expect(app.select(selectFleetAllTags).map(({ label }) => label)).toEqual(['Tags', 'Wisconsin', 'Milwaukee depot']);
  // Only the upper tag is named in the permission. The depot is in the list above all the same, so
  // the limit covers the tags below without naming them.
  expect(app.select(selectFleetAllPermissions).domainsViewerCanActivateDevices).toEqual({
    entireOrg: false,
    tagIds: [demoTags.wisconsin],
  });
});

test('time alone subscribes nothing again', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  app.dispatch(navigateToDriverList());
  await app.untilPage();
  const before = app.select(selectFleetActiveSubscriptions);
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  // `toBe` asks for the same object, so a selector that builds an equal one as the clock moves
  // would fail here.
  expect(app.select(selectFleetActiveSubscriptions)).toBe(before);
});

test('pages read their parameters from the route, and a fallback elsewhere', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  // The fallback differs by selector: -1, undefined or null. Vehicle 0 is a valid id and mustn't
  // fall back. The slash in `a%2Fb` belongs to the parameter and doesn't split the path, and the
  // broken escape in `%E0%A4%A` gives undefined instead of an error. `Sort` over the list still
  // counts as a top page, so the bar stays.
  const cases: readonly (readonly [path: string, select: (state: RootState) => unknown, value: unknown])[] = [
    ['/fleet/safety/tab/2', selectFleetSafetyTabIdx, 2],
    ['/fleet/safety/tab/2', selectFleetSafetySearchTabIdx, -1],
    ['/fleet/fleet-list/vehicle/0', selectFleetCurrentIdForVehicleShow, 0],
    ['/fleet/fleet-list/editDeviceDetails/123', selectFleetCurrentIdForVehicleShow, 123],
    ['/fleet/fleet-list/editDeviceDetails/tagSelect/5', selectFleetCurrentIdForVehicleShow, undefined],
    ['/fleet/fleet-list/editDeviceDetails/tagSelect/5', selectFleetTagSelected, 5],
    ['/fleet/fleet-list/list/Sort', selectFleetMapOverviewModal, 'Sort'],
    ['/fleet/fleet-list/list/Sort', selectFleetShouldShowBottomNav, true],
    ['/fleet/fleet-list/vehicle/7', selectFleetShouldShowBottomNav, false],
    ['/fleet/messages/search', selectFleetShouldShowBottomNav, false],
    ['/fleet/lightbox/a%2Fb/c', selectFleetCurrentImageURI, ['a/b', 'c']],
    ['/fleet/lightbox/%E0%A4%A', selectFleetCurrentImageURI, undefined],
    ['/fleet/safety/eventReviewComments/3/4', selectFleetCurrentSafetyEventReview, { deviceId: 3, eventMs: 4 }],
    [
      '/fleet/safety/videoRetrievalView/1/2/3/VideoDetails',
      selectFleetVideoRetrievalView,
      { deviceId: 1, eventId: 2, startMs: 3 },
    ],
    ['/fleet/safety/videoRetrievalView/1/2/3/VideoDetails', selectFleetCurrentSafetyEventReviewModal, null],
  ];
  for (const [path, select, value] of cases) {
    app.dispatch(globalNavigate(path));
    expect(app.select(select), path).toEqual(value);
  }
});
