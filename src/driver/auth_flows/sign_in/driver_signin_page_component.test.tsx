/*
 * Renders the sign-in page, and the co-driver page that asks for the same credentials, on a fake
 * phone and checks what the driver sees and which actions result. Most tests go through a store
 * with the real auth reducer, so a press is followed through to the actions that the reducer
 * causes. The last one renders the bare component with handlers of its own. Time passes only when
 * a test advances the phone's clock. The first import is there for its effect and runs before the
 * modules below it.
 */
import '#test/apps/as_driver_app.ts';
import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ComponentType } from 'react';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { driverExecuteNextAuthTask, driverShowSsoWebview } from '#accounts/driver_auth_actions.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { globalBlockingAlertManagerReducer } from '#alerts/blocking_alerts/blocking_alerts_reducer.ts';
import { AppProviders } from '#app/app_providers.tsx';
import type { RootState } from '#app/root_state.ts';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { deviceLocale, makeLocale } from '#device/system/locale.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { initialDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { DriverTeamDrivingAddPassengerPageComponent } from '#driver/auth_flows/co_drivers/driver_team_driving_add_passenger_page_component.tsx';
import { driverAuthReducer } from '#driver/auth_flows/driver_auth_reducer.ts';
import { DriverSigninPageComponent } from '#driver/auth_flows/sign_in/driver_signin_page_component.tsx';
import { translate } from '#localization/translate.ts';
import { startFrameStore } from '#test/screens/frame_store.ts';

/**
 * A new phone for each test, so that requests, clock and answers do not leak from one to the next.
 */
let phone: FakePhone;
beforeEach(() => {
  phone = installFakePhone();
});
afterEach(() => phone.restore());

/**
 * Whatever is given as `state` is what the store starts with. The returned store also lists the
 * actions it has seen, which the tests search.
 */
function open(page = <DriverSigninPageComponent />, state: Partial<RootState> = {}) {
  const store = startFrameStore(
    { driverAuth: driverAuthReducer, globalBlockingAlertManager: globalBlockingAlertManagerReducer },
    state,
  );
  render(
    <AppProviders store={store}>
      <SafeAreaProvider>{page}</SafeAreaProvider>
    </AppProviders>,
  );
  return store;
}

const field = (name: string) => screen.getByTestId<HTMLInputElement>(`driver-signin-page-${name}-input`);
/**
 * Sets the whole text in one change, not key by key.
 */
const type = (name: string, value: string) => fireEvent.change(field(name), { target: { value } });
const press = (testID: string) => fireEvent.click(screen.getByTestId(`driver-signin-page-${testID}`));
/**
 * Wrapped in `act`, so that renders caused by timers are done before the next check.
 */
const pass = (ms: number) => act(() => phone.clock.advance(ms));

// One of fleet id and user name is enough, but the password is needed. A single space counts as a
// password, since only an empty text is taken as missing.
test.each([
  ['demo', '', 'secret', true],
  ['', 'maria', ' ', true],
  ['demo', 'maria', '', false],
  ['', '', 'secret', false],
])(
  'with fleet id "%s", user name "%s" and password "%s" the button signs in: %s',
  (fleetId, username, password, signsIn) => {
    const { actions } = open();
    type('fleet-id', fleetId);
    type('username', username);
    type('password', password);
    press('signin-button');
    // The button itself dispatches another action. The one looked for here comes from the flow
    // that the reducer starts, so an unfilled form must not get that far.
    expect(actions.some(driverExecuteNextAuthTask.guard)).toBe(signsIn);
  },
);

