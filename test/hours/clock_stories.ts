/**
 * Drivers at one moment, with the hours that the law leaves them, reckoned by hand. The driver's phone, the manager's page
 * and the officer's report are held to the same figures.
 */
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import {
  OPERATING_ZONE_CHANGE_ACCEPTED,
  OPERATING_ZONE_CHANGE_REJECTED,
} from '#driver/hos_state/driver_hos_eld_types.ts';
import { CanadaCycleOne, CanadaCycleTwo } from '#hos_rules/cycle_constants.ts';
import { ExemptionTypeBigDay } from '#hos_rules/exemption_constants.ts';
import { makeBlankChart, ownerOf } from '#local/cloud/hours/hours_settings.ts';
import type { DriverHours } from '#local/cloud/hours/hours_types.ts';
import { instantOf } from './hos_scenarios.ts';
import type { RecordedHours } from './hours_stories.ts';
import { recordHours } from './hours_stories.ts';

/**
 * Time that is left is cut to the minute, time that was worked is rounded up to it: so a story holds for the minute
 * before its time.
 */
export interface ClockTexts {
  readonly drive: string;
  readonly shift: string;
  readonly cycle: string;
  /** Only under rules that ask for a break. */
  readonly untilBreak?: string | undefined;
  /** Each violation, with how long it has lasted today. */
  readonly violations: readonly string[];
}

export interface ClockStory extends Omit<RecordedHours, 'driver'> {
  readonly now: string;
  readonly clocks: Omit<ClockTexts, 'violations'> & Partial<Pick<ClockTexts, 'violations'>>;
  readonly workedToday: string;
  readonly workedInShift: string;
}

const canada = { canadaHosEnabled: true };
const withRecords = { hasShiftBasedBigDayExemptionEnabled: true };
const longNight = ['2024-06-03: 10:00 ON IL, 15:30 D, 20:00 OFF, 20:30 D'];

