/** The demo's forms. None needs a camera to be submitted. */
import type { FieldTypeRecord } from '#driver/documents/model/document_types.ts';
import { emptyFieldTypes } from '#driver/documents/model/document_types.ts';
import type { CloudDocumentTemplate } from '../documents/documents.ts';
import { haulage, organizations } from './organizations.ts';

export type DemoTemplate = 'delivery' | 'fuel' | 'parcels';

export function demoTemplateUuid(orgId: number, template: DemoTemplate): string {
  return `template-${orgId}-${template}`;
}

const field = (types: Partial<FieldTypeRecord>): FieldTypeRecord => ({ ...emptyFieldTypes, ...types });
const optional = (label: string) => ({ label, isARequiredField: false });
const required = (label: string) => ({ label, isARequiredField: true });
const options = (...labels: readonly string[]) => ({ optionLabels: labels.map((label) => ({ label })) });

export function makeDemoTemplates(): readonly CloudDocumentTemplate[] {
  return organizations.all().flatMap(({ id: orgId }) => {
    const forms = { delivery: makeDeliveryForm(orgId === haulage), fuel: makeFuelForm(), parcels: makeParcelForm() };
    return (['delivery', 'fuel', 'parcels'] as const).map((key) => ({
      ...forms[key],
      id: demoTemplateUuid(orgId, key),
      orgId,
    }));
  });
}

/** A firm without the flags could open none with scans and barcodes, and would be asked for a hidden required field. */
function makeDeliveryForm(hasFlags: boolean) {
  return {
    name: 'Proof of delivery',
    fieldTypes: [
      field({ stringFieldType: required('Order number') }),
      field({ dateTimeFieldType: optional('Delivered at') }),
      field({ numberFieldType: { ...optional('Weight in tons'), numDecimalPlaces: 2 } }),
      field({ optionSelectFieldType: { ...required('Condition'), ...options('Good', 'Damaged', 'Refused') } }),
      field({ stringFieldType: (hasFlags ? required : optional)('What is damaged') }),
      field({ mediaUploadFieldType: optional('Photos of the damage') }),
      field({ mediaUploadFieldType: optional('Photos of the load') }),
      field({ signatureFieldType: { ...required('Received by'), legalText: '' } }),
      ...(hasFlags
        ? [
            field({ scannedDocumentFieldType: optional('Bill of lading') }),
            field({ barcodeFieldType: optional('Seals') }),
          ]
        : []),
    ],
    conditionalFieldSections: [
      {
        triggeringFieldIndex: 3,
        triggeringFieldValue: 'Damaged',
        conditionalFieldIndexFirst: 4,
        conditionalFieldIndexLast: 5,
      },
    ],
  };
}

function makeFuelForm() {
  return {
    name: 'Fuel receipt',
    fieldTypes: [
      field({ stringFieldType: required('Station') }),
      field({ numberFieldType: { ...required('Amount paid'), numDecimalPlaces: 2 } }),
      field({ mediaUploadFieldType: optional('Photo of the receipt') }),
    ],
    conditionalFieldSections: [],
  };
}

/** Only a firm with the flag for barcodes can open it. */
function makeParcelForm() {
  return {
    name: 'Parcel scan',
    fieldTypes: [field({ stringFieldType: required('Customer') }), field({ barcodeFieldType: optional('Parcels') })],
    conditionalFieldSections: [],
  };
}
