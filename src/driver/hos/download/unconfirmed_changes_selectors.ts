import { QueueId } from '#connection/queues/queue_constants.ts';
import { makeUnconfirmedChangesSelector } from '#connection/queues/unconfirmed_changes_selectors.ts';
import { queries } from '#documents/operations.ts';

/** The changes of the hours that a download may still lack, in the order in which they were made. */
export const selectDriverHosUnconfirmedChanges = makeUnconfirmedChangesSelector(
  'selectDriverHosUnconfirmedChanges',
  QueueId.driverHosEld,
  queries.BrixDriverHosEld,
);
