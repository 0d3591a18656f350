/*
 * Changes a driver's duty status log at his request: a new status, an edited range, answers to
 * carrier edits, and the proposal of a swap with a codriver. Each mutation checks the asker first
 * and vets its input before the log is touched. Status changes become log entries through
 * addDriverLog, while a range goes through enterEdit and may then need an entry at its end so that
 * the new status continues. Times from the phone are passed through entryTimeOf or notAfterNow,
 * except those of a swap.
 */
import type { CarrierEditDecision } from '#driver/hos/chart_changes/chart_change_types.ts';
import { withDaysToCertify } from '#driver/hos/download/driver_state_producers.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { goesOnWithRecordedDriving, shouldRevertToOriginalDutyStatus } from '#driver/hos/logs/log_range_edit.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { assertIsOnDevice, assertMayActFor } from '../access.ts';
import { flagsOf } from '../demo/driver_app_setup.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { answerCarrierEdits, proposeSwap } from '../hours/carrier_edits.ts';
import { hoursOf } from '../hours/driver_hours.ts';
import { hoursSettingsOf, mayReclassifyDriving, ownerOf } from '../hours/hours_settings.ts';
import { enterEdit } from '../hours/log_edits.ts';
import { isOpenAt, statusAt } from '../hours/log_lookups.ts';
import { changeLogs } from '../hours/logs.ts';
import {
  addDriverLog,
  applyProducer,
  byDriverAt,
  entryTimeOf,
  notAfterNow,
  phoneOf,
  readDutyStatus,
} from '../hours/phone_producers.ts';
import { assertWasVehicleOfDriver, sessionsWithCodrivers } from '../hours/vehicle_sessions.ts';
import { Refusal } from '../records.ts';

