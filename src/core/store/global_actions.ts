import { makeActionCreator, makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

/** Dispatched once at start-up. */
export const globalInit = makePayloadlessActionCreator('GLOBAL_INIT');

export const globalOk = makeActionCreator({
  type: 'GLOBAL_OK',
  actionCreator: (operation: unknown) => ({ type: 'GLOBAL_OK', payload: { operation } }),
});

export interface ErrorPayload {
  readonly message: string;
  readonly type: string;
  readonly module: string;
}

/** What follows a command that failed without a failure action of its own. */
export const globalError = makeActionCreator({
  type: 'GLOBAL_ERROR',
  actionCreator: (error: unknown) => ({ type: 'GLOBAL_ERROR', payload: describeError(error) }),
});

/** Warnings that code outside the store sends through the remote log. */
export const globalWarning = makeSimpleActionCreator<ErrorPayload>('GLOBAL_WARNING');

/** Drops downloaded data: every slice that holds some answers it. */
export const globalReset = makePayloadlessActionCreator('GLOBAL_RESET');

/** Ends every sign-out: each slice that holds the signed-in user's data returns to its initial state. */
export const globalResetStateOnSignout = makeSimpleActionCreator<{
  readonly wasImpersonation?: boolean;
  /** Another user has signed in already, who must not be told what was meant for the former one. */
  readonly isAnotherUserIn?: boolean;
}>('GLOBAL_RESET_STATE_ON_SIGNOUT');

function describeError(error: unknown): ErrorPayload {
  // A rejection can carry anything, nothing included.
  const fields: { message?: unknown; type?: unknown; module?: unknown; stack?: unknown } =
    typeof error === 'object' && error !== null ? error : {};
  return {
    message: textOr(fields.message, typeof error === 'string' ? error : ''),
    type: textOr(fields.type, 'FromException'),
    module: textOr(fields.module, typeof fields.stack === 'string' ? functionNamesOf(fields.stack) : ''),
  };
}

function textOr(value: unknown, fallback: string): string {
  return value === undefined || value === null ? fallback : String(value);
}

/** Frames read "name@file:line"; what stands behind the at-sign differs with every build. */
function functionNamesOf(stack: string): string {
  return stack
    .split('\n')
    .map((line) => line.split('@', 1)[0])
    .join('\n');
}
