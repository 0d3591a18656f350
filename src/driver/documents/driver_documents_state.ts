import type { CurrentDocument, DocumentsQueryResult } from '#driver/documents/model/document_types.ts';

export interface DriverDocumentsState extends DocumentsQueryResult {
  /** The driver whose list and working copy these are. The drivers of a team share the phone, not their documents. */
  readonly viewedDriverId: number | null;
  /** The document that is open, until it is cancelled or sent, another is opened, or somebody else has the phone. */
  readonly currentDocument: CurrentDocument | null;
  /** Changes with each mutation that has arrived, so that the live query starts afresh. */
  readonly latestDocumentMutationId: string | null;
}

export const initialDriverDocumentsState: DriverDocumentsState = {
  driver: { driverDocuments: [] },
  organization: null,
  viewedDriverId: null,
  currentDocument: null,
  latestDocumentMutationId: null,
};
