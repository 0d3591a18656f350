/*
 * Checks both lines of the loading page together, as a table of situations. Each row sets the app,
 * the driver's sign-in state and the update state, and names the message key and second line that
 * must come out. Several rows set competing causes at once, which pins down their order: restart,
 * then download, then the driver's own state.
 */
import { afterEach, expect, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { App } from '#core/build/app_identity.ts';
import { OrderedMap } from '#core/values/ordered_map.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import type { GlobalCodepushState } from '#platform/script_updates/codepush_state.ts';
import {
  selectGlobalLoadingMessageKey,
  selectGlobalLoadingSubmessage,
} from '#platform/waiting_pages/loading_page_selectors.ts';

/**
 * Undefined until a case has installed its phone, hence the optional call below.
 */
let phone: FakePhone | undefined;
// Takes the fake phone away after each case, so that its app identity does not carry over to the
// next one.
afterEach(() => phone?.restore());

/**
 * The translated sentence, not its key, because the submessage selector returns finished text.
 */
const closeAppWarning = 'Please do not close the app, you may lose unsaved changes';

// At 0 percent the two lines part ways: 0 is not undefined, so the message speaks of a download,
// but it is falsy, so the second line falls through to the sign-out warning.
test.each<[string, App, Partial<DriverAuthState>, GlobalCodepushState, string, string | undefined]>([
  [
    'a restart comes before all else',
    App.driver,
    { status: 'signingOut' },
    { isInstalling: true, downloadProgress: 50 },
    'reusable-verb-restarting',
    undefined,
  ],
  ['a download', App.admin, {}, { downloadProgress: 37 }, 'codepush-app-downloading', '37%'],
  [
    'a download that has just begun',
    App.driver,
    { status: 'signingOut' },
    { downloadProgress: 0 },
    'codepush-app-downloading',
    closeAppWarning,
  ],
  ['signing in', App.Driver, { status: 'signingIn' }, {}, 'home-label-signingIn', undefined],
  [
    'signed in as far as the backend goes',
    App.driver,
    { status: 'signingIn', currentTask: 'DRIVER_FETCH_WIZARDS' },
    {},
    'reusable-verb-loading',
    undefined,
  ],
  ['a co-driver', App.driver, { status: 'signingInPassenger' }, {}, 'reusable-verb-loading', undefined],
  ['signing out', App.driver, { status: 'signingOut' }, {}, 'auth-label-signingOut', closeAppWarning],
  [
    'signing out with feedback',
    App.driver,
    { status: 'signingOutGivingFeedback' },
    {},
    'auth-label-signingOut',
    undefined,
  ],
  ['a driver who is there', App.driver, { status: 'signedIn' }, {}, 'home-label-loading', undefined],
  ['an app without drivers', App.admin, { status: 'signingOut' }, {}, 'reusable-verb-loading', undefined],
])('%s', (_, bundleId, driverAuth, globalCodepush, messageKey, submessage) => {
  // Has to come before the selectors run: the app is chosen through the phone's identity, while
  // `deviceInfo` in the state stays empty.
  phone = installFakePhone({ identity: { bundleId } });
  // Holds only some parts of the root state, hence the cast. A selector that starts to read
  // another part would find undefined there.
  const state = {
    driverAuth,
    globalCodepush,
    deviceInfo: {},
    driverCurrentDrivers: { currentDrivers: [] },
    navigator: { history: new OrderedMap([]), direction: 'none' },
    subscriptions: {},
  } as unknown as RootState;
  expect([selectGlobalLoadingMessageKey(state), selectGlobalLoadingSubmessage(state)]).toEqual([
    messageKey,
    submessage,
  ]);
});
