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
