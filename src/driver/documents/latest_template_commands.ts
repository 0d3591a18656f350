/**
 * The backend reads a first submission by the template as it is when it arrives, perhaps after a day without a network: where
 * the office has moved a field meanwhile, each value would stand under the name of another. From then on the document keeps
 * that form, which an edit that was made before has to take too.
 */

import type { AskForAuthor, EditOfWhole } from '#connection/queues/edits_of_wholes_types.ts';
import { answerIfAny } from '#connection/queues/optional_answers_commands.ts';
import type { Action } from '#core/store/actions.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { driverDocumentSubmitted } from '#driver/documents/driver_documents_actions.ts';
import { readDocumentsQueryResult } from '#driver/documents/model/document_checks.ts';
import { withFormOfToday } from '#driver/documents/model/document_drafts.ts';
import { splitCurrentDocumentFields } from '#driver/documents/model/document_submissions.ts';

/** Whatever this version can show he has filled in already. */
const allFeatures = { ScannedDocument: true, Barcode: true };

export const fitNewDocument: EditOfWhole<'BrixDriverCreateDriverDocument'> = async (
  { mutation: { variables }, triggeringSourceAction },
  ask,
) => ({ input: { ...variables.input, ...(await fitContent(triggeringSourceAction, ask)) } });

export const fitEditedDocument: EditOfWhole<'BrixDriverUpdateDriverDocument'> = async (
  { mutation: { variables }, triggeringSourceAction },
  ask,
) => ({ input: { ...variables.input, ...(await fitContent(triggeringSourceAction, ask)) } });

async function fitContent(submission: Action, ask: AskForAuthor) {
  if (!driverDocumentSubmitted.guard(submission)) return undefined;
  const { orgId, driverId, currentDocument: document, currentTimeMs } = submission.payload;
  if (!orgId || !driverId || !document) return undefined;
  // Of the documents those that may have changed since this one was made: it may be an edit of one that was fitted itself.
  const durationMs = Math.max(now() - (document.driverCreatedAtMs ?? currentTimeMs), 0) + MILLISECONDS_IN_HOUR;
  const answer = await answerIfAny(ask, queries.BrixDriverDriverDocuments, { orgId, driverId, durationMs });
  if (!answer) return undefined;
  const latest = readDocumentsQueryResult(answer);
  const stored = latest.driver?.driverDocuments.find(({ uuid }) => uuid === document.uuid);
  const fitted = withFormOfToday(document, stored, latest.organization?.driverDocumentTemplates, allFeatures);
  const { fieldInputsQuery: fieldInputs, notes } = splitCurrentDocumentFields(fitted);
  return { fieldInputs, notes };
}
