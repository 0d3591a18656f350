/** For the gallery, and as the building blocks of tests. */

import roadByDay from '#design_system/images/road_by_day.webp';
import { generateGraphqlOutputFromCurrentDocument } from '#driver/documents/model/document_submissions.ts';
import type {
  ConsolidatedField,
  CurrentDocument,
  DocumentsQueryResult,
  DocumentTemplate,
  GraphqlDocument,
} from '#driver/documents/model/document_types.ts';

const shown = { driverCanViewField: true };
const optional = (label: string) => ({ label, isARequiredField: false });
const required = (label: string) => ({ label, isARequiredField: true });
const SIGNED_AT_MS = 1_717_430_400_000;
const picture = { uuid: '5b0c1d52-7a53-4c3b-9d0e-2f6a1c7e8b41', state: 2, uri: roadByDay };

export const mockDocumentFields = {
  string: { ...shown, type: 'stringFieldType', details: required('Order number'), value: { value: 'PO-20418' } },
  dateTime: {
    ...shown,
    type: 'dateTimeFieldType',
    details: optional('Delivered at'),
    value: { dateTimeMs: SIGNED_AT_MS },
  },
  number: {
    ...shown,
    type: 'numberFieldType',
    details: { ...optional('Weight in tons'), numDecimalPlaces: 2 },
    value: { value: 12.5 },
  },
  mediaUpload: {
    ...shown,
    type: 'mediaUploadFieldType',
    details: optional('Photos of the load'),
    value: { values: [picture] },
  },
  optionSelect: {
    ...shown,
    type: 'optionSelectFieldType',
    details: { ...required('Condition'), optionLabels: [{ label: 'Good' }, { label: 'Damaged' }] },
    value: {
      optionValues: [
        { value: 'Good', selected: false },
        { value: 'Damaged', selected: true },
      ],
    },
  },
  scannedDocument: {
    ...shown,
    type: 'scannedDocumentFieldType',
    details: optional('Bill of lading'),
    value: { values: [picture] },
  },
  barcode: {
    ...shown,
    type: 'barcodeFieldType',
    details: optional('Seals'),
    value: { barcodes: [{ barcodeValue: 'A12', barcodeType: 'CODE_39' }] },
  },
  signature: {
    ...shown,
    type: 'signatureFieldType',
    details: { ...required('Received by'), legalText: '' },
    value: { name: 'Pat Kim', uuid: 'c7a2e0d4-1f38-4b6a-8c55-90de3b7f2a16', signedAtMs: SIGNED_AT_MS },
    signatureBase64: '',
  },
  notes: { ...shown, type: 'notesFieldType', details: optional('Notes'), value: { value: 'Dock 4' } },
} as const satisfies Record<string, ConsolidatedField>;

export const mockCurrentDocument: CurrentDocument = {
  fields: Object.values(mockDocumentFields),
  templateId: '0e6f3a9c-52d1-4e87-b4a0-7c19d8f5e362',
  templateName: 'Proof of delivery',
  dispatchJobId: null,
  initialMediaUuids: [],
  conditionalFieldSections: [
    {
      triggeringFieldIndex: 4,
      triggeringFieldValue: 'Damaged',
      conditionalFieldIndexFirst: 5,
      conditionalFieldIndexLast: 5,
    },
  ],
  name: null,
};

export function makeMockDocument(changes: Partial<GraphqlDocument> = {}): GraphqlDocument {
  const uuid = '9d41b7e2-6c0a-4f53-a1e8-3b52c6d07f94';
  return { ...generateGraphqlOutputFromCurrentDocument(1, 1, mockCurrentDocument, SIGNED_AT_MS, uuid), ...changes };
}

export function makeMockDocumentTemplate(changes: Partial<DocumentTemplate> = {}): DocumentTemplate {
  const { templateName: name, templateId: uuidString, conditionalFieldSections } = mockCurrentDocument;
  return { name, uuidString, conditionalFieldSections, fieldTypes: makeMockDocument().fieldTypes, ...changes };
}

export function mockDriverDocumentsState(): DocumentsQueryResult & { readonly currentDocument: CurrentDocument } {
  return {
    driver: { driverDocuments: [makeMockDocument()] },
    organization: {
      driverDocumentTemplates: [
        makeMockDocumentTemplate(),
        makeMockDocumentTemplate({ name: 'Pickup', uuidString: 'pickup', conditionalFieldSections: [] }),
      ],
    },
    currentDocument: mockCurrentDocument,
  };
}
