/** Worked examples, each with the reason for its figures. A case that ever went wrong joins the table. */
import { expect, test } from 'vitest';
import { runScenario } from '#test/hours/hos_scenarios.ts';

const scenarios: Readonly<Record<string, string>> = {
  // 4 h driven, 4 h 30 min on duty and elapsed.
  'Driving in the middle of a shift': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-04: 06:00 ON, 06:30 D
    now    2025-03-04 10:30: drive 7:00, shift 9:30, break 4:00, cycle 65:30, tomorrow 65:30
  `,
  // 5 h 30 min before the break and 5 h 30 min after it make 11 h at 18:00.
  'Past the eleventh driving hour': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-04: 06:00 ON, 06:30 D, 12:00 OFF, 12:30 D
    now    2025-03-04 19:00: drive 0:00, shift 1:00, break 1:30, cycle 57:30, tomorrow 57:30
    violation 2: 2025-03-04 18:00 to 2025-03-04 19:00
  `,
  'Past the fourteenth hour: off-duty time does not stop the window': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-04: 05:00 ON, 05:30 D, 10:00 OFF, 13:00 D, 17:00 ON, 18:00 D
    now    2025-03-04 20:00: drive 0:30, shift 0:00, break 6:00, cycle 58:00, tomorrow 58:00
    violation 1: 2025-03-04 19:00 to 2025-03-04 20:00
  `,
  'No break in eight driving hours': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-04: 06:00 D
    now    2025-03-04 14:30: drive 2:30, shift 5:30, break 0:00, cycle 61:30, tomorrow 61:30
    violation 100: 2025-03-04 14:00 to 2025-03-04 14:30
  `,
  // With driving again only at 11:30 the on-duty half hour is a break: drive 2:00, break 4:00, no violation.
  '29 minutes are no break': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-04: 06:00 D, 11:00 ON, 11:29 D
    now    2025-03-04 15:30: drive 1:59, shift 4:30, break 0:00, cycle 60:30, tomorrow 60:30
    violation 100: 2025-03-04 14:29 to 2025-03-04 15:30
  `,
  // Seven days of 9 h 30 min are 66 h 30 min; 3 h 30 min more are reached at 09:30. Tomorrow the 17th drops out: 6 ×
  // 9 h 30 min + 5 h = 62 h.
  'Cycle of 70 hours in 8 days used up': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-17..2025-03-23: 06:00 ON, 07:00 D, 11:30 OFF, 12:00 D, 16:00 OFF
    log    2025-03-24: 06:00 ON, 07:00 D
    now    2025-03-24 11:00: drive 7:00, shift 9:00, break 4:00, cycle 0:00, tomorrow 8:00
    violation 200: 2025-03-24 09:30 to 2025-03-24 11:00
  `,
  // Friday 17:00 to Sunday 03:00 are exactly 34 h. Started a minute earlier, the cycle would show 3:00 at 07:29: 52
  // h 30 min of the week and 4 h 30 min of Sunday count.
  'Restart after 34 hours': `
    zone   America/Chicago
    rules  default US60
    log    2025-03-17..2025-03-21: 06:00 ON, 07:00 D, 12:00 OFF, 12:30 D, 17:00 OFF
    log    2025-03-23: 03:00 ON, 03:30 D
    now    2025-03-23 07:30: drive 7:00, shift 9:30, break 4:00, cycle 55:30, tomorrow 55:30
  `,
  'Ten hours off duty': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-04: 06:00 ON, 07:00 D, 12:00 OFF, 13:00 D, 17:00 OFF
    now    2025-03-05 02:59: drive 2:00, shift 0:00, break 8:00, cycle 60:00, tomorrow 60:00
    also   ShiftConsecutiveRestMs 9:59
    now    2025-03-05 03:00: drive 11:00, shift 14:00, break 8:00, cycle 60:00, tomorrow 60:00
    also   ShiftConsecutiveRestMs 10:00
  `,
  // At 22:00 the sleeper period is left out: 16 h − 7 h = 9 h used. The three hours off complete the pair, so from
  // 02:00 the clocks run from 19:00: 4 h + 3 h driven, and 10 h − 3 h used.
  'Split sleeper, 7 hours and then 3': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-04: 06:00 ON, 07:00 D, 12:00 SB, 19:00 D, 23:00 OFF
    log    2025-03-05: 02:00 D
    now    2025-03-04 22:00: drive 3:00, shift 5:00, break 5:00, cycle 61:00, tomorrow 61:00
    now    2025-03-05 05:00: drive 4:00, shift 7:00, break 5:00, cycle 57:00, tomorrow 57:00
  `,
  // The clocks run from 13:00: 5 h + 1 h 30 min driven; 15 h − 8 h used.
  'Split sleeper, 2 hours and then 8': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-04: 06:00 ON, 06:30 D, 11:00 OFF, 13:00 D, 18:00 ON, 18:30 SB
    log    2025-03-05: 02:30 D
    now    2025-03-05 04:00: drive 4:30, shift 7:00, break 6:30, cycle 58:00, tomorrow 58:00
  `,
  // The yard move is on duty, not driving; personal conveyance and off duty together are an hour's break.
  'Yard move and personal conveyance': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-04: 06:00 ON, 06:30 YM, 07:00 D, 11:00 PC, 11:40 OFF, 12:00 D
    now    2025-03-04 15:00: drive 4:00, shift 5:00, break 5:00, cycle 62:00, tomorrow 62:00
  `,
  // Nine hours without a break are allowed.
  'Short-haul day': `
    zone   America/Chicago
    rules  default US70, HAUL70
    flags  USShortHaulEnabled, USShortHaulAutoRerunEnabled
    log    2025-03-04: 05:00 ON, 05:30 D
    now    2025-03-04 14:30: drive 2:00, shift 4:30, break 8:00, cycle 60:30, tomorrow 60:30
    also   ActiveUsShortHaulRulesetType 2
  `,
  // Work after 19:00 ends the short-haul status of the whole day, so the missed break of the morning counts too.
  'Short-haul day that runs past its window': `
    zone   America/Chicago
    rules  default US70, HAUL70
    flags  USShortHaulEnabled, USShortHaulAutoRerunEnabled
    log    2025-03-04: 05:00 ON, 05:30 D, 14:30 ON, 18:30 D
    now    2025-03-04 19:30: drive 1:00, shift 0:00, break 7:00, cycle 55:30, tomorrow 55:30
    also   ActiveUsShortHaulRulesetType 0
    violation 1: 2025-03-04 19:00 to 2025-03-04 19:30
    violation 100: 2025-03-04 13:30 to 2025-03-04 14:30
  `,
  'US passenger carrier: 15 hours worked, not elapsed': `
    zone   America/Chicago
    rules  default BUS70
    log    2025-03-04: 05:00 ON, 06:00 D, 10:00 OFF, 14:00 D, 18:00 ON, 19:00 D
    now    2025-03-04 22:30: drive 0:00, shift 1:30, break -1, cycle 56:30, tomorrow 56:30
    violation 2: 2025-03-04 21:00 to 2025-03-04 22:30
  `,
  // 12 h driven and 15 h worked are both reached at 22:00.
  'Texas intrastate': `
    zone   America/Chicago
    rules  default TX70
    log    2025-03-04: 04:00 ON, 05:00 D, 09:00 OFF, 12:00 D, 17:00 ON, 19:00 D
    now    2025-03-04 23:00: drive 0:00, shift 0:00, break 4:00, cycle 54:00, tomorrow 54:00
    violation 1: 2025-03-04 22:00 to 2025-03-04 23:00
    violation 2: 2025-03-04 22:00 to 2025-03-04 23:00
  `,
  'California intrastate with meal breaks': `
    zone   America/Los_Angeles
    rules  default CA80
    flags  CaliforniaMealbreakEnabled
    log    2025-03-04: 05:00 ON, 06:00 D, 11:00 OFF, 11:30 D
    now    2025-03-04 17:00: drive 1:30, shift 4:00, break 0:00, cycle 68:30, tomorrow 68:30
    violation 101: 2025-03-04 10:00 to 2025-03-04 11:00, 2025-03-04 16:30 to 2025-03-04 17:00
  `,
  'Florida intrastate': `
    zone   America/New_York
    rules  default FL70
    log    2025-03-04: 05:00 ON, 06:00 D, 12:00 OFF, 13:00 D
    now    2025-03-04 21:30: drive 0:00, shift 0:00, break -1, cycle 54:30, tomorrow 54:30
    violation 1: 2025-03-04 21:00 to 2025-03-04 21:30
    violation 2: 2025-03-04 19:00 to 2025-03-04 21:30
  `,
  // Off duty today: 6 h of the night and 1 h at noon. Of the night's 11 h, the last three are beyond its first
  // eight. 3 h are still to be taken, and 7 h of the day are left.
  'Canada South, cycle 1': `
    zone   America/Toronto
    rules  default CS1
    flags  DailyOffDutyRuleEnabled, AddNonCoreHoursToDailyNonResetHoursEnabled
    log    2025-03-03: 07:00 ON, 07:30 D, 12:00 OFF, 13:00 D, 19:00 OFF
    log    2025-03-04: 06:00 ON, 06:30 D, 12:00 OFF, 13:00 D
    now    2025-03-04 17:00: drive 3:30, shift 5:00, break -1, cycle 49:00, tomorrow 49:00
    also   OnDutyRemainingMs 4:00, DailyDriveRemainingMs 3:30, DailyOnDutyRemainingMs 4:00
    also   DailyOffDutyRemainingMs 7:00, DailyNonResetOffDutyRemainingMs 4:00, DailyRemainingUntilStartOfOffDutyRemainingMs 4:00
  `,
  // 5 h 30 min are taken; the other 4 h 30 min had to start at 19:30.
  'Canada South, limits passed': `
    zone   America/Toronto
    rules  default CS1
    flags  DailyOffDutyRuleEnabled, AddNonCoreHoursToDailyNonResetHoursEnabled
    log    2025-03-03: 07:00 ON, 07:30 D, 12:00 OFF, 13:00 D, 19:00 OFF
    log    2025-03-04: 05:00 ON, 05:30 D, 12:00 OFF, 12:30 D
    now    2025-03-04 20:30: drive 0:00, shift 0:30, break -1, cycle 44:00, tomorrow 44:00
    also   OnDutyRemainingMs 0:00, DailyDriveRemainingMs 0:00, DailyOnDutyRemainingMs 0:00
    also   DailyOffDutyRemainingMs 5:30, DailyNonResetOffDutyRemainingMs 2:30, DailyRemainingUntilStartOfOffDutyRemainingMs 0:00
    violation 2: 2025-03-04 19:00 to 2025-03-04 20:30
    violation 1000: 2025-03-04 19:30 to 2025-03-04 20:30
    violation 1001: 2025-03-04 19:30 to 2025-03-04 20:30
    violation 1002: 2025-03-04 19:00 to 2025-03-04 20:30
    violation 1003: 2025-03-04 19:30 to 2025-03-04 20:30
  `,
  'Canada North': `
    zone   America/Whitehorse
    rules  default CN1
    log    2025-03-03: 07:00 ON, 08:00 D, 18:00 OFF
    log    2025-03-04: 04:00 ON, 05:00 D, 12:00 OFF, 14:00 D
    now    2025-03-04 23:00: drive 0:00, shift 1:00, break -1, cycle 52:00, tomorrow 52:00
    also   OnDutyRemainingMs 1:00, DailyDriveRemainingMs -1, DailyOnDutyRemainingMs -1
    violation 2: 2025-03-04 22:00 to 2025-03-04 23:00
  `,
  'split sleeper: two pairs in a row, the second legal through the first': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-04: 06:00 D, 11:00 SB, 18:00 ON, 20:00 D, 23:00 OFF
    log    2025-03-05: 02:00 ON, 03:00 D, 09:30 OFF
    now    2025-03-05 09:30: drive 1:30, shift 1:30, break 1:30, cycle 52:30, tomorrow 52:30
    now    2025-03-05 13:00: drive 1:30, shift 0:00, break 8:00, cycle 52:30, tomorrow 52:30
  `,
  // However the rests are paired, an hour lies after the window or two after the driving time.
  'split sleeper: a second rest that only one of two firsts can have': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-04: 10:00 D, 15:00 SB, 23:00 D
    log    2025-03-05: 01:00 OFF, 03:00 D, 09:00 OFF, 13:00 D
    now    2025-03-05 16:00: drive 0:00, shift 0:00, break 5:00, cycle 54:00, tomorrow 54:00
    violation 1: 2025-03-05 15:00 to 2025-03-05 16:00
  `,
  // 49 CFR 395.1(g)(1)(ii) pairs two rests, not three: the ten hours make a pair with the seven in the berth or with
  // the two off duty, so one of these counts in the window. It ends at 20:00, seven hours later through the better
  // pair.
  'split sleeper: the rest that ends a shift pairs with one rest before it, not with two': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-04: 06:00 D, 07:00 OFF, 09:00 D, 10:00 SB, 17:00 ON, 20:30 D
    log    2025-03-05: 04:00 SB
    now    2025-03-05 04:00: drive 1:30, shift 0:00, break 0:30, cycle 57:00, tomorrow 57:00
    violation 1: 2025-03-05 03:00 to 2025-03-05 04:00
    now    2025-03-05 14:00: drive 11:00, shift 14:00, break 8:00, cycle 57:00, tomorrow 57:00
    violation 1: 2025-03-05 03:00 to 2025-03-05 04:00
  `,
  'a half hour on duty is a break from driving': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-04: 06:00 D, 11:00 ON, 11:30 D
    now    2025-03-04 15:30: drive 2:00, shift 4:30, break 4:00, cycle 60:30, tomorrow 60:30
  `,
  'a rest of 34 hours less a minute restarts no cycle': `
    zone   America/Chicago
    rules  default US60
    log    2025-03-17..2025-03-21: 06:00 ON, 07:00 D, 12:00 OFF, 12:30 D, 17:00 OFF
    log    2025-03-23: 02:59 ON, 03:29 D
    now    2025-03-23 07:29: drive 7:00, shift 9:30, break 4:00, cycle 3:00, tomorrow 13:30
  `,
  // The clocks jumped at 02:00 on the 9th: eleven hours on the clock are ten.
  'a rest over the spring change ends an hour later on the clock': `
    zone   America/Chicago
    rules  default US70
    log    2025-03-08: 05:30 D, 11:00 OFF, 11:30 D, 17:00 OFF
    now    2025-03-09 03:59: drive 0:00, shift 0:00, break 8:00, cycle 59:00, tomorrow 59:00
    now    2025-03-09 04:00: drive 11:00, shift 14:00, break 8:00, cycle 59:00, tomorrow 59:00
  `,
  // The rest began in cycle 1 and had its 36 h at 07:00, so the week's 65 h are gone.
  'From Canadian cycle 1 to cycle 2': `
    zone   America/Toronto
    rules  default CS1
    switch CS2 at 2025-03-23 07:30
    flags  CanadaHOSHistoricRulesetsEnabled
    log    2025-03-17..2025-03-21: 06:00 ON, 07:00 D, 19:00 OFF
    log    2025-03-23: 08:00 ON, 08:30 D
    now    2025-03-23 07:45: drive 13:00, shift 16:00, break -1, cycle 120:00, tomorrow 120:00
    now    2025-03-23 12:00: drive 9:30, shift 12:00, break -1, cycle 116:00, tomorrow 116:00
  `,
  // Work after 08:00 ends the short-haul status of both days.
  'Short-haul shift that runs past its window on the next day': `
    zone   America/Chicago
    rules  default US70, HAUL70
    flags  USShortHaulEnabled, USShortHaulAutoRerunEnabled
    log    2025-03-04: 18:00 D
    log    2025-03-05: 04:00 ON, 09:00 OFF
    now    2025-03-05 09:00: drive 1:00, shift 0:00, break 8:00, cycle 55:00, tomorrow 55:00
    also   ActiveUsShortHaulRulesetType 0
    violation 100: 2025-03-05 02:00 to 2025-03-05 04:00
  `,
  // Both rests have exactly 8 h, so the 4th has no non-reset time. Had the second lasted until 06:00, its core would
  // begin at 22:00 and the day would be kept.
  'Canada South: ten hours off, all of them mandatory': `
    zone   America/Toronto
    rules  default CS1
    flags  DailyOffDutyRuleEnabled, AddNonCoreHoursToDailyNonResetHoursEnabled
    log    2025-03-03: 12:00 ON, 13:00 D, 22:00 OFF
    log    2025-03-04: 06:00 ON, 07:00 D, 19:00 ON, 20:00 OFF
    log    2025-03-05: 04:00 ON, 05:00 D
    now    2025-03-05 03:59: drive 1:00, shift 0:00, break -1, cycle 46:00, tomorrow 46:00
    now    2025-03-05 06:00: drive 12:00, shift 14:00, break -1, cycle 44:00, tomorrow 44:00
    violation 1004: 2025-03-04 18:00 to 2025-03-04 20:00
  `,
  // The 8 h in the berth are left out, the hour after them is not.
  'Off duty next to the berth, before 2020': `
    zone   America/Chicago
    rules  default US70
    log    2019-03-05: 00:00 ON, 04:30 OFF, 05:00 D, 10:00 SB, 18:00 OFF, 19:00 D
    now    2019-03-05 23:00: drive 2:00, shift 0:00, break 4:00, cycle 56:30, tomorrow 56:30
    violation 1: 2019-03-05 22:00 to 2019-03-05 23:00
  `,
  // The first claim belongs to Friday's work, so the 56 h off lie between the two.
  'A 16-hour day claimed in the restart that follows it': `
    zone   America/Chicago
    rules  default US70
    flags  ShiftBasedBigDayExemption, DriverCanOnlyClaimBigDayExemptionOncePerCycle
    claim  0 at 2025-03-14 21:35
    claim  0 at 2025-03-17 18:00
    log    2025-03-14: 06:00 ON, 10:00 D, 14:00 OFF, 15:00 ON, 18:00 D, 21:30 OFF
    log    2025-03-17: 05:30 ON, 09:00 D, 13:00 OFF, 14:00 ON, 18:00 D
    now    2025-03-17 21:00: drive 4:00, shift 0:30, break 5:00, cycle 55:30, tomorrow 55:30
  `,
  // From 02:00 the base is the rest that ended at 19:00. Its window has 14 h: 4 h before the second rest and 10 h
  // after it.
  'A second 16-hour day after a split': `
    zone   America/Chicago
    rules  default US70
    flags  ShiftBasedBigDayExemption, DriverCanOnlyClaimBigDayExemptionOncePerCycle
    claim  0 at 2025-03-04 08:00
    claim  0 at 2025-03-05 09:00
    log    2025-03-04: 06:00 ON, 07:00 D, 12:00 SB, 19:00 D, 23:00 OFF
    log    2025-03-05: 02:00 ON, 09:00 D
    now    2025-03-05 13:00: drive 3:00, shift 0:00, break 4:00, cycle 49:00, tomorrow 49:00
    violation 1: 2025-03-05 12:00 to 2025-03-05 13:00
    violation 400: 2025-03-05 09:00 to 2025-03-05 13:00
  `,
  // The week's 65 h still count.
  'Alaska bus after 35 hours off': `
    zone   America/Anchorage
    rules  default AKBUS70
    log    2025-03-17..2025-03-21: 06:00 ON, 07:00 D, 19:00 OFF
    log    2025-03-23: 06:00 ON, 07:00 D
    now    2025-03-23 12:00: drive 10:00, shift 14:00, break -1, cycle 0:00, tomorrow 12:00
    violation 200: 2025-03-23 11:00 to 2025-03-23 12:00
  `,
  // A single driver, 5 h and 5 h. At 22:30 the first half waits and is left out; from 04:00 the clocks run from 17:00.
  'Canadian sleeper split of a single driver': `
    zone   America/Toronto
    rules  default CS1
    flags  SplitSleeperRulesEngineEnabled, DailyOffDutyRuleEnabled, AddNonCoreHoursToDailyNonResetHoursEnabled
    log    2025-03-04: 06:00 D, 12:00 SB, 17:00 D, 23:00 SB
    log    2025-03-05: 04:00 D
    now    2025-03-04 22:30: drive 1:30, shift 4:30, break -1, cycle 58:30, tomorrow 58:30
    also   OnDutyRemainingMs 2:30, IsOffDutyDeferralBlockedBySplitSleeper false
    now    2025-03-05 03:59: drive 1:00, shift 0:00, break -1, cycle 58:00, tomorrow 58:00
    now    2025-03-05 04:00: drive 7:00, shift 10:00, break -1, cycle 58:00, tomorrow 58:00
    now    2025-03-05 10:00: drive 1:00, shift 4:00, break -1, cycle 52:00, tomorrow 52:00
    also   OnDutyRemainingMs 2:00, IsOffDutyDeferralBlockedBySplitSleeper true
  `,
  // A team, 4 h and 4 h. Without the co-driver they are no pair.
  'Canadian sleeper split of a team': `
    zone   America/Toronto
    rules  default CS1
    flags  SplitSleeperRulesEngineEnabled
    team   2025-03-04 06:00 to 2025-03-05 12:00
    log    2025-03-04: 06:00 D, 12:00 SB, 16:00 D, 22:00 SB
    log    2025-03-05: 02:00 D
    now    2025-03-05 08:00: drive 1:00, shift 4:00, break -1, cycle 52:00, tomorrow 52:00
  `,
  // The North, 3 h and 5 h. From 15:00 on the 4th, and without the 5 h, the 18th hour ends at 14:00.
  'Canadian sleeper split in the North': `
    zone   America/Whitehorse
    rules  default CN1
    flags  SplitSleeperRulesEngineEnabled
    log    2025-03-04: 06:00 D, 12:00 SB, 15:00 D, 21:00 SB
    log    2025-03-05: 02:00 D, 05:00 OFF, 12:00 D
    now    2025-03-05 15:00: drive 3:00, shift 0:00, break -1, cycle 62:00, tomorrow 62:00
    also   OnDutyRemainingMs 6:00
    violation 1: 2025-03-05 14:00 to 2025-03-05 15:00
  `,
  'a split rest costs short haul its status, and so is legal': `
    zone   America/Chicago
    rules  default US70, HAUL70
    flags  USShortHaulEnabled, USShortHaulAutoRerunEnabled
    log    2025-03-04: 06:00 ON, 07:00 D, 12:00 SB, 19:00 D, 23:00 OFF
    log    2025-03-05: 02:00 D
    now    2025-03-05 05:00: drive 4:00, shift 7:00, break 5:00, cycle 57:00, tomorrow 57:00
  `,
  // The North's shorter window holds as soon as a half is left out.
  'the first half of a northern split': `
    zone   America/Whitehorse
    rules  default CN1
    flags  SplitSleeperRulesEngineEnabled
    log    2025-03-04: 06:00 D, 12:00 SB
    now    2025-03-04 13:59: drive 9:00, shift 12:01, break -1, cycle 74:00, tomorrow 74:00
    now    2025-03-04 17:00: drive 9:00, shift 12:00, break -1, cycle 74:00, tomorrow 74:00
  `,
  // From 14:00, with the hour off duty and the second rest: both count.
  'before 2020 the window of a split runs from the end of the time in the berth': `
    zone   America/Chicago
    rules  default US70
    log    2019-03-05: 01:00 D, 06:00 SB, 14:00 OFF, 15:00 D, 20:00 OFF, 22:00 D
    now    2019-03-05 23:00: drive 5:00, shift 5:00, break 7:00, cycle 59:00, tomorrow 59:00
  `,
};

test.each(Object.entries(scenarios))('%s', (_, scenario) => {
  const { stated, answered } = runScenario(scenario);
  expect(answered).toBe(stated);
});
