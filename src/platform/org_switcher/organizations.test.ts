/*
 * Runs whole apps on a fake phone to check which organization they select, what they remember of
 * earlier choices, and what follows from the user's data. Each test starts an app, optionally with
 * stored state, feeds it results as a subscription would, and reads the store through selectors.
 * The phone and the app are shared variables, so start must have run before any other helper is
 * used.
 */
import { afterEach, beforeEach, describe, expect, onTestFinished, test } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { formatDateTime, updateMomentLocale } from '#core/time/date_time.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { queries } from '#documents/operations.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { selectManualEntryMenuSectionData } from '#industrial/industrial_menu_actions.ts';
import {
  selectGlobalCurrentIsAdmin,
  selectGlobalCurrentUserNameInitials,
} from '#organizations/current_user_selectors.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';
import {
  selectGlobalRecentlySelectedOrgs,
  selectGlobalSelectedOrgGroupId,
} from '#organizations/organizations_selectors.ts';
import type { RunningApp } from '#test/apps/running_app.ts';
import { startApp } from '#test/apps/running_app.ts';

let phone: FakePhone;
let app: RunningApp;

/**
 * Each entry of disk is stored as JSON under its key with STATE_ in front, so organizations
 * becomes STATE_organizations. The phone is installed before the app starts, which then finds the
 * stored state.
 */
async function start(bundleId: App, disk: Record<string, unknown> = {}) {
  const texts = Object.entries(disk).map(([key, value]): [string, string] => [`STATE_${key}`, JSON.stringify(value)]);
  phone = installFakePhone({
    identity: { bundleId },
    disk: new Map([['persistence_version_code', 'brix-1'], ...texts]),
  });
  app = startApp();
  await phone.clock.advance(10);
}

afterEach(async () => {
  // The app ends before its phone is taken away, so it never runs without one.
  await app.kill();
  phone.restore();
});

/**
 * A function, because each dispatch may replace the state and a stored value would go stale.
 */
const state = () => app.store.getState();
const selected = () => selectGlobalSelectedOrgGroupId(state());

/** Groups by their number of devices; the id of a group is its organization's with its place behind it. */
const org = (id: number, deviceCounts: readonly number[], flags = {}) => ({
  id,
  name: `Org ${id}`,
  groups: deviceCounts.map((deviceCount, i) => ({ id: id * 10 + i, name: `Group ${i}`, deviceCount })),
  ...flags,
});

/**
 * The given fields are spread last and so override the defaults. Settling the clock lets the work
 * that follows the update finish before the test reads the store.
 */
async function receiveUser(user: object) {
  const currentUser = { id: 1, name: 'Ann  Bell', email: 'ann@demo.example', organizations: [], ...user };
  const update = { query: queries.CurrentUser, result: { currentUser } as never };
  app.store.dispatch(globalUpdateWithSubscribedState(update));
  await phone.clock.settle();
}

const manualEntry = { hasManualEntryApp: true };

describe('an app opens with', () => {
  // In the first row groups 11 and 20 both have 12 devices, and the earlier one wins. In the
  // second, organization 1 has no group at all, so the choice falls on 20. For manual entry,
  // organization 1 is passed over despite its 50 devices, and the first group is taken although
  // the second is larger.
  test.each<[string, App, readonly object[], object | null]>([
    ['the largest group, the first of two', App.admin, [org(1, [5, 12]), org(2, [12])], { org: 1, group: 11 }],
    ['the first group where none has devices', App.admin, [org(1, []), org(2, [0, 0])], { org: 2, group: 20 }],
    ['nothing for the maker’s staff', App.admin, [org(1440, [7])], null],
    [
      'the first organization that has manual entry',
      App.manualEntry,
      [org(1, [50]), org(1440, [1, 9], manualEntry), org(3, [20], manualEntry)],
      { org: 1440, group: 14400 },
    ],
    ['nothing without access', App.vision, [org(1, [50], manualEntry)], null],
  ])('%s', async (_, bundleId, organizations, expected) => {
    await start(bundleId);
    await receiveUser({ organizations });
    expect(selected()).toEqual(expected);
  });

  test('what was chosen before', async () => {
    // The stored list holds a damaged item among two good pairs; only the damaged one may be lost.
    // The stored choice also has to win over organization 1, which has more devices.
    const organizations = { selectedOrgGroupId: { org: 2, group: 20 }, recentlySelectedIds: [[1, 10], 'x', [2, 20]] };
    await start(App.admin, { organizations });
    await receiveUser({ organizations: [org(1, [9]), org(2, [3])] });
    expect(selected()).toEqual({ org: 2, group: 20 });
    app.store.dispatch(globalChangeSelectedOrgId({ org: 1, group: 10 }));
    // Choosing organization 1 again moves it to the end, where the newest stands, and doesn't add
    // it twice.
    expect(selectGlobalRecentlySelectedOrgs(state())).toEqual([
      [2, 20],
      [1, 10],
    ]);
  });

  // Covers a missing value, a wrong container and fields of the wrong type. In each case the app
  // starts and chooses as if nothing were stored.
  test.each([null, [], { selectedOrgGroupId: 7, recentlySelectedIds: {} }])(
    'its own choice where the stored one is damaged: %j',
    async (organizations) => {
      await start(App.admin, { organizations });
      await receiveUser({ organizations: [org(1, [9])] });
      expect(selected()).toEqual({ org: 1, group: 10 });
    },
  );
});

