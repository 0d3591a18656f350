/*
 * Lets the driver choose a range of dates and an e-mail address, and asks for his trips to be sent
 * there. The page keeps nothing itself: values come from selectors, and each change goes out as an
 * action and returns as a new prop. Dates that are not chosen yet are filled in from the clock for
 * display. Sending passes no values along, so a change has to reach the store before it can count
 * for the export.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import type { GlobalDateRangeInputProps } from '#design_system/choice_inputs/choice_inputs_types.ts';
import { GlobalDateRangeInputComponent } from '#design_system/choice_inputs/global_date_range_input_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { EmptyCheckboxMark } from '#design_system/icons/empty_marks.tsx';
import { SvgCheckboxChecked } from '#design_system/icons/svg_glyphs.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import {
  driverTripsExport,
  driverTripsExportPageChangeDates,
  driverTripsExportPageChangeEmail,
  driverTripsExportPageToggleRememberEmail,
} from '#driver/trips/export/trips_export_actions.ts';
import {
  selectDriverTripsEmailExportEndDate,
  selectDriverTripsEmailExportRememberEmail,
  selectDriverTripsEmailExportStartDate,
  selectDriverTripsEmailExportText,
} from '#driver/trips/export/trips_export_selectors.ts';
import { TripField } from '#driver/trips/trip_parts.tsx';
import { mockDriverTrip } from '#driver/trips/trip_samples.ts';
import { TRIPS_DURATION_EXPORT } from '#driver/trips/trips_constants.ts';
import { mockDriverTripsExportPageState } from '#driver/trips/trips_state.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * The two date callbacks take their types from the date input itself, so a change of their
 * signature there shows up here as a type error.
 */
interface Props
  extends ThemedProps,
    TranslateProps,
    Pick<GlobalDateRangeInputProps, 'openDatePicker' | 'onChangeDates'> {
  /**
   * The empty text disables the send button.
   */
  readonly email: string;
  readonly rememberEmail: boolean;
  /**
   * Undefined until chosen. The input then shows nowMs less TRIPS_DURATION_EXPORT, a fallback made
   * for display only: no action puts it into the store.
   */
  readonly startDateMs: number | undefined;
  /**
   * Falls back separately from the start, so a chosen start without an end is shown as a range up
   * to nowMs.
   */
  readonly endDateMs: number | undefined;
  /**
   * Also the latest date that the input allows. A range that nobody has touched moves along with
   * it.
   */
  readonly nowMs: number;
  /**
   * Gets the whole text at each change, not just the typed character. The field shows email, so
   * typing becomes visible only by way of the store.
   */
  readonly onChangeEmail: (email: string) => void;
  /**
   * Takes no value: what the opposite of the present state is gets worked out where the action is
   * handled.
   */
  readonly onToggleRememberEmail: () => void;
  readonly onSend: () => void;
  readonly onBack: () => void;
}

/**
 * The button drawer stands next to the ScrollView and not inside it, so the form scrolls while the
 * send button stays in place. Both lie within the keyboard-avoiding view, because the keyboard is
 * up for much of the time here.
 */
