/** What a list says of one stored document. */

import { formatDateTime } from '#core/time/date_time.ts';
import { picturesOfInput } from '#driver/documents/model/document_fields.ts';
import { getLastUpdatedMs } from '#driver/documents/model/document_submissions.ts';
import type { GraphqlDocument } from '#driver/documents/model/document_types.ts';
import { DocumentState } from '#driver/documents/model/document_types.ts';
import { getDocumentPendingUploadsCount } from '#driver/documents/pictures/pending_uploads.ts';
import { translate } from '#localization/translate.ts';

export interface DriverDocumentRowValues {
  readonly uuid: string;
  readonly templateName: string | undefined;
  readonly name: string | null;
  readonly lastModifiedDate: string;
  readonly state: DocumentState;
  readonly statusLabel: string;
  /** It waits for the network, or some of its pictures do. */
  readonly isPending: boolean;
  readonly pendingUploadsCount: number;
  readonly mediaUuids: readonly string[];
}

/** The documents with a mutation in the queue. */
export interface DriverDocumentPendingActionsMap {
  /** By uuid. */
  readonly created: ReadonlySet<string>;
  /** By `updateKeyOf`: an update carries no uuid. */
  readonly updated: ReadonlySet<string>;
}

export function updateKeyOf({
  driverId,
  driverCreatedAtMs,
}: Pick<GraphqlDocument, 'driverId' | 'driverCreatedAtMs'>): string {
  return `${driverId}-${driverCreatedAtMs}`;
}

const PENDING_KEY = 'driverDocuments-status-pendingUpload';

/** With the queue its records tell which pictures are pending, not the document. */
export function getDriverDocumentRowValues(
  document: GraphqlDocument,
  language: string,
  { created, updated }: DriverDocumentPendingActionsMap,
  usesQueue = false,
): DriverDocumentRowValues {
  const { uuid, name, state } = document;
  const stateKey = state === DocumentState.required ? 'reusable-verb-required' : 'reusable-verb-submitted';
  const isPending = created.has(uuid) || updated.has(updateKeyOf(document));
  const row = {
    uuid,
    templateName: document.template?.name,
    name,
    lastModifiedDate: formatDateTime(getLastUpdatedMs(document), 'LLL'),
    state,
    statusLabel: translate(language, isPending ? PENDING_KEY : stateKey),
    isPending,
    pendingUploadsCount: 0,
    mediaUuids: document.fieldInputs.flatMap(picturesOfInput).map((picture) => picture.uuid),
  };
  return usesQueue ? row : withPendingUploads(row, getDocumentPendingUploadsCount(document), language);
}

/** A document has arrived when its pictures have. */
export function withPendingUploads(
  row: DriverDocumentRowValues,
  pendingUploadsCount: number,
  language: string,
): DriverDocumentRowValues {
  if (pendingUploadsCount === 0) return row;
  return { ...row, pendingUploadsCount, isPending: true, statusLabel: translate(language, PENDING_KEY) };
}
