/** What the page of unassigned driving shows, and what is selected on it. */

import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { createSelector } from '#core/store/selectors.ts';
import { groupSegmentsByDays } from '#driver/hos/unassigned_driving/segment_day_groups.ts';
import { HosDrivingSegmentClaimType } from '#driver/hos/unassigned_driving/unassigned_driving_constants.ts';
import {
  selectDriverHosCurrentVehicleUnassignedDrivingSegments,
  selectDriverHosIgnoredUnassignedDrivingSegments,
  selectDriverHosUnignoredUnassignedDrivingSegments,
} from '#driver/hos/unassigned_driving/unassigned_driving_selectors.ts';
import { unassignedDrivingSegmentsKey } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import type { UnassignedDrivingSegment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverHosSettingsTimezone } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverCurrentDriverIdxForBulkAssignDrivingSegments } from '#driver/routes/driver_route_params_selectors.ts';

/**
 * selectGrouped is declared at the end of the file. It can be called here while the module loads
 * because function declarations are hoisted; a const arrow function in its place would throw.
 */
export const selectDriverHosGroupedUnignoredUnassignedDrivingSegments = selectGrouped(
  'selectDriverHosGroupedUnignoredUnassignedDrivingSegments',
  selectDriverHosUnignoredUnassignedDrivingSegments,
);

export const selectDriverHosGroupedIgnoredUnassignedDrivingSegments = selectGrouped(
  'selectDriverHosGroupedIgnoredUnassignedDrivingSegments',
  selectDriverHosIgnoredUnassignedDrivingSegments,
);

/**
 * Whatever the route gives other than the tab of ignored segments counts as the unassigned one,
 * even the -1 by which withSelectionOfReview knows that the review is not open. So the selectors
 * below have a list to work on from any page.
 */
export const selectDriverHosCurrentDrivingSegmentClaimType = createSelector(
  'selectDriverHosCurrentDrivingSegmentClaimType',
  selectDriverCurrentDriverIdxForBulkAssignDrivingSegments,
  (tab): HosDrivingSegmentClaimType =>
    tab === HosDrivingSegmentClaimType.IgnoredSegments ? tab : HosDrivingSegmentClaimType.UnassignedSegments,
);

export const selectDriverHosCurrentlyVisibleDrivingSegments = createSelector(
  'selectDriverHosCurrentlyVisibleDrivingSegments',
  selectDriverHosCurrentDrivingSegmentClaimType,
  selectDriverHosIgnoredUnassignedDrivingSegments,
  selectDriverHosUnignoredUnassignedDrivingSegments,
  (claimType, ignored, unignored) => (claimType === HosDrivingSegmentClaimType.IgnoredSegments ? ignored : unignored),
);

export const selectDriverHosHasCurrentlyVisibleDrivingSegments = createSelector(
  'selectDriverHosHasCurrentlyVisibleDrivingSegments',
  selectDriverHosCurrentlyVisibleDrivingSegments,
  (visible) => visible.length > 0,
);

/** Only a whole segment can be selected, not what an ignored range has left of one. */
export const selectDriverHosHasSelectableDrivingSegments = createSelector(
  'selectDriverHosHasSelectableDrivingSegments',
  selectDriverHosCurrentlyVisibleDrivingSegments,
  selectDriverHosCurrentVehicleUnassignedDrivingSegments,
  (visible, stored) => {
    // A piece is whole if a stored segment has the same key. Where only remnants of cut segments
    // are visible, or nothing at all, the result is false.
    const keys = new Set(stored.map(unassignedDrivingSegmentsKey));
    return visible.some((piece) => keys.has(unassignedDrivingSegmentsKey(piece)));
  },
);

/**
 * The flag sits on the segment itself, and only the list of the current tab is searched, so a
 * selection on the other tab does not count here.
 */
export const selectDriverHosCurrentlySelectedDrivingSegments = createSelector(
  'selectDriverHosCurrentlySelectedDrivingSegments',
  selectDriverHosCurrentlyVisibleDrivingSegments,
  (visible) => visible.filter(({ isSelected }) => isSelected),
);

/**
 * Comparing lengths is enough, since the selected ones are filtered from the visible ones: 3
 * visible and 2 selected give false. An empty list gives true (0 === 0).
 */
export const selectDriverHosHasAllDrivingSegmentsCurrentlySelected = createSelector(
  'selectDriverHosHasAllDrivingSegmentsCurrentlySelected',
  selectDriverHosCurrentlyVisibleDrivingSegments,
  selectDriverHosCurrentlySelectedDrivingSegments,
  (visible, selected) => visible.length === selected.length,
);

/**
 * The combiner does not take the language, its third value. It is an input all the same, so that a
 * change of language also has the groups built anew.
 */
function selectGrouped(name: string, selectPieces: (state: RootState) => readonly UnassignedDrivingSegment[]) {
  // The dates are written in the driver's language.
  return createSelector(name, selectPieces, selectDriverHosSettingsTimezone, selectDriverLanguage, (pieces, timezone) =>
    groupSegmentsByDays(pieces, timezone),
  );
}