export const clockStories: Readonly<Record<string, ClockStory>> = {
  // 395.1(g)(1)(ii): from 02:00 the clocks run from 19:00, without the three hours off.
  'a rest that is split, seven hours and then three': {
    log: ['2024-06-03: 06:00 ON IL, 07:00 D, 12:00 SB, 19:00 D, 23:00 OFF', '2024-06-04: 02:00 D'],
    now: '2024-06-04 05:00',
    clocks: { drive: '4:00', shift: '7:00', untilBreak: '5:00', cycle: '57:00' },
    workedToday: '3:00',
    workedInShift: '7:00',
  },
  // The driver rests seven and three hours in every day: from 10:00 the day before he has driven 9:30 in 11 hours of
  // work.
  'rests that are split for days': {
    log: [
      '2024-06-01..2024-06-03: 00:00 D IL, 05:30 ON, 07:00 OFF, 10:00 D, 15:30 ON, 17:00 SB',
      '2024-06-04: 00:00 D',
    ],
    now: '2024-06-04 04:00',
    clocks: { drive: '1:30', shift: '3:00', untilBreak: '4:00', cycle: '24:00' },
    workedToday: '4:00',
    workedInShift: '11:00',
  },
  // From Friday, 17:00, to Sunday, 03:00, are 34 hours.
  'a restart': {
    log: [
      '2024-05-27..2024-05-31: 06:00 ON IL, 07:00 D, 12:00 OFF, 12:30 D, 17:00 OFF',
      '2024-06-02: 03:00 ON, 03:30 D',
    ],
    now: '2024-06-02 07:30',
    clocks: { drive: '7:00', shift: '9:30', untilBreak: '4:00', cycle: '65:30' },
    workedToday: '4:30',
    workedInShift: '4:30',
  },
  // 395.1(o): the window ends at 02:00. Without independent clocks nobody drives on after it.
  'a 16-hour day, claimed after midnight': {
    log: longNight,
    now: '2024-06-04 01:20',
    flags: withRecords,
    records: (driverId) => ({
      exemptionClaimEvents: [
        {
          ...ownerOf(driverId),
          exemptionTypeId: ExemptionTypeBigDay,
          appliesAtMs: instantOf('2024-06-04 01:10'),
          clientCreatedAtMs: instantOf('2024-06-04 01:10'),
          remark: '',
          uuid: 'a',
        },
      ],
    }),
    clocks: { drive: '0:40', shift: '0:40', untilBreak: '3:10', cycle: '55:10' },
    workedToday: '1:20',
    workedInShift: '14:50',
  },
  'the same on the chart alone': {
    log: longNight,
    now: '2024-06-04 01:20',
    records: withChart('2024-06-03 12:00', { bigDayEnabled: true }),
    clocks: { drive: '0:40', shift: '0:40', untilBreak: '3:10', cycle: '55:10' },
    workedToday: '1:20',
    workedInShift: '14:50',
  },
  // Eleven hours at the wheel are reached at 17:30.
  'a border that was crossed at the wheel': {
    log: [
      '2024-06-04: 05:00 ON ON, 06:00 D, 12:00 OFF, 12:30 D, 13:30 ~, 14:30 ~ MI, 15:30 ~, 16:30 ~, 17:30 ~, 18:30 ~',
    ],
    now: '2024-06-04 18:50',
    settings: canada,
    clocks: {
      drive: '0:00',
      shift: '0:10',
      untilBreak: '1:40',
      cycle: '56:40',
      violations: ['Shift Driving Limit 1:20'],
    },
    workedToday: '13:20',
    workedInShift: '13:20',
  },
  // SOR/2005-313, s. 39: 15 hours at the wheel in 20.
  'north of 60, accepted': {
    log: ['2024-06-04: 05:00 ON BC 58, 06:00 D, 12:00 OFF, 12:30 D YT 61'],
    now: '2024-06-04 18:50',
    settings: canada,
    records: withZoneChange('2024-06-04 12:30', OPERATING_ZONE_CHANGE_ACCEPTED),
    clocks: { drive: '2:40', shift: '6:10', cycle: '66:40' },
    workedToday: '13:20',
    workedInShift: '13:20',
  },
  // The southern 13 hours in 16 go on, however long ago the driver has crossed.
  'north of 60, declined two months ago': {
    log: ['2024-04-01: 05:00 ON BC 58, 06:00 D YT 61, 09:00 OFF', '2024-06-04: 06:00 ON, 07:00 D'],
    now: '2024-06-04 12:00',
    settings: canada,
    records: withZoneChange('2024-04-01 06:00', OPERATING_ZONE_CHANGE_REJECTED),
    clocks: { drive: '8:00', shift: '10:00', cycle: '64:00' },
    workedToday: '6:00',
    workedInShift: '6:00',
  },
  // SOR/2005-313, s. 29: the second cycle is left after 72 hours off, not after 40. So the week's 65 hours count.
  'a change of cycle after too short a rest': {
    log: ['2024-05-27..2024-05-31: 06:00 ON ON, 07:00 D, 19:00 OFF', '2024-06-02: 11:30 ON, 12:00 D'],
    now: '2024-06-02 15:00',
    settings: canada,
    records: () => ({
      cycleChanges: [
        { atMs: instantOf('2024-05-01 08:00'), cycleNumber: CanadaCycleTwo },
        { atMs: instantOf('2024-06-02 11:00'), cycleNumber: CanadaCycleOne },
      ],
    }),
    clocks: { drive: '10:00', shift: '12:30', cycle: '1:30' },
    workedToday: '3:30',
    workedInShift: '3:30',
  },
  // SOR/2005-313, s. 13: the shift goes on over midnight.
  'a night in Canada': {
    log: ['2024-06-03: 18:00 ON ON, 18:30 D'],
    now: '2024-06-04 03:00',
    settings: canada,
    clocks: { drive: '4:30', shift: '7:00', cycle: '61:00' },
    workedToday: '3:00',
    workedInShift: '9:00',
  },
  // Two shifts touch the day. Its limit of 13 hours at the wheel is 15 on the first day of a deferral, and 12 of them
  // are gone.
  'two hours of rest deferred': {
    log: ['2024-06-03: 22:00 D ON', '2024-06-04: 06:00 OFF, 14:00 D'],
    now: '2024-06-04 20:00',
    settings: canada,
    records: withChart('2024-06-04 12:00', {
      deferOffDutyEnabled: true,
      deferralOffDutyMetadata: { deferralDurationMs: 2 * MILLISECONDS_IN_HOUR, dayTwoPromptShown: false },
    }),
    clocks: { drive: '3:00', shift: '10:00', cycle: '56:00' },
    workedToday: '12:00',
    workedInShift: '6:00',
  },
  'a day from noon': {
    log: ['2024-06-03: 08:00 ON IL, 09:00 D, 15:00 OFF', '2024-06-04: 04:00 ON, 05:00 D'],
    now: '2024-06-04 10:00',
    settings: { eldDayStartHour: 12 },
    clocks: { drive: '6:00', shift: '8:00', untilBreak: '3:00', cycle: '57:00' },
    workedToday: '9:00',
    workedInShift: '6:00',
  },
  'a day of 23 hours': {
    log: ['2024-03-09: 20:00 ON IL, 20:30 D'],
    now: '2024-03-10 04:30',
    clocks: { drive: '4:00', shift: '6:30', untilBreak: '1:00', cycle: '62:30' },
    workedToday: '3:30',
    workedInShift: '7:30',
  },
  'a day of 25 hours': {
    log: ['2024-11-02: 20:00 ON IL, 20:30 D'],
    now: '2024-11-03 03:00',
    clocks: { drive: '3:30', shift: '6:00', untilBreak: '0:30', cycle: '62:00' },
    workedToday: '4:00',
    workedInShift: '8:00',
  },
  // In Illinois it is still yesterday.
  'a terminal in another zone': {
    log: ['2024-06-03: 18:00 ON IL, 19:00 D'],
    now: '2024-06-04 00:30',
    settings: { timezone: 'America/New_York' },
    clocks: { drive: '5:30', shift: '7:30', untilBreak: '2:30', cycle: '63:30' },
    workedToday: '0:30',
    workedInShift: '6:30',
  },
  // 395.5: 10 hours at the wheel, and 15 of work.
  passengers: {
    log: ['2024-06-04: 05:00 ON IL, 06:00 D, 10:00 OFF, 14:00 D, 18:00 ON, 19:00 D'],
    now: '2024-06-04 20:30',
    usRulesets: [{ shift: 200, restbreak: 3 }],
    clocks: { drive: '0:30', shift: '3:30', cycle: '58:30' },
    workedToday: '11:30',
    workedInShift: '11:30',
  },
  // 395.3(c) is for property: 36 hours off restart nothing, and the week had 52:30 of 60 hours.
  'passengers after a weekend': {
    log: [
      '2024-05-27..2024-05-31: 06:00 ON IL, 07:00 D, 12:00 OFF, 12:30 D, 17:00 OFF',
      '2024-06-02: 05:00 ON, 06:00 D',
    ],
    now: '2024-06-02 10:00',
    usRulesets: [{ shift: 200, cycle: 1, restbreak: 3 }],
    clocks: { drive: '6:00', shift: '10:00', cycle: '2:30' },
    workedToday: '5:00',
    workedInShift: '5:00',
  },
  // 395.1(e)(1): a driver who works after the 14th hour is no short-haul driver, and has missed his break since 13:30.
  'short haul, home too late': {
    log: ['2024-06-04: 05:00 ON IL, 05:30 D, 14:30 ON, 18:30 D'],
    now: '2024-06-04 19:30',
    usRulesets: [{}, { usShortHaulRulesetType: 2, shift: 2 }],
    clocks: {
      drive: '0:00',
      shift: '0:00',
      untilBreak: '7:00',
      cycle: '55:30',
      violations: ['Shift Duty Limit 0:30', 'Missed Rest Break 1:00'],
    },
    workedToday: '14:30',
    workedInShift: '14:30',
  },
  // 37 TAC 4.12: 12 hours at the wheel, and 15 of work.
  'the rules of Texas': {
    log: ['2024-06-04: 04:00 ON TX, 05:00 D, 09:00 OFF, 12:00 D, 17:00 ON, 19:00 D'],
    now: '2024-06-04 21:00',
    usRulesets: [{}, { boundingUsState: 'TX', shift: 4300, cycle: 4300 }],
    clocks: { drive: '1:00', shift: '1:00', untilBreak: '6:00', cycle: '56:00' },
    workedToday: '14:00',
    workedInShift: '14:00',
  },
};

