/**
 * Pickers for a time of the selected day. The picker itself knows no bounds and no date, so the time that the driver
 * confirms is put into the day and checked here.
 */
import type { BaseAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import { addCalendarDays } from '#core/time/date_time.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { FormTimeMs } from '#driver/hos/graph_edit/edit_range.ts';
import { timeStringAfter, timeStringBefore, timeStringBetween } from '#driver/hos/pickers/time_picker_texts.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import type { ShiftRecord } from '#hos_engine/hos_engine_types.ts';
import { ExemptionTypeBigDay } from '#hos_rules/exemption_constants.ts';
import { translate } from '#localization/translate.ts';

export interface TimePickerParams {
  /** Enqueues an alert. */
  readonly alert: (content: BaseAlertContent & { readonly dismissOnPressMask: boolean }) => void;
  readonly onChange: (timeMs: number) => void;
}

export interface RangeTimePickerParams extends TimePickerParams {
  readonly isStartTimePicker: boolean;
}

interface PickerDay {
  readonly chart: TimeRange | undefined;
  readonly eldStartHour: number;
  readonly timezone: string;
  readonly language: string;
}

export interface RangeTimePicker extends PickerDay {
  readonly params: RangeTimePickerParams;
  readonly nowMs: number;
  readonly logMaxEndMs: number;
  readonly startTimeMs: FormTimeMs;
  readonly endTimeMs: FormTimeMs;
}

/** The start or the end of a range, which lasts at least into another minute. */
export function getRangeEditTimePickerPayload(picker: RangeTimePicker): DateTimePickerOptions {
  const { params, language, timezone } = picker;
  const { minMs, maxMs, selectedMs } = boundsOfRangePicker(picker);
  const title = translate(language, params.isStartTimePicker ? 'reusable-label-startTime' : 'hos-label-endTime');
  const hint =
    minMs === undefined
      ? timeStringBefore(language, timezone, maxMs)
      : timeStringBetween(language, timezone, minMs, maxMs);
  const onConfirm = (pickedMs: number) => {
    const minuteMs = floorMinutes(moveIntoDay(pickedMs, picker));
    if (minuteMs === floorMinutes(selectedMs)) return params.onChange(selectedMs);
    const isLastMinute = minuteMs === floorMinutes(maxMs);
    const isTooLate = minuteMs > maxMs || (isLastMinute && params.isStartTimePicker);
    const isTooEarly = minMs !== undefined && minuteMs <= minMs;
    if (isTooLate || isTooEarly) return refuse(params, language, hint);
    // An end in the last minute takes all of it, so that no sliver of the old status stays.
    return params.onChange(isLastMinute ? maxMs : minuteMs);
  };
  return makeOptions({ title, hint, timezone, selectedMs, onConfirm });
}

function boundsOfRangePicker({ params, chart, nowMs, logMaxEndMs, startTimeMs, endTimeMs }: RangeTimePicker) {
  const latestMs = Math.min(logMaxEndMs - 1, nowMs);
  const startMs = startTimeMs === cleanFormValue ? chart?.startMs : startTimeMs;
  const endMs = endTimeMs === cleanFormValue ? latestMs : endTimeMs;
  return params.isStartTimePicker
    ? { minMs: undefined, maxMs: endMs, selectedMs: startMs ?? 0 }
    : { minMs: startMs, maxMs: latestMs, selectedMs: endMs };
}

export interface ExemptionTimePicker extends PickerDay {
  readonly params: TimePickerParams;
  readonly logMaxEndMs: number;
  readonly applyForTimeMs: FormTimeMs;
  readonly exemptionType: number | undefined;
  readonly isShiftBased: boolean;
  readonly isBigDayOncePerCycle: boolean;
  readonly shifts: readonly ShiftRecord[];
}

/** The time for which an exemption is claimed, which tells the shift that gets it. */
export function getExemptionTimePickerPayload(picker: ExemptionTimePicker): DateTimePickerOptions {
  const { params, language, timezone, applyForTimeMs } = picker;
  const { minMs, maxMs } = boundsOfExemptionPicker(picker);
  const title = translate(language, 'driverHosExemptionClaimEvent-timepicker-title');
  const hint = timeStringBefore(language, timezone, maxMs);
  const onConfirm = (pickedMs: number) => {
    const minuteMs = floorMinutes(picker.chart ? moveIntoDay(pickedMs, picker) : pickedMs);
    if (picker.isShiftBased && minuteMs < minMs)
      return refuse(params, language, timeStringAfter(language, timezone, minMs));
    return minuteMs > maxMs ? refuse(params, language, hint) : params.onChange(minuteMs);
  };
  return makeOptions({
    title,
    hint,
    timezone,
    selectedMs: applyForTimeMs === cleanFormValue ? maxMs : applyForTimeMs,
    onConfirm,
  });
}

/** Where some shifts of the day have the exemption already, it goes to the first one that hasn't. */
function boundsOfExemptionPicker(picker: ExemptionTimePicker) {
  const { exemptionType, shifts } = picker;
  const day = { minMs: picker.chart?.startMs ?? 0, maxMs: picker.logMaxEndMs - 1 };
  const firstWithout = (has: (shift: ShiftRecord) => boolean) =>
    shifts.some(has) ? shifts.find((shift) => !has(shift)) : undefined;

  if (picker.isBigDayOncePerCycle && exemptionType === ExemptionTypeBigDay) {
    const shift = firstWithout(({ BigDayClaimedInCycleTimeMs }) => Boolean(BigDayClaimedInCycleTimeMs));
    return shift ? { ...day, minMs: shift.StartMs } : day;
  }
  const shift = firstWithout(({ Exemptions }) =>
    Exemptions.some(({ ExemptionType }) => ExemptionType === exemptionType),
  );
  if (!picker.isShiftBased || !shift) return day;
  return { minMs: Math.max(shift.StartMs, day.minMs), maxMs: Math.min(shift.EndMs, day.maxMs) };
}

/** A day from noon to noon has two dates, and the picker stays on the one with which it opened. */
function moveIntoDay(pickedMs: number, { chart, eldStartHour, timezone }: PickerDay): number {
  if (eldStartHour !== 12) return pickedMs;
  if (pickedMs >= (chart?.endMs ?? 0)) return addCalendarDays(pickedMs, -1, timezone);
  return pickedMs < (chart?.startMs ?? 0) ? addCalendarDays(pickedMs, 1, timezone) : pickedMs;
}

function refuse({ alert }: TimePickerParams, language: string, title: string): void {
  alert({ dismissOnPressMask: true, title, primaryButtonText: translate(language, 'reusable-interjection-okAllCaps') });
}

function makeOptions({
  title,
  hint,
  ...options
}: Pick<DateTimePickerOptions, 'timezone' | 'selectedMs' | 'onConfirm'> &
  Record<'title' | 'hint', string>): DateTimePickerOptions {
  return {
    ...options,
    mode: 'time',
    is24Hour: false,
    headerTextIos: title,
    customTitleContainerIosTitle: title,
    customTitleContainerIosCopy: hint,
  };
}
