/** The driving of the driver's vehicle that nobody has claimed, apart from what he has said was somebody else's. */

import { selectDriverLocale } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { byStart, cutMultipleRangesFromTimeRanges, mergeSortedTimeRangeArrays } from '#core/time/time_ranges.ts';
import { IGNORED_SEGMENT_ANNOTATION } from '#driver/hos/unassigned_driving/unassigned_driving_constants.ts';
import { cloneUnassignedDrivingSegment } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { UnassignedDrivingSegment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverHosSettingsEldExempt } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverShouldShowUnassignedDrivingTimeAlert } from '#frame/toggles/toggles_selectors.ts';

/**
 * Still holds the segments that the driver has ignored; they are cut out two selectors further
 * down.
 */
export const selectDriverHosCurrentVehicleUnassignedDrivingSegments = createSelector(
  'selectDriverHosCurrentVehicleUnassignedDrivingSegments',
  selectDriverHosLogsStateForViewingDriver,
  (driverState) => sortedByStart(driverState?.unassignedDrivingSegments),
);

/**
 * Read from the same driver's state as the segments, so one driver's ignored ranges hide nothing
 * from another.
 */
export const selectDriverIgnoredHosTimeRanges = createSelector(
  'selectDriverIgnoredHosTimeRanges',
  selectDriverHosLogsStateForViewingDriver,
  (driverState) => sortedByStart(driverState?.ignoredHosTimeRanges),
);

/**
 * Splits the segments into what is still open and what the driver has ignored. With 1000 to 5000
 * listed and 2000 to 3000 ignored for the same vehicle, 1000 to 2000 and 3000 to 5000 remain, and
 * 2000 to 3000 is removed.
 */
export const selectDriverHosTimeRangeCutUnassignedDrivingSegments = createSelector(
  'selectDriverHosTimeRangeCutUnassignedDrivingSegments',
  selectDriverHosCurrentVehicleUnassignedDrivingSegments,
  selectDriverIgnoredHosTimeRanges,
  (segments, ignored) => {
    // The driver's ignored ranges are of all vehicles, and another vehicle may have driven at the same time.
    const cuts = segments.map((segment) => {
      // Vehicle 8 ignored from 1000 to 3000 must take nothing from vehicle 7's driving in those
      // same minutes.
      const ofItsVehicle = ignored.filter(({ vehicleId }) => vehicleId === segment.vehicleId);
      // Takes one segment at a time, since the ranges to cut differ by vehicle. The copying
      // function passed along keeps status, selection and vehicle name, and drops an annotation.
      return cutMultipleRangesFromTimeRanges([segment], ofItsVehicle, cloneUnassignedDrivingSegment);
    });
    // Pieces come out grouped by segment, which need not be the order of time. If 1000 to 5000
    // loses 2000 to 4000, its second piece starts at 4000, after another vehicle's segment from
    // 3000. The merge for the inspector relies on both lists being sorted.
    return {
      remaining: cuts.flatMap(({ remaining }) => remaining).sort(byStart),
      removed: cuts.flatMap(({ removed }) => removed).sort(byStart),
    };
  },
);

/**
 * The shared empty array gives each empty result the same identity, so selectors that build on it
 * see no change.
 */
export const selectDriverHosUnignoredUnassignedDrivingSegments = createSelector(
  'selectDriverHosUnignoredUnassignedDrivingSegments',
  selectDriverHosTimeRangeCutUnassignedDrivingSegments,
  ({ remaining }): readonly UnassignedDrivingSegment[] => (remaining.length > 0 ? remaining : EMPTY_ARRAY),
);

export const selectDriverHosHasUnignoredUnassignedDrivingSegments = createSelector(
  'selectDriverHosHasUnignoredUnassignedDrivingSegments',
  selectDriverHosUnignoredUnassignedDrivingSegments,
  (segments) => segments.length > 0,
);

/**
 * True also when nothing was ever listed, or when the driver has no state yet: having no open
 * segment counts as reviewed.
 */
export const selectDriverHasReviewedUnassignedHours = createSelector(
  'selectDriverHasReviewedUnassignedHours',
  selectDriverHosHasUnignoredUnassignedDrivingSegments,
  (hasUnignored) => !hasUnignored,
);

/**
 * The annotation is put on when the pieces are read and is not stored with the segments. An
 * ignored range that goes away takes it along.
 */
export const selectDriverHosIgnoredUnassignedDrivingSegments = createSelector(
  'selectDriverHosIgnoredUnassignedDrivingSegments',
  selectDriverHosTimeRangeCutUnassignedDrivingSegments,
  ({ removed }): readonly UnassignedDrivingSegment[] =>
    removed.length > 0 ? removed.map((piece) => ({ ...piece, annotation: IGNORED_SEGMENT_ANNOTATION })) : EMPTY_ARRAY,
);

export const selectDriverHosHasIgnoredUnassignedDrivingSegments = createSelector(
  'selectDriverHosHasIgnoredUnassignedDrivingSegments',
  selectDriverHosIgnoredUnassignedDrivingSegments,
  (segments) => segments.length > 0,
);

/** All pieces, for the inspector. */
export const selectDriverHosAnnotatedIgnoredDrivingSegments = createSelector(
  'selectDriverHosAnnotatedIgnoredDrivingSegments',
  selectDriverHosIgnoredUnassignedDrivingSegments,
  selectDriverHosUnignoredUnassignedDrivingSegments,
  (ignored, unignored): readonly UnassignedDrivingSegment[] => mergeSortedTimeRangeArrays(ignored, unignored),
);

/** 49 CFR 395.32(b) */
export const selectDriverHosShouldReviewUnassignedDrivingSegments = createSelector(
  'selectDriverHosShouldReviewUnassignedDrivingSegments',
  selectDriverLocale,
  selectDriverHosSettingsEldExempt,
  (locale, isEldExempt) => locale?.id === 'us' && !isEldExempt,
);

/**
 * All three must hold. In a locale other than 'us', or for a driver exempt from the ELD, this is
 * false however much driving is open. The toggle may be unset, which counts as off.
 */
export const selectDriverHasUnassignedSegmentsForReview = createSelector(
  'selectDriverHasUnassignedSegmentsForReview',
  selectDriverHosHasUnignoredUnassignedDrivingSegments,
  selectDriverShouldShowUnassignedDrivingTimeAlert,
  selectDriverHosShouldReviewUnassignedDrivingSegments,
  (hasUnignored, isArmed, isRequired) => hasUnignored && Boolean(isArmed) && isRequired,
);

export const selectDriverUnassignedSegmentsListenerState = createSelector(
  'selectDriverUnassignedSegmentsListenerState',
  selectState,
  (state) => state.driverUnassignedSegmentsListener,
);

/**
 * Undefined until a vehicle has been recorded, and again after sign-out.
 */
export const selectDriverUnassignedSegmentsAlertVehicleId = createSelector(
  'selectDriverUnassignedSegmentsAlertVehicleId',
  selectDriverUnassignedSegmentsListenerState,
  (slice) => slice.alertVehicleId,
);

/**
 * `Object.values` makes a new array, so sorting in place leaves the stored state untouched.
 */
function sortedByStart<Range extends TimeRange>(byKey: Readonly<Record<string, Range>> | undefined): readonly Range[] {
  return byKey ? Object.values(byKey).sort(byStart) : EMPTY_ARRAY;
}