export const resolvers = {
  Mutation: {
    driverHosSetCurrentDutyStatus(_: unknown, { input }: ArgsOf<'BrixDriverHosSetCurrentDutyStatus'>, asker: Asker) {
      assertMayActFor(input.driverID, asker);
      // A missing vehicle, or vehicle 0, skips the check and is left out of the entry below.
      if (input.vehicleID) assertWasVehicleOfDriver(input.driverID, input.vehicleID);
      // Empty texts and a vehicle id of 0 become undefined here, so the log has an absent field
      // and not an empty one.
      addDriverLog(input.driverID, {
        logAtMs: entryTimeOf(input.driverID, input.createdAtMs, asker),
        dutyStatus: readDutyStatus(input.dutyStatus),
        annotation: input.annotation || undefined,
        manualLocation: input.manualLocation || undefined,
        vehicleId: input.vehicleID || undefined,
      });
      return true;
    },

    driverHosSetDutyStatusForTimeRange(
      _: unknown,
      { input }: ArgsOf<'BrixDriverHosSetDutyStatusForTimeRange'>,
      asker: Asker,
    ) {
      const { driverID: driverId, startMs } = input;
      assertMayActFor(driverId, asker);
      // This looks at the times as they were sent, before they are limited to now. That keeps a
      // reversed range apart from one that lies in the future. Equal start and end pass.
      if (input.endMs < startMs) throw new Refusal('The range ends before it starts', 'invalid');
      // With now at 1000, a range of 900 to 1200 is cut to 900 to 1000. A range of 1100 to 1200
      // gets an end of 1000, which is before its start, and is refused on the next line.
      const [endMs, createdAtMs] = [notAfterNow(input.endMs, asker), notAfterNow(input.createdAtMs, asker)];
      if (endMs < startMs) throw new Refusal('The range has not begun yet', 'invalid');
      const dutyStatus = readDutyStatus(input.dutyStatus);
      const owner = ownerOf(driverId);
      const hasEnableEditingPreviouslyUnassignedTime = Boolean(
        flagsOf(owner.orgId).hasEnableEditingPreviouslyUnassignedTime,
      );
      const edit = {
        ...owner,
        startMs,
        endMs,
        dutyStatus,
        createdAtMs,
        hasEnableEditingPreviouslyUnassignedTime,
        hasDisallowEditDrivingHosLogsToPcYm: !mayReclassifyDriving(driverId, dutyStatus),
        annotation: input.annotation ?? undefined,
        manualLocation: input.manualLocation ?? undefined,
      };
      // The edit must be entered before the check for recorded driving further down, which reads
      // the logs anew and has to see the result.
      enterEdit(driverId, { kind: 'own', startMs, endMs, edit }, byDriverAt(createdAtMs), phoneOf(asker));
      // The same edit object is used again, now to mark the days that need certifying.
      applyProducer(driverId, byDriverAt(createdAtMs), (state) => withDaysToCertify(state, driverId, edit));
      // An edit up to now goes on. The phone has said so before, but dated it at its own "now", up to a minute later.
      const { timezone, eldDayStartHour } = hoursSettingsOf(driverId);
      // Whether the edit reaches up to now is judged by the time it was made, passed below as
      // nowMs. A request that arrives late is then treated like a prompt one.
      const day = { timezone, hosDayStartHour: eldDayStartHour };
      if (
        !shouldRevertToOriginalDutyStatus({ ...day, endMs, nowMs: createdAtMs }) &&
        !goesOnWithRecordedDriving(hoursOf(driverId).hosLogs, edit)
      ) {
        // Without an entry at its end, the edited status would stop there. This one carries it on
        // past the range.
        addDriverLog(driverId, { logAtMs: endMs, dutyStatus });
        // The phone's own entry can stand at createdAtMs and repeat the status just carried on. If
        // both times are equal, the entry added above stands there; it repeats the status before
        // it too and would be dropped, so the call is skipped.
        if (createdAtMs > endMs) dropRepetitionAt(driverId, createdAtMs);
      }
      return true;
    },

    driverHosBulkAcceptRejectCarrierEdits(
      _: unknown,
      {
        input,
      }: { input: { driverId: number; requestedAtMs: number; pendingCarrierEdits: readonly CarrierEditDecision[] } },
      asker: Asker,
    ) {
      assertMayActFor(input.driverId, asker);
      const atMs = notAfterNow(input.requestedAtMs, asker);
      answerCarrierEdits(input.driverId, input.pendingCarrierEdits, atMs, phoneOf(asker));
      return true;
    },

    createTeamDriverSwapFromDriver(_: unknown, args: ArgsOf<'BrixDriverCreateTeamDriverSwap'>, asker: Asker) {
      const { steeringDriverId, codriverId, startAtMs: startMs, endAtMs: endMs } = args;
      assertIsOnDevice(steeringDriverId, asker);
      const together = sessionsWithCodrivers(steeringDriverId).flatMap(({ codriverRecords }) => codriverRecords);
      // Looks through the codriver records of all the steering driver's sessions. A record without
      // an end is passed on with 0.
      const wasAboard = (atMs: number) =>
        together.some(
          (record) =>
            record.codriverId === codriverId && isOpenAt({ startMs: record.startMs, endMs: record.endMs ?? 0 }, atMs),
        );
      // The end is exclusive, so its last moment is tested. A range of 100 to 200 is tried at 100
      // and 199, and may therefore end just when the codriver leaves. An empty range is refused.
      if (startMs >= endMs || !wasAboard(startMs) || !wasAboard(endMs - 1)) {
        throw new Refusal('The two were not in one vehicle at that time', 'invalid');
      }
      // The answer is what proposeSwap returns, not a plain true as in the other mutations.
      return proposeSwap(steeringDriverId, codriverId, { startMs, endMs }, args.initiatedAtMs);
    },
  },
} satisfies Resolvers;

/**
 * Drops an entry that repeats the status before it. The phone doesn't have that entry, so it would outlast the driver's
 * next edit, which ends where the phone's own entry stands.
 */
function dropRepetitionAt(driverId: number, atMs: number): void {
  const { hosLogs } = hoursOf(driverId);
  // Only a plain duty change without a note may go, since a note would be lost with it. The status
  // before is looked up one millisecond earlier; at atMs itself the entry could be compared with
  // itself.
  const repeats = ({ logAtMs, logType, dutyStatus, annotation }: HosLog) =>
    logAtMs === atMs &&
    logType === LOG_TYPE.EXPLICIT_DUTY_CHANGE &&
    !annotation &&
    dutyStatus === statusAt(hosLogs, atMs - 1);
  changeLogs(
    driverId,
    hosLogs.filter((log) => !repeats(log)),
    byDriverAt(atMs),
  );
}
