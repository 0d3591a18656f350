import {
  produceStateAfterChangeSteeringWheelDriver,
  produceStateAfterLeaveVehicle,
  produceStateAfterPassengerSignInToVehicle,
  produceStateAfterSignInToVehicle,
  produceStateAfterSignOutOfVehicle,
} from '#driver/hos/vehicle_sessions/vehicle_session_producers.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { movesBetween } from '../../fleet/motion.ts';
import { leaveTimetable } from '../../fleet/simulation.ts';
import { worldNowMs } from '../../world_clock.ts';
import { assertMayActFor, mayActFor } from '../access.ts';
import { vehicles } from '../demo/vehicles.ts';
import { takeBackLeaving } from '../equipment/trailer_sessions.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { ownerOf } from '../hours/hours_settings.ts';
import { isOpenAt } from '../hours/log_lookups.ts';
import { applyProducer, byDriverAt, notAfterNow } from '../hours/phone_producers.ts';
import {
  isAtWorkElsewhere,
  notePhoneOfSession,
  noteSignOut,
  putsOffSignOutThatChangedNothing,
} from '../hours/phones_of_drivers.ts';
import { giveBackBorrowed, noteWhoLends, takeBackGiven, uuidOfPartAt } from '../hours/session_parts.ts';
import { endSessionAt, recordSignOut, separateWhatGoesOnElsewhere } from '../hours/sign_outs.ts';
import { unassignedSegmentsOf } from '../hours/unassigned_driving.ts';
import { assertWasVehicleOfDriver, sessionsOfVehicle } from '../hours/vehicle_sessions.ts';

interface SessionArgs {
  readonly driverId: number;
  readonly vehicleId: number;
  readonly timeMs: number;
}

/**
 * With the ids that the cloud holds: those of the phone are only its word. `movedIds` are those who may go on with another phone
 * that they have signed in on since.
 */
function changeSessions(
  args: SessionArgs,
  asker: Asker,
  produce: (state: DriverHosEldState, who: SessionArgs & { orgId: number; groupId: number }) => DriverHosEldState,
  movedIds: readonly number[] = [args.driverId],
): true {
  const { driverId, vehicleId } = args;
  const timeMs = notAfterNow(args.timeMs, asker);
  assertMayActFor(driverId, asker);
  assertWasVehicleOfDriver(driverId, vehicleId);
  for (const id of movedIds) {
    takeBackGiven(id, timeMs);
    separateWhatGoesOnElsewhere(id, asker.session, timeMs, isDrivenInsteadOf(vehicleId));
  }
  applyProducer(driverId, byDriverAt(timeMs), (state) => produce(state, { ...ownerOf(driverId), vehicleId, timeMs }));
  giveBackBorrowed();
  return true;
}

/** Which phone is in the cab, and which in a drawer, the vehicles tell. */
function isDrivenInsteadOf(vehicleId: number): (shown: VehicleAssignment, sinceMs: number) => boolean {
  return (shown, sinceMs) =>
    movesBetween(shown.vehicleId, sinceMs, shown.endMs || worldNowMs()) &&
    (shown.vehicleId === vehicleId || !unassignedSegmentsOf(vehicleId).some(({ endMs }) => endMs > sinceMs));
}

