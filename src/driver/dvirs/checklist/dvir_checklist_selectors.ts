/** What the screens read of either checklist. An answer changes only its own row and its section's header. */
import type { RootState } from '#app/root_state.ts';
import { createSelector } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import {
  countChecklistSection,
  groupChecklistItems,
  isSectionClean,
} from '#driver/dvirs/checklist/checklist_sections.ts';
import {
  selectDriverDvirAllTrailerDefectsAreRequired,
  selectDriverDvirAllVehicleDefectsAreRequired,
  selectDriverDvirFormPossibleTrailerDefects,
  selectDriverDvirFormPossibleVehicleDefects,
  selectDriverDvirFormTrailerDefects,
  selectDriverDvirFormVehicleDefects,
  selectDriverTrailerDvirInspectionComplete,
  selectDriverVehicleDvirInspectionComplete,
} from '#driver/dvirs/form/dvir_defects_selectors.ts';
import {
  selectDriverDvirFormTrailerAnswers,
  selectDriverDvirFormVehicleAnswers,
} from '#driver/dvirs/form/dvir_form_selectors.ts';
import { describeDefectKey } from '#driver/dvirs/model/defect_annotations.ts';
import type {
  AnnotatedDvirDefect,
  DvirChecklistItem,
  DvirChecklistKind,
  DvirFormDefects,
} from '#driver/dvirs/model/dvir_form_types.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { selectDriverDvirInspectionSearchQuery } from '#frame/forms/forms_selectors.ts';

/**
 * The selectors that differ between vehicle and trailer. Everything derived from them is built
 * alike for both.
 */
interface Sources {
  /**
   * Holds the answers by item key, including those whose item the template no longer has.
   */
  readonly answers: (state: RootState) => DvirFormDefects;
  /**
   * Not used for the derived selectors, merely handed through to the readers of the result.
   */
  readonly defects: (state: RootState) => Readonly<Record<string, AnnotatedDvirDefect>>;
  readonly possibleDefects: (state: RootState) => readonly DvirChecklistItem[];
  /** Every item has to be answered. */
  readonly isRequired: (state: RootState) => boolean;
  /**
   * Handed through as well. Completeness isn't worked out from the counts here.
   */
  readonly isComplete: (state: RootState) => boolean;
}

/**
 * Builds the derived selectors of one checklist. Two groupings run side by side: `sections` is
 * what gets drawn and includes left-over defects, while `possibleSections` holds the template's
 * items alone and feeds the counts, from which the clean sections follow.
 */
function makeChecklistSelectors(name: string, sources: Sources) {
  const { answers, possibleDefects, isRequired } = sources;
  // A set, because every given answer is looked up in it.
  const possibleKeys = createSelector(`${name}Keys`, possibleDefects, (items) => new Set(items.map(({ key }) => key)));
  // Defects whose type has left the template. Unseen, one without its required comment would lock the driver in.
  const leftOver = createSelector(
    `${name}LeftOver`,
    answers,
    possibleKeys,
    (given, keys) => Object.keys(given).filter((key) => !keys.has(key) && given[key]?.hasDefect),
    { outputsAreEqual: deepEquals },
  );
  // Left-over keys come after the template's items and are described from the key alone, as no
  // type exists for them. An answered key that left the template gets a row if it is a defect, and
  // none if it was found fine.
  const sections = createSelector(`${name}Sections`, possibleDefects, leftOver, (items, keys) =>
    groupChecklistItems([...items, ...keys.map((key) => describeDefectKey(undefined, key))]),
  );
  // Without the left-overs, so that they neither raise a section's total nor keep it from being
  // clean.
  const possibleSections = createSelector(`${name}PossibleSections`, possibleDefects, groupChecklistItems);
  // Maps each section's title to its numbers. It is worked out anew with each change of the
  // answers; a section with two possible items, both fine, still counts two of two when a
  // left-over defect is drawn in it.
  const counts = createSelector(
    `${name}Counts`,
    possibleSections,
    answers,
    (groups, given) => new Map(groups.map(({ title, data }) => [title, countChecklistSection(data, given)])),
  );
  // Empty unless every item has to be answered, so an optional list folds nothing by itself. Equal
  // results keep the former array, which matters to the list: it compares by identity to see
  // whether a section has become clean.
  const cleanSections = createSelector(
    `${name}CleanSections`,
    isRequired,
    counts,
    (isChecklist, bySection): readonly number[] =>
      [...bySection].filter(([, count]) => isChecklist && isSectionClean(count)).map(([section]) => section),
    { outputsAreEqual: deepEquals },
  );
  return { ...sources, sections, counts, cleanSections };
}

/**
 * `satisfies` demands an entry for each kind and yet keeps the precise types of the selectors.
 */
export const dvirChecklistSelectors = {
  vehicleDefects: makeChecklistSelectors('selectDriverDvirVehicleChecklist', {
    answers: selectDriverDvirFormVehicleAnswers,
    defects: selectDriverDvirFormVehicleDefects,
    possibleDefects: selectDriverDvirFormPossibleVehicleDefects,
    isRequired: selectDriverDvirAllVehicleDefectsAreRequired,
    isComplete: selectDriverVehicleDvirInspectionComplete,
  }),
  trailerDefects: makeChecklistSelectors('selectDriverDvirTrailerChecklist', {
    answers: selectDriverDvirFormTrailerAnswers,
    defects: selectDriverDvirFormTrailerDefects,
    possibleDefects: selectDriverDvirFormPossibleTrailerDefects,
    isRequired: selectDriverDvirAllTrailerDefectsAreRequired,
    isComplete: selectDriverTrailerDvirInspectionComplete,
  }),
} satisfies Record<DvirChecklistKind, unknown>;

/** Empty while nothing has been typed. */
export const selectDriverDvirChecklistSearchText = createSelector(
  'selectDriverDvirChecklistSearchText',
  selectDriverDvirInspectionSearchQuery,
  (query) => (query === cleanFormValue ? '' : query),
);
