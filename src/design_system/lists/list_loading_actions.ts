import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { ListLoadReport } from '#design_system/lists/lists_types.ts';

/** Only analytics listens to these two. */

const mocks = { thing: { loadDurationMs: 12, measurementId: 'thing' } };

/** The list's data has arrived. */
export const globalListCompleteLoading = makeSimpleActionCreator<ListLoadReport>('GLOBAL_LIST_COMPLETE_LOADING', mocks);

/** The list went away while it was still loading. */
export const globalListAbortLoading = makeSimpleActionCreator<ListLoadReport>('GLOBAL_LIST_ABORT_LOADING', mocks);
