import { expect, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { initialDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { selectDriverPersistableAuth } from '#driver/auth/driver_auth_stored_form_selectors.ts';

test.each([
  ['signedIn', undefined, true],
  ['signingInPassenger', 'DRIVER_PASSENGER_AUTH', true],
  ['signingIn', 'DRIVER_AUTH', false],
  ['signingIn', 'DRIVER_WAIT_FOR_THEN_APPLY_CODEPUSH', true],
  ['signingIn', undefined, false],
  ['signingOutGivingFeedback', 'DRIVER_SIGNOUT_FLOW_PROMPT_FOR_RATING', true],
  ['signingOut', 'DRIVER_SIGNOUT_FLOW_SET_GOOD_STATE', true],
  ['signingOut', 'DRIVER_SIGNOUT_FLOW_CALL_SIGNOUT_ENDPOINT', false],
  ['signedOut', undefined, false],
] as const)('a restart while %s at %s comes back signed in: %s', (status, currentTask, isSignedIn) => {
  const names = { fleetId: 'acme', username: 'jo' };
  const driverAuth: DriverAuthState = {
    ...initialDriverAuthState,
    ...names,
    status,
    currentTask,
    password: 'secret',
    driverId: 7,
  };
  const stored = selectDriverPersistableAuth({ driverAuth } as RootState);
  expect(JSON.stringify(stored)).not.toContain('secret');
  if (!isSignedIn) {
    expect(stored).toEqual({ ...initialDriverAuthState, ...names });
    return;
  }
  expect(stored).toMatchObject({ ...names, driverId: 7, status: 'signingIn', currentTask: stored.tasks[0] });
  expect(stored.tasks).toHaveLength(7);
  expect(stored.tasks[0]).toBe('DRIVER_WAIT_FOR_HOME_PAGE_QUERIES');
});
