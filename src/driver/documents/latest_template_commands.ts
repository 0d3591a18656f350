/**
 * The backend reads a first submission by the template as it is when it arrives, perhaps after a day without a network: where
 * the office has moved a field meanwhile, each value would stand under the name of another.
 */

import type { AskForAuthor, EditOfWhole } from '#connection/queues/edits_of_wholes_types.ts';
import type { Action } from '#core/store/actions.ts';
import { queries } from '#documents/operations.ts';
import { driverDocumentSubmitted } from '#driver/documents/driver_documents_actions.ts';
import { readDocumentsQueryResult } from '#driver/documents/model/document_checks.ts';
import { withFormOfToday } from '#driver/documents/model/document_drafts.ts';
import { splitCurrentDocumentFields } from '#driver/documents/model/document_submissions.ts';
import { DocumentState } from '#driver/documents/model/document_types.ts';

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
  const { orgId, driverId, currentDocument: document } = submission.payload;
  if (!orgId || !driverId || !document) return undefined;
  // What has been submitted once keeps its form.
  if (document.uuid && document.state !== DocumentState.required) return undefined;
  // Of the documents only those that the office waits for.
  const latest = readDocumentsQueryResult(
    await ask(queries.BrixDriverDriverDocuments, { orgId, driverId, durationMs: 1 }),
  );
  const stored = latest.driver?.driverDocuments.find(({ uuid }) => uuid === document.uuid);
  const fitted = withFormOfToday(document, stored, latest.organization?.driverDocumentTemplates, allFeatures);
  const { fieldInputsQuery: fieldInputs, notes } = splitCurrentDocumentFields(fitted);
  return { fieldInputs, notes };
}
