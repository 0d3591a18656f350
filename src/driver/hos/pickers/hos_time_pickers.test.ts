/*
 * Checks which times of day the start, end and exemption pickers accept and which they refuse.
 * Each case builds a driver's day, opens the picker on that state and confirms a time as the phone
 * would. What comes out is either the time handed to onChange or the title of the refusal, so one
 * list of texts covers both. The picker stays on the date with which it opens, and a day from noon
 * to noon needs that date moved, which several cases cover.
 */
import { describe, expect, onTestFinished, test } from 'vitest';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import type { StateWrappedAction } from '#core/store/actions.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import {
  driverHosExemptionClaimEventEditDateTimePicker,
  driverShowGraphEditDateTimePicker,
  driverShowTeamDriverSwapDateTimePicker,
} from '#driver/hos/pickers/hos_time_picker_actions.ts';
import type { TimePickerParams } from '#driver/hos/pickers/hos_time_pickers.ts';
import { ExemptionTypeAdverseWeather, ExemptionTypeUtility } from '#hos_rules/exemption_constants.ts';
import type { TranslatableText } from '#localization/translate.ts';
import type { DaysOptions } from '#test/driver/driver_days.ts';
import { at, makeDaysState, noon, ZONE } from '#test/driver/driver_days.ts';
import { DRIVER_ID } from '#test/driver/driver_hours_state.ts';

/** What a picker makes of a time of day: the time that it hands on, or its refusal. */
function pick(
  options: DaysOptions,
  open: (params: TimePickerParams) => StateWrappedAction<DateTimePickerOptions>,
  time?: string,
) {
  const state = makeDaysState(options);
  // The phone's clock must stand at the state's heartbeat, or the bounds that depend on now would
  // shift with the real time. The clock is restored even when the test fails.
  onTestFinished(installFakePhone({ nowMs: state.heartbeat }).restore);
  // Refusals and accepted times land in the same list, so comparing it with one entry also proves
  // that the picker did not do both, or do either twice.
  const outcomes: TranslatableText[] = [];
  const { selectedMs = 0, onConfirm } = open({
    alert: ({ title }) => outcomes.push(title),
    onChange: (ms) => outcomes.push(formatDateTime(ms, 'MM-DD HH:mm:ss', ZONE)),
  })(state).payload;
  // The picker stays on the date with which it opens.
  onConfirm?.(time ? at(`${formatDateTime(selectedMs, 'MM-DD', ZONE)} ${time}`) : selectedMs);
  return outcomes;
}

/**
 * A side that is left out gets no key at all, so the picker falls back to its default for it
 * instead of meeting an undefined time.
 */
const range = (start?: string, end?: string) => ({
  forms: {
    ...(start && { 'driverHosGraphEdit.startTimeMs': at(start) }),
    ...(end && { 'driverHosGraphEdit.endTimeMs': at(end) }),
  },
});
/**
 * These two days contain a change of the clocks, so moving a time by 24 hours would miss by one.
 * From 03-08 10:00 that gives 03-09 11:00, and from 11-01 10:00 it gives 11-02 09:00, while a
 * calendar day keeps 10:00.
 */
const shortNoonDay = { ...noon, selected: '03-08', now: '03-12 10:00' };
const longNoonDay = { ...noon, selected: '11-01', now: '11-05 10:00' };

