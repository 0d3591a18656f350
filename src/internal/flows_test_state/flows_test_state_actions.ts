import { makeSimpleActionCreator } from '#core/store/actions.ts';

/** For tests that build a new store in the same process; takes what `getFlowsStoreId()` says. */
export const internalFlowsTestStateSetStoreId = makeSimpleActionCreator<string>(
  'INTERNAL_FLOWS_TEST_STATE_SET_STORE_ID',
  { INTERNAL_FLOWS_TEST_STATE_SET_STORE_ID: 'flows-store-1' },
);
