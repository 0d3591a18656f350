import { makeCommand } from '#core/store/commands.ts';
import {
  selectDriverCurrentDocumentIsOfWizardNode,
  selectDriverDocumentsCurrentDocument,
} from '#driver/documents/driver_documents_selectors.ts';
import { navigateToDriverDocumentSummaryPage } from '#navigation/navigate_to_driver_actions.ts';

/** After a restart the document that was open is so again, over the driver's first page. That of a task comes with the task. */
export const driverReopenDocumentCommand = makeCommand('driverReopenDocumentCommand', async (getState, dispatch) => {
  const state = getState();
  if (selectDriverDocumentsCurrentDocument(state) && !selectDriverCurrentDocumentIsOfWizardNode(state))
    dispatch(navigateToDriverDocumentSummaryPage());
});
