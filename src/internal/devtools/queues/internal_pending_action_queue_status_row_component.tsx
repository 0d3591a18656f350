/*
 * Row that sums up one queue of pending actions: its id, the uploader's state, its size, and what
 * the uploader is doing. The lines are rebuilt from the props on each render, and the press
 * handler comes from the caller, so the same row serves as a link or as plain text.
 */
import type { PendingActionQueue, PendingActionUploaderState } from '#connection/queues/pending_actions_state.ts';
import { emptyPendingActionQueue, PendingActionUploaderStateKey } from '#connection/queues/pending_actions_state.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';

interface Props {
  readonly queueId: string;
  readonly queue: PendingActionQueue;
  readonly onPress?: (() => void) | undefined;
}

function QueueStatusRow({ queueId, queue: { queue, uploader }, onPress }: Props) {
  const lines = [`state: ${uploader.state}`, `size: ${queue.length}`, ...describeUpload(uploader)];
  return (
    <GlobalRowComponent header={queueId} onPress={onPress} subheaders={lines} testID={`devtools-queue-${queueId}`} />
  );
}

/**
 * Checks the state before reading further fields, since they differ by state: inactive adds no
 * lines, failed has a time of failure, and what remains is an upload under way with its action and
 * start. The failed mock below yields "failed attempts: 3" and then "failed at: …", which makes
 * four lines with state and size.
 */
function describeUpload(uploader: PendingActionUploaderState): readonly string[] {
  if (uploader.state === PendingActionUploaderStateKey.inactive) return [];
  const failures = `failed attempts: ${uploader.failedAttemptCount}`;
  return uploader.state === PendingActionUploaderStateKey.failed
    ? [failures, `failed at: ${formatDateTime(uploader.uploadFailedAt, 'LLL')}`]
    : [
        `uploading action: ${uploader.uploadingActionUuid}`,
        `started at: ${formatDateTime(uploader.uploadStartedAt, 'LLL')}`,
        failures,
      ];
}

/**
 * The const assertion keeps state as the literal 'failed' instead of widening it to string.
 */
const failed = {
  state: 'failed',
  failedAttemptCount: 3,
  onlineFailureCount: 1,
  lastInactiveAtMs: 0,
  uploadFailedAt: 1_700_000_000_000,
  failedActionUuid: 'mock',
} as const;

export const InternalPendingActionQueueStatusRowComponent = makeDumbComponent<Props>({
  name: 'InternalPendingActionQueueStatusRow',
  component: QueueStatusRow,
  mocks: {
    queueId: [QueueId.driverHosEld],
    queue: [emptyPendingActionQueue, { ...emptyPendingActionQueue, uploader: failed }],
    onPress: [undefined, () => {}],
  },
});
