/*
 * Gathers the selection and the draft into one batch message and hands it to the compose reducer.
 * This takes a command because the selectors and the clock read the whole state, while the reducer
 * sees only its own slice.
 */
import { makeCommand } from '#core/store/commands.ts';
import {
  selectFleetMessagesCurrentBatchDraftText,
  selectFleetMessagesSelectedDriverIds,
  selectFleetMessagesSelectedTagIds,
  selectFleetMessagesSelectionNames,
  selectFleetMessagesSelectionNumRecipients,
} from '#fleet/messages/compose/messages_compose_selectors.ts';
import { fleetMessagesQueueBatchMessage } from '#fleet/messages/fleet_messages_actions.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';

export const fleetConstructNewBatchMessageCommand = makeCommand(
  'fleetConstructNewBatchMessageCommand',
  async (getState, dispatch) => {
    // One snapshot serves all the reads, so the ids, the text, the count and the names belong
    // together.
    const state = getState();
    const tagIds = [...selectFleetMessagesSelectedTagIds(state)];
    const driverIds = [...selectFleetMessagesSelectedDriverIds(state)];
    const messageBody = selectFleetMessagesCurrentBatchDraftText(state);
    // Ends without a dispatch, so the reducer sets no pending uuid and shows no toast.
    if (tagIds.length + driverIds.length === 0 || messageBody === '') return;
    dispatch(
      fleetMessagesQueueBatchMessage({
        tagIds,
        driverIds,
        messageBody,
        sentAtMs: selectGlobalNowMsWithSecondsPrecision(state),
        numRecipients: selectFleetMessagesSelectionNumRecipients(state),
        recipientNames: selectFleetMessagesSelectionNames(state),
      }),
    );
  },
);
