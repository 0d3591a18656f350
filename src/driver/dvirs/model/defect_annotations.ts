/** Gives every defect its key, label, section and translation key, from the catalogue or from a template. */

import { mapValues } from '#core/store/actions.ts';
import { DvirSection } from '#driver/dvirs/model/dvir_constants.ts';
import type { DvirDefectApiType } from '#driver/dvirs/model/dvir_defect_constants.ts';
import { DVIRDefectsByApiType } from '#driver/dvirs/model/dvir_defect_constants.ts';
import type {
  AnnotatedDvirDefect,
  DvirChecklistItem,
  DvirFormDefect,
  DvirFormDefects,
} from '#driver/dvirs/model/dvir_form_types.ts';
import type { DvirDefectRecord } from '#driver/dvirs/model/dvir_report_types.ts';
import type { DvirTemplate } from '#driver/dvirs/model/dvir_template_types.ts';

const catalogue = new Map<number, (typeof DVIRDefectsByApiType)[DvirDefectApiType]>(
  Object.values(DVIRDefectsByApiType).map((entry) => [entry.Type, entry]),
);

export function getDefectByType(type: number) {
  return catalogue.get(type);
}

/** Many uuids begin with digits: only a key of nothing else is a catalogue number. */
export function catalogueTypeOfKey(key: string): number | undefined {
  return /^\d+$/.test(key) ? Number(key) : undefined;
}

export function defectLabelToTranslateId(label: string | undefined): string {
  const words = (label ?? '').split(/\s+/).map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase());
  return `dvir-defect-${words.join('')}`;
}

function makeItem(key: string, label: string, section: number): DvirChecklistItem {
  return { key, label, section, translationId: defectLabelToTranslateId(label) };
}

/** A defect of a type that is unknown, or has left its template, is still a defect. */
function makeUnknownItem(key: string): DvirChecklistItem {
  return makeItem(key, DVIRDefectsByApiType.OTHER.Label, DvirSection.other);
}

export function hardcodedDefectTypeToComputedFields(type: number): DvirChecklistItem {
  const entry = getDefectByType(type);
  return entry ? makeItem(String(type), entry.Label, DvirSection.exteriorFront) : makeUnknownItem(String(type));
}

const itemsByTemplate = new WeakMap<DvirTemplate, ReadonlyMap<string, DvirChecklistItem>>();

/** By their keys, in the template's order. Remembered, since each letter of a comment has all answers annotated. */
export function itemsOfTemplate(template: DvirTemplate): ReadonlyMap<string, DvirChecklistItem> {
  const items =
    itemsByTemplate.get(template) ??
    new Map(template.defectTypes.map(({ uuid, label, section }) => [uuid, makeItem(uuid, label, section)]));
  itemsByTemplate.set(template, items);
  return items;
}

export function describeDefectKey(template: DvirTemplate | undefined, key: string): DvirChecklistItem {
  const type = catalogueTypeOfKey(key);
  if (type !== undefined) return hardcodedDefectTypeToComputedFields(type);
  return (template && itemsOfTemplate(template).get(key)) ?? makeUnknownItem(key);
}

export function annotateDefect(
  template: DvirTemplate | undefined,
  key: string,
  entry: DvirFormDefect,
): AnnotatedDvirDefect {
  return { ...entry, ...describeDefectKey(template, key) };
}

export function annotateFormDefects(
  template: DvirTemplate | undefined,
  defects: DvirFormDefects,
): Readonly<Record<string, AnnotatedDvirDefect>> {
  return mapValues((entry, key) => annotateDefect(template, key, entry), defects);
}

export function describeStoredDefect({ id, defectType, dvirDefectType }: DvirDefectRecord): DvirChecklistItem {
  if (dvirDefectType) return makeItem(String(id), dvirDefectType.label, dvirDefectType.section);
  return defectType === undefined ? makeUnknownItem(String(id)) : hardcodedDefectTypeToComputedFields(defectType);
}

/** Two of them may have one key: screens tell them apart by `id`. */
export function driverDvirAnnotatePreviousDefects(
  defects: readonly DvirDefectRecord[],
): readonly AnnotatedDvirDefect<DvirDefectRecord>[] {
  return defects.map((defect) => ({ ...defect, ...describeStoredDefect(defect) }));
}