/** The instant from which on the story can be looked at, until its own. */
export function startOfStory({ now, settings }: ClockStory): number {
  return instantOf(now, settings?.timezone) - 55 * MILLISECONDS_IN_SECOND;
}

export function recordStory(story: ClockStory): void {
  const flags = { hasIndependentDriveShiftClocks: false, hasShiftBasedBigDayExemptionEnabled: false, ...story.flags };
  recordHours({ ...story, driver: 'maria', flags });
}

function withChart(at: string, fields: Partial<HosChart>) {
  return (driverId: number): Partial<DriverHours> => ({
    hosCharts: [{ ...makeBlankChart(driverId, instantOf(at)), ...fields }],
  });
}

function withZoneChange(
  at: string,
  driverAction: typeof OPERATING_ZONE_CHANGE_ACCEPTED | typeof OPERATING_ZONE_CHANGE_REJECTED,
) {
  const operatingZoneChangedAtMs = instantOf(at);
  return (driverId: number): Partial<DriverHours> => ({
    operatingZoneChangedPromptEvents: [
      {
        ...ownerOf(driverId),
        vehicleId: 0,
        operatingZoneChangedAtMs,
        promptShownAtMs: operatingZoneChangedAtMs,
        promptConfirmedAtMs: operatingZoneChangedAtMs,
        newGeolocation: 'YT',
        oldGeolocation: 'BC',
        locLatitude: 61,
        locLongitude: -90,
        driverAction,
      },
    ],
  });
}
