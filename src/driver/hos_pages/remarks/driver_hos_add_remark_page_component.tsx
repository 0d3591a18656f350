/*
 * Lets a driver enter a time and a text for the selected day and save them as a remark. Both
 * values live in the `driverAddRemark` form rather than in the component, so they outlast the page
 * until something clears them. An edit is dispatched as a field change and comes back through the
 * selectors, with a picked time first moved into the day on display. Save is dispatched without
 * values, so the form has to hold them by then.
 */
import { useLayoutEffect, useMemo } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import { datePattern, formatDateTime } from '#core/time/date_time.ts';
import { now } from '#core/time/synced_clock.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { driverOnPressAddRemarkSave } from '#driver/hos/chart_changes/chart_change_actions.ts';
import {
  selectDriverHosAddRemarkPageRemark,
  selectDriverHosAddRemarkPageTimeMs,
} from '#driver/hos/daily_log/remark_form_selectors.ts';
import { moveIntoHosDay } from '#driver/hos/days/hos_day.ts';
import { DayChart } from '#driver/hos/log_chart/day_chart.tsx';
import type { SelectedDay } from '#driver/hos/log_chart/selected_day_selectors.ts';
import { isOutsideDay, selectDriverHosSelectedDay } from '#driver/hos/log_chart/selected_day_selectors.ts';
import { DriverHosRemarkInputRowComponent } from '#driver/hos/log_rows/driver_hos_remark_input_row_component.tsx';
import { DriverTimePickerRowComponent } from '#driver/hos/log_rows/driver_time_picker_row_component.tsx';
import { sampleDay, sampleHour } from '#driver/hos/mocks/mock_log_day.ts';
import { globalChangeField, globalClearForm } from '#frame/forms/forms_actions.ts';
import type { CleanFormValue } from '#frame/forms/forms_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly day: SelectedDay | undefined;
  /**
   * `cleanFormValue` means that no time is entered yet, so compare with it before treating this as
   * milliseconds.
   */
  readonly timeMs: number | CleanFormValue;
  /**
   * Can also be `cleanFormValue`, as the mocks show, although the type says plain string; the page
   * turns that into an empty text before showing it.
   */
  readonly remark: string;
  readonly onChangeTimeMs: (ms: number) => void;
  readonly onChangeRemark: (remark: string) => void;
  readonly showTimePicker: (options: DateTimePickerOptions) => void;
  readonly clearForm: () => void;
  readonly goBack: () => void;
  readonly onPressSave: () => void;
}

/** Attaches a remark to a time of the selected day. */
function DriverHosAddRemarkPage(props: Props) {
  const { day, timeMs, clearForm, translate } = props;

  // The phone's back button leaves the form as it is, and this may be another day than last time.
  const isOfAnotherDay = day !== undefined && isOutsideDay(timeMs, day);
  // A layout effect runs before the screen is painted, while a plain effect could let the other
  // day's time show for a moment. The dependency is the flag and not the time, so picking times
  // within the day does not run it again.
  useLayoutEffect(() => {
    if (isOfAnotherDay) clearForm();
  }, [isOfAnotherDay, clearForm]);

  // Memoized so that the chart gets the same array until the time changes. It stands above the
  // early return because React needs the same hooks on each render, with or without a day.
  const annotations = useMemo(
    () => (timeMs === cleanFormValue ? undefined : [{ type: 'capped', timeMs } as const]),
    [timeMs],
  );
  if (!day) return null;

  // Blank text counts as no remark: three spaces become an empty string, which keeps Save
  // disabled. Other text passes through untrimmed, and the form's own value is not touched here.
  const remark = props.remark === cleanFormValue || !props.remark.trim() ? '' : props.remark;
  // Moves a moment into the span of the chart, in the zone of the log. The span need not begin at
  // midnight: on a day running from noon on May 31, 1:00 AM belongs to June 1.
  const onThisDay = (ms: number) =>
    moveIntoHosDay(ms, { startMs: day.chartStartMs, endMs: day.chartEndMs }, day.timezone);
  // With no time entered, the picker opens at the present time of day, moved into the selected
  // day; otherwise it opens at the time entered before.
  const pickTime = () =>
    props.showTimePicker({
      mode: 'time',
      is24Hour: false,
      headerTextIos: translate('reusable-noun-time'),
      timezone: day.timezone,
      selectedMs: timeMs === cleanFormValue ? onThisDay(now()) : timeMs,
      // In time mode the driver sets a clock time and no date, so the result can lie outside the
      // day and is moved into it before it is stored.
      onConfirm: (pickedMs) => props.onChangeTimeMs(onThisDay(pickedMs)),
    });
  // Clears the form before popping the page, so the next visit starts empty. Only the arrow in the
  // navigation bar comes through here.
  const leave = () => {
    clearForm();
    props.goBack();
  };

  return (
    <GlobalPageComponent testID="DriverHosAddRemarkPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={leave}
        subtitle={formatDateTime(day.chartStartMs, datePattern('dayOfWeek'), day.timezone)}
        title={translate('hos-prompt-addRemark')}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <DayChart annotations={annotations} day={day} />
        <GlobalHorizontalDividerComponent />
        <DriverTimePickerRowComponent
          header={translate('reusable-noun-time')}
          onPressChangeTimeMs={pickTime}
          testID="driver-hos-add-remark-time-row"
          timeMs={timeMs}
          timezone={day.timezone}
        />
        <DriverHosRemarkInputRowComponent
          label={translate('reusable-noun-remark')}
          onComplete={props.onChangeRemark}
          required
          testID="driver-hos-add-remark-remark-row"
          value={remark}
        />
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: translate('reusable-verb-save'),
          isDisabled: timeMs === cleanFormValue || !remark,
          onPress: props.onPressSave,
          testID: 'driver-hos-add-remark-save-button',
        }}
      />
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({ content: { paddingTop: distances.xs } });

export const DriverHosAddRemarkPageComponent = makeConnectedComponent({
  name: 'DriverHosAddRemarkPage',
  component: withTranslate(DriverHosAddRemarkPage),
  selectors: {
    day: selectDriverHosSelectedDay,
    timeMs: selectDriverHosAddRemarkPageTimeMs,
    remark: selectDriverHosAddRemarkPageRemark,
  },
  mapDispatchToProps: {
    onChangeTimeMs: (value: number) => globalChangeField({ field: 'driverAddRemark.timeMs', value }),
    onChangeRemark: (value: string) => globalChangeField({ field: 'driverAddRemark.remark', value }),
    showTimePicker: globalShowDateTimePicker,
    clearForm: () => globalClearForm('driverAddRemark'),
    goBack: popNavigationCallback,
    // The arrow drops whatever the button hands to its handler, so the action is called without
    // arguments.
    onPressSave: () => driverOnPressAddRemarkSave(),
  },
  mocks: { day: [sampleDay], timeMs: [sampleHour(9.5), cleanFormValue], remark: ['Fueling', cleanFormValue] },
});
