/*
 * Draws the top block of a driver's hours: the duty status with the time spent in it, a row of
 * countdowns, a line about the cycle, and a divider below. It holds no state; everything is worked
 * out from `driver` on each render. The clocks come from `hosLogsSummary`, while the cycle's limit
 * comes from `hosLogsDetail`, which may be missing without hiding the block. One violation status
 * is found for the driver as a whole and then weighed against each clock to choose its colour.
 */
import { StyleSheet } from 'react-native';
import { DriverHosDutyStatusBadgeComponent } from '#design_system/duty_status/driver_hos_duty_status_badge_component.tsx';
import { dutyStatusEntryForDutyStatusId } from '#design_system/duty_status/duty_status_entries.ts';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import type { FleetDriverHosDetails } from '#fleet/driver_hours/fleet_hos_types.ts';
import { formatAvailableTomorrow, formatCycleUse, statusOfClock } from '#fleet/drivers/details/hos_clock_texts.ts';
import { violationStatusOf } from '#fleet/drivers/hos_violations.ts';
import { violationColors } from '#fleet/drivers/violation_colors_constants.ts';
import { msToHourMin } from '#localization/duration_texts.ts';
import { msToHoursMinutesString } from '#localization/hos_duration_texts.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';

interface Props extends ThemedProps, Pick<TranslateProps, 'translate'> {
  readonly driver: FleetDriverHosDetails;
}

/**
 * Pairs the label shown with the summary field it reads, in order from left to right. `as const`
 * keeps the field names literal, so that `summary[clock]` type-checks. The label is also the React
 * key and the end of the testID, so two entries must not share one.
 */
const countdowns = [
  ['BREAK', 'timeUntilBreakMs'],
  ['DRIVE', 'shiftDriveRemainingMs'],
  ['SHIFT', 'shiftRemainingMs'],
  ['CYCLE', 'cycleRemainingMs'],
] as const;

/** A driver's duty status, his four countdowns and his cycle. */
export function HosClocks({ driver, theme, translate }: Props) {
  const summary = driver.hosLogsSummary;
  // The loose comparison catches both null and undefined, and a missing summary ends here too, so
  // the code below may read `summary` freely. Zero passes, since it is a real time. A negative
  // time passes as well, but then the status row alone is left out and the countdowns still show.
  if (summary?.currentDutyStatusCode == null || summary.timeInCurrentStatusMs == null) return null;
  const colors = themedColors[theme];
  const dutyStatus = dutyStatusEntryForDutyStatusId(summary.currentDutyStatusCode);
  // This is the status of the whole driver, not of one clock. If it is Nearing, `statusOfClock`
  // gives that warning to a clock with 25 minutes left, while one with 130 minutes left stays
  // NotAtRisk and keeps its calm colour.
  const driverStatus = violationStatusOf(driver);
  // Undefined if the detail is missing or its list is empty, and the cycle texts then show dashes
  // in place of numbers. With a limit of 70 and 18 hours remaining, the use reads "52 h/70 h".
  const limitHours = driver.hosLogsDetail?.[0]?.cycleSetting.maxOnHours;
  return (
    <>
      <GlobalViewComponent style={styles.block}>
        {summary.timeInCurrentStatusMs >= 0 && (
          <GlobalViewComponent style={styles.status}>
            <DriverHosDutyStatusBadgeComponent dutyStatusEntry={dutyStatus} size="xs" />
            <GlobalTextComponent fontSize="regular" fontWeight="medium" testID="fleet-hos-details-duty-status-label">
              {`${translate(dutyStatus.LabelId)} (${msToHourMin(summary.timeInCurrentStatusMs, true)})`}
            </GlobalTextComponent>
          </GlobalViewComponent>
        )}
        <GlobalViewComponent style={styles.countdowns} testID="fleet-hos-details-hos-countdowns">
          {countdowns.map(([name, clock], i) => (
            <GlobalViewComponent
              key={name}
              style={[styles.countdown, i < countdowns.length - 1 && { ...rightBorder, borderColor: colors.gray200 }]}
            >
              <GlobalTextComponent fontColor={colors.gray800} fontSize="xs">
                {name}
              </GlobalTextComponent>
              <GlobalTextComponent
                fontColor={colors[violationColors[statusOfClock(summary[clock], driverStatus)]]}
                fontSize="xl"
                fontWeight="medium"
                testID={`fleet-hos-details-countdown-${name}`}
              >
                {msToHoursMinutesString(summary[clock])}
              </GlobalTextComponent>
            </GlobalViewComponent>
          ))}
        </GlobalViewComponent>
        <GlobalViewComponent style={styles.cycle}>
          <GlobalTextComponent
            fontColor={colors.gray800}
            fontSize="small"
          >{`${translate('hos-label-cycle')} ${formatCycleUse(summary, limitHours)}`}</GlobalTextComponent>
          <GlobalTextComponent
            fontColor={colors.gray800}
            fontSize="small"
            id="hos-label-availTomorrow"
            variables={{ hoursAvailTomorrow: formatAvailableTomorrow(summary, limitHours) }}
          />
        </GlobalViewComponent>
      </GlobalViewComponent>
      <GlobalHorizontalDividerComponent inset />
    </>
  );
}

/**
 * Goes to each countdown but the last: with four entries `i < 3` holds for the first three, so the
 * lines stand between the columns and none at the outer edge. The colour is added during render
 * because it depends on the theme.
 */
const rightBorder = { borderRightWidth: borderWidths.small } as const;

/**
 * Declared below the component, which works because the component reads it at render time, after
 * the module has been evaluated. `flex: 1` gives the countdowns equal widths whatever their texts,
 * and `flexWrap` lets the second cycle text drop to a new line on a narrow screen.
 */
const styles = StyleSheet.create({
  block: { gap: distances.regular, paddingHorizontal: distances.xl, paddingVertical: distances.regular },
  status: { flexDirection: 'row', alignItems: 'center', gap: distances.xs },
  countdowns: { flexDirection: 'row' },
  countdown: { flex: 1, alignItems: 'center' },
  cycle: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: distances.regular },
});
