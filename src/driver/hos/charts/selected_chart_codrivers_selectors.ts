/** In which vehicles the driver sat on the selected day, and with whom. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { notEmpty, uniqueBy } from '#core/values/lists.ts';
import { selectDriverHosChartTimeForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import { isSessionOfDay } from '#driver/hos/charts/vehicles_of_day.ts';
import type { CodriverRecord, VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverCurrentVehicleAssignments } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';

/**
 * A session belongs to the day if it overlaps it at all, and it is returned whole, not cut to the
 * day. One without an end counts as still open: begun two days earlier and never closed, it is
 * among the sessions of today and of both days before.
 */
export const selectDriverHosVehicleAssignmentsOverlappingSelectedChartDate = createSelector(
  'selectDriverHosVehicleAssignmentsOverlappingSelectedChartDate',
  selectDriverHosChartTimeForSelectedChartDate,
  selectDriverCurrentVehicleAssignments,
  (day, assignments): readonly VehicleAssignment[] => {
    // The shared empty array keeps the result the same reference, where a new one would look like
    // a change to whoever reads it.
    if (!day || !assignments) return EMPTY_ARRAY;
    return assignments.filter(isSessionOfDay(day));
  },
);

/** Newest first. */
export const selectDriverHosCodriversRecordsForSelectedChartDate = createSelector(
  'selectDriverHosCodriversRecordsForSelectedChartDate',
  selectDriverHosVehicleAssignmentsOverlappingSelectedChartDate,
  (assignments): readonly CodriverRecord[] => {
    // These are all records of the day's sessions, also those from other days of a long session;
    // the next selector narrows them down. A session may bring no record, hence the optional
    // access. Sorting in place is harmless because flatMap and filter have made new arrays.
    const records = assignments
      .flatMap(({ codriverRecords }) => codriverRecords)
      .filter((record) => record?.name && record.username)
      .sort((a, b) => b.startMs - a.startMs);
    return notEmpty(records) ?? EMPTY_ARRAY;
  },
);

/** The driver's own session may go on for days: these are only the co-drivers who were with him on this one. */
export const selectDriverHosCodriversForSelectedChartDate = createSelector(
  'selectDriverHosCodriversForSelectedChartDate',
  selectDriverHosCodriversRecordsForSelectedChartDate,
  selectDriverHosChartTimeForSelectedChartDate,
  (records, day) =>
    uniqueBy(day ? records.filter(isSessionOfDay(day)) : records, ({ codriverId }) => codriverId).map(
      ({ codriverId, name, username }) => ({ codriverId, name, username }),
    ),
);

/** "Dana Ruiz (dana), Eli Stone (eli)" */
export const selectDriverHosCodriversJoinString = createSelector(
  'selectDriverHosCodriversJoinString',
  selectDriverHosCodriversForSelectedChartDate,
  (codrivers) => codrivers.map(({ name, username }) => `${name} (${username})`).join(', '),
);
