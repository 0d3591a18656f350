/*
 * Shows one log as a row: start time and duration, status badge, status text with details, and the
 * controls that the page asks for. `DriverHosLogRow` lays out the row and passes its props on to
 * `Details`, which turns the place, vehicle, team role and remarks into small icon lines. Theme
 * and translation come from the wrappers at the export, so callers give only
 * `DriverHosLogRowProps`. The row keeps no state; presses go straight to the callbacks in
 * `editButton` and `toggleChecks`.
 */
import type { ReactNode } from 'react';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { formatDuration } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { DriverHosDutyStatusBadgeComponent } from '#design_system/duty_status/driver_hos_duty_status_badge_component.tsx';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { SvgDriverSteeringWheel } from '#design_system/icons/svg_glyphs.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { LogEditButton, LogToggleChecks } from '#driver/hos/log_rows/log_row_controls.tsx';
import { LogEditColumn, LogToggleColumn } from '#driver/hos/log_rows/log_row_controls.tsx';
import { sampleDay, sampleHour } from '#driver/hos/mocks/mock_log_day.ts';
import { TeamDriverType } from '#driver/hos/team_driving/team_driving_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

export interface DriverHosLogRowProps {
  readonly startTimeMs: number;
  /** The start of the next log, or the last millisecond of the day. */
  readonly endTimeMs: number;
  readonly dutyStatus: DutyStatusEntry;
  /** The key of a text such as "(ELD)" behind the status. */
  readonly dutyStatusModifierLabelId?: string | undefined;
  readonly location?: string | undefined;
  /**
   * The start time is formatted in this zone, so the same instant can read differently on another
   * day's chart.
   */
  readonly timezone: string;
  readonly vehicleName?: string | undefined;
  readonly remarks?: readonly string[] | undefined;
  readonly teamDriverType?: TeamDriverType | undefined;
  readonly isPendingLog?: boolean | undefined;
  /**
   * Changes the edit button's text and lets it work even when it is disabled; without `editButton`
   * it has no effect.
   */
  readonly isRemarkOnlyLog?: boolean | undefined;
  /**
   * This and `toggleChecks` are independent: each adds its own column when present, and a row
   * without either shows no controls.
   */
  readonly editButton?: LogEditButton | undefined;
  readonly toggleChecks?: LogToggleChecks | undefined;
  /** What the ids of its texts start with. */
  readonly testID: string;
}

type Props = DriverHosLogRowProps & ThemedProps & TranslateProps;

/** One duty status of a day: when, how long, where and with what remarks. */
function DriverHosLogRow(props: Props) {
  const {
    startTimeMs,
    endTimeMs,
    dutyStatus,
    dutyStatusModifierLabelId,
    editButton,
    toggleChecks,
    testID,
    theme,
    translate,
  } = props;
  // The last log of a day ends on the day's last millisecond, so a full day measures 86,399,999 ms
  // and would be cut down to 23h 59m. Adding 1 gives exactly `MILLISECONDS_IN_DAY`, and the row
  // says 24h. Other durations are formatted without that millisecond, since an end taken from the
  // next log's start is already exact.
  const lastsAllDay = endTimeMs - startTimeMs + 1 === MILLISECONDS_IN_DAY;
  const status = translate(dutyStatus.LabelId);
  return (
    <GlobalViewComponent
      style={[styles.row, props.isPendingLog ? backgrounds[theme].pending : backgrounds[theme].plain]}
      testID={testID}
    >
      <GlobalViewComponent style={styles.time}>
        <GlobalTextComponent fontSize="small" textAlign="right" {...idsOf(`${testID}_startTime`)}>
          {formatDateTime(startTimeMs, 'LT', props.timezone)}
        </GlobalTextComponent>
        <GlobalTextComponent
          fontColor={themedColors[theme].gray800}
          fontSize="small"
          textAlign="right"
          {...idsOf(`${testID}_duration`)}
        >
          {lastsAllDay ? '24h' : formatDuration(endTimeMs - startTimeMs, '< 1m')}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <DriverHosDutyStatusBadgeComponent dutyStatusEntry={dutyStatus} />
      <GlobalViewComponent style={styles.content}>
        <GlobalTextComponent fontSize="large" fontWeight="medium" {...idsOf(`${testID}_dutyStatus`)}>
          {dutyStatusModifierLabelId ? `${status} ${translate(dutyStatusModifierLabelId)}` : status}
        </GlobalTextComponent>
        <Details {...props} />
      </GlobalViewComponent>
      {editButton && (
        <LogEditColumn {...editButton} isRemarkOnlyLog={props.isRemarkOnlyLog} rowTestID={testID} theme={theme} />
      )}
      {toggleChecks && <LogToggleColumn {...toggleChecks} theme={theme} />}
    </GlobalViewComponent>
  );
}

