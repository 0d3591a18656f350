/** The contents of the page's two tabs. */

import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import {
  selectDriverHosGroupedIgnoredUnassignedDrivingSegments,
  selectDriverHosGroupedUnignoredUnassignedDrivingSegments,
} from '#driver/hos/unassigned_driving/segment_review_selectors.ts';
import {
  selectDriverHosHasIgnoredUnassignedDrivingSegments,
  selectDriverHosHasUnignoredUnassignedDrivingSegments,
} from '#driver/hos/unassigned_driving/unassigned_driving_selectors.ts';
import type { SegmentDayGroups } from '#driver/hos/unassigned_driving/unassigned_driving_types.ts';
import type { SegmentPressProps } from '#driver/hos_pages/unassigned_driving/driver_bulk_assign_driving_segments_tab_component.tsx';
import {
  DriverBulkAssignDrivingSegmentsTabComponent,
  mockSegmentDayGroups,
  mockSegmentPresses,
} from '#driver/hos_pages/unassigned_driving/driver_bulk_assign_driving_segments_tab_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/**
 * The values come from three sides: `hasSegments` and `groups` from the selectors, the press
 * handlers from the page, and `translate` from `withTranslate`.
 */
interface Props extends SegmentPressProps, TranslateProps {
  readonly hasSegments: boolean;
  readonly groups: SegmentDayGroups;
}

/**
 * Called once for each tab while the module loads, so each tab gets a component type that stays
 * the same between renders. Only the key is fixed then; the text is translated at each render that
 * shows the placeholder.
 */
function makeTabContent(emptyKey: string) {
  return withTranslate(function SegmentsOrPlaceholder({ hasSegments, groups, translate, ...presses }: Props) {
    // This flag alone picks the placeholder. Empty `groups` with a true flag would give a blank
    // list, so both must describe the same set of segments.
    if (!hasSegments) return <GlobalEmptyStateComponent label={translate(emptyKey)} />;
    return (
      <DriverBulkAssignDrivingSegmentsTabComponent
        groups={groups}
        onSectionPressed={presses.onSectionPressed}
        onSegmentPressed={presses.onSegmentPressed}
      />
    );
  });
}

/**
 * Both values of `hasSegments` are listed so that the samples cover the placeholder and the list.
 */
const mocks = { ...mockSegmentPresses, hasSegments: [true, false], groups: [mockSegmentDayGroups] };

/**
 * No actions are mapped: the page has to pass both press handlers, here and in the ignored tab.
 */
export const DriverBulkAssignDrivingSegmentsUnassignedTabComponent = makeConnectedComponent({
  name: 'DriverBulkAssignDrivingSegmentsUnassignedTab',
  component: makeTabContent('unassignedDrivingSegments-placeholder-noUnassignedSegments'),
  selectors: {
    hasSegments: selectDriverHosHasUnignoredUnassignedDrivingSegments,
    groups: selectDriverHosGroupedUnignoredUnassignedDrivingSegments,
  },
  mapDispatchToProps: {},
  mocks,
});

/**
 * Differs from the tab above in its placeholder and in its pair of selectors. Change the two
 * selectors together, or the flag would speak of other segments than the list shows.
 */
export const DriverBulkAssignDrivingSegmentsIgnoredTabComponent = makeConnectedComponent({
  name: 'DriverBulkAssignDrivingSegmentsIgnoredTab',
  component: makeTabContent('ignoredDrivingSegments-placeholder-segmentsWillShow'),
  selectors: {
    hasSegments: selectDriverHosHasIgnoredUnassignedDrivingSegments,
    groups: selectDriverHosGroupedIgnoredUnassignedDrivingSegments,
  },
  mapDispatchToProps: {},
  mocks,
});
