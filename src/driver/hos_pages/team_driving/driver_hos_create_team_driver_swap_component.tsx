/*
 * Collects a time range and a co-driver, then submits them as a swap. The values live in the
 * `driverHosTeamDriverSwap` form, and the selectors supply the chart annotations, the co-driver's
 * name and the flags that enable the row and the button. The range is edited here, but the
 * co-driver is picked on a page of its own that the row opens. While a swap is being created, a
 * placeholder replaces the whole form.
 */
import { useLayoutEffect } from 'react';
import { ScrollView } from 'react-native';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { ChartPlaceholder } from '#driver/hos/log_chart/chart_placeholder.tsx';
import type { SelectedDay } from '#driver/hos/log_chart/selected_day_selectors.ts';
import { isOutsideDay, selectDriverHosSelectedDay } from '#driver/hos/log_chart/selected_day_selectors.ts';
import { sampleDay, sampleHour } from '#driver/hos/mocks/mock_log_day.ts';
import { driverShowTeamDriverSwapDateTimePicker } from '#driver/hos/pickers/hos_time_picker_actions.ts';
import { driverHosSubmitTeamDriverSwap } from '#driver/hos/team_driving/team_driver_swap_actions.ts';
import {
  selectDriverHosTeamDriverSwapEndTimeMs,
  selectDriverHosTeamDriverSwapGraphEditChartAnnotations,
  selectDriverHosTeamDriverSwapHasPossibleDriversInSelectedRange,
  selectDriverHosTeamDriverSwapIsPendingCreation,
  selectDriverHosTeamDriverSwapSaveButtonDisabled,
  selectDriverHosTeamDriverSwapSelectedCodriverName,
  selectDriverHosTeamDriverSwapStartTimeMs,
} from '#driver/hos/team_driving/team_driver_swap_selectors.ts';
import type { RangeFormProps } from '#driver/hos_pages/graph_edit/range_fields.tsx';
import { RangeFields } from '#driver/hos_pages/graph_edit/range_fields.tsx';
import {
  changeDriverHosTeamDriverSwapEndTimeMs,
  changeDriverHosTeamDriverSwapStartTimeMs,
} from '#driver/hos_pages/team_driving/team_driver_swap_form_actions.ts';
import { ChevronProps } from '#driver/input_pages/global_input_row_component.tsx';
import { globalClearForm } from '#frame/forms/forms_actions.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToTeamDriverSwapOptions } from '#navigation/navigate_to_driver_actions.ts';

/**
 * `RangeFormProps` brings the times, annotations, change handlers, picker and alert, which this
 * component passes on to `RangeFields`.
 */
interface Props extends RangeFormProps, ThemedProps, TranslateProps {
  readonly day: SelectedDay | undefined;
  /** Absent while the chosen co-driver was not in the vehicle for the whole range. */
  readonly codriverName: string | undefined;
  /**
   * While false, the co-driver row is disabled, so the list of options cannot be opened from it.
   */
  readonly hasPossibleCodrivers: boolean;
  /**
   * Only part of the condition: Save also stays disabled while `codriverName` is absent.
   */
  readonly isSaveDisabled: boolean;
  readonly isPendingCreation: boolean;
  /**
   * Opens the list of co-drivers; the choice comes back through the form, not through a callback.
   */
  readonly onPressCodriver: () => void;
  readonly onPressSave: () => void;
  readonly clearForm: () => void;
}

