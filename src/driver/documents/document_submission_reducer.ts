/*
 * Submits the document that is open: an incomplete one is refused with an alert, and a complete
 * one is put in the driver's list at once while its mutation goes into the queue. The state
 * changes in the reducer itself; queueing, navigation and photos follow as actions from a silent
 * command. The list's copy and the queued input are made from the same document and time, so both
 * say the same.
 */
import { queueMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { makeCommand, withActions, withSilentSideEffect } from '#core/store/commands.ts';
import type { DocumentSubmission } from '#driver/documents/driver_documents_actions.ts';
import { driverHandleMediaOnSubmission, showDocumentAlert } from '#driver/documents/driver_documents_actions.ts';
import type { DriverDocumentsState } from '#driver/documents/driver_documents_state.ts';
import { validRequiredFields } from '#driver/documents/model/conditional_sections.ts';
import {
  generateGraphqlInputFromCurrentDocument,
  generateGraphqlOutputFromCurrentDocument,
  sayTheSame,
} from '#driver/documents/model/document_submissions.ts';
import type { CurrentDocument, GraphqlDocument } from '#driver/documents/model/document_types.ts';
import {
  driverExecuteNextWizardNode,
  driverSetCurrentWizardActiveStatus,
} from '#driver/wizards/driver_wizards_actions.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

type State = DriverDocumentsState;

const unableToSubmitKey = 'document-unable-to-be-submitted';

export function submitDocument(state: State, action: Action<DocumentSubmission>): ReducerResult<State> {
  const { orgId, driverId, currentDocument, currentTimeMs, uuid, isWizard } = action.payload;
  // A refusal returns the state as it was, so the driver keeps what he has entered.
  if (!orgId || !driverId || !currentDocument) return withActions(state, showDocumentAlert(unableToSubmitKey));
  const refusalKey = findRefusalKey(currentDocument);
  if (refusalKey) return withActions(state, showDocumentAlert(refusalKey));

  const copy = generateGraphqlOutputFromCurrentDocument(orgId, driverId, currentDocument, currentTimeMs, uuid);
  // A document that has been submitted before carries its uuid; a new one has none until the copy
  // gives it one.
  const isNew = !currentDocument.uuid;
  // The actions run in this order: the mutation is queued first, then the wizard or the navigation
  // moves on, and the photos come last. They get the copy's uuid, because a new document would
  // otherwise have none to attach them to.
  const actions = [
    queueSubmission(action, generateGraphqlInputFromCurrentDocument(orgId, driverId, currentDocument, currentTimeMs)),
    ...(isWizard
      ? // The wizard may still wait, for instance since a restart.
        [driverSetCurrentWizardActiveStatus({ isActive: true }), driverExecuteNextWizardNode({ force: true })]
      : [globalPopNavigation()]),
    driverHandleMediaOnSubmission({ currentDocument: { ...currentDocument, uuid: copy.uuid } }),
  ];
  return withSilentSideEffect(
    {
      ...state,
      driver: state.driver && { driverDocuments: withCopy(state.driver.driverDocuments, copy, isNew) },
      currentDocument: null,
    },
    // At once, and not in a later turn: a download in between would take the copy from the list.
    makeCommand('driverDocumentSubmitCommand', async (_getState, dispatch) => {
      for (const next of actions) dispatch(next);
    }),
  );
}

/**
 * Returns the key of the alert's text, or undefined if the document may be submitted.
 */
function findRefusalKey(document: CurrentDocument): string | undefined {
  try {
    return validRequiredFields(document) ? undefined : 'documents-error-provide-input-forAllRequiredFields';
  } catch {
    // A section of the template depends on a field that is no choice.
    return unableToSubmitKey;
  }
}

/** Under the submission's uuid, also an update: the backend knows a repeat by it, and would drop a second edit. */
function queueSubmission(
  action: Action<DocumentSubmission>,
  inputs: ReturnType<typeof generateGraphqlInputFromCurrentDocument>,
): Dispatchable {
  const { uuid } = action.payload;
  if (inputs.updateInputObject) {
    // Takes `state` out of the input, so that it is not sent along; the create below does the
    // same.
    const { state: _, ...input } = inputs.updateInputObject;
    return queueMutation(
      action,
      { mutation: 'BrixDriverUpdateDriverDocument', variables: { input } },
      QueueId.driverDocuments,
      uuid,
    );
  }
  // A create also carries the uuid inside its input, so the backend stores the document under the
  // one that the phone already uses.
  const { state: _, ...input } = inputs.createInputObject;
  return queueMutation(
    action,
    { mutation: 'BrixDriverCreateDriverDocument', variables: { input: { ...input, uuid } } },
    QueueId.driverDocuments,
    uuid,
  );
}

/** Also runs over each download, for as long as the queue remembers the submission. */
function withCopy(
  documents: readonly GraphqlDocument[],
  copy: GraphqlDocument,
  isNew: boolean,
): readonly GraphqlDocument[] {
  // If the document is not in the list, the index is -1 and `stored` is undefined, so the copy
  // goes in front.
  const index = documents.findIndex(({ uuid }) => uuid === copy.uuid);
  const stored = documents[index];
  if (!stored) return [copy, ...documents];
  // A new document that is already listed stays as it is, so a later download is not overwritten
  // by the first submission. An update replaces the stored one in its place, unless both say the
  // same; then the same array is returned and nothing counts as changed.
  return isNew || sayTheSame(stored, copy) ? documents : documents.with(index, copy);
}
