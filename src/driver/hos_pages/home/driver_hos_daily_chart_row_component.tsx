/*
 * Draws one day of the charts list as a row that can be pressed: the date, the hours with the
 * distance, and a status label on the right. The day's data arrives as props from the list, while
 * the press action is bound here and receives the row's own date. Small helper functions turn the
 * props into the header, the work text and the status; the component then derives the label's
 * colour from that status.
 */
import { Image, StyleSheet } from 'react-native';
import { CivilDate } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import forwardArrow from '#design_system/images/forward_arrow.png';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import type { HosChartsListRow } from '#driver/hos/charts/charts_list_selectors.ts';
import { driverNavToHosDailyLogPageDate } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { formatDistanceMeters } from '#driver/hos/texts/odometer_texts.ts';
import { msToHourMin } from '#localization/duration_texts.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withDecimalSign } from '#localization/measure_texts.ts';
import type { TranslationKey } from '#localization/translations/english.ts';
import { withTranslate } from '#localization/with_translate.tsx';

/**
 * A list row spread into props, plus what the wrappers add. Fields that join the list row type are
 * therefore available here without further wiring.
 */
interface Props extends HosChartsListRow, ThemedProps, TranslateProps {
  readonly testID?: string | undefined;
  readonly onPress: (date: CivilDate) => void;
}

/** One day: the hours worked, the distance, and what the driver still has to do about it. */
export function DriverHosDailyChartRow(props: Props) {
  const { civilDate, theme } = props;
  // Computed once because it serves both as the visible header and as part of the accessibility
  // label.
  const header = formatDay(props);
  const { gray800, gray500, red } = readableColors[theme];
  // A translation key that also decides the colour and the test ID. Only the certified label is
  // grey; the other three are red because they leave something open. A new status is therefore red
  // unless the comparison below is extended.
  const statusId = statusLabelId(props);
  return (
    <GlobalRowComponent
      accessibilityLabel={`driverHosDailyChartRow_${header}`}
      endOfHeaderIconProps={props.hasViolations ? { name: 'error', size: 'medium', color: red } : undefined}
      header={header}
      onPress={() => props.onPress(civilDate)}
      rightContent={
        <GlobalViewComponent style={styles.status}>
          <GlobalTextComponent
            fontColor={statusId === 'hos-label-certified' ? gray800 : red}
            fontSize="small"
            fontWeight="medium"
            id={statusId}
            styleOverrideDesignSystemWithDesignerApproval={styles.statusText}
            testID={statusId}
            textAlign="right"
          />
          <Image source={{ uri: forwardArrow }} style={styles.arrow} tintColor={gray500} />
        </GlobalViewComponent>
      }
      subheaders={[
        <GlobalTextComponent key="work" fontColor={gray800} fontSize="small">
          {formatWork(props)}
        </GlobalTextComponent>,
      ]}
      testID={props.testID}
    />
  );
}

/** A day that starts at noon runs into the next date. */
function formatDay({ civilDate, dayStartHour, isToday, translate }: Props): string {
  // Only the start of the day is replaced by the word for today; a day that runs on still gets its
  // end as a date.
  const start = isToday ? translate('reusable-noun-today') : civilDate.format('LL');
  // With a start hour of 0 one date is enough. For 28 September 2024 and a start hour of 12 the
  // header spans 28 to 29 September, as does any other start hour than 0.
  return dayStartHour === 0 ? start : `${start} - ${civilDate.addDays(1).format('LL')}`;
}

function formatWork({ cycleUsedDurationMs, distanceMeters, useMetricUnits, language, translate }: Props): string {
  const hours = `${msToHourMin(cycleUsedDurationMs, true)} ${translate('reusable-nounLowerCase-hours')}`;
  // Drops the distance both when it is undefined and when it is 0, so a day without driving shows
  // its hours alone, with no dangling dash.
  if (!distanceMeters) return hours;
  // The unit setting is used twice, for the unit itself and for the last argument, 0 with metric
  // units and 1 otherwise. The language is applied afterwards, to the finished text.
  const distance = formatDistanceMeters(distanceMeters, useMetricUnits, useMetricUnits ? 0 : 1);
  return `${hours} - ${withDecimalSign(distance, language)}`;
}

/**
 * The order is the priority. Pending carrier edits win even over a submitted day, because the
 * driver still has to answer them. Queued edits count only for a day that is not submitted:
 * submitted and queued together give the certified label.
 */
function statusLabelId({ hasPendingCarrierEdits, submitted, hasQueuedEdits }: Props): TranslationKey {
  if (hasPendingCarrierEdits) return 'hos-label-pendingEdits';
  if (submitted) return 'hos-label-certified';
  return hasQueuedEdits ? 'hos-label-queuedEdits' : 'hos-label-uncertified';
}

const styles = StyleSheet.create({
  // The row's own margins on both sides would leave a long date two lines on a small phone.
  status: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: distances.xxs,
    marginLeft: -distances.xs,
    marginRight: -distances.xs,
  },
  statusText: { maxWidth: 112 },
  arrow: { width: iconSizes.small, height: iconSizes.small },
});

/**
 * There are no selectors, so the row depends on its parent for data and redraws from the props it
 * is given. The list spreads one entry into each row and adds the test ID.
 */
export const DriverHosDailyChartRowComponent = makeConnectedComponent({
  name: 'DriverHosDailyChartRow',
  component: withTranslate(withTheme(DriverHosDailyChartRow)),
  selectors: {},
  mapDispatchToProps: { onPress: driverNavToHosDailyLogPageDate },
  mocks: {
    civilDate: [new CivilDate(2024, 9, 28)],
    cycleUsedDurationMs: [85 * MILLISECONDS_IN_MINUTE, 0],
    dayStartHour: [0, 12],
    distanceMeters: [540_000, undefined],
    hasPendingCarrierEdits: [false, true],
    hasQueuedEdits: [false, true],
    hasViolations: [false, true],
    isToday: [false, true],
    submitted: [false, true],
    useMetricUnits: [false, true],
  },
});
