import type { MockTable } from '#design_system/component_registry.ts';
import type { ManualEntryFieldRowProps } from '#industrial/manual_entry/field_rows/field_row_types.ts';
import type {
  ManualEntryEditableField,
  ManualEntryEditableSection,
  ManualEntryFieldValue,
} from '#industrial/manual_entry/manual_entry_types.ts';

/** What the samples of all editors share. */
export const fieldRowMocks = {
  previousRef: [false],
  localCalculatedDataInput: [false],
  dataInputId: [1],
  onChange: [() => {}],
  onValidate: [() => {}],
} satisfies MockTable<Partial<ManualEntryFieldRowProps>>;

const mockField = (
  dataInputId: number,
  fieldName: string,
  fieldType: string,
  fieldValue: ManualEntryFieldValue,
  displayUnits = '',
): ManualEntryEditableField => ({
  dataInputId,
  fieldName,
  fieldType,
  fieldValue,
  displayUnits,
  fieldOptions: undefined,
  previousRef: false,
  localCalculatedDataInput: false,
  validationFormula: undefined,
  variables: undefined,
  failedValidation: false,
});

/** The samples of the pages that show a whole form. */
export const mockEditableSections: readonly ManualEntryEditableSection[] = [
  {
    sectionName: 'Steam',
    sectionId: 1,
    fields: [mockField(1, 'Pressure', 'Number', 118, 'PSI'), mockField(2, 'Valve tested', 'Boolean', 0)],
  },
  { sectionName: 'Round', sectionId: 2, fields: [mockField(3, 'Remarks', 'Text', 'Noise from the bearing')] },
];
