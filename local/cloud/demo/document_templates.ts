/** The demo's forms. None needs a camera to be submitted. */
import type { FieldTypeRecord } from '#driver/documents/model/document_types.ts';
import { emptyFieldTypes } from '#driver/documents/model/document_types.ts';
import type { CloudDocumentTemplate } from '../documents/documents.ts';
import { couriers, haulage, organizations } from './organizations.ts';

/**
 * Makes three forms for each organization, with ids composed of organization and form, so that
 * documents can point to a template without looking it up. Each form is put together in English
 * from small helpers, and the couriers' copy is then translated as a whole. Sections that appear
 * on a condition refer to fields by position and to an option by its label, so both the order and
 * the wording of a form matter.
 */
export type DemoTemplate = 'delivery' | 'fuel' | 'parcels';

export function demoTemplateUuid(orgId: number, template: DemoTemplate): string {
  return `template-${orgId}-${template}`;
}

/** The office writes its forms in the language of its drivers. */
const germanWords: Readonly<Record<string, string>> = {
  'Amount paid': 'Gezahlter Betrag',
  'Bill of lading': 'Frachtbrief',
  Condition: 'Zustand',
  Customer: 'Kunde',
  Damaged: 'Beschädigt',
  'Delivered at': 'Zugestellt um',
  'Fuel receipt': 'Tankbeleg',
  Good: 'Gut',
  'Order number': 'Auftragsnummer',
  'Parcel scan': 'Pakete scannen',
  Parcels: 'Pakete',
  'Photo of the receipt': 'Foto des Belegs',
  'Photos of the damage': 'Fotos des Schadens',
  'Photos of the load': 'Fotos der Ladung',
  'Proof of delivery': 'Zustellnachweis',
  'Received by': 'Empfangen von',
  Refused: 'Verweigert',
  Seals: 'Plomben',
  Station: 'Tankstelle',
  'Weight in tons': 'Gewicht in Tonnen',
  'What is damaged': 'Was ist beschädigt',
};

/** Also the words within a form, which refer to each other. */
function inGerman<T>(form: T): T {
  // The JSON round trip copies the form and visits each string value, but no property names. Only
  // a whole string found in the table is replaced. That way the option 'Damaged' and the
  // triggeringFieldValue 'Damaged' both become 'Beschädigt' and still match.
  return JSON.parse(JSON.stringify(form), (_, value) =>
    typeof value === 'string' ? (germanWords[value] ?? value) : value,
  );
}

/**
 * Starts from the empty record, so each field carries all the kinds and fills just one.
 */
const field = (types: Partial<FieldTypeRecord>): FieldTypeRecord => ({ ...emptyFieldTypes, ...types });
const optional = (label: string) => ({ label, isARequiredField: false });
const required = (label: string) => ({ label, isARequiredField: true });
/**
 * Gives no label of its own, so it can be spread beside required or optional, which do.
 */
const options = (...labels: readonly string[]) => ({ optionLabels: labels.map((label) => ({ label })) });

export function makeDemoTemplates(): readonly CloudDocumentTemplate[] {
  return organizations.all().flatMap(({ id: orgId }) => {
    // The forms are made anew for each organization because the delivery form depends on whether
    // it is the haulier.
    const forms = { delivery: makeDeliveryForm(orgId === haulage), fuel: makeFuelForm(), parcels: makeParcelForm() };
    return (['delivery', 'fuel', 'parcels'] as const).map((key) => ({
      ...(orgId === couriers ? inGerman(forms[key]) : forms[key]),
      id: demoTemplateUuid(orgId, key),
      orgId,
    }));
  });
}

/** A firm without the flags could open none with scans and barcodes, and would be asked for a hidden required field. */
function makeDeliveryForm(hasFlags: boolean) {
  // Positions count from 0: field 3 is the condition, and choosing 'Damaged' there governs fields
  // 4 and 5, the description and the photos of the damage. A field inserted before them would need
  // new indexes below. The two fields that depend on the flags stand at the end, so the indexes
  // hold with and without them. makeDeliveryInputs lists its values in this same order.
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

/**
 * makeFuelInputs fills these three fields by position, so both lists have to change together.
 */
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
