/*
 * Lists the trips of a vehicle under a header for each day, with a spinner while they load and a
 * text when there are none. The selectors deliver flat rows, which are grouped into days here and
 * then passed to the section list one by one. Whether the answer is still awaited is kept apart
 * from whether it is loading, so that an empty list isn't taken for an empty history too early.
 * The height follows the bottom sheet when there is one around the list.
 */
import { useContext, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { formatDateTime, startOfDayMs } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionListComponent } from '#design_system/lists/global_section_list_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { SheetViewportContext } from '#fleet/bottom_sheet/bottom_sheet_contexts.tsx';
import { FleetVehicleTripHistoryRowComponent } from '#fleet/trip_history/fleet_vehicle_trip_history_row_component.tsx';
import { mockDepartureRow, mockDriveRow } from '#fleet/trip_history/trip_history_mocks.ts';
import {
  selectFleetVehicleTripHistoryIsAwaited,
  selectFleetVehicleTripHistoryIsLoading,
  selectFleetVehicleTripHistoryLogRows,
} from '#fleet/trip_history/trip_history_selectors.ts';
import type { ListedTripHistoryRow, TripHistoryLogRow } from '#fleet/trip_history/trip_history_types.ts';
import type { TripHistoryDay } from '#fleet/trip_history/trip_rows.ts';
import { groupRowsByDay } from '#fleet/trip_history/trip_rows.ts';
import { selectGlobalStartOfCurrentDayMs } from '#frame/clocks/heartbeat_selectors.ts';
import { selectFleetHasTripHistoryDateSelection } from '#frame/feature_flags/fleet_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, Pick<TranslateProps, 'translate'> {
  readonly tripHistoryLogRows: readonly TripHistoryLogRow[];
  /**
   * The start of today. It decides which day's header reads as today instead of as a date.
   */
  readonly nowMs: number;
  /**
   * Shows the spinner, but hides neither the rows nor the empty text, so rows that are already
   * there stay on screen during a reload.
   */
  readonly tripHistoryIsLoading: boolean;
  /** True while it isn't known yet whether there were any trips. */
  readonly tripHistoryIsAwaited?: boolean;
  /**
   * Picks between the two empty texts, the one for a selected range and the one for 24 hours.
   * Undefined counts as false.
   */
  readonly hasDateSelection: boolean | undefined;
}

/**
 * The spinner stands above whatever else is shown. While the answer is awaited and there are no
 * rows, it stands alone; once the answer is no longer awaited, either the days or the empty text
 * takes the rest.
 */
function FleetVehicleTripHistory({
  tripHistoryLogRows,
  nowMs,
  tripHistoryIsLoading,
  tripHistoryIsAwaited,
  hasDateSelection,
  theme,
  translate,
}: Props) {
  // Groups again only when the array of rows is another one. The selector hands out one shared
  // empty array when there are no trips, so a rerender for another reason keeps the same sections.
  const days = useMemo(() => groupRowsByDay(tripHistoryLogRows), [tripHistoryLogRows]);
  // Inside a sheet the list needs the sheet's own height to scroll within it; without the context
  // it fills its parent.
  const sheet = useContext(SheetViewportContext);
  const { blue, gray500 } = themedColors[theme];
  // Both times are brought back to the start of their day before they are compared, so neither has
  // to be a midnight. With today at 3 June, a section that starts at 12:00 on 3 June reads as
  // today, and one from 2 June gets its date.
  const formatDay = (startMs: number) =>
    startOfDayMs(startMs) === startOfDayMs(nowMs) ? translate('reusable-noun-today') : formatDateTime(startMs, 'l');
  return (
    <GlobalViewComponent style={sheet ? { height: sheet.height } : flexOne}>
      {(tripHistoryIsLoading || tripHistoryIsAwaited) && (
        <GlobalViewComponent style={styles[theme].loading}>
          <GlobalSpinnerComponent fill={blue} size={15} />
        </GlobalViewComponent>
      )}
      {days.length > 0 && (
        <GlobalSectionListComponent<ListedTripHistoryRow, TripHistoryDay>
          ItemSeparatorComponent={InsetDivider}
          keyExtractor={keyOfRow}
          renderItem={renderRow}
          renderSectionHeader={({ section }) => (
            <GlobalRowComponent header={formatDay(section.startMs)} headerFontWeight="bold" />
          )}
          SectionSeparatorComponent={InsetDivider}
          sections={days}
          stickySectionHeadersEnabled
          testID="fleet-trip-history-list"
        />
      )}
      {days.length === 0 && !tripHistoryIsAwaited && (
        <GlobalViewComponent style={styles[theme].empty}>
          <GlobalTextComponent
            fontColor={gray500}
            fontSize="xl"
            id={
              hasDateSelection
                ? 'fleet-trip-history-empty-state-selected-range'
                : 'fleet-trip-history-empty-state-24-hours'
            }
            testID="fleet-trip-history-empty-state-text"
            textAlign="center"
          />
        </GlobalViewComponent>
      )}
    </GlobalViewComponent>
  );
}

/**
 * The key comes from the position alone, so two rows with the same start don't clash, as a
 * departure and the drive after it may have. A row that moves to another position gets another
 * key.
 */
function keyOfRow(_: ListedTripHistoryRow, index: number): string {
  return `trip-history-list-item-${index}`;
}

/**
 * Spreads the whole item into the row, so the fields for the timeline arrive along with the texts.
 * The start time goes into the test ID because the position alone doesn't tell which trip a row
 * shows.
 */
function renderRow({ item, index }: { readonly item: ListedTripHistoryRow; readonly index: number }) {
  return <FleetVehicleTripHistoryRowComponent {...item} testID={`${keyOfRow(item, index)}-${item.startMs}`} />;
}

/**
 * Defined outside the component so that its identity stays the same between renders. Created
 * inline, it would be a new component type each time, and React would mount the dividers anew.
 */
function InsetDivider() {
  return <GlobalHorizontalDividerComponent inset />;
}

const styles = createThemedObject(({ neutral100 }) =>
  StyleSheet.create({
    loading: { alignItems: 'center', backgroundColor: neutral100, paddingVertical: distances.xs },
    // The text of an empty history stands near the top: the sheet is mostly half open, and its middle below the screen.
    empty: { padding: distances.xxl },
  }),
);

/**
 * The two mocked rows have the same start and so fall on one day. The first mocked today is that
 * day, which gives the header for today; the second is a day later, which gives a date. The empty
 * array of rows brings up the empty text, in both wordings through hasDateSelection.
 */
export const FleetVehicleTripHistoryComponent = makeConnectedComponent({
  name: 'FleetVehicleTripHistory',
  component: withTranslate(withTheme(FleetVehicleTripHistory)),
  selectors: {
    tripHistoryLogRows: selectFleetVehicleTripHistoryLogRows,
    nowMs: selectGlobalStartOfCurrentDayMs,
    tripHistoryIsLoading: selectFleetVehicleTripHistoryIsLoading,
    tripHistoryIsAwaited: selectFleetVehicleTripHistoryIsAwaited,
    hasDateSelection: selectFleetHasTripHistoryDateSelection,
  },
  mapDispatchToProps: {},
  mocks: {
    tripHistoryLogRows: [[mockDriveRow, mockDepartureRow], []],
    nowMs: [mockDriveRow.startMs, mockDriveRow.startMs + MILLISECONDS_IN_DAY],
    tripHistoryIsLoading: [false, true],
    hasDateSelection: [true, false],
  },
});
