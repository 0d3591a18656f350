import type { DocumentDraft } from '#driver/documents/model/document_drafts.ts';
import type { CurrentDocument, DocumentsQueryResult } from '#driver/documents/model/document_types.ts';

export interface DriverDocumentsState extends DocumentsQueryResult {
  /** Whose the list and the working copy are. Those of a team share the phone, not their documents. */
  readonly viewedDriverId: number | null;
  readonly currentDocument: CurrentDocument | null;
  /** Of everybody on the phone. The task that each was begun for opens it again. */
  readonly drafts: readonly DocumentDraft[];
  /** Another after each mutation that has arrived: the live query then starts afresh. */
  readonly latestDocumentMutationId: string | null;
}

export const initialDriverDocumentsState: DriverDocumentsState = {
  driver: { driverDocuments: [] },
  organization: null,
  viewedDriverId: null,
  currentDocument: null,
  drafts: [],
  latestDocumentMutationId: null,
};