describe('the choice', () => {
  beforeEach(() => start(App.admin));

  test('keeps the last three organizations until the sign-out', () => {
    // After three choices the list holds 1, 2 and 3. Choosing 1 with group 11 replaces its pair
    // and moves it to the end; choosing 4 then pushes out 2, the oldest.
    for (const [id, group] of [
      [1, 10],
      [2, 20],
      [3, 30],
      [1, 11],
      [4, 40],
    ] as const) {
      app.store.dispatch(globalChangeSelectedOrgId({ org: id, group }));
    }
    // Clearing the selection adds nothing to the list and removes nothing from it.
    app.store.dispatch(globalChangeSelectedOrgId(null));
    expect(selected()).toBeNull();
    expect(selectGlobalRecentlySelectedOrgs(state())).toEqual([
      [3, 30],
      [1, 11],
      [4, 40],
    ]);
    app.store.dispatch(globalResetStateOnSignout({}));
    expect(selectGlobalRecentlySelectedOrgs(state())).toEqual([]);
  });

  test('is offered in the menu to those who have one', async () => {
    const sections = () => selectManualEntryMenuSectionData(state());
    // Only one of the two organizations has manual entry, so there is nothing to switch to and the
    // section has no action. With the second user both have it.
    await receiveUser({ organizations: [org(1, [1], manualEntry), org(2, [1])] });
    expect(sections()).toMatchObject([{ title: '', data: [{ title: 'Sign out' }] }]);
    expect(sections()[0]?.action).toBeUndefined();
    await receiveUser({ organizations: [org(1, [1], manualEntry), org(2, [1], manualEntry)] });
    expect(sections()[0]).toMatchObject({
      icon: 'unfold-more',
      action: { payload: { destination: '/manual_entry/orgSwitcher' } },
    });
  });
});

test('who belongs to the staff, and how a name is shortened', async () => {
  await start(App.admin);
  // Null means not known yet, which differs from the false of a user who isn't staff.
  expect(selectGlobalCurrentIsAdmin(state())).toBeNull();
  await receiveUser({});
  // The default name has two spaces in a row, which must not yield an empty initial.
  expect([selectGlobalCurrentIsAdmin(state()), selectGlobalCurrentUserNameInitials(state())]).toEqual([false, 'AB']);
  await receiveUser({ email: 'Ann@Korvane.example' });
  expect(selectGlobalCurrentIsAdmin(state())).toBe(true);
  // This domain ends in the same letters as that of the staff, so comparing only the end of the
  // address would be wrong. The case above shows that capitals don't matter.
  await receiveUser({ email: 'ann@not-korvane.example' });
  expect(selectGlobalCurrentIsAdmin(state())).toBe(false);
});

test('dates are written in the language of the organization, which is downloaded after its user', async () => {
  // The locale is global to the date library and would outlast this test. The hook restores it
  // even when an expectation fails.
  onTestFinished(() => updateMomentLocale('en-us'));
  await start(App.admin);
  await receiveUser({ organizations: [org(1, [5])] });
  const organization = { id: 1, locale: { id: 'de', language: 'de-de' } };
  const update = { query: queries.CurrentOrg, result: { organization } as never };
  app.store.dispatch(globalUpdateWithSubscribedState(update));
  await phone.clock.settle();
  // Months count from 0 in Date.UTC, so 11 is December, which is shortened to this in German.
  expect(formatDateTime(Date.UTC(2024, 11, 26, 12), 'MMM')).toBe('Dez.');
});
