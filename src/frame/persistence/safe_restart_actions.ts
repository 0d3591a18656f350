import { makeSimpleActionCreator } from '#core/store/actions.ts';

/** Never dispatched: a restart leaves it in the remote log. */
export const globalSafelyRestartApp = makeSimpleActionCreator<{ readonly reason: string }>('GLOBAL_SAFELY_RESTART_APP');
