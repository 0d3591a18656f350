/*
 * Reports which malfunctions and diagnostics are active for a driver, lists their events, and
 * records new ones sent by the phone. The mutations append to the event history through record,
 * and the active flags are worked out from activeCodesOf at each request. The same codes are
 * answered in several shapes: one flat object, two indicators with at most one row each, and a
 * dated list.
 */
import { METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import type { ActiveMalfunctionsAndDiagnostics } from '#driver/hos_state/driver_hos_eld_types.ts';
import { MalfunctionDiagnosticCodes } from '#hos_rules/eld_event_constants.ts';
import { assertMayActFor, assertMayReadHoursOf } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { hoursOf } from '../hours/driver_hours.ts';
import type { MalfunctionEvent } from '../hours/hours_types.ts';
import { activeCodesOf, eventCodeOf, recordMalfunctionEvent } from '../hours/malfunctions.ts';

/**
 * What the timing and data recording mutations have in common. Their arguments also carry a time,
 * under a different name in each, so the callers pass that separately.
 */
interface Where {
  readonly driverId: number;
  readonly vehicleId?: number | null | undefined;
}

/**
 * The check comes before the write, so a refused asker leaves no event. An event without a vehicle
 * is stored with vehicle id 0. The literal true is the answer of the mutations below.
 */
function record({ driverId, vehicleId }: Where, event: Omit<MalfunctionEvent, 'vehicleId'>, asker: Asker): true {
  assertMayActFor(driverId, asker);
  recordMalfunctionEvent(driverId, { ...event, vehicleId: vehicleId ?? 0 });
  return true;
}

/** The indicator has no row while nothing is active. */
function asRows<Flags extends Record<string, boolean>>(flags: Flags): readonly Flags[] {
  // One true flag is enough for a row, and that row then carries all the flags, the false ones
  // too. If all are false the list is empty.
  return Object.values(flags).includes(true) ? [flags] : [];
}

const { TimingMalfunction, DataRecordingMalfunction } = MalfunctionDiagnosticCodes;

export const resolvers = {
  Driver: {
    activeMalfunctionsAndDiagnostics({ id }: Driver): ActiveMalfunctionsAndDiagnostics {
      // activeCodesOf returns a function that is then asked for each code by name, so the driver
      // is looked up once per request.
      const isActive = activeCodesOf(id);
      return {
        hasActivePowerDiagnostic: isActive('PowerDiagnostic'),
        hasActiveEngineSyncDiagnostic: isActive('EngineSyncDiagnostic'),
        hasActiveDataTransferDiagnostic: isActive('DataTransferDiagnostic'),
        hasActiveDataRecordingDiagnostic: isActive('MissingRequiredDataDiagnostic'),
        hasActiveUnidentifiedDrivingDiagnostic: isActive('UnidentifiedDrivingDiagnostic'),
        hasActiveTimingMalfunction: isActive('TimingMalfunction'),
        hasActivePowerMalfunction: isActive('PowerMalfunction'),
        hasActivePositioningMalfunction: isActive('PositioningMalfunction'),
        hasActiveEngineSyncMalfunction: isActive('EngineSyncMalfunction'),
        hasActiveDataTransferMalfunction: isActive('DataTransferMalfunction'),
      };
    },
    // Has at most one row with the malfunctions, including data recording and other faults, which
    // the flat object above doesn't have.
    eldMalfunctions({ id }: Driver) {
      const isActive = activeCodesOf(id);
      return asRows({
        powerFault: isActive('PowerMalfunction'),
        engineSyncFault: isActive('EngineSyncMalfunction'),
        timing: isActive('TimingMalfunction'),
        positioning: isActive('PositioningMalfunction'),
        dataRecording: isActive('DataRecordingMalfunction'),
        dataTransfer: isActive('DataTransferMalfunction'),
        other: isActive('OtherEldMalfunction'),
      });
    },
    // The counterpart for diagnostics. A driver with only malfunctions gets an empty list here.
    dataDiagnostics({ id }: Driver) {
      const isActive = activeCodesOf(id);
      return asRows({
        powerFault: isActive('PowerDiagnostic'),
        engineSyncFault: isActive('EngineSyncDiagnostic'),
        missingRequiredDataElements: isActive('MissingRequiredDataDiagnostic'),
        dataTransfer: isActive('DataTransferDiagnostic'),
        unidentifiedDrivingRecords: isActive('UnidentifiedDrivingDiagnostic'),
        other: isActive('OtherEldDiagnostic'),
      });
    },
    hosMalfunctionsAndDiagnosticsList({ id, username }: Driver, { durationMs }: { durationMs: number }, asker: Asker) {
      assertMayReadHoursOf(id, asker);
      const { malfunctionEvents, hosLogs } = hoursOf(id);
      // The rows are built from the full history and filtered by age afterwards, because the
      // sequence number comes from the position. Filtering first would renumber an event as older
      // ones leave the window.
      const rows = malfunctionEvents.map((event, index) => {
        // Takes the readings of the last log at or before the event, which relies on the logs
        // being in ascending order. With logs at 100 and 200, an event at 150 uses the one at 100.
        // An event before the first log, or a log without readings, gives zeroes.
        const { odometerMeters = 0, totalEngineHours = 0 } =
          hosLogs.findLast(({ logAtMs }) => logAtMs <= event.timeMs) ?? {};
        // The number counts from 1 in upper-case hexadecimal: the first event is "1", the tenth
        // "A" and the sixteenth "10".
        return {
          baseELDEvent: { timeMs: event.timeMs, sequenceNumber: (index + 1).toString(16).toUpperCase() },
          cmvOrderNumber: 1,
          malfunctionDiagnosticCode: event.code,
          eventCode: eventCodeOf(event),
          totalVehicleMiles: Math.round(odometerMeters / METERS_PER_MILE),
          totalEngineHours,
          vehicleId: event.vehicleId,
          eLDUsername: username,
        };
      });
      // With now at 1000 and a duration of 300, an event at 701 is listed and one at exactly 700
      // is not.
      return rows.filter(({ baseELDEvent }) => baseELDEvent.timeMs > asker.nowMs() - durationMs);
    },
  },
  Mutation: {
    // Recording and clearing write the same kind of event and differ in isLogged. A clearing is
    // added to the history and doesn't remove the event it answers.
    recordTimingMalfunction: (_: unknown, args: ArgsOf<'BrixDriverRecordTimingMalfunction'>, asker: Asker) =>
      record(args, { code: TimingMalfunction, isLogged: true, timeMs: args.tiggeredAtMs }, asker),
    clearTimingMalfunction: (_: unknown, args: ArgsOf<'BrixDriverClearTimingMalfunction'>, asker: Asker) =>
      record(args, { code: TimingMalfunction, isLogged: false, timeMs: args.resolvedAtMs }, asker),
    recordDataRecordingMalfunction: (
      _: unknown,
      args: ArgsOf<'BrixDriverRecordDataRecordingMalfunction'>,
      asker: Asker,
    ) => record(args, { code: DataRecordingMalfunction, isLogged: true, timeMs: args.triggeredAtMs }, asker),
  },
} satisfies Resolvers;
