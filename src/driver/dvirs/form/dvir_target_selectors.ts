/** What can be inspected, what is being inspected, and what follows from that for the form. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { notEmpty } from '#core/values/lists.ts';
import { selectDriverDvirFormStoredTarget } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { selectDriverDvirOrgRequiresOdometer } from '#driver/dvirs/form/dvir_settings_selectors.ts';
import { DvirTargetType } from '#driver/dvirs/model/dvir_constants.ts';
import type { DvirTarget } from '#driver/dvirs/model/dvir_form_types.ts';
import { findDvirTemplate, includesVehicle, scheduleNameOf } from '#driver/dvirs/model/dvir_rules.ts';
import {
  selectDriverOrgDvirTemplates,
  selectDriverOrgHasTrailerSelectionEnabled,
} from '#driver/organization/driver_organization_selectors.ts';
import {
  selectDriverSignedInTrailers,
  selectDriverTrailersResults,
} from '#driver/trailers/driver_trailers_selectors.ts';
import type { DriverTrailer } from '#driver/trailers/driver_trailers_types.ts';
import { selectDriverCurrentVehicle, selectDriverVehicles } from '#driver/vehicles/driver_vehicles_selectors.ts';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import { selectDriverHasTractorTrailerPromptDisabled } from '#frame/feature_flags/driver_features_selectors.ts';

/**
 * The vehicle comes first, then either the signed-in trailers or the tractor with its trailer,
 * never both. A vehicle and two trailers give three targets where trailers can be selected. Where
 * they cannot, the vehicle gives two, or just one if the prompt is disabled. Without a vehicle,
 * only trailers can be offered.
 */
export const selectDriverAvailableDvirTargets = createSelector(
  'selectDriverAvailableDvirTargets',
  selectDriverHasTractorTrailerPromptDisabled,
  selectDriverOrgHasTrailerSelectionEnabled,
  selectDriverCurrentVehicle,
  selectDriverSignedInTrailers,
  (isPromptDisabled, hasTrailerSelection, vehicle, trailers): readonly DvirTarget[] => {
    const targets = vehicle ? [makeTarget(DvirTargetType.vehicle, vehicle)] : [];
    if (hasTrailerSelection)
      targets.push(...trailers.map(({ trailer }) => makeTarget(DvirTargetType.trailer, trailer)));
    else if (vehicle && !isPromptDisabled) targets.push(makeTarget(DvirTargetType.tractorAndTrailer, vehicle));
    // The shared empty list keeps the result the same object each time there is nothing to
    // inspect.
    return notEmpty(targets) ?? EMPTY_ARRAY;
  },
  { outputsAreEqual: deepEquals },
);

/**
 * The tractor with its trailer is made from the vehicle, and so carries the vehicle's id and name;
 * its trailer is known only by what the driver types in the form.
 */
function makeTarget(type: DvirTargetType, { id, name }: DriverVehicle | DriverTrailer): DvirTarget {
  return { type, instanceId: id, instanceName: name };
}

/**
 * The target stored in the form wins, even when it is no longer among those available. Without
 * one, a sole candidate is taken without asking; none at all, or two and more, leave it undefined.
 */
export const selectDriverDvirTarget = createSelector(
  'selectDriverDvirTarget',
  selectDriverDvirFormStoredTarget,
  selectDriverAvailableDvirTargets,
  (target, available) => target ?? (available.length === 1 ? available[0] : undefined),
);

/**
 * True also where nothing is available, not only where there are several to choose from.
 */
export const selectDriverNeedsDvirTargetSelection = createSelector(
  'selectDriverNeedsDvirTargetSelection',
  selectDriverDvirTarget,
  (target) => !target,
);

export const selectDriverDvirFormHasVehicleTarget = createSelector(
  'selectDriverDvirFormHasVehicleTarget',
  selectDriverDvirTarget,
  (target): boolean => includesVehicle(target),
);

export const selectDriverDvirFormTargetTypeLabelTranslationId = createSelector(
  'selectDriverDvirFormTargetTypeLabelTranslationId',
  selectDriverDvirFormHasVehicleTarget,
  (hasVehicle) => (hasVehicle ? 'reusable-noun-vehicle' : 'reusable-noun-trailer'),
);

/** Not the current vehicle as such: should the driver be moved to another in mid-form, the form keeps its checklist. */
export const selectDriverDvirTargetVehicle = createSelector(
  'selectDriverDvirTargetVehicle',
  selectDriverDvirTarget,
  selectDriverVehicles,
  (target, vehicles) => (includesVehicle(target) ? vehicles.find(({ id }) => id === target.instanceId) : undefined),
  { outputsAreEqual: deepEquals },
);

/**
 * The record of what is inspected, from which the form takes its license plate and template. A
 * trailer is looked up by its id, and only while the driver has a current vehicle; otherwise the
 * result is undefined.
 */
export const selectDriverDvirTargetEntity = createSelector(
  'selectDriverDvirTargetEntity',
  selectDriverDvirTarget,
  selectDriverDvirTargetVehicle,
  selectDriverCurrentVehicle,
  selectDriverTrailersResults,
  (target, targetVehicle, currentVehicle, trailers): DriverVehicle | DriverTrailer | undefined => {
    if (target?.type !== DvirTargetType.trailer) return targetVehicle;
    return currentVehicle && trailers.find(({ trailer }) => trailer.id === target.instanceId)?.trailer;
  },
);

/**
 * Follows the target and not the current vehicle. The tractor with its trailer uses the template
 * of the vehicle, as its entity is the vehicle.
 */
export const selectDriverCurrentTargetTemplate = createSelector(
  'selectDriverCurrentTargetTemplate',
  selectDriverOrgDvirTemplates,
  selectDriverDvirTargetEntity,
  (templates, entity) => findDvirTemplate(templates, entity?.dvirTemplateUuid),
  // Each download of the organization brings its templates anew.
  { outputsAreEqual: deepEquals },
);

export const selectDriverDvirScheduleName = createSelector(
  'selectDriverDvirScheduleName',
  selectDriverCurrentTargetTemplate,
  scheduleNameOf,
);

export const selectDriverDvirHasOdometerInput = createSelector(
  'selectDriverDvirHasOdometerInput',
  selectDriverDvirFormHasVehicleTarget,
  (hasVehicle) => hasVehicle,
);

/**
 * The organization's rule counts only where the form has the input. Otherwise a trailer's form
 * would ask for a reading the driver has no place to enter.
 */
export const selectDriverDvirOdometerIsRequired = createSelector(
  'selectDriverDvirOdometerIsRequired',
  selectDriverDvirHasOdometerInput,
  selectDriverDvirOrgRequiresOdometer,
  (hasInput, isRequired) => hasInput && isRequired,
);

/**
 * A trailer inspected by itself needs no such input, since its target already carries its name,
 * which the report falls back on.
 */
export const selectDriverDvirFormHasTrailerNameInput = createSelector(
  'selectDriverDvirFormHasTrailerNameInput',
  selectDriverDvirTarget,
  (target) => target?.type === DvirTargetType.tractorAndTrailer,
);

/**
 * An empty VIN on record counts as none, and so does the absence of a target vehicle: in both
 * cases the driver may type one.
 */
export const selectDriverDvirFormVinIsEditable = createSelector(
  'selectDriverDvirFormVinIsEditable',
  selectDriverDvirTargetVehicle,
  (vehicle) => !vehicle?.vehicleVin,
);
