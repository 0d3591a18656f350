/** The two checklists of the form: what they ask, and how far they are answered. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { notEmpty } from '#core/values/lists.ts';
import {
  selectDriverDvirFormTrailerAnswers,
  selectDriverDvirFormVehicleAnswers,
} from '#driver/dvirs/form/dvir_form_selectors.ts';
import { selectDriverDvirHasMandatoryChecklist } from '#driver/dvirs/form/dvir_settings_selectors.ts';
import {
  selectDriverCurrentTargetTemplate,
  selectDriverDvirFormHasVehicleTarget,
  selectDriverDvirTarget,
} from '#driver/dvirs/form/dvir_target_selectors.ts';
import {
  annotateFormDefects,
  hardcodedDefectTypeToComputedFields,
  itemsOfTemplate,
} from '#driver/dvirs/model/defect_annotations.ts';
import { DvirTargetType } from '#driver/dvirs/model/dvir_constants.ts';
import { TrailerDefects, TruckDefects } from '#driver/dvirs/model/dvir_defect_constants.ts';
import type { DvirChecklistItem, DvirFormDefects } from '#driver/dvirs/model/dvir_form_types.ts';
import type { DvirTemplate } from '#driver/dvirs/model/dvir_template_types.ts';

/**
 * Derives from the current target, its template and the given answers which items each checklist
 * asks, whether they must be answered and whether they are. The lists of possible items come
 * first; the other selectors build on them, up to the two that tell whether a required inspection
 * is complete. Vehicle and trailer run through parallel chains that share the helpers here and
 * differ mainly in how the list is chosen. Without a template the items come from the fixed
 * catalogue, whereas a template without items yields an empty list and no fallback.
 */
function itemsOf(template: DvirTemplate | undefined, catalogueTypes: readonly number[]): readonly DvirChecklistItem[] {
  if (!template) return catalogueTypes.map(hardcodedDefectTypeToComputedFields);
  return notEmpty([...itemsOfTemplate(template).values()]) ?? EMPTY_ARRAY;
}

/** Answers to items that have left the template meanwhile count for nothing. */
function areAllAnswered(items: readonly DvirChecklistItem[], answers: DvirFormDefects): boolean {
  // The presence of a key is what counts, so an item answered with "no defect" is answered too.
  // For items a and b, answers to a and c give false, as b is missing. An empty list gives true.
  return items.every(({ key }) => Object.hasOwn(answers, key));
}

export const selectDriverDvirFormPossibleVehicleDefects = createSelector(
  'selectDriverDvirFormPossibleVehicleDefects',
  selectDriverDvirFormHasVehicleTarget,
  selectDriverCurrentTargetTemplate,
  (hasVehicle, template) => (hasVehicle ? itemsOf(template, TruckDefects) : EMPTY_ARRAY),
);

export const selectDriverDvirFormPossibleTrailerDefects = createSelector(
  'selectDriverDvirFormPossibleTrailerDefects',
  selectDriverDvirTarget,
  selectDriverCurrentTargetTemplate,
  (target, template) => {
    // A vehicle on its own has no trailer items, and neither has a form without a target.
    if (!target || target.type === DvirTargetType.vehicle) return EMPTY_ARRAY;
    // The template of a vehicle with its trailer is the vehicle's.
    return itemsOf(target.type === DvirTargetType.trailer ? template : undefined, TrailerDefects);
  },
);

/**
 * The inputs are passed on by position, so template and answers must stay in the order that
 * `annotateFormDefects` takes them.
 */
export const selectDriverDvirFormVehicleDefects = createSelector(
  'selectDriverDvirFormVehicleDefects',
  selectDriverCurrentTargetTemplate,
  selectDriverDvirFormVehicleAnswers,
  annotateFormDefects,
);

export const selectDriverDvirFormTrailerDefects = createSelector(
  'selectDriverDvirFormTrailerDefects',
  selectDriverCurrentTargetTemplate,
  selectDriverDvirFormTrailerAnswers,
  annotateFormDefects,
);

export const selectDriverCanHaveVehicleDefects = createSelector(
  'selectDriverCanHaveVehicleDefects',
  selectDriverDvirFormPossibleVehicleDefects,
  (items) => items.length > 0,
);

export const selectDriverCanHaveTrailerDefects = createSelector(
  'selectDriverCanHaveTrailerDefects',
  selectDriverDvirFormPossibleTrailerDefects,
  (items) => items.length > 0,
);

/**
 * A mandatory checklist without items requires nothing, so this is false for a target that has no
 * vehicle.
 */
export const selectDriverDvirAllVehicleDefectsAreRequired = createSelector(
  'selectDriverDvirAllVehicleDefectsAreRequired',
  selectDriverDvirHasMandatoryChecklist,
  selectDriverCanHaveVehicleDefects,
  (isMandatory, hasItems) => isMandatory && hasItems,
);

export const selectDriverDvirAllTrailerDefectsAreRequired = createSelector(
  'selectDriverDvirAllTrailerDefectsAreRequired',
  selectDriverDvirHasMandatoryChecklist,
  selectDriverCanHaveTrailerDefects,
  (isMandatory, hasItems) => isMandatory && hasItems,
);

/**
 * Also true when there are no items at all. Combine it with the selector for required answers
 * where that matters, as the completion selector below does.
 */
export const selectDriverDvirAllVehicleDefectsAreInspected = createSelector(
  'selectDriverDvirAllVehicleDefectsAreInspected',
  selectDriverDvirFormPossibleVehicleDefects,
  selectDriverDvirFormVehicleAnswers,
  areAllAnswered,
);

export const selectDriverDvirAllTrailerDefectsAreInspected = createSelector(
  'selectDriverDvirAllTrailerDefectsAreInspected',
  selectDriverDvirFormPossibleTrailerDefects,
  selectDriverDvirFormTrailerAnswers,
  areAllAnswered,
);

/**
 * False doesn't mean that answers are missing: where the checklist isn't mandatory, it stays false
 * even with each item answered.
 */
export const selectDriverVehicleDvirInspectionComplete = createSelector(
  'selectDriverVehicleDvirInspectionComplete',
  selectDriverDvirAllVehicleDefectsAreRequired,
  selectDriverDvirAllVehicleDefectsAreInspected,
  (areRequired, areInspected) => areRequired && areInspected,
);

/**
 * For a vehicle without a trailer the list is empty, so "inspected" is true but "required" is
 * false, and the result is false.
 */
export const selectDriverTrailerDvirInspectionComplete = createSelector(
  'selectDriverTrailerDvirInspectionComplete',
  selectDriverDvirAllTrailerDefectsAreRequired,
  selectDriverDvirAllTrailerDefectsAreInspected,
  (areRequired, areInspected) => areRequired && areInspected,
);
