/*
 * Writes the title and message of the warning and the violation for one clock, in the driver's
 * language. The clock's entry in textKeys supplies the parts from which translation keys are put
 * together, and the time left decides whether there is a warning at all. The time of the violation
 * is worked out from the synced clock at the moment of the call, so the texts belong to the same
 * moment as the remainingMs that is handed in.
 */
import { formatDateTime } from '#core/time/date_time.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import {
  DriverHosNotificationType,
  HOS_NOTIFICATION_WARNING_INTERVAL_MINUTES,
} from '#driver/hos/notifications/hos_notification_constants.ts';
import type { TranslationVariables } from '#localization/translate.ts';
import { translate } from '#localization/translate.ts';

export interface HosNotificationText {
  readonly title: string;
  readonly msg: string;
}

export interface HosNotificationTexts {
  /** Null once the clock has run out. */
  readonly warning: HosNotificationText | null;
  readonly violation: HosNotificationText;
}

interface TextKeys {
  /**
   * Begins the translation keys of the clock. It is not the stem of hosNotificationStems:
   * ShiftDriving has 'shiftDriving' here and 'Driving' there.
   */
  readonly stem: string;
  /** What is a violation from then on. */
  readonly forbids: 'Driving' | 'OnDuty';
  /** Most warnings ask for time off duty. */
  readonly hasOwnWarning?: boolean;
}

const textKeys: Readonly<Record<DriverHosNotificationType, TextKeys>> = {
  [DriverHosNotificationType.RestbreakEveryNDays]: { stem: 'restbreakEveryNDays', forbids: 'OnDuty' },
  [DriverHosNotificationType.Restbreak]: { stem: 'restbreak', forbids: 'Driving', hasOwnWarning: true },
  [DriverHosNotificationType.ShiftDriving]: { stem: 'shiftDriving', forbids: 'Driving' },
  [DriverHosNotificationType.Shift]: { stem: 'shift', forbids: 'Driving' },
  [DriverHosNotificationType.ShiftOnDuty]: { stem: 'shiftOnDuty', forbids: 'Driving' },
  [DriverHosNotificationType.Cycle]: { stem: 'cycle', forbids: 'OnDuty' },
  [DriverHosNotificationType.CycleTwo]: { stem: 'cycleTwo', forbids: 'OnDuty' },
  [DriverHosNotificationType.DailyOnDuty]: { stem: 'dailyOnDuty', forbids: 'Driving' },
  [DriverHosNotificationType.DailyDrive]: { stem: 'dailyDrive', forbids: 'Driving' },
  [DriverHosNotificationType.DailyOffDuty]: { stem: 'dailyOffDuty', forbids: 'OnDuty' },
  [DriverHosNotificationType.TwoDayRest]: { stem: 'twoDayRest', forbids: 'OnDuty' },
  [DriverHosNotificationType.TwoDayDrive]: { stem: 'twoDayDrive', forbids: 'Driving' },
  [DriverHosNotificationType.DayTwoConsecutiveRest]: { stem: 'dayTwoConsecutiveRest', forbids: 'OnDuty' },
};

export function getHosNotificationTexts(
  type: DriverHosNotificationType,
  { remainingMs, timezone, language }: { remainingMs: number; timezone: string; language: string },
): HosNotificationTexts {
  // Destructured without a default, hasOwnWarning is undefined for each clock but Restbreak, and
  // so counts as false below.
  const { stem, forbids, hasOwnWarning } = textKeys[type];
  const text = (key: string, variables?: TranslationVariables) =>
    translate(language, `hos-notification-${key}`, variables);
  // The title belongs to the clock, while the message is shared: Cycle takes
  // "cycle-violation-title" with "reusable-violation-messageOnDuty". It is made first because both
  // returns need it.
  const violation = { title: text(`${stem}-violation-title`), msg: text(`reusable-violation-message${forbids}`) };
  // Exactly 0 counts as run out.
  if (remainingMs <= 0) return { warning: null, violation };
  // With 3 hours left the minutes are min(30, 180) = 30; with 12 minutes 40 seconds left they are
  // 13; below half a minute they are 0. The time of day in the same message is not capped.
  const msg = text(`${hasOwnWarning ? stem : 'reusable'}-warning-message`, {
    violationTime: formatDriverHosViolationTimeStr(timezone, remainingMs),
    // A warning that is set for later is read half an hour before the end.
    minutesToViolation: Math.min(
      HOS_NOTIFICATION_WARNING_INTERVAL_MINUTES,
      Math.round(remainingMs / MILLISECONDS_IN_MINUTE),
    ),
  });
  return { warning: { title: text(`${stem}-warning-title`), msg }, violation };
}

/** "3:07 PM CDT": when the clock runs out. */
export function formatDriverHosViolationTimeStr(timezone: string, remainingMs: number): string {
  // The zone comes last in the pattern, so trim() takes off the space that would stay if its name
  // came out empty.
  return formatDateTime(now() + remainingMs, 'LT z', timezone).trim();
}
