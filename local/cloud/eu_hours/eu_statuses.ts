/** The statuses that drivers under the EU's rules have set on their phones, and those that their tachographs have. */

import { deepEquals } from '#core/values/deep_equality.ts';
import type { EuHosStatus } from '#driver/eu_hos/driver_eu_hos_status_state.ts';
import { EuHosStatusType, tachographActivityStatuses } from '#driver/eu_hos/eu_hos_constants.ts';
import { EuHosSource } from '#driver/eu_hos/eu_hours_view_mode_constants.ts';
import { makeTable } from '../records.ts';
import { tachographEntriesOf } from './tachograph_cards.ts';

const phoneStatuses = makeTable<{ readonly id: number; readonly statuses: readonly EuHosStatus[] }>(
  'list of EU statuses',
);

/** Oldest first. What a phone sends late takes its place in time, and doesn't undo what came after it. */
export function euStatusesOf(driverId: number): readonly EuHosStatus[] {
  const ofTachograph = tachographEntriesOf(driverId).map(({ atMs, vehicleId, activity }) => ({
    status: vehicleId ? tachographActivityStatuses[activity] : EuHosStatusType.OFF_DUTY,
    setAtMs: atMs,
    source: EuHosSource.LiveTachograph,
  }));
  return [...ofTachograph, ...(phoneStatuses.find(driverId)?.statuses ?? [])].sort((a, b) => a.setAtMs - b.setAtMs);
}

export function recordEuStatus(driverId: number, status: EuHosStatus): void {
  const statuses = phoneStatuses.find(driverId)?.statuses ?? [];
  if (!statuses.some((known) => deepEquals(known, status)))
    phoneStatuses.put({ id: driverId, statuses: [...statuses, status] });
}
