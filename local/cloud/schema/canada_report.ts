/*
 * Serves a driver's Canadian hours report and engine events, both only after the check that the
 * asker may read that driver's hours.
 */
import { assertMayReadHoursOf } from '../access.ts';
import { buildCanadaReport } from '../canada_report/canada_report.ts';
import { engineEventsOfVehicles } from '../canada_report/driver_events.ts';
import type { Driver } from '../demo/drivers.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';

export const resolvers = {
  Driver: {
    canadaHosReport({ id }: Driver, { startMs, dayStartMs }: { startMs: number; dayStartMs: number }, asker: Asker) {
      assertMayReadHoursOf(id, asker);
      // The end lies one millisecond past now, so a time equal to now still falls before it.
      return buildCanadaReport(id, { startMs, endMs: asker.nowMs() + 1 }, dayStartMs);
    },
    engineActivityEvents({ id }: Driver, { startMs }: { startMs: number }, asker: Asker) {
      assertMayReadHoursOf(id, asker);
      return engineEventsOfVehicles(id).filter(({ timeMs }) => timeMs >= startMs);
    },
  },
} satisfies Resolvers;
