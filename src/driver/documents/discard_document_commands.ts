import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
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
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        dismissOnPressMask: false,
        title: { id: 'reusable-label-unsavedChanges' },
        buttons: [
          { label: { id: 'reusable-verb-discard' }, color: 'danger', onPress: discard },
          { label: { id: 'dvir-prompt-keep-editing' }, color: 'default' },
        ],
      }),
    );
  },
);
