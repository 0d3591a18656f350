/** For whom a change is sent: the driver who made it, a user, or nobody that is known. */
export interface Principal {
  readonly driverId?: number;
  readonly userId?: number;
  /** Support staff in the driver's place, with a session of their own: what they do is no change of his. */
  readonly isVisit?: true;
}

/** What a queued change keeps of the moment when it was made. */
export interface CookieMetadata {
  readonly principal: Principal;
}

/**
 * The author of a change from an older version of the app, which stored no user with it. His session may go on after
 * the update.
 */
export const USER_BEFORE_UPDATE = -1;
/** The same author once another session has begun: nobody can tell any more who he was. */
export const FORGOTTEN_USER = -2;

export const UNKNOWN_PRINCIPAL_ID = 'unknown';

/** "driver:1000": the name under which credentials are kept. */
export function getPrincipalIdForPrincipal({ driverId, userId, isVisit }: Principal): string {
  if (driverId) return isVisit ? `visit:${driverId}` : getPrincipalIdForDriver(driverId);
  return userId ? `user:${userId}` : UNKNOWN_PRINCIPAL_ID;
}

export function getPrincipalIdForDriver(driverId: number): string {
  return `driver:${driverId}`;
}
