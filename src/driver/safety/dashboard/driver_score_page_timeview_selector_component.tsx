/*
 * Lets the driver choose the period of the scores: seven days, thirty days or a range of their
 * own. The active tab and both dates live in the store; presses and date changes dispatch actions,
 * and the selectors bring the current values in as props. The date range input is shown only while
 * the custom tab is active, and it changes the dates through the same callback as a press on the
 * custom pill.
 */
import { StyleSheet } from 'react-native';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import type { GlobalDateRangeInputProps } from '#design_system/choice_inputs/choice_inputs_types.ts';
import { GlobalDateRangeInputComponent } from '#design_system/choice_inputs/global_date_range_input_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { DriverScorePagePillComponent } from '#driver/safety/dashboard/driver_score_page_pill_component.tsx';
import {
  driverScoreDashboardPageChangeDates,
  driverScoreDashboardPageChangeDateTab,
} from '#driver/safety/score_dashboard_actions.ts';
import {
  selectDriverScoreDashboardActiveDateTab,
  selectDriverScoreDashboardEndDateMs,
  selectDriverScoreDashboardStartDateMs,
} from '#driver/safety/score_dashboard_selectors.ts';
import type { ScoreDateTab } from '#driver/safety/score_dashboard_state.ts';
import { mockScorePeriod } from '#driver/safety/score_samples.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props
  extends TranslateProps,
    Pick<GlobalDateRangeInputProps, 'startDateMs' | 'endDateMs' | 'openDatePicker'> {
  readonly activeDateTab: ScoreDateTab;
  readonly onChangeDates: (startMs: number, endMs: number) => void;
  readonly onChangeDateTab: (tab: ScoreDateTab) => void;
}

/**
 * Ninety days in milliseconds, the unit of the dates; it caps the range input through
 * maximumDuration.
 */
const LONGEST_RANGE_MS = 90 * MILLISECONDS_IN_DAY;

/**
 * The pills appear in this order. as const keeps each tab a literal, so it fits ScoreDateTab, and
 * each labelKey a literal too.
 */
const pills = [
  { tab: '7d', testID: 'DriverScorePagePillSevenDays', labelKey: 'driverScoreDashboard-dateTabs-sevenDays' },
  { tab: '30d', testID: 'DriverScorePagePillThirtyDays', labelKey: 'driverScoreDashboard-dateTabs-thirtyDays' },
  { tab: 'custom', testID: 'DriverScorePagePillCustom', labelKey: 'driverScoreDashboard-dateTabs-custom' },
] as const;

function DriverScorePageTimeviewSelector(props: Props) {
  const { startDateMs, endDateMs, activeDateTab, openDatePicker, onChangeDates } = props;
  // Picking custom makes two calls, first with the dates and then with the tab. If 1 to 7 May is
  // showing, those two ends are sent on unchanged as the start of the custom range. '7d' and '30d'
  // send just the tab and no dates. Pressing custom while it is active sends the current range
  // again.
  function choose(tab: ScoreDateTab) {
    // A range of one's own begins as the period that shows.
    if (tab === 'custom') onChangeDates(startDateMs, endDateMs);
    props.onChangeDateTab(tab);
  }
  return (
    <GlobalViewComponent style={styles.selector}>
      <GlobalViewComponent style={styles.pills}>
        {pills.map(({ tab, testID, labelKey }) => (
          <DriverScorePagePillComponent
            isActive={tab === activeDateTab}
            key={tab}
            label={props.translate(labelKey)}
            onPress={() => choose(tab)}
            testID={testID}
          />
        ))}
      </GlobalViewComponent>
      {activeDateTab === 'custom' && (
        <GlobalDateRangeInputComponent
          {...{ startDateMs, endDateMs, openDatePicker, onChangeDates }}
          maximumDuration={LONGEST_RANGE_MS}
        />
      )}
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ selector: { marginHorizontal: distances.large }, pills: { flexDirection: 'row' } });

export const DriverScorePageTimeviewSelectorComponent = makeConnectedComponent({
  name: 'DriverScorePageTimeviewSelector',
  component: withTranslate(DriverScorePageTimeviewSelector),
  selectors: {
    startDateMs: selectDriverScoreDashboardStartDateMs,
    endDateMs: selectDriverScoreDashboardEndDateMs,
    activeDateTab: selectDriverScoreDashboardActiveDateTab,
  },
  mapDispatchToProps: {
    openDatePicker: globalShowDateTimePicker,
    // The callback takes two numbers but the action takes one pair, so they are packed here; the
    // start must come first.
    onChangeDates: (startMs: number, endMs: number) => driverScoreDashboardPageChangeDates([startMs, endMs]),
    onChangeDateTab: driverScoreDashboardPageChangeDateTab,
  },
  mocks: {
    startDateMs: [mockScorePeriod.startMs],
    endDateMs: [mockScorePeriod.endMs],
    activeDateTab: ['7d', '30d', 'custom'],
  },
});
