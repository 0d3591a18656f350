/*
 * Asks the driver whether to drop his changes and, if he agrees, leaves the page before it clears
 * the document, so that the page does not stay open without one.
 */
import { askToDiscardChanges } from '#alerts/blocking_alerts/unsaved_changes_actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { driverClearCurrentDocument } from '#driver/documents/driver_documents_actions.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

/** "Cancel" on a document in which something has been entered. */
export const driverAskToDiscardDocumentCommand = makeCommand(
  'driverAskToDiscardDocumentCommand',
  async (_getState, dispatch) => {
    const discard = () => {
      dispatch(globalPopNavigation());
      dispatch(driverClearCurrentDocument());
    };
    dispatch(askToDiscardChanges(discard));
  },
);
