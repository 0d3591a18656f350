import type { AuthFailure } from '#accounts/driver_auth_types.ts';
import { DriverAuthCancelReason } from '#accounts/driver_auth_types.ts';
import { messageOf } from '#core/texts/error_messages.ts';

interface AuthErrorFields extends Omit<AuthFailure, 'responseDetails'> {
  readonly response?: Response;
}

/** What every failed step of a sign-in or a sign-out becomes. */
export class AuthError extends Error implements AuthFailure {
  readonly reason: DriverAuthCancelReason;
  readonly domain: string | undefined;
  readonly offendingAction: string | undefined;
  readonly errorString: string | undefined;
  readonly responseDetails: AuthFailure['responseDetails'];

  constructor({ reason, response, domain, offendingAction, errorString }: AuthErrorFields) {
    super('Auth Failure');
    this.reason = reason;
    this.domain = domain;
    this.offendingAction = offendingAction;
    this.errorString = errorString;
    this.responseDetails = response && {
      url: response.url,
      status: response.status,
      statusText: response.statusText,
      ok: response.ok,
    };
  }
}

const reasonByStatus: ReadonlyMap<number, DriverAuthCancelReason> = new Map([
  [401, DriverAuthCancelReason.unauthorized],
  [403, DriverAuthCancelReason.forbidden],
  [422, DriverAuthCancelReason.unprocessableEntity],
]);

/** `reason` counts only where the status says nothing of its own. */
export function makeAuthErrorFromResponse(
  response: Response,
  reason: DriverAuthCancelReason = DriverAuthCancelReason.unknown,
  domain?: string,
  errorString?: string,
): AuthError {
  return new AuthError({ reason: reasonByStatus.get(response.status) ?? reason, response, domain, errorString });
}

/** An `AuthError` stays what it is; anything else that was thrown gets this reason. */
export function toAuthError(error: unknown, reason: DriverAuthCancelReason): AuthError {
  return error instanceof AuthError ? error : new AuthError({ reason, errorString: messageOf(error) });
}