test('a fleet id is looked up once the typing rests; with single sign-on it alone is needed', async () => {
  phone.http.answer = () => ({ body: JSON.stringify({ driver_sso_enabled: true, org_id: 42 }) });
  const { actions } = open();
  // Each change starts the wait anew: 3 × 799 ms go by without a request, although that is far
  // longer than one wait.
  for (const typed of ['su', 'summ', 'summit']) {
    type('fleet-id', typed);
    await pass(799);
  }
  expect(phone.http.requests).toEqual([]);
  // Now 809 ms have passed since the last change, and only the final text is looked up, not "su"
  // or "summ".
  await pass(10);
  expect(phone.http.requests.map(({ url }) => url.split('?')[1])).toEqual(['login_domain=summit']);

  expect(field('password').readOnly).toBe(true);
  fireEvent.click(screen.getByText('Continue with SSO'));
  expect(actions.some(driverShowSsoWebview.guard)).toBe(true);
});

test('every seventh tap on the logo switches between password and one-time token', () => {
  open();
  // The list holds the state after each of 14 taps. The seventh tap, at index 6, turns the token
  // on, and the fourteenth, at index 13, turns it off, so the token shows from index 6 to 12.
  const placeholders = Array.from({ length: 14 }, () => {
    press('logo');
    return field('password').placeholder.startsWith('One-Time Token');
  });
  expect([placeholders.indexOf(true), placeholders.lastIndexOf(true)]).toEqual([6, 12]);
});

test('support staff whose session has ended are asked for another token', () => {
  const driverAuth = { ...initialDriverAuthState, status: DriverAuthStatus.signedIn, driverId: 1002 };
  open(<DriverTeamDrivingAddPassengerPageComponent />, { driverAuth: { ...driverAuth, isImpersonationMode: true } });
  screen.getByPlaceholderText(/^One-Time Token/);
});

test('the password that a co-driver has typed and given up is gone when the page opens again', () => {
  // The state begins with a password left over from an earlier visit; opening the page has to
  // empty it.
  const driverAuth = {
    ...initialDriverAuthState,
    status: DriverAuthStatus.signedIn,
    driverId: 1002,
    password: 'secret',
  };
  open(<DriverTeamDrivingAddPassengerPageComponent />, { driverAuth });
  expect(screen.getByPlaceholderText<HTMLInputElement>('Password').value).toBe('');
});

test('its own texts are in the language of the phone, and the cursor waits in the first empty field', async () => {
  // `replace` returns the function that puts the old locale back, and it runs even if the test
  // fails.
  onTestFinished(deviceLocale.replace(makeLocale(['de-AT'], 'Europe/Vienna')));
  // With fleet id and user name filled in, the password is the first empty field. Austrian German
  // finds the texts of "de-de".
  open(undefined, { driverAuth: { ...initialDriverAuthState, fleetId: 'demo', username: 'maria' } });
  expect(screen.getAllByText(translate('de-de', 'auth-label-driverSignIn'))).not.toEqual([]);
  await vi.waitFor(() => expect(document.activeElement).toBe(field('password')));
});

test('a driver who types already keeps the cursor', async () => {
  open();
  // All fields are empty here, so a page that took the cursor would move it to the fleet id.
  field('password').focus();
  await pass(2000);
  expect(document.activeElement).toBe(field('password'));
});

test('while the vehicle moves only a driver who says that he is not driving signs in', () => {
  const signIn = vi.fn();
  const Page = DriverSigninPageComponent.Dumb as ComponentType<object>;
  // The later spread wins: the idle handlers fill in what the test does not care about, and its
  // own values replace the rest.
  const props = {
    ...DriverSigninPageComponent.makeIdleHandlers?.(),
    ...{ fleetId: 'demo', username: 'maria', password: 'secret', shouldDisableSignin: true, signIn },
    // Answers the prompt at once, as if the driver had pressed that he is not driving.
    showMotionPrompt: (onNotDriving: () => void) => onNotDriving(),
  };
  open(<Page {...props} />);
  screen.getByText('Sign in disabled while vehicle in motion');
  press('signin-button');
  // The Enter key is a second way to sign in, and the lock has to stop it as well as the button.
  fireEvent.keyDown(field('password'), { key: 'Enter' });
  expect(signIn).not.toHaveBeenCalled();

  // `shouldDisableSignin` stays true throughout. Only the driver's answer opens the page.
  press('lock');
  press('signin-button');
  expect(signIn).toHaveBeenCalledOnce();
});
