import type { FleetSentBatch } from '#fleet/messages/fleet_messages_types.ts';
import { ComposeFlowSource } from '#fleet/messages/fleet_messages_types.ts';

export interface FleetMessagesComposeState {
  readonly recipientSearchQuery: string;
  readonly selectedMessagesTagIds: ReadonlySet<number>;
  readonly selectedMessagesDriverIds: ReadonlySet<number>;
  readonly draftBatchMessageText: string;
  /** The send that the open compose page waits for. */
  readonly pendingBatchMessageUuid: string | null;
  /** Every send under way, also those whose page was left: their outcome is still told. */
  readonly unansweredBatches?: readonly FleetSentBatch[] | undefined;
  /**
   * A message that failed, and whose text and recipients still stand on the page. Sent again unchanged, it goes as the
   * same message.
   */
  readonly failedBatch?: FleetSentBatch | undefined;
  readonly flowSource?: ComposeFlowSource;
}

export const initialFleetMessagesComposeState: FleetMessagesComposeState = {
  recipientSearchQuery: '',
  selectedMessagesTagIds: new Set(),
  selectedMessagesDriverIds: new Set(),
  draftBatchMessageText: '',
  pendingBatchMessageUuid: null,
};

const mockUuid = '5b0e2c4e-7d1a-4f6b-9c3e-2a8d4f1b6e70';

export const mockFleetMessagesComposeState: FleetMessagesComposeState = {
  recipientSearchQuery: 'Mar',
  selectedMessagesTagIds: new Set([324]),
  selectedMessagesDriverIds: new Set([1001]),
  draftBatchMessageText: 'The yard closes at six today.',
  pendingBatchMessageUuid: mockUuid,
  unansweredBatches: [
    {
      uuid: mockUuid,
      tagIds: [324],
      driverIds: [],
      messageBody: 'Use dock 4.',
      sentAtMs: 1_717_420_000_000,
      numRecipients: 2,
      recipientNames: ['West'],
    },
  ],
  flowSource: ComposeFlowSource.MessagesInbox,
};
