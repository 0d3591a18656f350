import type { AskForAuthor } from '#connection/queues/edits_of_wholes_types.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { ResultOf } from '#documents/operations.ts';
import { queries } from '#documents/operations.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';

type LatestDriver = ResultOf<'BrixDriverHosEld'>['currentDrivers'][number];

/** The logs and the charts of these days as the backend has them now, without what else the live query brings. */
export async function askForLatestDays(
  ask: AskForAuthor,
  { startMs, endMs }: TimeRange,
  orgId: number,
): Promise<readonly LatestDriver[]> {
  const { currentDrivers } = await ask(queries.BrixDriverHosEld, {
    visibleWindowStartMs: startMs,
    visibleWindowEndMs: endMs,
    sixMonthWindowStartMs: endMs,
    sixMonthWindowDurationMs: endMs - startMs,
    sixMonthWindowEndMs: endMs,
    recentMonthWindowStartMs: startMs,
    recentMonthWindowEndMs: endMs,
    version: '',
    build: 0,
    orgId,
    vehicleId: 0,
    drivingSegmentDurationMs: 0,
    excludePendingAssignments: true,
    autoDutyEventTypes: [],
    includeIntermediateLogs: false,
    logFilterConditions: [{ eventRecordStatus: BackendProtoEventRecordOrigin.ACTIVE }],
    includeAllDutyStatusSegments: false,
  });
  return currentDrivers;
}
