import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { driverSigninTasks, driverSignoutTasks } from '#driver/auth/driver_auth_tasks_constants.ts';
import type { SignoutRollback } from '#driver/auth_flows/sign_out/sign_out_types.ts';
import { getDriverId1, getGroupId1, getOrgId1 } from '#mocks/mock_identities_constants.ts';

export interface DriverSsoState {
  /** The organization that was typed signs in through single sign-on. */
  readonly isSsoOrg: boolean;
  readonly orgSsoConnectionName?: string;
  readonly inSsoFlow: boolean;
}

export interface DriverAuthState {
  readonly status: DriverAuthStatus;
  /** What is left to run; while nothing runs, the list of the next flow. */
  readonly tasks: readonly string[];
  readonly hasReceivedHomePageQueryData: boolean;
  readonly hasReceivedDriverWizardData: Readonly<Record<number, true>>;
  readonly hasLandedOnPageAfterSignIn: boolean;
  readonly receivedQueryData: readonly string[];
  readonly currentTask?: string | undefined;
  /** By the device's clock; missing while no time limit runs. */
  readonly currentTaskStartedAtMs?: number | undefined;
  readonly hasAttemptedCodepushFetch: boolean;
  /** The duty status in which each signed-in driver chose to stay. */
  readonly dutyStatusesAfterSignout: Readonly<Record<number, DutyStatusEntry>>;
  readonly stateToResetToOnSignoutNetworkFailure?: SignoutRollback | undefined;
  /** The organization's login name. */
  readonly fleetId: string;
  readonly username: string;
  /** Emptied as soon as the backend has accepted it, and never stored. */
  readonly password: string;
  readonly orgId: number | null;
  readonly groupId: number | null;
  /** The driver who signed in last: the co-driver, once one has joined. */
  readonly driverId: number | null;
  /** The signed-in driver whose data the app shows: in a team, either of them. */
  readonly viewingDriverId: number | null;
  readonly ssoState: DriverSsoState;
  /** Support staff sign in as a driver, with a one-time token in place of his password. */
  readonly isImpersonationMode?: boolean;
}

export const initialDriverSsoState: DriverSsoState = { isSsoOrg: false, inSsoFlow: false };

export const initialDriverAuthState: DriverAuthState = {
  status: DriverAuthStatus.signedOut,
  tasks: driverSigninTasks,
  hasReceivedHomePageQueryData: false,
  hasReceivedDriverWizardData: {},
  hasLandedOnPageAfterSignIn: false,
  receivedQueryData: [],
  hasAttemptedCodepushFetch: false,
  dutyStatusesAfterSignout: {},
  fleetId: '',
  username: '',
  password: '',
  orgId: null,
  groupId: null,
  driverId: null,
  viewingDriverId: null,
  ssoState: initialDriverSsoState,
};

export const mockDriverAuthState: DriverAuthState = {
  ...initialDriverAuthState,
  status: DriverAuthStatus.signedIn,
  tasks: driverSignoutTasks,
  hasReceivedHomePageQueryData: true,
  hasLandedOnPageAfterSignIn: true,
  fleetId: 'demo',
  username: 'maria',
  orgId: getOrgId1(),
  groupId: getGroupId1(),
  driverId: getDriverId1(),
  viewingDriverId: getDriverId1(),
};
