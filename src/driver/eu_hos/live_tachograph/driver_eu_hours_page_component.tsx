/*
 * Shows a driver's EU hours: the present status, three gauges for the break, the day's driving and
 * the daily rest, and two rows that count the week's exceptions. The connected component takes the
 * figures from the live tachograph selectors and the width from the app's layout. The outer
 * component decides between a spinner and the figures, and the inner one lays them out. The rules
 * for colors and limits are not here: the raw times and counts go down to the gauges and rows,
 * which must get the same counts to agree with each other.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { useSafeAreaInsets } from '#device/screen/safe_area.tsx';
import { windowMetrics } from '#device/screen/window_metrics.ts';
import { MaxExtendedDriveTimeAvailable, MaxReducedDailyRestAvailable } from '#driver/eu_hos/eu_hos_constants.ts';
import { ViewMode } from '#driver/eu_hos/eu_hours_view_mode_constants.ts';
import { selectDriverEuHoursViewMode } from '#driver/eu_hos/eu_hours_view_mode_selectors.ts';
import { DriverLiveTachographCheckmarkStatsComponent } from '#driver/eu_hos/live_tachograph/driver_live_tachograph_checkmark_stats_component.tsx';
import { DriverLiveTachographCurrentStatusComponent } from '#driver/eu_hos/live_tachograph/driver_live_tachograph_current_status_component.tsx';
import {
  DriverLiveTachographRemainingDailyDriveGaugeComponent,
  DriverLiveTachographUntilBreakGaugeComponent,
  DriverLiveTachographUntilDailyRestGaugeComponent,
} from '#driver/eu_hos/live_tachograph/live_tachograph_gauge_components.tsx';
import type { LiveTachographStatus } from '#driver/eu_hos/live_tachograph/live_tachograph_selectors.ts';
import {
  selectDriverLiveTachographIsLoading,
  selectDriverLiveTachographRemainingDailyDrive,
  selectDriverLiveTachographStatus,
  selectDriverLiveTachographTimeUntilBreak,
  selectDriverLiveTachographTotalShiftTime,
  selectDriverNumExtendedDriveTimeTaken,
  selectDriverNumReducedDailyRestTaken,
} from '#driver/eu_hos/live_tachograph/live_tachograph_selectors.ts';
import { DriverEuHosStatusRowComponent } from '#driver/eu_hos/status_pages/driver_eu_hos_status_row_component.tsx';
import { selectDriverTachographLastHeardMs } from '#driver/eu_hos/tachograph_silence_selectors.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { GlobalWaitingComponent } from '#platform/waiting_pages/global_waiting_component.tsx';

interface Props extends ThemedProps, TranslateProps {
  readonly isLoading: boolean;
  /**
   * An object with assigned false is a known status, that of no card, and lets the page show.
   * Undefined means that there is no answer yet and keeps the spinner.
   */
  readonly driverStatus: LiveTachographStatus | undefined;
  /**
   * In milliseconds, and negative once the break is overdue. Only undefined holds the page back.
   */
  readonly timeUntilBreak: number | undefined;
  /**
   * In milliseconds, and negative when overrun. It may be undefined while the page shows, since
   * readiness doesn't depend on it; its gauge then has a dash.
   */
  readonly remainingDailyDrive: number | undefined;
  readonly totalShiftTime: number;
  readonly numExtendedDriveTimeTaken: number;
  readonly numReducedDailyRestTaken: number;
  /**
   * Decides only what stands at the top of the page. Null is treated like the tachograph alone.
   */
  readonly viewMode: ViewMode | null;
  /**
   * The full width in layout units, with the safe area insets still to be taken off.
   */
  readonly windowWidth: number;
  /** Since when the tachograph can't be heard. */
  readonly lastHeardMs?: number | undefined;
  readonly onBackButtonPress: () => void;
}

/**
 * Keeps the gauges from growing with the window on wide screens such as tablets.
 */
const MAX_GAUGE_SIZE = 180;

function DriverEUHoursPage(props: Props) {
  // The time until the break is compared with undefined and not tested for truth, because 0 is the
  // minute when the break is due, and a plain test would bring the spinner back just then. The
  // status can be tested for truth, since it is an object whenever it is there.
  const isReady = !props.isLoading && props.driverStatus && props.timeUntilBreak !== undefined;
  return (
    <GlobalPageComponent testID="DriverEUHoursPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onBackButtonPress}
        title={props.translate('reusable-noun-hours')}
      />
      <GlobalLazyComponent>
        {isReady ? (
          <Hours {...props} />
        ) : (
          <GlobalWaitingComponent>
            <GlobalViewComponent style={styles[props.theme].waiting}>
              <GlobalSpinnerComponent />
            </GlobalViewComponent>
          </GlobalWaitingComponent>
        )}
      </GlobalLazyComponent>
    </GlobalPageComponent>
  );
}

/**
 * Rendered only once the page is ready. The two counts are each used twice, in a gauge, where they
 * decide whether an exception is still open, and in a row of check marks. With 3 reduced rests
 * taken, for example, the rest gauge allows a shift of 13 hours and not 15, and the row says that
 * none is left.
 */
