/** The forms that drivers have sent in, and those that the office waits for. */
import { randomUUID } from 'node:crypto';
import { mapPicturesOfInput } from '#driver/documents/model/document_fields.ts';
import type { DocumentTemplate, FieldInputRecord, GraphqlDocument } from '#driver/documents/model/document_types.ts';
import { DocumentState } from '#driver/documents/model/document_types.ts';
import { worldNowMs } from '../../world_clock.ts';
import { makeDemoTemplates } from '../demo/document_templates.ts';
import { makeDemoDocuments } from '../demo/documents.ts';
import { drivers } from '../demo/drivers.ts';
import { makeTable, Refusal } from '../records.ts';
import { mediaStateOf } from '../storage/media_uploads.ts';

export interface CloudDocumentTemplate extends Omit<DocumentTemplate, 'uuidString'> {
  /** Its uuid. */
  readonly id: string;
  readonly orgId: number;
}

export interface CloudDocument
  extends Omit<GraphqlDocument, 'uuid' | 'template' | 'fieldTypes' | 'conditionalFieldSections'> {
  /** Its uuid. */
  readonly id: string;
  readonly templateUuid: string;
  /**
   * The template's form when the document was first submitted: whatever the office changes later, its values keep their
   * names.
   */
  readonly form?: Pick<DocumentTemplate, 'fieldTypes' | 'conditionalFieldSections'>;
}

export const documentTemplates = makeTable<CloudDocumentTemplate>('document template', makeDemoTemplates);
export const driverDocuments = makeTable<CloudDocument>('document', makeDemoDocuments);

export function documentTemplatesOf(organizationId: number): readonly CloudDocumentTemplate[] {
  return documentTemplates.all().filter(({ orgId }) => orgId === organizationId);
}

export function getDocumentTemplateOf(organizationId: number, uuid: string): CloudDocumentTemplate {
  const template = documentTemplates.recall(uuid);
  if (template.orgId !== organizationId) throw new Refusal('Not a template of this organization', 'unauthorized');
  return template;
}

export function documentsOfDriver(id: number): readonly CloudDocument[] {
  return driverDocuments.all().filter(({ driverId }) => driverId === id);
}

export function findDocumentMadeAt(driverId: number, atMs: number): CloudDocument | undefined {
  return documentsOfDriver(driverId).find(({ driverCreatedAtMs }) => driverCreatedAtMs === atMs);
}

export interface DocumentRequest {
  readonly driverId: number;
  readonly templateUuid: string;
  readonly dispatchJobId?: number | null;
  readonly name?: string | null;
}

/** The office asks a driver for a document: it stands in his list, empty, until he has filled it in. */
export function requireDocument({
  driverId,
  templateUuid,
  dispatchJobId = null,
  name = null,
}: DocumentRequest): CloudDocument {
  const orgId = drivers.get(driverId).organizationId;
  const nowMs = worldNowMs();
  // An update names a document by this time, so no two of a driver may share it.
  let driverCreatedAtMs = nowMs;
  while (findDocumentMadeAt(driverId, driverCreatedAtMs)) driverCreatedAtMs += 1;
  return driverDocuments.put({
    id: randomUUID(),
    templateUuid: getDocumentTemplateOf(orgId, templateUuid).id,
    name,
    orgId,
    driverId,
    dispatchJobId,
    driverCreatedAtMs,
    serverCreatedAtMs: nowMs,
    serverUpdatedAtMs: nowMs,
    notes: '',
    state: DocumentState.required,
    fieldInputs: [],
  });
}

/** Each photo and page with the state that its upload has now: they arrive before their document, or after it. */
export function fieldInputsWithStates({ orgId, fieldInputs }: CloudDocument): readonly FieldInputRecord[] {
  return fieldInputs.map((input) =>
    mapPicturesOfInput(input, ({ uuid }) => ({ uuid, state: mediaStateOf(orgId, uuid) })),
  );
}
