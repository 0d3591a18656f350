/** What a driver has accepted for his log: edits of the office, and swaps with his co-driver. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs, partsOutside, timeRangeDuration, timeRangesOverlap } from '#core/time/time_ranges.ts';
import { findStretches, makeCarrierEdits } from '#driver/hos/carrier_edits/edit_proposals.ts';
import { withCarrierEdits } from '#driver/hos/chart_changes/carrier_edit_producers.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isProtectedDriving } from '#driver/hos/logs/log_type.ts';
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import type { PendingCarrierEdit } from '#driver/hos_state/driver_hos_eld_types.ts';
import { DRIVING_STATES } from '#hos_rules/duty_status_constants.ts';
import { hoursOf } from './driver_hours.ts';
import { drivingOfOthers, makesHimDriver } from './driving_of_others.ts';
import type { AcceptedEdits, MadeEdit, MadeEditOf } from './edited_logs.ts';
import { editedLogs } from './edited_logs.ts';
import { withMarksOfDrive } from './hourly_marks.ts';
import { ownerOf } from './hours_settings.ts';
import { vehicleOfLog } from './log_lookups.ts';
import { withPastWaySwapped } from './recorded_distances.ts';
import { logReadingsOf, metersDriven } from './vehicle_readings.ts';

type Logs = readonly HosLog[];
type Accepted = MadeEditOf<'accepted'>;

type Edits = AcceptedEdits['edits'];

export function withAcceptedEdits(logs: Logs, made: Accepted): Logs {
  const owner = ownerOf(made.driverId);
  const edits = findEditsAnew(logs.filter(isLogInForce), made);
  const edited = made.swapped.reduce<Logs>(
    (changed, stretch) => withPastWaySwapped(logs, changed, stretch),
    withCarrierEdits(logs, { edits, swapped: made.swapped }, owner),
  );
  const accepted = edited.map((log) => {
    const edit = isLogInForce(log) && edits.find((range) => containsMs(range, log.logAtMs));
    if (!edit) return log;
    const driven = makesHimDriver(edit) ? { ...log, vehicleId: edit.pendingVehicle?.id ?? log.vehicleId } : log;
    return { ...driven, ...readingsOfAccepted(edit, driven), originator: edit.originator };
  });
  return edits.reduce<Logs>((marked, edit) => {
    const { id: vehicleId = 0 } = edit.pendingVehicle ?? {};
    const isOfNobody = makesHimDriver(edit) && !edit.teamDriverSwapUuid && !isDriving(edit);
    return isOfNobody && metersDriven(vehicleId, edit)
      ? withMarksOfDrive(marked, made.driverId, { ...edit, vehicleId })
      : marked;
  }, accepted);
}

function isDriving({ currentStatusCode }: PendingCarrierEdit): boolean {
  return DRIVING_STATES.includes(currentStatusCode);
}

/** The edits as they must be for the present logs, which have changed since the driver was asked. */
function findEditsAnew(logs: Logs, made: Accepted): Edits {
  const lost = listDrivingLostFrom(made);
  const left = made.edits.flatMap((edit) => (makesHimDriver(edit) ? partsOutside(edit, lost) : edit));
  return left.flatMap((edit) => {
    if (edit.teamDriverSwapUuid) return edit;
    return makeCarrierEdits(logs, edit, vehicleOfLog).map((part) => ({
      ...part,
      // The vehicle about which the driver was asked, also where a status that arrived later names another one.
      pendingVehicle: edit.pendingVehicle ?? part.pendingVehicle,
      originator: edit.originator,
    }));
  });
}

/**
 * The readings of driving that the driver has accepted. Where nobody was signed in, its distance is in no other log,
 * and nobody else is asked about it.
 */
function readingsOfAccepted(edit: PendingCarrierEdit, { vehicleId = 0, logAtMs }: HosLog): Partial<HosLog> {
  if (!makesHimDriver(edit) || isDriving(edit)) return {};
  const gpsDistanceMeters = metersDriven(vehicleId, edit);
  return gpsDistanceMeters ? { ...logReadingsOf(vehicleId, logAtMs), gpsDistanceMeters } : {};
}

/** The stretches in which a driver has accepted that he drove, though another driver did. */
export function listDrivingLostFrom({ driverId, edits }: Accepted): readonly TimeRange[] {
  return edits.filter(makesHimDriver).flatMap((edit) => drivingOfOthers(driverId, edit));
}

/**
 * The parts of a vehicle's driving with nobody signed in that somebody now has in his log, since he has claimed them or
 * accepted them from the office. Where he has made something else of them than a way of driving, as some carriers
 * allow, they are nobody's again.
 */
export function listDrivingTakenOver(stretch: VehicleStretch, kind: 'claim' | 'accepted'): readonly TimeRange[] {
  const reaches = (edit: MadeEdit) => edit.kind === kind && timeRangesOverlap(edit, stretch);
  // The driver may since have made it a yard move or personal conveyance.
  const isInVehicle = (log: HosLog | undefined) => log?.vehicleId === stretch.vehicleId && isProtectedDriving(log);
  return editedLogs
    .all()
    .filter(({ edits }) => edits.some(reaches))
    .flatMap(({ id }) => findStretches(stretch, hoursOf(id).hosLogs, isInVehicle));
}

/**
 * The parts of the ranges that nobody has accepted. An edit goes by full minutes: less than a minute beside it belongs
 * to the same drive.
 */
export function partsBesideAccepted<Range extends TimeRange>(
  range: Range,
  accepted: readonly TimeRange[],
): readonly Range[] {
  if (!accepted.some((edit) => timeRangesOverlap(edit, range))) return [range];
  return partsOutside(range, accepted).filter((part) => timeRangeDuration(part) >= MILLISECONDS_IN_MINUTE);
}
