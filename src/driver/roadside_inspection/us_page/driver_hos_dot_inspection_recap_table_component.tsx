/*
 * Draws the recap box, with a list of days and their durations on the left and three totals on the
 * right. The day rows arrive as finished text, whereas the totals arrive in milliseconds and
 * become text in the summary item. All of it is handed as children to the shared table component,
 * which gets no headers or values and therefore draws just its title and frame around them.
 */
import { StyleSheet } from 'react-native';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import type { RecapDayRow } from '#driver/roadside_inspection/recap_selectors.ts';
import {
  selectDriverHosDotInspectionRecapDayChildren,
  selectDriverHosDotInspectionTimeLastNDays,
  selectDriverHosDotInspectionTimeLeftToday,
  selectDriverHosDotInspectionTimeWorkedToday,
} from '#driver/roadside_inspection/recap_selectors.ts';
import { DriverHosDotInspectionTableComponent } from '#driver/roadside_inspection/us_page/driver_hos_dot_inspection_table_component.tsx';
import { getDurationString } from '#localization/hos_duration_texts.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  /**
   * The date text serves as the React key, so it must not repeat within the list. An empty list
   * leaves the left column blank and puts 0 into the header of the first total.
   */
  readonly days: readonly RecapDayRow[];
  /**
   * This total has its own selector and is not summed from the rows, although its header counts
   * days.length. The two have to cover the same days to agree, as in the mocks: seven days of 2:00
   * make 14 hours.
   */
  readonly lastDaysMs: number;
  readonly leftTodayMs: number;
  readonly workedTodayMs: number;
}

/**
 * The table component looks up its heading by id and does not read the description.
 */
const title = { id: 'reusable-noun-recap', description: 'Recap' };

function DriverHosDotInspectionRecapTable({ days, theme, translate, ...props }: Props) {
  const themed = styles[theme];
  // A rule is drawn under each day but the last, which would otherwise double the border of the
  // frame. With seven days, indexes 0 to 5 get one.
  return (
    <DriverHosDotInspectionTableComponent title={title}>
      <GlobalViewComponent style={themed.columns}>
        <GlobalViewComponent style={themed.days}>
          {days.map(({ date, duration }, index) => (
            <GlobalViewComponent key={date} style={[themed.day, index < days.length - 1 && themed.ruled]}>
              <GlobalTextComponent fontSize="xs" fontWeight="bold">
                {date}
              </GlobalTextComponent>
              <GlobalTextComponent fontSize="xs">{duration}</GlobalTextComponent>
            </GlobalViewComponent>
          ))}
        </GlobalViewComponent>
        <GlobalViewComponent style={themed.summary}>
          <DriverHosDotInspectionRecapSummaryItem
            durationMs={props.lastDaysMs}
            header={translate('hos-label-totalHoursDuringRecap', { numRecapDays: days.length })}
            theme={theme}
          />
          <DriverHosDotInspectionRecapSummaryItem
            durationMs={props.leftTodayMs}
            header={translate('hos-label-totalHoursAvailableToday')}
            theme={theme}
          />
          <DriverHosDotInspectionRecapSummaryItem
            durationMs={props.workedTodayMs}
            header={translate('hos-label-hoursWorkedToday')}
            isLast
            theme={theme}
          />
        </GlobalViewComponent>
      </GlobalViewComponent>
    </DriverHosDotInspectionTableComponent>
  );
}

interface ItemProps extends ThemedProps {
  readonly header: string;
  readonly durationMs: number;
  /**
   * Leaving this out counts as false, so the item gets a rule below it. The bottom item has to set
   * it, because an item cannot tell its own position.
   */
  readonly isLast?: boolean;
}

function DriverHosDotInspectionRecapSummaryItem({ header, durationMs, isLast, theme }: ItemProps) {
  // The false that the style condition yields for the last item is ignored by React Native, so no
  // separate branch is needed.
  return (
    <GlobalViewComponent style={[styles[theme].item, !isLast && styles[theme].ruled]}>
      <GlobalTextComponent fontSize="xs" fontWeight="bold" textAlign="center">
        {header}
      </GlobalTextComponent>
      <GlobalTextComponent fontSize="xs">{getDurationString(durationMs)}</GlobalTextComponent>
    </GlobalViewComponent>
  );
}

/**
 * The columns split the width one to two: 120 and 240 in a box 360 wide. A row stretches its
 * children to one height, so the border between them runs the whole way down. When the totals are
 * taller, flex-end keeps the days at the bottom; when the days are taller, flexGrow shares the
 * spare height among the totals.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    columns: { flexDirection: 'row' },
    days: {
      flex: 1,
      justifyContent: 'flex-end',
      borderRightColor: colors.gray300,
      borderRightWidth: borderWidths.small,
    },
    day: { flexDirection: 'row', justifyContent: 'space-between', padding: distances.xxs },
    summary: { flex: 2 },
    item: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: distances.xxs },
    ruled: { borderBottomColor: colors.gray300, borderBottomWidth: borderWidths.hairline },
  }),
);

/**
 * The three totals must be in milliseconds, since the summary item formats them without
 * converting. The mocks multiply hours accordingly, so 3.5 hours is passed as 12,600,000.
 */
export const DriverHosDotInspectionRecapTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionRecapTable',
  component: withTranslate(withTheme(DriverHosDotInspectionRecapTable)),
  selectors: {
    days: selectDriverHosDotInspectionRecapDayChildren,
    lastDaysMs: selectDriverHosDotInspectionTimeLastNDays,
    leftTodayMs: selectDriverHosDotInspectionTimeLeftToday,
    workedTodayMs: selectDriverHosDotInspectionTimeWorkedToday,
  },
  mapDispatchToProps: {},
  mocks: {
    days: [[30, 29, 28, 27, 26, 25, 24].map((day) => ({ date: `10/${day}`, duration: '2:00' })), []],
    lastDaysMs: [14 * MILLISECONDS_IN_HOUR],
    leftTodayMs: [56 * MILLISECONDS_IN_HOUR],
    workedTodayMs: [3.5 * MILLISECONDS_IN_HOUR],
  },
});