function DriverTripsExportPage(props: Props) {
  const { email, nowMs, translate } = props;
  // The e-mail field takes the focus at once, so the keyboard is open from the start. Without
  // keyboardShouldPersistTaps="handled" the first tap on the checkbox would only close the
  // keyboard and would have to be repeated.
  return (
    <GlobalPageComponent testID="DriverTripsExportPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onBack}
        title={translate('professionalMileageLogging-trips-export')}
      />
      <GlobalKeyboardAvoidingViewComponent>
        <ScrollView contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
          <GlobalDateRangeInputComponent
            endDateMs={props.endDateMs ?? nowMs}
            maximumDate={nowMs}
            onChangeDates={props.onChangeDates}
            openDatePicker={props.openDatePicker}
            startDateMs={props.startDateMs ?? nowMs - TRIPS_DURATION_EXPORT}
          />
          <TripField
            autoCapitalize="none"
            autoCorrect={false}
            autoFocus
            keyboardType="email-address"
            label={translate('professionalMileageLogging-exportModal-sendLogsTo')}
            onChangeText={props.onChangeEmail}
            placeholder="name@example.com"
            testID="driver-trips-export-email-input"
            value={email}
          />
          <GlobalTouchableComponent
            aria-checked={props.rememberEmail}
            doNotDebounce
            onPress={props.onToggleRememberEmail}
            role="checkbox"
            style={styles.remember}
            testID="driver-trips-export-remember-email-checkbox"
          >
            {props.rememberEmail ? (
              <SvgCheckboxChecked testID="driver-trips-export-remember-email-checked" />
            ) : (
              <EmptyCheckboxMark testID="driver-trips-export-remember-email-unchecked" />
            )}
            <GlobalViewComponent style={flexOne}>
              <GlobalTextComponent fontSize="regular" id="professionalMileageLogging-exportModal-rememberEmail" />
            </GlobalViewComponent>
          </GlobalTouchableComponent>
          <GlobalViewComponent style={styles.notice}>
            <GlobalTextComponent
              fontColor={themedColors[props.theme].gray800}
              fontSize="small"
              id="professionalMileageLogging-exportModal-odometerNotice"
              textAlign="center"
            />
          </GlobalViewComponent>
        </ScrollView>
        <GlobalButtonDrawerComponent
          primary={{
            label: { id: 'professionalMileageLogging-exportModal-sendLogs' },
            isDisabled: email === '',
            onPress: props.onSend,
            testID: 'DriverTripsExportPageSendLogs',
          }}
        />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * flexGrow makes the content at least as tall as the scroll view, and only this gives the notice's
 * automatic top margin room to push it to the bottom. If the form is taller than the screen, no
 * room is left and the notice simply follows the checkbox. The checkbox row has a minimum height
 * instead of a fixed one, so that a label that wraps can make it taller.
 */
const styles = StyleSheet.create({
  form: { flexGrow: 1, gap: distances.regular, padding: distances.regular },
  remember: { flexDirection: 'row', alignItems: 'center', gap: distances.small, minHeight: heights.medium },
  notice: { marginTop: 'auto' },
});

/**
 * The page reads both theme and translate, so it needs both wrappers. The keys of selectors and
 * mapDispatchToProps are the names of its props, and renaming one means renaming it in Props as
 * well. The mocks leave the dates undefined and fix nowMs, so they show the fallback range and
 * show the same one each time.
 */
export const DriverTripsExportPageComponent = makeConnectedComponent({
  name: 'DriverTripsExportPage',
  component: withTheme(withTranslate(DriverTripsExportPage)),
  selectors: {
    email: selectDriverTripsEmailExportText,
    rememberEmail: selectDriverTripsEmailExportRememberEmail,
    startDateMs: selectDriverTripsEmailExportStartDate,
    endDateMs: selectDriverTripsEmailExportEndDate,
    nowMs: selectGlobalNowMsWithMinutesPrecision,
  },
  mapDispatchToProps: {
    openDatePicker: globalShowDateTimePicker,
    // The input reports start and end as two arguments, while the action takes them as one pair:
    // (100, 200) becomes [100, 200].
    onChangeDates: (startMs: number, endMs: number) => driverTripsExportPageChangeDates([startMs, endMs]),
    onChangeEmail: driverTripsExportPageChangeEmail,
    onToggleRememberEmail: driverTripsExportPageToggleRememberEmail,
    // Wrapped so that an argument of the press, such as its event, does not reach the action.
    onSend: () => driverTripsExport(),
    onBack: popNavigationCallback,
  },
  mocks: {
    email: [mockDriverTripsExportPageState.email, ''],
    rememberEmail: [true, false],
    startDateMs: [undefined],
    endDateMs: [undefined],
    nowMs: [mockDriverTrip.end.time],
  },
});
