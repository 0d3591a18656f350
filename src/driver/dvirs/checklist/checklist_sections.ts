/*
 * Sorts checklist items into sections and counts, for a list of items, how many are answered and
 * how many have a defect. An item's `key` leads to its answer, and the counts decide whether a
 * section is fully answered without defects.
 */
import { truthyGuard } from '#core/values/lists.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { DvirSection, dvirSectionToTranslationId } from '#driver/dvirs/model/dvir_constants.ts';
import type { DvirChecklistItem, DvirFormDefects } from '#driver/dvirs/model/dvir_form_types.ts';

export interface DvirChecklistSection {
  /** A `DvirSection`. */
  readonly title: number;
  readonly data: readonly DvirChecklistItem[];
}

export interface DvirSectionCounts {
  readonly numPossibleDefects: number;
  readonly numInteractedDefects: number;
  readonly numDefects: number;
}

/** A section that only a newer backend knows stands among the other things. */
function sectionOf({ section }: DvirChecklistItem): number {
  return section in dvirSectionToTranslationId ? section : DvirSection.other;
}

/** Only those that have items. */
export function groupChecklistItems(items: readonly DvirChecklistItem[]): readonly DvirChecklistSection[] {
  // Sections come in the order of `Object.values(DvirSection)`, and the items of each keep the
  // order given.
  return Object.values(DvirSection)
    .map((title) => ({ title, data: items.filter((item) => sectionOf(item) === title) }))
    .filter(({ data }) => data.length > 0);
}

export function countChecklistSection(
  items: readonly DvirChecklistItem[],
  answers: DvirFormDefects,
): DvirSectionCounts {
  // Items without an answer drop out here, so they count as possible but not as interacted.
  const given = items.map(({ key }) => ownEntry(answers, key)).filter(truthyGuard);
  return {
    numPossibleDefects: items.length,
    numInteractedDefects: given.length,
    numDefects: given.filter(({ hasDefect }) => hasDefect).length,
  };
}

export function isSectionClean({ numPossibleDefects, numInteractedDefects, numDefects }: DvirSectionCounts): boolean {
  // With 12 items, 12 answers and 0 defects this is true; with 4 answers it is false. Three zeros
  // also give true.
  return numInteractedDefects === numPossibleDefects && numDefects === 0;
}
