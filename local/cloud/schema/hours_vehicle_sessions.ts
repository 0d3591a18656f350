/*
 * Changes who is signed in to a vehicle, as driver or passenger, when a phone asks for it. Most
 * mutations go through one helper, which limits the time, checks the access and lets a producer
 * from the driver's app make the new state. Signing out works without a producer: it ends the open
 * sessions on the vehicle and then records the chosen duty statuses.
 */
import {
  produceStateAfterChangeSteeringWheelDriver,
  produceStateAfterLeaveVehicle,
  produceStateAfterPassengerSignInToVehicle,
  produceStateAfterSignInToVehicle,
} from '#driver/hos/vehicle_sessions/vehicle_session_producers.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { leaveTimetable } from '../../fleet/simulation.ts';
import { assertMayActFor, mayActFor } from '../access.ts';
import { vehicles } from '../demo/vehicles.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { ownerOf } from '../hours/hours_settings.ts';
import { isOpenAt } from '../hours/log_lookups.ts';
import { applyProducer, byDriverAt, notAfterNow } from '../hours/phone_producers.ts';
import { endSessionAt, recordSignOut } from '../hours/sign_outs.ts';
import { assertWasVehicleOfDriver, sessionsOfVehicle } from '../hours/vehicle_sessions.ts';

interface SessionArgs {
  readonly driverId: number;
  readonly vehicleId: number;
  readonly timeMs: number;
}

/** Changes the sessions with the ids that the cloud holds: those that the phone sends are only its word. */
function changeSessions(
  args: SessionArgs,
  asker: Asker,
  produce: (state: DriverHosEldState, who: SessionArgs & { orgId: number; groupId: number }) => DriverHosEldState,
): true {
  const { driverId, vehicleId } = args;
  // The limited time serves both as the moment of the change and as the time inside the new state,
  // so the two cannot differ.
  const timeMs = notAfterNow(args.timeMs, asker);
  assertMayActFor(driverId, asker);
  assertWasVehicleOfDriver(driverId, vehicleId);
  // The producer gets the organization and group that ownerOf finds for the driver. Only the
  // vehicle and the limited time are added from the request, so other fields that a phone sends do
  // not slip in here.
  applyProducer(driverId, byDriverAt(timeMs), (state) => produce(state, { ...ownerOf(driverId), vehicleId, timeMs }));
  return true;
}

export const resolvers = {
  Mutation: {
    signInToVehicle(_: unknown, args: ArgsOf<'BrixDriverSignInToVehicle'>, asker: Asker) {
      // changeSessions checks this again, but the timetable is left before that, and a request
      // that is refused here must not have caused it.
      assertMayActFor(args.driverId, asker);
      // The vehicle leaves its timetable first. That ends the shift of the driver who kept it, before the new session
      // begins.
      if (vehicles.find(args.vehicleId)) leaveTimetable(args.vehicleId);
      // A null for the session to be forced out becomes undefined, so the producer meets a missing
      // id in one form only.
      return changeSessions(args, asker, (state, who) =>
        produceStateAfterSignInToVehicle(state, {
          ...who,
          sessionUuid: args.sessionUUID,
          forceSignOutSessionUuid: args.forceSignOutSessionUUID ?? undefined,
        }),
      );
    },

    signInPassengerToVehicle: (_: unknown, args: ArgsOf<'BrixDriverSignInPassengerToVehicle'>, asker: Asker) =>
      changeSessions(args, asker, (state, who) =>
        produceStateAfterPassengerSignInToVehicle(state, { ...who, sessionUUID: args.sessionUUID }),
      ),

    leaveVehicle: (_: unknown, args: ArgsOf<'BrixDriverLeaveVehicle'>, asker: Asker) =>
      changeSessions(args, asker, (state, who) =>
        produceStateAfterLeaveVehicle(state, { ...who, sessionUuid: args.sessionUUID }),
      ),

    changeSteeringWheelDriver(_: unknown, args: ArgsOf<'BrixDriverChangeSteeringWheelDriver'>, asker: Asker) {
      // Two drivers are involved: the new one is checked here, the old one in changeSessions, and
      // the change is applied to the old one's state.
      assertMayActFor(args.newDriverId, asker);
      // The order of the spread matters: orgId and the limited timeMs come last and replace what
      // the phone sent.
      return changeSessions({ ...args, driverId: args.oldDriverId }, asker, (state, { orgId, timeMs }) =>
        produceStateAfterChangeSteeringWheelDriver(state, { ...args, orgId, timeMs }),
      );
    },

    /** The phone signs out with all who are on it: each leaves the vehicle, in the status that was chosen for him. */
    signOutFromVehicle(
      _: unknown,
      args: SessionArgs & { dutyStatusChanges?: readonly { driverId: number; dutyStatus: number }[] | null },
      asker: Asker,
    ) {
      const { driverId, vehicleId } = args;
      const atMs = notAfterNow(args.timeMs, asker);
      const changes = args.dutyStatusChanges ?? [];
      // Everyone named is checked before anything changes, so one person whom the asker may not
      // act for stops the whole sign-out.
      for (const id of [driverId, ...changes.map((change) => change.driverId)]) assertMayActFor(id, asker);
      assertWasVehicleOfDriver(driverId, vehicleId);
      for (const held of sessionsOfVehicle(vehicleId)) {
        // A session of somebody else whom the asker may not act for is passed over, not refused,
        // and stays open.
        if (isOpenAt(held, atMs) && mayActFor(held.driverId, asker)) endSessionAt(held.driverId, atMs);
      }
      // Someone whose session ended above but who has no entry here gets no duty status recorded
      // by this loop.
      for (const change of changes) {
        recordSignOut({ driverId: change.driverId, backendDutyStatus: change.dutyStatus, vehicleId, atMs });
      }
      return true;
    },
  },
} satisfies Resolvers;
