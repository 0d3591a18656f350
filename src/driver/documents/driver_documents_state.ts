import type { CurrentDocument, DocumentsQueryResult } from '#driver/documents/model/document_types.ts';

export interface DriverDocumentsState extends DocumentsQueryResult {
  /** Whose the list and the working copy are. Those of a team share the phone, not their documents. */
  readonly viewedDriverId: number | null;
  /** The one that is open: until it is cancelled or sent, another is opened, or somebody else has the phone. */
  readonly currentDocument: CurrentDocument | null;
  /** Another after each mutation that has arrived: the live query then starts afresh. */
  readonly latestDocumentMutationId: string | null;
}

export const initialDriverDocumentsState: DriverDocumentsState = {
  driver: { driverDocuments: [] },
  organization: null,
  viewedDriverId: null,
  currentDocument: null,
  latestDocumentMutationId: null,
};
