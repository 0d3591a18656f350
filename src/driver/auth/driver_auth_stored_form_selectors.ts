import { selectDriverAuth } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { createSelector } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { initialDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { driverSigninTasks, driverSignoutTasks } from '#driver/auth/driver_auth_tasks_constants.ts';

/** Whether the backend counts the driver as signed in, so that a restart may go on from there. */
export function hasCompletedDriverAuth({ status, currentTask }: DriverAuthState): boolean {
  if (status === DriverAuthStatus.signedIn || status === DriverAuthStatus.signingInPassenger) return true;
  if (!currentTask) return false;
  if (status === DriverAuthStatus.signingIn) {
    return placeOf(currentTask, driverSigninTasks) >= placeOf('DRIVER_WAIT_FOR_THEN_APPLY_CODEPUSH', driverSigninTasks);
  }
  if (status === DriverAuthStatus.signingOut) {
    const endpointCall = placeOf('DRIVER_SIGNOUT_FLOW_CALL_SIGNOUT_ENDPOINT', driverSignoutTasks);
    return placeOf(currentTask, driverSignoutTasks) < endpointCall;
  }
  return false;
}

function placeOf(task: string, tasks: readonly string[]): number {
  return tasks.indexOf(task);
}

const FIRST_TASK_AFTER_RESTART = 'DRIVER_WAIT_FOR_HOME_PAGE_QUERIES';

export const positionAfterRestart = {
  status: DriverAuthStatus.signingIn,
  currentTask: FIRST_TASK_AFTER_RESTART,
  tasks: driverSigninTasks.slice(driverSigninTasks.indexOf(FIRST_TASK_AFTER_RESTART)),
  hasReceivedHomePageQueryData: false,
} as const satisfies Partial<DriverAuthState>;

/**
 * Never with the password. A driver who is signed in comes back at the step that waits for his data. So does one whose
 * app ends while he writes feedback during his sign-out: the backend hasn't been told of that yet, and he is still in
 * his truck.
 */
export const selectDriverPersistableAuth = createSelector(
  'selectDriverPersistableAuth',
  selectDriverAuth,
  (auth): DriverAuthState => {
    if (!hasCompletedDriverAuth(auth) && auth.status !== DriverAuthStatus.signingOutGivingFeedback) {
      return { ...initialDriverAuthState, fleetId: auth.fleetId, username: auth.username };
    }
    return { ...auth, ...positionAfterRestart, password: '' };
  },
  { outputsAreEqual: deepEquals },
);
