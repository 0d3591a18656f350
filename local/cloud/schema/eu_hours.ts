/*
 * Serves the EU hours of a driver: the status he set last, and the times reckoned from his
 * tachograph card. Reading requires the right to read his hours, and setting a status requires the
 * right to act for him. Both tachograph fields come from one calculation, of which the weekly
 * field hands out a part.
 */
import { wallClockAt } from '#core/time/date_time.ts';
import { EuHosStatusType } from '#driver/eu_hos/eu_hos_constants.ts';
import { EuHosSource } from '#driver/eu_hos/eu_hours_view_mode_constants.ts';
import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import { assertMayActFor, assertMayReadHoursOf } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import { euStatusesOf, recordEuStatus } from '../eu_hours/eu_statuses.ts';
import { tachographEntriesOf } from '../eu_hours/tachograph_cards.ts';
import { computeTachographTimes } from '../eu_hours/tachograph_times.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { hoursSettingsOf } from '../hours/hours_settings.ts';
import { Refusal } from '../records.ts';

/** Undefined for a driver without a card. */
function readTachograph({ id, tachographCardNumber }: Driver, asker: Asker) {
  // Checked before the card, so that an asker without the right doesn't even learn whether the
  // driver has one.
  assertMayReadHoursOf(id, asker);
  if (!tachographCardNumber) return undefined;
  const { timezone } = hoursSettingsOf(id);
  const nowMs = asker.nowMs();
  // Shifts the weekday so that Monday is 0: a weekday of 1 gives 0 and 3 gives 2. Sunday gives 6,
  // whether it is counted as 0 or as 7. The week then starts that many days back, in the driver's
  // own time zone.
  const daysSinceMonday = (wallClockAt(nowMs, timezone).weekday + 6) % 7;
  return computeTachographTimes(
    tachographEntriesOf(id),
    nowMs,
    getHosDayStartTime(timezone, nowMs, -daysSinceMonday, 0),
  );
}

export const resolvers = {
  Driver: {
    euHosCurrentStatus({ id }: Driver, _: unknown, asker: Asker) {
      assertMayReadHoursOf(id, asker);
      return euStatusesOf(id).at(-1);
    },
    tachographLiveDriverState: (driver: Driver, _: unknown, asker: Asker) => readTachograph(driver, asker),
    tachographWeeklyLiveDriverState: (driver: Driver, _: unknown, asker: Asker) => readTachograph(driver, asker)?.week,
  },
  Mutation: {
    setEuHosStatus(_: unknown, { driverId, status, setAtMs }: ArgsOf<'BrixDriverEuHosSetStatus'>, asker: Asker) {
      assertMayActFor(driverId, asker);
      // The type of the request allows any number, so one that is no status is refused before it
      // reaches the record.
      if (!Object.values<number>(EuHosStatusType).includes(status))
        throw new Refusal(`There is no EU status ${status}`);
      // The source is never the tachograph, whatever the phone says.
      recordEuStatus(driverId, { status, setAtMs, source: EuHosSource.Mobile });
      return true;
    },
  },
} satisfies Resolvers;
