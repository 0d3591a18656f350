import { makeSimpleActionCreator } from '#core/actions.ts';

export const globalLogFromErrorBoundary = makeSimpleActionCreator<{
  readonly message: string;
  /** The id of the crash report about the same error. */
  readonly uuid: string;
  readonly componentStack: string;
}>('GLOBAL_LOG_FROM_ERROR_BOUNDARY');
