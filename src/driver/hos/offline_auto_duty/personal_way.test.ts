import { expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { summarizePersonalWay } from '#driver/hos/offline_auto_duty/personal_way.ts';
import { PERSONAL_CONVEYANCE_ID } from '#hos_rules/duty_status_constants.ts';
import { LogTypes } from '#hos_rules/log_type_constants.ts';

const at = (hour: number) => Date.UTC(2026, 0, 5) + hour * MILLISECONDS_IN_HOUR;

test('an hourly mark just before midnight hides no personal conveyance that goes on after it', () => {
  const dutyStatus = PERSONAL_CONVEYANCE_ID;
  const logs = [
    { logAtMs: at(-2), dutyStatus, logType: LogTypes.EXPLICIT_DUTY_CHANGE },
    { logAtMs: at(-1), dutyStatus, logType: LogTypes.IMPLICIT_INTERMEDIATE },
  ];
  const days = { timezone: 'UTC', dayStartHour: 0 };
  const measure = (_: unknown, fromMs: number, untilMs: number) => (untilMs - fromMs) / MILLISECONDS_IN_HOUR;
  const way = summarizePersonalWay(logs, days, { startMs: at(1), endMs: at(2) }, measure);
  expect(way).toEqual({ dayStartsMs: [at(0)], metersBefore: 1 });
});
