import type { AskForAuthor } from '#connection/queues/edits_of_wholes_types.ts';
import type { Action } from '#core/store/actions.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeout } from '#core/time/waits.ts';
import type { ResultOf } from '#documents/operations.ts';
import { queries } from '#documents/operations.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';

export type LatestDays = ResultOf<'BrixDriverHosEld'>['currentDrivers'][number];

/** A change that has waited longer than this may have been overtaken by the driver's other phone, or by the office. */
const LATE_AFTER_MS = MILLISECONDS_IN_MINUTE;
const LONGEST_WAIT_MS = 45 * MILLISECONDS_IN_SECOND;

export function isLate({ meta }: Action): boolean {
  return now() - meta.happenedAtMs > LATE_AFTER_MS;
}

/** The days as the backend has them now. Undefined where no answer comes: the change then goes as it was made. */
export async function askForLatestDays(
  ask: AskForAuthor,
  { orgId, driverId }: { readonly orgId: number; readonly driverId: number },
  { startMs, endMs }: TimeRange,
): Promise<LatestDays | undefined> {
  const answer = ask(queries.BrixDriverHosEld, {
    visibleWindowStartMs: startMs,
    visibleWindowEndMs: endMs,
    sixMonthWindowStartMs: startMs,
    sixMonthWindowDurationMs: endMs - startMs,
    sixMonthWindowEndMs: endMs,
    recentMonthWindowStartMs: startMs,
    recentMonthWindowEndMs: endMs,
    version: '',
    build: 0,
    orgId,
    vehicleId: 0,
    drivingSegmentDurationMs: 0,
    groupId: 0,
    excludePendingAssignments: true,
    autoDutyEventTypes: [],
    includeIntermediateLogs: false,
    logFilterConditions: [{ eventRecordStatus: BackendProtoEventRecordOrigin.ACTIVE }],
    includeAllDutyStatusSegments: false,
  });
  // Without a network the change fails too, and when it is sent again, the backend is asked again.
  const days = await Promise.race([answer, timeout(LONGEST_WAIT_MS)]).catch(() => undefined);
  return days?.currentDrivers.find(({ id }) => id === driverId);
}
