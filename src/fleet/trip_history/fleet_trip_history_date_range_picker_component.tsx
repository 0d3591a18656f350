/*
 * Shows the chosen days of the trip history in a date range input and sends a new choice to the
 * store. The two ends come in from selectors, and an end that is null is replaced by a default day
 * before it reaches the input. A pick comes back through onChangeDates as two numbers, is packed
 * into one action, and returns as new props once the reducer has stored it. The component keeps no
 * state of its own.
 */
import { StyleSheet } from 'react-native';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import { addCalendarDays } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import type { GlobalDateRangeInputProps } from '#design_system/choice_inputs/choice_inputs_types.ts';
import { GlobalDateRangeInputComponent } from '#design_system/choice_inputs/global_date_range_input_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii } from '#design_system/tokens/spacing_constants.ts';
import { buttonShadow } from '#design_system/tokens/style_fragments_constants.ts';
import {
  selectFleetTripHistoryTimeRangeEndMs,
  selectFleetTripHistoryTimeRangeStartMs,
} from '#fleet/map/replay/trip_range_selectors.ts';
import { fleetTripHistoryChangeDateRange } from '#fleet/trip_history/trip_history_actions.ts';
import { selectGlobalStartOfCurrentDayMs } from '#frame/clocks/heartbeat_selectors.ts';

interface Props extends ThemedProps, Pick<GlobalDateRangeInputProps, 'openDatePicker' | 'onChangeDates'> {
  /**
   * Null shows as the day before today.
   */
  readonly tripHistoryStartMs: number | null;
  /**
   * Null shows as today. The reducer stores null for a last day that isn't over yet, so this
   * fallback also fits a chosen range that ends today.
   */
  readonly tripHistoryEndMs: number | null;
  /** The start of today. */
  readonly nowMs: number;
}

/** From the first day's start to the last day's: a week of days. */
const LONGEST_RANGE_MS = 6 * MILLISECONDS_IN_DAY;

function FleetTripHistoryDateRangePicker({
  tripHistoryStartMs,
  tripHistoryEndMs,
  nowMs,
  openDatePicker,
  onChangeDates,
  theme,
}: Props) {
  // With both ends null and today 3 June, the input shows 2 June to 3 June. Today is also the
  // latest day it is given as a limit, and a range that ends on 3 June may start on 28 May at the
  // earliest, six days before.
  return (
    <GlobalViewComponent style={styles[theme].box}>
      <GlobalDateRangeInputComponent
        datetimeFormat="l"
        endDateMs={tripHistoryEndMs ?? nowMs}
        maximumDate={nowMs}
        maximumDuration={LONGEST_RANGE_MS}
        onChangeDates={onChangeDates}
        openDatePicker={openDatePicker}
        round
        // One calendar day back, not 24 hours: the picker keeps the hour, and after a day of 23 or 25 every picked day
        // would begin at another.
        startDateMs={tripHistoryStartMs ?? addCalendarDays(nowMs, -1)}
      />
    </GlobalViewComponent>
  );
}

const styles = createThemedObject(({ white }) =>
  StyleSheet.create({
    box: { ...buttonShadow, backgroundColor: white, borderRadius: borderRadii.round, width: 200 },
  }),
);

/**
 * Months count from zero, so 5 is June. Noon in UTC is still 3 June in time zones up to twelve
 * hours behind.
 */
const mockTodayMs = Date.UTC(2024, 5, 3, 12);

/**
 * The mocked range runs from 28 May to 2 June, five days between the starts, so it stays within
 * the longest range.
 */
export const FleetTripHistoryDateRangePickerComponent = makeConnectedComponent({
  name: 'FleetTripHistoryDateRangePicker',
  component: withTheme(FleetTripHistoryDateRangePicker),
  selectors: {
    tripHistoryStartMs: selectFleetTripHistoryTimeRangeStartMs,
    tripHistoryEndMs: selectFleetTripHistoryTimeRangeEndMs,
    nowMs: selectGlobalStartOfCurrentDayMs,
  },
  mapDispatchToProps: {
    openDatePicker: globalShowDateTimePicker,
    // The action creator takes a single payload, so the two arguments become a pair, start first,
    // in the order that the reducer unpacks.
    onChangeDates: (startMs: number, endMs: number) => fleetTripHistoryChangeDateRange([startMs, endMs]),
  },
  mocks: {
    tripHistoryStartMs: [null, mockTodayMs - LONGEST_RANGE_MS],
    tripHistoryEndMs: [null, mockTodayMs - MILLISECONDS_IN_DAY],
    nowMs: [mockTodayMs],
  },
});