/** Proposes that a stretch of recorded driving be moved to a co-driver. */
function DriverHosCreateTeamDriverSwap(props: Props) {
  const { day, startTimeMs, endTimeMs, clearForm, theme, translate } = props;
  // Opening any log leaves its range in this form, and the pickers would never get from that day to this one.
  const isOfAnotherDay =
    day !== undefined && isOutsideDay(startTimeMs === cleanFormValue ? endTimeMs : startTimeMs, day);
  // The check takes the start, or the end while the start is empty, so a single filled field is
  // enough to notice a range from another day. Clearing in a layout effect happens before the
  // screen is painted, and the flag as dependency keeps edits within the day from running it
  // again.
  useLayoutEffect(() => {
    if (isOfAnotherDay) clearForm();
  }, [isOfAnotherDay, clearForm]);

  // The early returns have to stay below the effect, since React needs the same hooks on each
  // render. The effect therefore also runs while the placeholder is on screen.
  if (!day) return null;
  // Save disappears along with the form, so a second swap cannot be submitted from here while the
  // first is pending.
  if (props.isPendingCreation) return <ChartPlaceholder />;
  // In `RangeFields`, `day` comes after the spread so that the value already checked for undefined
  // replaces the optional one from the props. Save asks for the co-driver's name as well: if
  // someone is chosen for 7 to 11 and the range is then stretched beyond their time in the
  // vehicle, the name becomes undefined and the button is disabled until the range or the choice
  // changes.
  return (
    <GlobalViewComponent style={flexOne}>
      <ScrollView>
        <RangeFields {...props} day={day} testID="driver-hos-team-driver-swap" />
        <GlobalRowComponent
          disabled={!props.hasPossibleCodrivers}
          header={translate('hos-label-swap-with')}
          isRequired
          onPress={props.onPressCodriver}
          rightIconProps={ChevronProps[theme]}
          subheaders={[props.codriverName]}
          testID="driver-hos-team-driver-swap-codriver-row"
        />
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: translate('reusable-verb-save'),
          isDisabled: props.isSaveDisabled || props.codriverName === undefined,
          onPress: props.onPressSave,
          testID: 'driver-hos-team-driver-swap-save-button',
        }}
      />
    </GlobalViewComponent>
  );
}

/**
 * Times, annotations and flags arrive through selectors, so a dispatched change to the form
 * returns here as new props. The mocks cover a form with and without a co-driver, as well as the
 * pending state.
 */
export const DriverHosCreateTeamDriverSwapComponent = makeConnectedComponent({
  name: 'DriverHosCreateTeamDriverSwap',
  component: withTranslate(withTheme(DriverHosCreateTeamDriverSwap)),
  selectors: {
    day: selectDriverHosSelectedDay,
    annotations: selectDriverHosTeamDriverSwapGraphEditChartAnnotations,
    startTimeMs: selectDriverHosTeamDriverSwapStartTimeMs,
    endTimeMs: selectDriverHosTeamDriverSwapEndTimeMs,
    codriverName: selectDriverHosTeamDriverSwapSelectedCodriverName,
    hasPossibleCodrivers: selectDriverHosTeamDriverSwapHasPossibleDriversInSelectedRange,
    isSaveDisabled: selectDriverHosTeamDriverSwapSaveButtonDisabled,
    isPendingCreation: selectDriverHosTeamDriverSwapIsPendingCreation,
  },
  mapDispatchToProps: {
    onChangeStartTimeMs: changeDriverHosTeamDriverSwapStartTimeMs,
    onChangeEndTimeMs: changeDriverHosTeamDriverSwapEndTimeMs,
    showTimePicker: driverShowTeamDriverSwapDateTimePicker,
    showAlert: globalEnqueueBaseBlockingAlert,
    onPressCodriver: () => navigateToTeamDriverSwapOptions(),
    // Called without arguments, so the action has to take the range and the co-driver from the
    // store.
    onPressSave: () => driverHosSubmitTeamDriverSwap(),
    // Clears the form as a whole, so a co-driver chosen for the other day goes together with its
    // range.
    clearForm: () => globalClearForm('driverHosTeamDriverSwap'),
  },
  mocks: {
    day: [sampleDay],
    annotations: [[{ type: 'capped', timeMs: sampleHour(7), endTimeMs: sampleHour(11) }]],
    startTimeMs: [sampleHour(7)],
    endTimeMs: [sampleHour(11)],
    codriverName: ['Eli Novak', undefined],
    hasPossibleCodrivers: [true, false],
    isSaveDisabled: [false, true],
    isPendingCreation: [false, true],
  },
});