export const resolvers = {
  Mutation: {
    signInToVehicle(_: unknown, args: ArgsOf<'BrixDriverSignInToVehicle'>, asker: Asker) {
      assertMayActFor(args.driverId, asker);
      if (putsOffSignOutThatChangedNothing(args, asker.session)) return true;
      // First, so that who kept it goes home by his timetable.
      if (vehicles.find(args.vehicleId)) leaveTimetable(args.vehicleId);
      const sessionUuid = args.sessionUUID;
      // He picks it once more when another joins him.
      noteWhoLends({ ...args, sessionUuid }, [args.driverId], () =>
        changeSessions(args, asker, (state, who) =>
          produceStateAfterSignInToVehicle(state, {
            ...who,
            sessionUuid,
            forceSignOutSessionUuid: args.forceSignOutSessionUUID ?? undefined,
          }),
        ),
      );
      notePhoneOfSession(args.driverId, args.sessionUUID, asker.session);
      return true;
    },

    signInPassengerToVehicle(_: unknown, args: ArgsOf<'BrixDriverSignInPassengerToVehicle'>, asker: Asker) {
      assertMayActFor(args.driverId, asker);
      if (putsOffSignOutThatChangedNothing(args, asker.session)) return true;
      notePhoneOfSession(args.driverId, args.sessionUUID, asker.session);
      return changeSessions(args, asker, (state, who) =>
        produceStateAfterPassengerSignInToVehicle(state, { ...who, sessionUUID: args.sessionUUID }),
      );
    },

    leaveVehicle: (_: unknown, args: ArgsOf<'BrixDriverLeaveVehicle'>, asker: Asker) =>
      changeSessions(args, asker, (state, who) =>
        produceStateAfterLeaveVehicle(state, {
          ...who,
          sessionUuid: uuidOfPartAt(who.driverId, args.sessionUUID, who.timeMs),
        }),
      ),

    changeSteeringWheelDriver(_: unknown, args: ArgsOf<'BrixDriverChangeSteeringWheelDriver'>, asker: Asker) {
      const { oldDriverId, newDriverId, newDriverSessionUUID } = args;
      assertMayActFor(newDriverId, asker);
      notePhoneOfSession(newDriverId, newDriverSessionUUID, asker.session);
      notePhoneOfSession(oldDriverId, args.newPassengerSessionUUID, asker.session);
      // Another may have taken it from the two, which their phone hadn't heard.
      noteWhoLends({ ...args, sessionUuid: newDriverSessionUUID }, [oldDriverId, newDriverId], () =>
        changeSessions(
          { ...args, driverId: oldDriverId },
          asker,
          (state, { orgId, timeMs }) => produceStateAfterChangeSteeringWheelDriver(state, { ...args, orgId, timeMs }),
          [],
        ),
      );
      return true;
    },

    /**
     * The phone signs out with all who are on it: each leaves the vehicle, in the status that was chosen for him. But not who
     * goes on with another phone.
     */
    signOutFromVehicle(
      _: unknown,
      args: SessionArgs & {
        sessionUUID: string;
        dutyStatusChanges?: readonly { driverId: number; dutyStatus: number }[] | null;
      },
      asker: Asker,
    ) {
      const { driverId, vehicleId, sessionUUID } = args;
      const timeMs = notAfterNow(args.timeMs, asker);
      const changes = args.dutyStatusChanges ?? [];
      for (const change of changes) assertMayActFor(change.driverId, asker);
      const inVehicle = sessionsOfVehicle(vehicleId).filter((session) => isOpenAt(session, timeMs));
      const { driverIds: onPhone = [] } = asker.session;
      const isLeaving = new Map(
        [driverId, ...onPhone, ...changes.map((one) => one.driverId), ...inVehicle.map((one) => one.driverId)].map(
          (id) => [id, mayActFor(id, asker) && !isAtWorkElsewhere(id, asker.session, timeMs)],
        ),
      );
      for (const [id, leaves] of isLeaving) {
        if (!leaves) continue;
        takeBackGiven(id, timeMs);
        separateWhatGoesOnElsewhere(id, asker.session, timeMs);
      }
      changeSessions(
        args,
        asker,
        (state, who) =>
          isLeaving.get(driverId)
            ? produceStateAfterSignOutOfVehicle(state, {
                ...who,
                sessionUuid: uuidOfPartAt(driverId, sessionUUID, timeMs),
              })
            : state,
        [],
      );
      for (const session of inVehicle) {
        if (session.driverId !== driverId && isLeaving.get(session.driverId)) endSessionAt(session.driverId, timeMs);
      }
      for (const [id, leaves] of isLeaving) {
        // Somebody may have taken the vehicle, which his phone hasn't heard: if he puts this off, he doesn't take it back.
        const wasAboard = inVehicle.some((session) => session.driverId === id);
        if (!mayActFor(id, asker)) continue;
        noteSignOut(id, asker.session, timeMs, !leaves || !wasAboard);
        if (!leaves) takeBackLeaving(id, timeMs);
      }
      for (const change of changes.filter((one) => isLeaving.get(one.driverId))) {
        recordSignOut({ driverId: change.driverId, backendDutyStatus: change.dutyStatus, vehicleId, atMs: timeMs });
      }
      return true;
    },
  },
} satisfies Resolvers;
