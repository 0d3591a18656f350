import type { AskForAuthor } from '#connection/queues/edits_of_wholes_types.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { ResultOf } from '#documents/operations.ts';
import { queries } from '#documents/operations.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';

export type LatestDays = ResultOf<'BrixDriverHosLatestDays'>['currentDrivers'][number];

/** What a change of these days has to know of them, as the backend has them now. */
export async function askForLatestDays(
  ask: AskForAuthor,
  driverId: number,
  { startMs, endMs }: TimeRange,
): Promise<LatestDays | undefined> {
  const { currentDrivers } = await ask(queries.BrixDriverHosLatestDays, {
    startMs,
    endMs,
    durationMs: endMs - startMs,
    logFilterConditions: [{ eventRecordStatus: BackendProtoEventRecordOrigin.ACTIVE }],
  });
  return currentDrivers.find(({ id }) => id === driverId);
}
