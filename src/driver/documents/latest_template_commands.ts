/**
 * The backend reads a first submission by the template as it is when it arrives, perhaps after a day without a network: where
 * the office has moved a field meanwhile, each value would stand under the name of another. From then on the document keeps
 * that form, which an edit that was made before has to take too; and of its values, only those that he has changed.
 */

import type { MutationVariables } from '#connection/mutations/mutation_types.ts';
import type { AskForAuthor } from '#connection/queues/edits_of_wholes_types.ts';
import { answerIfAny } from '#connection/queues/optional_answers_commands.ts';
import type { AnyPendingAction, PendingAction } from '#connection/queues/pending_action_types.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { driverDocumentSubmitted } from '#driver/documents/driver_documents_actions.ts';
import { readDocumentsQueryResult } from '#driver/documents/model/document_checks.ts';
import { withFormOfToday } from '#driver/documents/model/document_drafts.ts';
import { splitCurrentDocumentFields } from '#driver/documents/model/document_submissions.ts';

type DocumentMutation = 'BrixDriverCreateDriverDocument' | 'BrixDriverUpdateDriverDocument';

export async function fitDocument<Name extends DocumentMutation>(
  { mutation: { variables }, triggeringSourceAction }: PendingAction<Name>,
  ask: AskForAuthor,
  refusedBefore: readonly AnyPendingAction[],
): Promise<MutationVariables<Name>> {
  if (!driverDocumentSubmitted.guard(triggeringSourceAction)) return variables;
  const { orgId, driverId, currentDocument: document, currentTimeMs } = triggeringSourceAction.payload;
  if (!orgId || !driverId || !document) return variables;
  // Of the documents those that may have changed since this one was made: it may be an edit of one that was fitted itself.
  const durationMs = Math.max(now() - (document.driverCreatedAtMs ?? currentTimeMs), 0) + MILLISECONDS_IN_HOUR;
  const answer = await answerIfAny(ask, queries.BrixDriverDriverDocuments, { orgId, driverId, durationMs });
  if (!answer) return variables;
  const latest = readDocumentsQueryResult(answer);
  const stored = latest.driver?.driverDocuments.find(({ uuid }) => uuid === document.uuid);
  // The first refused edit saw the document without what this one takes along.
  const [fieldsAsOpened = document.fieldsAsOpened] = refusedBefore.flatMap(readFieldsAsOpened);
  const edited = fieldsAsOpened ? { ...document, fieldsAsOpened } : document;
  const templates = latest.organization?.driverDocumentTemplates;
  const fitted = withFormOfToday(edited, stored, { templates, editedAtMs: currentTimeMs });
  const { fieldInputsQuery: fieldInputs, notes } = splitCurrentDocumentFields(fitted);
  return { ...variables, input: { ...variables.input, fieldInputs, notes } };
}

function readFieldsAsOpened({ triggeringSourceAction: action }: AnyPendingAction) {
  const document = driverDocumentSubmitted.guard(action) ? action.payload.currentDocument : undefined;
  return document?.fieldsAsOpened ? [document.fieldsAsOpened] : [];
}