// With now at 15:42 the latest instant is in the minute 15:41. Picking 15:41 as the end hands on
// 15:41:59, and 15:42 is refused. A start of 15:00 after an end of 14:00 still passes when
// confirmed unchanged, because that is checked before the bounds.
test.each<[string, 'start' | 'end', DaysOptions, string | undefined, string]>([
  ['untouched, the start of the day', 'start', {}, undefined, '06-09 00:00:00'],
  ['untouched, its last instant', 'end', {}, undefined, '06-09 23:59:59'],
  ['a minute before the end', 'start', range(undefined, '14:30'), '14:29', '06-09 14:29:00'],
  ['not at the end', 'start', range(undefined, '14:30'), '14:30', 'Please enter a time at or before 2:30 PM.'],
  ['a minute after the start', 'end', range('09:00'), '09:01', '06-09 09:01:00'],
  ['not at the start', 'end', range('09:00'), '09:00', 'Enter a time between 9:00 AM and 11:59 PM'],
  ['all of the last minute', 'end', { now: '15:42', ...range('09:00', '10:00') }, '15:41', '06-09 15:41:59'],
  ['not in the future', 'end', { now: '15:42' }, '15:42', 'Enter a time between 12:00 AM and 3:41 PM'],
  ['unchanged, also out of bounds', 'start', range('15:00', '14:00'), '15:00', '06-09 15:00:00'],
  ['the morning of a day from noon', 'start', noon, '10:00', '06-10 10:00:00'],
  ['its evening', 'end', noon, '20:00', '06-09 20:00:00'],
  ['its noon, from its morning', 'start', { ...noon, ...range('06-10 08:00') }, '12:00', '06-09 12:00:00'],
  ['the morning after the clocks went forward', 'start', shortNoonDay, '10:00', '03-09 10:00:00'],
  ['the evening before', 'end', shortNoonDay, '20:00', '03-08 20:00:00'],
  ['the morning after they went back', 'start', longNoonDay, '10:00', '11-02 10:00:00'],
])('%s (%s)', (_, end, options, time, outcome) => {
  const open = (params: TimePickerParams) =>
    driverShowGraphEditDateTimePicker({ ...params, isStartTimePicker: end === 'start' });
  expect(pick(options, open, time)).toEqual([outcome]);
});

test("a swap's picker has the swap's range", () => {
  // The two forms disagree on purpose: 10:00 would be fine before the graph edit's 20:00, and only
  // the swap's own 09:00 refuses it.
  const options = { forms: { ...range(undefined, '20:00').forms, 'driverHosTeamDriverSwap.endTimeMs': at('09:00') } };
  const open = (params: TimePickerParams) =>
    driverShowTeamDriverSwapDateTimePicker({ ...params, isStartTimePicker: true });
  expect(pick(options, open, '10:00')).toEqual(['Please enter a time at or before 9:00 AM.']);
});

describe('the time of an exemption', () => {
  const claiming = (selectedExemption: number) => ({ slices: { driverHosExemptions: { selectedExemption } } });
  // The claim at 03:00 falls into the shift that starts at 02:00. The 13 hours off from 05:00 end
  // that shift, so the next one starts at 18:00 and is still without the exemption.
  const firstShiftClaimed = (exemptionTypeId: number) => ({
    log: ['2025-06-09: 02:00 D, 05:00 OFF, 18:00 D, 20:00 OFF'],
    exemptionClaimEvents: [
      {
        exemptionTypeId,
        appliesAtMs: at('03:00'),
        clientCreatedAtMs: 1,
        driverId: DRIVER_ID,
        orgId: 1,
        remark: '',
        uuid: 'u',
      },
    ],
  });
  const adverse = claiming(ExemptionTypeAdverseWeather);

  test.each<[string, DaysOptions, string, string]>([
    ['may be any of the day', adverse, '00:00', '06-09 00:00:00'],
    ['is not in the future', { ...adverse, now: '15:42' }, '15:42', 'Please enter a time at or before 3:41 PM.'],
    [
      'is not in a shift that has it',
      { ...adverse, ...firstShiftClaimed(1) },
      '04:00',
      'Please enter a time at or after 6:00 PM.',
    ],
    ['but in the next', { ...adverse, ...firstShiftClaimed(1) }, '18:00', '06-09 18:00:00'],
    [
      'has no shift if it is for the day',
      { ...claiming(ExemptionTypeUtility), ...firstShiftClaimed(4) },
      '04:00',
      '06-09 04:00:00',
    ],
    ['may be the evening of a day from noon', { ...adverse, ...shortNoonDay }, '20:00', '03-08 20:00:00'],
  ])('%s', (_, options, time, outcome) => {
    expect(pick(options, driverHosExemptionClaimEventEditDateTimePicker, time)).toEqual([outcome]);
  });
});
