/** The head of both forms of the edit page: the range on the chart, what it would cause, and its two times. */

import type { ReactNode } from 'react';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import type { RangeChartProps } from '#driver/hos/log_chart/range_chart.tsx';
import { RangeChart, RangeChartPlaceholder } from '#driver/hos/log_chart/range_chart.tsx';
import type { SelectedDay } from '#driver/hos/log_chart/selected_day_selectors.ts';
import { DriverTimePickerRowComponent } from '#driver/hos/log_rows/driver_time_picker_row_component.tsx';
import type { RangeTimePickerParams } from '#driver/hos/pickers/hos_time_pickers.ts';
import { DriverHosGraphEditViolationRowsComponent } from '#driver/hos_pages/graph_edit/driver_hos_graph_edit_violation_rows_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { GlobalInteractableComponent } from '#platform/interaction_latency/global_interactable_component.tsx';

/**
 * What a form must have to show the range fields. The day is left out here and declared by the
 * users of this type as a SelectedDay.
 */
export interface RangeFormProps extends Omit<RangeChartProps, 'day'> {
  /**
   * Opens the picker without returning a time: the chosen one comes back through the onChange
   * passed in the parameters.
   */
  readonly showTimePicker: (parameters: RangeTimePickerParams) => void;
  /**
   * Typed by the picker's own parameter, because the function is handed straight on to it.
   */
  readonly showAlert: RangeTimePickerParams['alert'];
}

interface Props extends RangeFormProps, TranslateProps {
  readonly day: SelectedDay;
  /** What the ids of the two rows start with. */
  readonly testID: string;
  /** Further warnings. */
  readonly children?: ReactNode;
}

/**
 * The violation rows sit inside the lazy part, so their fetch begins only once that part mounts.
 * The children and the two time rows are outside it and do not wait for the chart.
 */
export const RangeFields = withTranslate(function RangeFields(props: Props) {
  // showAlert is renamed to alert because the picker's parameters use that key.
  const {
    day,
    annotations,
    startTimeMs,
    endTimeMs,
    dutyStatusId,
    onChangeStartTimeMs,
    onChangeEndTimeMs,
    showTimePicker,
    showAlert: alert,
    testID,
    translate,
  } = props;
  // The chart and the rows share the same values and change handlers, so a time set in one shows
  // in the other. Each row must pair its handler with the matching isStartTimePicker, or a picked
  // time would land in the wrong field. The testID 'driver-hos-graph-edit' gives
  // 'driver-hos-graph-edit-start-time-row' for the first row.
  return (
    <>
      <GlobalLazyComponent placeholder={<RangeChartPlaceholder />}>
        <GlobalInteractableComponent interactionId={KorvaneDriverPaths.hosDailyLogEdit} />
        <RangeChart
          {...{ day, annotations, startTimeMs, endTimeMs, dutyStatusId, onChangeStartTimeMs, onChangeEndTimeMs }}
        />
        <GlobalHorizontalDividerComponent />
        <DriverHosGraphEditViolationRowsComponent />
      </GlobalLazyComponent>
      {props.children}
      <DriverTimePickerRowComponent
        header={translate('reusable-label-startTimeOfEdit')}
        onPressChangeTimeMs={() => showTimePicker({ onChange: onChangeStartTimeMs, alert, isStartTimePicker: true })}
        testID={`${testID}-start-time-row`}
        timeMs={startTimeMs}
        timezone={day.timezone}
      />
      <DriverTimePickerRowComponent
        header={translate('reusable-label-endTimeOfEdit')}
        onPressChangeTimeMs={() => showTimePicker({ onChange: onChangeEndTimeMs, alert, isStartTimePicker: false })}
        testID={`${testID}-end-time-row`}
        timeMs={endTimeMs}
        timezone={day.timezone}
      />
    </>
  );
});
