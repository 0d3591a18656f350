import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { FutureActionAwaiter } from '#frame/future_actions/future_actions_state.ts';

/** Dispatched by `futureAction` alone. */
export const globalRegisterFutureActionAwaiter = makeSimpleActionCreator<FutureActionAwaiter>(
  'GLOBAL_REGISTER_FUTURE_ACTION_AWAITER',
);