function Hours({ viewMode, numExtendedDriveTimeTaken, numReducedDailyRestTaken, theme, translate, ...props }: Props) {
  const { left, right } = useSafeAreaInsets();
  // Each gauge gets a third of the width inside the insets, less one large distance, which leaves
  // room between them in the row. At a width of 390 without insets that is 130 less the distance.
  // All three share one size, so they stay aligned.
  const size = Math.min((props.windowWidth - left - right) / 3 - distances.large, MAX_GAUGE_SIZE);
  const themed = styles[theme];
  // Where the phone sets statuses, the row at the top leads to the page for changing them;
  // otherwise a card shows what the tachograph records. The line with the time appears only if the
  // tachograph can't be heard, so that old figures aren't taken for present ones.
  return (
    <ScrollView contentContainerStyle={themed.content}>
      {viewMode === ViewMode.EuHosTacho || viewMode === ViewMode.EuHosOnly ? (
        <DriverEuHosStatusRowComponent destination={KorvaneDriverPaths.euHosStatusChange} padding="regular" />
      ) : (
        <GlobalViewComponent style={themed.card}>
          <DriverLiveTachographCurrentStatusComponent status={props.driverStatus} />
        </GlobalViewComponent>
      )}
      <GlobalTextComponent fontSize="regular" fontWeight="medium" id="liveTacho-label-liveTachograph" />
      {props.lastHeardMs !== undefined && (
        <GlobalTextComponent fontSize="small" testID="driver-liveTacho-asOf">
          {translate('liveTacho-label-asOf', { time: formatDateTime(props.lastHeardMs, 'l, LT') })}
        </GlobalTextComponent>
      )}
      <GlobalViewComponent style={themed.gauges}>
        <DriverLiveTachographUntilBreakGaugeComponent size={size} timeUntilBreak={props.timeUntilBreak} />
        <DriverLiveTachographRemainingDailyDriveGaugeComponent
          numExtendedDriveTimeTaken={numExtendedDriveTimeTaken}
          remainingDailyDriveTime={props.remainingDailyDrive}
          size={size}
        />
        <DriverLiveTachographUntilDailyRestGaugeComponent
          numReducedDailyRestTaken={numReducedDailyRestTaken}
          size={size}
          totalShiftTime={props.totalShiftTime}
        />
      </GlobalViewComponent>
      <GlobalHorizontalDividerComponent />
      <DriverLiveTachographCheckmarkStatsComponent
        label={translate('liveTacho-label-drivingExtension')}
        max={MaxExtendedDriveTimeAvailable}
        testID="driver-liveTacho-numExtendedDriveTaken"
        value={numExtendedDriveTimeTaken}
      />
      <GlobalHorizontalDividerComponent />
      <DriverLiveTachographCheckmarkStatsComponent
        label={translate('liveTacho-label-reducedDailyRest')}
        max={MaxReducedDailyRestAvailable}
        testID="driver-liveTacho-reducedDailyRestTaken"
        value={numReducedDailyRestTaken}
      />
    </ScrollView>
  );
}

/**
 * Built for each theme because the card's border takes its color from the theme; the components
 * pick their set by the theme prop.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    content: { gap: distances.regular, padding: distances.regular },
    card: {
      padding: distances.regular,
      borderColor: colors.gray300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.small,
    },
    gauges: { flexDirection: 'row', justifyContent: 'space-between' },
  }),
);

/**
 * The mocks cover both sides of the limits. Of the driving times, 5 hours is regular, 44 minutes
 * is inside the one-hour extension and minus one hour is overrun. Of the shifts, 12 hours is
 * within the regular 13, 14.5 fits only with a reduced rest and 19.5 is past both. The counts
 * include used-up exceptions, for which the same times read differently.
 */
export const DriverEUHoursPageComponent = makeConnectedComponent({
  name: 'DriverEUHoursPage',
  component: withTranslate(withTheme(DriverEUHoursPage)),
  selectors: {
    isLoading: selectDriverLiveTachographIsLoading,
    driverStatus: selectDriverLiveTachographStatus,
    timeUntilBreak: selectDriverLiveTachographTimeUntilBreak,
    remainingDailyDrive: selectDriverLiveTachographRemainingDailyDrive,
    totalShiftTime: selectDriverLiveTachographTotalShiftTime,
    numExtendedDriveTimeTaken: selectDriverNumExtendedDriveTimeTaken,
    numReducedDailyRestTaken: selectDriverNumReducedDailyRestTaken,
    viewMode: selectDriverEuHoursViewMode,
    lastHeardMs: selectDriverTachographLastHeardMs,
    // A layout width of 0 also falls through to the window's own width, which is why this isn't a
    // check for null. With 0 the gauge size would come out negative.
    windowWidth: (state) => selectGlobalAppLayout(state).width || windowMetrics.current.read().width,
  },
  mapDispatchToProps: { onBackButtonPress: popNavigationCallback },
  mocks: {
    isLoading: [false, true],
    driverStatus: [
      { assigned: true, currentState: 'DRIVING', durationInCurrentState: 12 * MILLISECONDS_IN_MINUTE },
      { assigned: false },
    ],
    timeUntilBreak: [2 * MILLISECONDS_IN_HOUR, -30 * MILLISECONDS_IN_MINUTE],
    remainingDailyDrive: [5 * MILLISECONDS_IN_HOUR, 44 * MILLISECONDS_IN_MINUTE, -MILLISECONDS_IN_HOUR],
    totalShiftTime: [12 * MILLISECONDS_IN_HOUR, 14.5 * MILLISECONDS_IN_HOUR, 19.5 * MILLISECONDS_IN_HOUR],
    numExtendedDriveTimeTaken: [0, 2],
    numReducedDailyRestTaken: [1, 3],
    viewMode: [...Object.values(ViewMode), null],
    windowWidth: [360],
    lastHeardMs: [undefined, Date.UTC(2024, 5, 10, 15)],
  },
});
