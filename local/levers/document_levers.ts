/*
 * Answers a driver's documents, each with the states of its field inputs worked out at the time of
 * reading, and an organization's templates. `toSorted` orders a copy, so the list received from
 * the cloud keeps its order.
 */
import {
  documentsOfDriver,
  documentTemplatesOf,
  fieldInputsWithStates,
  requireDocument,
} from '../cloud/documents/documents.ts';

/** The office's side of the drivers' paperwork. */
export const documentLevers = {
  /** The last changed first. */
  readDocuments: ({ driverId }: { driverId: number }) =>
    documentsOfDriver(driverId)
      .toSorted((a, b) => b.serverUpdatedAtMs - a.serverUpdatedAtMs)
      .map((document) => ({ ...document, fieldInputs: fieldInputsWithStates(document) })),
  readDocumentTemplates: ({ organizationId }: { organizationId: number }) => documentTemplatesOf(organizationId),
  requireDocument,
};
