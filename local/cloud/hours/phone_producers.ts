/** The cloud changes its records with the phone's own producers: so a download never differs from what the phone showed. */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { dutyStatusIdToBackendProtoId } from '#design_system/duty_status/duty_status_entries.ts';
import { vehicleSessionsBackend } from '#driver/eld_engine/vehicle_sessions_backend.ts';
import { setCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_producers.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { sleptAtEndOf } from '#driver/hos/vehicle_sessions/vehicle_session_producers.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { emptyHosStateForDriver, initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { eldVehicleSessions } from '#eld_recording/vehicle_sessions.ts';
import { DutyStatusBackendProtoId, DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { EventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { regularDriverOf } from '../demo/drivers.ts';
import type { Asker } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';
import { changeHours, hoursOf, hoursOfOrganization } from './driver_hours.ts';
import { ownerOf } from './hours_settings.ts';
import type { DriverHours } from './hours_types.ts';
import { openLog } from './log_edits.ts';
import type { LogChange } from './logs.ts';
import { sessionsOfVehicle } from './vehicle_sessions.ts';

vehicleSessionsBackend.replace(eldVehicleSessions);

/**
 * Runs a producer over the hours of the driver's whole organization, since a sign-in can end another's session. What comes late lies
 * under the edits that were made since.
 */
export function applyProducer(
  driverId: number,
  change: LogChange,
  produce: (state: DriverHosEldState) => DriverHosEldState,
): void {
  const alone = runProducer(driverId, [driverId], change.atMs, produce);
  // The driver may have taken the truck of somebody who keeps a timetable.
  const regular = regularDriverOf(alone.after.vehicleAssignments[driverId]?.at(-1)?.vehicleId ?? 0);
  const { everybody, openedLogs, before, after } = regular
    ? runProducer(driverId, [driverId, regular.id], change.atMs, produce)
    : alone;
  for (const held of everybody) {
    const sessions = after.vehicleAssignments[held.id] ?? held.sessions;
    const state = after.stateByDriverId[held.id];
    if (!state || (state === before.stateByDriverId[held.id] && sessions === held.sessions)) continue;
    const { hosLogs, hosCharts, pendingTeamDriverSwaps = [] } = state;
    const opened = openedLogs.get(held.id);
    // The office's proposals are made for the log with the driver's edits, so they stay where the producer saw it
    // without.
    const { pendingCarrierEdits } = opened?.hosLogs === held.hosLogs ? state : held;
    changeHours(held.id, () => ({ sessions, hosCharts, pendingCarrierEdits, pendingTeamDriverSwaps }));
    if (hosLogs !== opened?.hosLogs) opened?.close(hosLogs, change);
  }
}

function runProducer(
  driverId: number,
  namedIds: readonly number[],
  atMs: number,
  produce: (state: DriverHosEldState) => DriverHosEldState,
) {
  const { orgId, groupId } = ownerOf(driverId);
  const everybody = hoursOfOrganization(orgId, namedIds);
  const isLater = (edit: TimeRange & Pick<LogChange, 'atMs'>) => edit.atMs > atMs && edit.endMs > atMs;
  const openedLogs = new Map(everybody.map(({ id }) => [id, openLog(id, atMs, isLater)]));
  const byDriver = <T>(read: (hours: DriverHours) => T) =>
    Object.fromEntries(everybody.map((hours) => [hours.id, read(hours)]));
  const before: DriverHosEldState = {
    ...initialDriverHosEldState,
    groupId,
    vehicleAssignments: byDriver(({ sessions }) => sessions),
    stateByDriverId: byDriver(({ id, hosLogs, hosCharts, pendingCarrierEdits, pendingTeamDriverSwaps }) => ({
      ...emptyHosStateForDriver(id),
      hosLogs: openedLogs.get(id)?.hosLogs ?? hosLogs,
      hosCharts,
      pendingCarrierEdits,
      pendingTeamDriverSwaps,
    })),
  };
  return { everybody, openedLogs, before, after: produce(before) };
}

/** A phone whose clock is fast dates its entries into the future, where they would overrule all that follow. */
export function notAfterNow(atMs: number, asker: Asker): number {
  return Math.min(atMs, asker.nowMs());
}

export function phoneOf({ session }: Asker): string {
  return session.phone ?? session.id;
}

export function byDriverAt(atMs: number): LogChange {
  return { atMs, origin: EventRecordOrigin.Driver };
}

/** Duty statuses travel in the backend's numbers. */
export function readDutyStatus(backendNumber: number): DutyStatusId {
  const status = Object.values(DutyStatusId).find((id) => dutyStatusIdToBackendProtoId(id) === backendNumber);
  if (backendNumber === DutyStatusBackendProtoId.Unknown || status === undefined) {
    throw new Refusal(`There is no duty status ${backendNumber}`, 'invalid');
  }
  return status;
}

/**
 * The time for an entry. One that is dated into the future gets the present time, but stands behind what the driver has
 * entered before.
 */
export function entryTimeOf(driverId: number, atMs: number, asker: Asker): number {
  if (atMs <= asker.nowMs()) return atMs;
  return Math.max(asker.nowMs(), (hoursOf(driverId).hosLogs.at(-1)?.logAtMs ?? 0) + 1);
}

/** One entry of the driver's own. */
export function addDriverLog(driverId: number, log: HosLog): void {
  const vehicleId = hasLostVehicle(driverId, log) ? undefined : log.vehicleId;
  const entry = { logType: LOG_TYPE.EXPLICIT_DUTY_CHANGE, ...log, vehicleId, ...ownerOf(driverId), driverId };
  applyProducer(driverId, byDriverAt(log.logAtMs), (state) => setCurrentDutyStatus(state, entry));
}

/**
 * The driver's phone may not know that another driver has gone on with the vehicle. Then neither its place nor its
 * odometer belongs into his log.
 */
function hasLostVehicle(driverId: number, { vehicleId = 0, logAtMs }: HosLog): boolean {
  const begun = sessionsOfVehicle(vehicleId).filter(({ startMs }) => startMs <= logAtMs);
  const last = begun.findLast((held) => held.driverId === driverId);
  if (!last?.endMs || sleptAtEndOf(last, hoursOf(driverId).hosLogs)) return false;
  const { endMs } = last;
  return begun.some(({ startMs }) => endMs <= startMs);
}
