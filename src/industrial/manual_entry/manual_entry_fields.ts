/** How data inputs become the fields of a form, and their values the texts in it. */
import { formatDateTime } from '#core/time/date_time.ts';
import { deviceLocale } from '#device/system/locale.ts';
import { writeEnteredNumber } from '#industrial/manual_entry/field_rows/entered_numbers.ts';
import type {
  ManualEntryConfig,
  ManualEntryDescribedDataInput,
  ManualEntryEditableField,
  ManualEntryEditableSection,
  ManualEntryField,
  ManualEntryPoint,
  ManualEntrySection,
} from '#industrial/manual_entry/manual_entry_types.ts';
import { ManualEntryFieldType } from '#industrial/manual_entry/manual_entry_types.ts';

/** A section of an asset's form, before its fields have values. */
export interface ManualEntrySectionLayout {
  readonly sectionName: string;
  readonly sectionId: number;
  /** The ids of the section's data inputs by their place. Places without a field are holes. */
  readonly dataInputs: readonly number[];
}

export function makeSectionLayouts(configs: readonly ManualEntryConfig[]): readonly ManualEntrySectionLayout[] {
  const sections = new Map<string, { sectionName: string; sectionId: number; dataInputs: number[] }>();
  for (const { configProto, machineInputId } of configs) {
    const { sectionName, sectionId, sectionIndex } = configProto;
    const section = sections.get(sectionName) ?? { sectionName, sectionId, dataInputs: [] };
    section.dataInputs[sectionIndex] = machineInputId;
    sections.set(sectionName, section);
  }
  return [...sections.values()].sort((a, b) => a.sectionId - b.sectionId);
}

/** What the customer has set for the values that people enter. Undefined for other data inputs. */
export function validationConfigOf({ lastMapping }: ManualEntryDescribedDataInput) {
  return lastMapping?.mappingConfig?.validationConfig ?? undefined;
}

export function describeField(
  dataInput: ManualEntryDescribedDataInput,
): Pick<ManualEntryField, 'fieldName' | 'fieldType' | 'fieldOptions' | 'previousRef'> {
  const config = validationConfigOf(dataInput);
  const fieldType = config?.dataType || ManualEntryFieldType.number;
  return {
    fieldName: dataInput.type || dataInput.name,
    fieldType,
    fieldOptions: (fieldType === ManualEntryFieldType.enum && config?.enumOptions) || undefined,
    previousRef: config ? Boolean(config.previousRef) : true,
  };
}

const textTypes: ReadonlySet<string> = new Set([
  ManualEntryFieldType.text,
  ManualEntryFieldType.date,
  ManualEntryFieldType.enum,
]);

export function holdsText(fieldType: string): boolean {
  return textTypes.has(fieldType);
}

/** "16:30" for milliseconds after midnight. */
export function formatTimeOfDay(msAfterMidnight: number): string {
  return formatDateTime(msAfterMidnight, 'HH:mm', 'UTC');
}

/** One field of an earlier submission. A submission without a point for it shows the units alone. */
export function makeSubmittedField(
  dataInput: ManualEntryDescribedDataInput,
  point: ManualEntryPoint | undefined,
): ManualEntryField {
  const field = describeField(dataInput);
  const { displayUnits } = dataInput;
  return { ...field, fieldValue: point ? formatPoint(point, field.fieldType, displayUnits) : displayUnits };
}

function formatPoint({ proto }: ManualEntryPoint, fieldType: string, units: string): string {
  const text = proto?.protoValue?.manualEntryStringValue ?? '';
  const value = proto?.doubleValue;
  // The field of a formula is one for numbers, also where its result is "high" or "low".
  if (holdsText(fieldType) || (text && !value)) return text;
  if (fieldType === ManualEntryFieldType.time) return typeof value === 'number' ? formatTimeOfDay(value) : '';
  if (fieldType === ManualEntryFieldType.boolean) return String(value ?? 0);
  return typeof value === 'number' ? `${formatNumber(value)}${units && ` ${units}`}` : '';
}

/** A number as the form writes and reads it. */
export function formatNumber(value: number | string): string {
  return writeEnteredNumber(value, deviceLocale.current);
}

/** A field as the confirmation shows it. */
export function convertManualEntryEditableFieldToManualEntryField(field: ManualEntryEditableField): ManualEntryField {
  return { ...field, fieldValue: formatEnteredValue(field) };
}

export function convertManualEntryEditableSectionToManualEntrySection(
  section: ManualEntryEditableSection,
): ManualEntrySection {
  return { ...section, fields: section.fields.map(convertManualEntryEditableFieldToManualEntryField) };
}

function formatEnteredValue({ fieldType, fieldValue, displayUnits }: ManualEntryEditableField): string {
  const hasValue = fieldValue !== undefined && fieldValue !== '';
  switch (fieldType) {
    case ManualEntryFieldType.number:
      return `${hasValue ? `${formatNumber(fieldValue)} ` : ''}${displayUnits}`;
    case ManualEntryFieldType.time:
      return hasValue ? formatTimeOfDay(Number(fieldValue)) : '';
    case ManualEntryFieldType.boolean:
      return hasValue && Number(fieldValue) !== 0 ? '1' : '0';
    default:
      return String(fieldValue ?? '');
  }
}
