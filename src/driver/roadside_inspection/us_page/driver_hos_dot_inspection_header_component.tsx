/*
 * Draws the top of the US inspection page: a centred heading, the hours cycle in grey, then a line
 * with the brand glyph at the left and up to two right-aligned dates. The connected component at
 * the end feeds it from store selectors, withTheme adds the theme, and the inner component only
 * lays out what it receives. It keeps no state and dispatches nothing.
 */
import { StyleSheet } from 'react-native';
import { CivilDate } from '#core/time/civil_date.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { SvgOwlWithText } from '#design_system/pages/brand_glyphs.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { selectDriverHosCycleSettingLabelForSelectedChartDate } from '#driver/hos/charts/selected_chart_selectors.ts';
import {
  selectDriverHosLogSelectedDate,
  selectDriverHosTodayChartCivilDate,
} from '#driver/hos/days/chart_date_selectors.ts';
import { selectDriverHosActiveRulesetCycleDescription } from '#driver/hos/rules/ruleset_description_selectors.ts';
import { selectDriverHasShowDriverHosLogCycle } from '#frame/feature_flags/driver_features_selectors.ts';

interface Props extends ThemedProps {
  /**
   * Picks the grey text: true shows cycleOfDay, false shows cycleInForce. With the mocks that is
   * "USA 70 hour / 8 day" or "USA 60 hour / 7 day".
   */
  readonly showsCycleOfDay: boolean;
  readonly cycleOfDay: string;
  /**
   * When undefined, the grey line stays empty; there is no fallback to cycleOfDay.
   */
  readonly cycleInForce: string | undefined;
  readonly today: CivilDate | undefined;
  /**
   * The date of the log on display, which can differ from today. Each date has its own check, so
   * either can be absent while the other still shows.
   */
  readonly selectedDate: CivilDate | undefined;
}

export function DriverHosDotInspectionHeader({ today, selectedDate, theme, ...props }: Props) {
  return (
    <GlobalViewComponent>
      <GlobalTextComponent fontSize="regular" fontWeight="medium" id="hos-label-driversDailyLog" textAlign="center" />
      <GlobalTextComponent fontColor={themedColors[theme].neutral500} fontSize="xs" textAlign="center">
        {props.showsCycleOfDay ? props.cycleOfDay : props.cycleInForce}
      </GlobalTextComponent>
      <GlobalViewComponent style={styles.line}>
        <SvgOwlWithText color={themedColors[theme].black} height={30} preserveAspectRatio="xMidYMid meet" width={85} />
        <GlobalViewComponent style={styles.dates}>
          {today && (
            <GlobalTextComponent
              fontSize="xs"
              id="hos-label-displayedOn"
              textAlign="right"
              variables={{ time: today.format('ll') }}
            />
          )}
          {selectedDate && (
            <GlobalTextComponent
              fontSize="xs"
              id="hos-label-logDate"
              textAlign="right"
              variables={{ date: selectedDate.format('ll') }}
            />
          )}
        </GlobalViewComponent>
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/**
 * The dates block takes all the width that the glyph leaves, so its right-aligned text reaches the
 * far edge of the line.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', marginVertical: distances.xs },
  dates: { flex: 1 },
});

/**
 * The keys under selectors have to match the names in Props, since each result arrives as the prop
 * of that name. The theme is not among them because withTheme supplies it.
 */
export const DriverHosDotInspectionHeaderComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionHeader',
  component: withTheme(DriverHosDotInspectionHeader),
  selectors: {
    showsCycleOfDay: selectDriverHasShowDriverHosLogCycle,
    cycleOfDay: selectDriverHosCycleSettingLabelForSelectedChartDate,
    cycleInForce: selectDriverHosActiveRulesetCycleDescription,
    today: selectDriverHosTodayChartCivilDate,
    selectedDate: selectDriverHosLogSelectedDate,
  },
  mapDispatchToProps: {},
  mocks: {
    showsCycleOfDay: [true, false],
    cycleOfDay: ['USA 70 hour / 8 day'],
    cycleInForce: ['USA 60 hour / 7 day'],
    today: [new CivilDate(2019, 10, 3)],
    selectedDate: [new CivilDate(2019, 10, 2), new CivilDate(2019, 10, 3)],
  },
});