/**
 * Shared by the icon font and the steering wheel drawing, so that the texts behind them line up.
 */
const DETAIL_ICON_SIZE = 12;

/**
 * The default for `remarks` covers undefined, so the spread below has an array to work on when a
 * caller leaves them out.
 */
function Details({ location, vehicleName, teamDriverType, remarks = EMPTY_ARRAY, testID, theme, translate }: Props) {
  const color = themedColors[theme].gray800;
  const icon = (name: string) => (
    <GlobalIconComponent color={color} name={name} set="MaterialIcon" size={DETAIL_ICON_SIZE} />
  );
  // `key` tells the lines apart for React, and `suffix` ends the test id. They are the same unless
  // a caller passes both, as the remarks do: their keys are `remark-0`, `remark-1`, but they share
  // the id ending `remarks`.
  const line = (key: string, picture: ReactNode, text: string, suffix = key) => (
    <GlobalViewComponent key={key} style={styles.detail}>
      {picture}
      <GlobalTextComponent
        ellipsizeMode="tail"
        fontSize="small"
        numberOfLines={1}
        styleOverrideDesignSystemWithDesignerApproval={styles.detailText}
        {...idsOf(`${testID}_${suffix}`)}
      >
        {text}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
  const wheel = <SvgDriverSteeringWheel color={color} height={DETAIL_ICON_SIZE} width={DETAIL_ICON_SIZE} />;
  // The lines are returned as an array, which is why each needs a key; React draws nothing for the
  // null and false entries. An empty location is treated like a missing one and also changes the
  // id to `no_location`. Empty remarks are dropped before numbering, so `['', 'Fueling']` gives
  // one line with the key `remark-0`.
  return [
    line(
      location ? 'location' : 'no_location',
      icon('location-on'),
      location || translate('hosLogRow-label-noLocation'),
    ),
    vehicleName ? line('vehicle', icon('directions-car'), vehicleName) : null,
    teamDriverType === TeamDriverType.Driver && line('team_driver_type', wheel, translate('reusable-noun-driver')),
    teamDriverType === TeamDriverType.Passenger &&
      line('team_driver_type', icon('people'), translate('reusable-noun-passenger')),
    ...remarks
      .filter(Boolean)
      .map((remark, index) => line(`remark-${index}`, icon('insert-drive-file'), remark, 'remarks')),
  ];
}

/**
 * Puts the same string into the test id and the accessibility label, so a change to a suffix
 * changes both.
 */
function idsOf(testID: string) {
  return { testID, accessibilityLabel: testID };
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: distances.small,
    padding: distances.small,
    // Where the line under the row ends.
    paddingRight: distances.xl,
  },
  time: { width: 76, paddingTop: 2 },
  content: { flex: 1, gap: 2 },
  detail: { flexDirection: 'row', alignItems: 'center', gap: distances.xxs },
  detailText: { flexShrink: 1 },
});

/**
 * The pending background replaces the plain one, so one of the two is set in either case.
 */
const backgrounds = createThemedObject(({ white, yellow100 }) =>
  StyleSheet.create({ plain: { backgroundColor: white }, pending: { backgroundColor: yellow100 } }),
);

const noop = () => {};
/**
 * Shared by the sample values below, where a spread copy makes the disabled variant.
 */
const editButton = { onPressEdit: noop, onPressDisabledEdit: noop, disabled: false, testID: 'log' };

/**
 * `memo` is outermost and compares the caller's props shallowly, so new `remarks`, `editButton` or
 * `toggleChecks` objects make the row render again. Among the samples, an end at hour 6.51 after a
 * start at 6.5 is 36 seconds, which shows the `< 1m` text.
 */
export const DriverHosLogRowComponent = makeDumbComponent<DriverHosLogRowProps>({
  name: 'DriverHosLogRow',
  component: memo(withTranslate(withTheme(DriverHosLogRow))),
  mocks: {
    startTimeMs: [sampleHour(6.5)],
    endTimeMs: [sampleHour(11), sampleHour(6.51)],
    dutyStatus: [DutyStatuses.Driving, DutyStatuses.PersonalConveyance],
    dutyStatusModifierLabelId: [undefined, 'hosLog-labelModifier-eld'],
    location: ['1.2 mi NW Reno, NV', undefined],
    timezone: [sampleDay.timezone],
    vehicleName: ['Truck 1', undefined],
    remarks: [undefined, ['Delivery', 'Detour around the closed pass']],
    teamDriverType: [undefined, TeamDriverType.Driver, TeamDriverType.Passenger],
    isPendingLog: [false, true],
    isRemarkOnlyLog: [false, true],
    editButton: [editButton, { ...editButton, disabled: true }, undefined],
    toggleChecks: [undefined, ...[true, false].map((checked) => ({ checked, onPressCheck: noop, onPressCross: noop }))],
    testID: ['log'],
  },
});
