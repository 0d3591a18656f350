export const DriverAuthStatus = {
  signingIn: 'signingIn',
  /** The sign-out waits while the driver writes feedback. */
  signingOutGivingFeedback: 'signingOutGivingFeedback',
  /** A co-driver signs in beside a signed-in driver. */
  signingInPassenger: 'signingInPassenger',
  signingOut: 'signingOut',
  signedOut: 'signedOut',
  signedIn: 'signedIn',
} as const;
export type DriverAuthStatus = (typeof DriverAuthStatus)[keyof typeof DriverAuthStatus];

/** Why a sign-in or a sign-out has stopped. */
export const DriverAuthCancelReason = {
  noBaseUrl: 'noBaseUrl',
  noCookie: 'noCookie',
  noCsrfToken: 'noCsrfToken',
  timeout: 'timeout',
  /** Status 401, or an answer without the driver. */
  unauthorized: 'unauthorized',
  /** Status 403. */
  forbidden: 'forbidden',
  /** Status 422: the organization lives in another region. */
  unprocessableEntity: 'unprocessableEntity',
  unknown: 'unknown',
  unknownCsrf: 'unknownCsrf',
  unknownGql: 'unknownGql',
  unknownSignInCommand: 'unknownSignInCommand',
  /** The driver has thought better of signing out. */
  cancel: 'cancel',
  network: 'network',
  noUsername: 'noUsername',
} as const;
export type DriverAuthCancelReason = (typeof DriverAuthCancelReason)[keyof typeof DriverAuthCancelReason];

/** What a cancel action carries: an `AuthError`, or a copy of its fields. */
export interface AuthFailure {
  readonly reason: DriverAuthCancelReason;
  /** The address of the organization's own region. */
  readonly domain?: string | undefined;
  /** The task that failed or ran out of time. */
  readonly offendingAction?: string | undefined;
  /** The backend's own words, or the message of an exception. */
  readonly errorString?: string | undefined;
  readonly responseDetails?: Pick<Response, 'url' | 'status' | 'statusText' | 'ok'> | undefined;
}

export const DriversSigninResponseMessageLevel = { Info: 0, Warn: 1 } as const;
export type DriversSigninResponseMessageLevel =
  (typeof DriversSigninResponseMessageLevel)[keyof typeof DriversSigninResponseMessageLevel];

/** What the backend wants a driver to read as he signs in. */
export interface SigninMessage {
  readonly title: string;
  readonly body: string;
  readonly level: DriversSigninResponseMessageLevel;
}

export interface SigninResult {
  readonly cell: string;
  readonly orgId: number;
  readonly groupId: number;
  readonly driverId: number;
  readonly messages: readonly SigninMessage[];
  readonly username: string;
}

export interface SsoInfo {
  readonly orgSsoConnectionName: string;
  readonly hasSsoEnabled: boolean;
}
