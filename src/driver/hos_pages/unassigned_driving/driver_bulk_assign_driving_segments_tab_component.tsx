/*
 * Draws one tab of unassigned driving as a list, with a sticky header for each day and a checkable
 * row for each segment. The component holds no selection of its own: check marks are read from
 * `isSelected` on the segments in `groups`. A press only calls back to the parent, so a mark
 * changes when new groups come down. The sample groups and handlers are exported for other
 * components' mocks as well.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalSectionListComponent } from '#design_system/lists/global_section_list_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { SegmentDayGroups, SegmentDayItem } from '#driver/hos/unassigned_driving/unassigned_driving_types.ts';
import type { UnassignedDrivingSegment } from '#driver/hos_state/driver_hos_eld_types.ts';

/**
 * A header hands over the day's items with their display texts, a row only its bare segment in an
 * array of one. `areAllSelected` describes the day before the press, so the receiver decides what
 * the press turns it into.
 */
export interface SegmentPressProps {
  readonly onSectionPressed: (items: readonly SegmentDayItem[], areAllSelected: boolean) => void;
  readonly onSegmentPressed: (pieces: readonly UnassignedDrivingSegment[]) => void;
}

interface Props extends SegmentPressProps {
  readonly groups: SegmentDayGroups;
}

/** The segments of one tab, day by day. */
function DriverBulkAssignDrivingSegmentsTab({ groups, onSectionPressed, onSegmentPressed }: Props) {
  // A row's key is its segment's start time, which selecting does not alter, so a row keeps its
  // identity when it is checked.
  return (
    <GlobalSectionListComponent<SegmentDayItem, { readonly title: string }>
      keyExtractor={({ segment }) => String(segment.startMs)}
      renderItem={({ item: { segment, timeRange, duration } }) => (
        <>
          <GlobalSelectableRowComponent
            header={timeRange}
            onPress={() => onSegmentPressed([segment])}
            selectState={segment.isSelected ? 'selected' : 'unselected'}
            style="check"
            subheaders={[duration]}
            testID={`driver-unassigned-driving-segment-item-${timeRange}`}
          />
          <GlobalHorizontalDividerComponent />
        </>
      )}
      renderSectionFooter={() => <GlobalViewComponent style={styles.spacer} />}
      renderSectionHeader={({ section: { title, data } }) => {
        // `every` is true for an empty array, so without the length check a day without segments
        // would show as selected. With the sample day below, one of two segments is selected, so
        // the header is unchecked and a press reports false.
        const areAllSelected = data.length > 0 && data.every(({ segment }) => segment.isSelected);
        return (
          <GlobalSectionHeaderComponent
            onPress={() => onSectionPressed(data, areAllSelected)}
            selected={areAllSelected}
            title={title}
          />
        );
      }}
      sections={getBulkAssignDrivingSegmentsTabSections(groups)}
      stickySectionHeadersEnabled
    />
  );
}

/**
 * Sections keep the order in which the day titles were added to `groups`; nothing is sorted here.
 * The title also makes the key, as in "segment-section-Mon, Jun 3".
 */
function getBulkAssignDrivingSegmentsTabSections(groups: SegmentDayGroups) {
  return Object.entries(groups).map(([title, data]) => ({ title, data, key: `segment-section-${title}` }));
}

const styles = StyleSheet.create({ spacer: { height: distances.xs } });

/**
 * The texts in the sample groups are written by hand and must agree with these times: 5,400,000 ms
 * is the "1h 30m", and the 720,000 ms of the next one are the "12m".
 */
const mockSegment = { vehicleId: 1, startMs: 1_717_423_500_000, endMs: 1_717_428_900_000, isSelected: true };
const mockLater = { vehicleId: 1, startMs: 1_717_441_200_000, endMs: 1_717_441_920_000, isSelected: false };

export const mockSegmentDayGroups: SegmentDayGroups = {
  'Mon, Jun 3': [
    { timeRange: '9:05 AM - 10:35 AM', duration: '1h 30m', segment: mockSegment },
    { timeRange: '2:00 PM - 2:12 PM', duration: '12m', segment: mockLater },
  ],
};

/**
 * Mocks list the possible values of a prop, which is why each handler stands in an array.
 */
export const mockSegmentPresses = { onSectionPressed: [() => {}], onSegmentPressed: [() => {}] };

export const DriverBulkAssignDrivingSegmentsTabComponent = makeDumbComponent<Props>({
  name: 'DriverBulkAssignDrivingSegmentsTab',
  component: DriverBulkAssignDrivingSegmentsTab,
  mocks: { ...mockSegmentPresses, groups: [mockSegmentDayGroups] },
});
