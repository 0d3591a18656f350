/** The signed reports: the list, one of them, and what they say about the target of the form. */

import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import { notEmpty } from '#core/values/lists.ts';
import {
  selectDriverDvirDesiredPrevDvirCount,
  selectDriverDvirIsloadingNewQuery,
} from '#driver/dvirs/form/dvir_form_selectors.ts';
import { selectDriverDvirTarget } from '#driver/dvirs/form/dvir_target_selectors.ts';
import { driverDvirAnnotatePreviousDefects } from '#driver/dvirs/model/defect_annotations.ts';
import type { DvirListEntry, DvirTargetResult } from '#driver/dvirs/model/dvir_report_types.ts';
import { findDvirTemplate, includesVehicle, scheduleNameOf } from '#driver/dvirs/model/dvir_rules.ts';
import { makeDvirListEntries } from '#driver/dvirs/reports/dvir_list_entries.ts';
import {
  selectDriverOrgDvirTemplates,
  selectDriverOrgLocaleIsCA,
} from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverCurrentDvirRouteParamsForShow } from '#driver/routes/driver_route_params_selectors.ts';
import {
  selectDriverSignedInTrailers,
  selectDriverTrailersResults,
} from '#driver/trailers/driver_trailers_selectors.ts';
import { selectDriverCurrentVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';

export const selectDriverDvirList = createSelector('selectDriverDvirList', selectState, (state) => state.driverDvirs);

export const selectDriverPersistableDvirList = createSelector(
  'selectDriverPersistableDvirList',
  selectDriverDvirList,
  (lists) => lists,
);

export const selectDriverDvirs = createSelector(
  'selectDriverDvirs',
  selectDriverDvirList,
  selectDriverCurrentVehicle,
  selectDriverTrailersResults,
  selectDriverOrgLocaleIsCA,
  (lists, vehicle, trailers, isCanadian): readonly DvirListEntry[] => {
    const reports = [lists?.device, ...(lists?.organization?.trailers ?? [])].flatMap((result) => result?.dvirs ?? []);
    const trailerNames = new Set(trailers.map(({ trailer }) => trailer.name));
    return notEmpty(makeDvirListEntries(reports, { vehicle, trailerNames, isCanadian })) ?? EMPTY_ARRAY;
  },
);

/** There is nothing more to load. */
export const selectDriverHasLessDvirsThanRequested = createSelector(
  'selectDriverHasLessDvirsThanRequested',
  selectDriverDvirIsloadingNewQuery,
  selectDriverDvirs,
  selectDriverDvirDesiredPrevDvirCount,
  selectDriverSignedInTrailers,
  (isLoading, entries, desiredCount, trailers) => {
    const ofVehicle = entries.filter(({ vehicleId }) => vehicleId).length;
    const ofTrailers = entries.length - ofVehicle;
    return (
      !isLoading && ofVehicle < desiredCount && (trailers.length === 0 || ofTrailers < desiredCount * trailers.length)
    );
  },
);

/** A page that was opened on a waiting report goes on to show the backend's. */
export const selectDriverDvirInformationForDvirShow = createSelector(
  'selectDriverDvirInformationForDvirShow',
  selectDriverDvirs,
  selectDriverCurrentDvirRouteParamsForShow,
  (entries, { dvirId, dvirCreatedAtMs }) =>
    entries.find(({ id, createdAtMs }) => (dvirId === 0 ? createdAtMs === dvirCreatedAtMs : id === dvirId)),
);

export const selectDriverDvirScheduleNameForDvirShow = createSelector(
  'selectDriverDvirScheduleNameForDvirShow',
  selectDriverOrgDvirTemplates,
  selectDriverDvirInformationForDvirShow,
  (templates, dvir) => scheduleNameOf(findDvirTemplate(templates, dvir?.dvirTemplateUuid)),
);

export const selectDriverDvirsSubscriptionResultForTarget = createSelector(
  'selectDriverDvirsSubscriptionResultForTarget',
  selectDriverDvirList,
  selectDriverDvirTarget,
  (lists, target): DvirTargetResult | undefined => {
    if (!lists || !target) return undefined;
    if (!includesVehicle(target)) return lists.organization?.trailers.find(({ name }) => name === target.instanceName);
    // After a change of vehicle without a network, the list is still the former one's.
    const { device } = lists;
    return device && (device.id ?? target.instanceId) === target.instanceId ? device : undefined;
  },
);

export const selectDriverMostRecentDvirForTarget = createSelector(
  'selectDriverMostRecentDvirForTarget',
  selectDriverDvirsSubscriptionResultForTarget,
  selectDriverDvirTarget,
  (result, target) =>
    result?.dvirs
      // A waiting report of another vehicle may lie among them.
      .filter(({ vehicleId }) => !includesVehicle(target) || vehicleId === target.instanceId)
      .sort((a, b) => b.logAtMs - a.logAtMs)[0],
);

export const selectDriverDvirTargetPreviousDefects = createSelector(
  'selectDriverDvirTargetPreviousDefects',
  selectDriverDvirsSubscriptionResultForTarget,
  (result) => result?.defects && driverDvirAnnotatePreviousDefects(result.defects),
);

export const selectDriverDvirTargetHasPreviousDefects = createSelector(
  'selectDriverDvirTargetHasPreviousDefects',
  selectDriverDvirTargetPreviousDefects,
  (defects) => Boolean(defects?.length),
);
