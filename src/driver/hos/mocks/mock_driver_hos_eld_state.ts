/** Samples of the slice of the hours, and of changes that wait in its queue. */

import { QueueId } from '#connection/queues/queue_constants.ts';
import { deviceRandom } from '#device/system/random.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { mockHosPendingCarrierEdit, mockVehicleAssignment } from '#driver/hos/mocks/mock_hos_records.ts';
import { mockIgnoredSegments, mockUnassignedSegments } from '#driver/hos/mocks/mock_unassigned_segments.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { emptyHosStateForDriver, initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverHosDriverState } from '#driver/hos_state/driver_hos_eld_types.ts';
import { mockVehicleFull } from '#driver/vehicles/mock_vehicles.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { getDriverId1, getGroupId1 } from '#mocks/mock_identities_constants.ts';
import { nov_10_2020_8am_Pst } from '#mocks/test_instants_constants.ts';

/**
 * Segments are a keyed object and edits a list, hence the two different empty values. The edit is
 * made anew per call, but `mockUnassignedSegments` is handed over by reference, so states built
 * with segments share it and must not alter it.
 */
export function makeEldState(driverId: number, withSegments: boolean, withEdits: boolean): DriverHosDriverState {
  return {
    ...emptyHosStateForDriver(driverId),
    unassignedDrivingSegments: withSegments ? mockUnassignedSegments : {},
    pendingCarrierEdits: withEdits ? [mockHosPendingCarrierEdit()] : [],
  };
}

/**
 * The given fields win, even over the group id. The merge is shallow: nested parts that are not
 * given are the very objects of the initial state.
 */
export function createMockDriverHosEldState(fields: Partial<DriverHosEldState>): DriverHosEldState {
  return { ...initialDriverHosEldState, groupId: getGroupId1(), ...fields };
}

const driverId = getDriverId1();
/**
 * Built once when the module loads and shared by both samples with a vehicle.
 */
const stateByDriverId = { [driverId]: makeEldState(driverId, true, true) };

/**
 * The vehicle's id goes into both `vehicleId` and `vehicle.id`, so the two agree. Without `endMs`
 * the assignment is made with an undefined end.
 */
function stateInVehicle(endMs?: number) {
  const { id, name, vehicleVin } = mockVehicleFull;
  const assignment = mockVehicleAssignment(nov_10_2020_8am_Pst, endMs, {
    vehicleId: id,
    sessionUuid: '6f0c2a9e-3d41-4b7a-9c58-1e2f3a4b5c6d',
    vehicle: { name, vehicleVin, id },
  });
  // Assignments and states are keyed by the same driver, so a lookup by that id finds both.
  return createMockDriverHosEldState({ vehicleAssignments: { [driverId]: [assignment] }, stateByDriverId });
}

export const mockDriverHosEldState = stateInVehicle();
/**
 * Ends one millisecond after it starts, the shortest assignment with an end that still has a
 * length.
 */
export const mockDriverHosEldStateWithEndMs = stateInVehicle(nov_10_2020_8am_Pst + 1);

/**
 * Keeps the unassigned segments but has no pending edits. No vehicle assignments are given, so
 * those of the initial state apply.
 */
function stateWithLogs(...hosLogs: HosLog[]) {
  const driver = { ...makeEldState(driverId, true, false), ignoredHosTimeRanges: mockIgnoredSegments, hosLogs };
  return createMockDriverHosEldState({ stateByDriverId: { [driverId]: driver } });
}

/**
 * Both times are five times the id: log 1 lies at 5 ms and log 2 at 10 ms, so ascending ids are
 * also in order of time.
 */
const implicitLog = (id: number, ownerId: number): HosLog => ({
  id,
  clientCreatedAtMs: 5 * id,
  driverId: ownerId,
  dutyStatus: ON_DUTY_ID,
  groupId: 6,
  logAtMs: 5 * id,
  orgId: 5,
  vehicleId: 7,
  logType: LOG_TYPE.IMPLICIT_DUTY_CHANGE,
});

export const mockDriverHosEldStateWithNoLogs = stateWithLogs();
export const mockDriverHosEldStateWithImplicitDutyChangeLog = stateWithLogs(implicitLog(1, 4));
export const mockDriverHosEldStateWithMultipleImplicitDutyChangeLogs = stateWithLogs(
  implicitLog(1, driverId),
  implicitLog(2, driverId),
);

/** Changes to unassigned driving that wait in the queue of the hours. */
export function makePendingHosEldActions<Segment>(
  items: readonly { readonly mutation: string; readonly segments: readonly Segment[] }[],
) {
  // Each entry gets two separate uuids, one for its place in the queue and one for the mutation
  // inside it. They are drawn when the function is called, so a test that compares whole entries
  // has to control `deviceRandom.current` first. Only the mutation's name and segments vary
  // between items; the other variables are fixed.
  return items.map(({ mutation, segments }) => ({
    uuid: deviceRandom.current.uuid(),
    queueId: QueueId.driverHosEld,
    triggeringSourceAction: 'im an action',
    mutation: {
      uuid: deviceRandom.current.uuid(),
      mutation,
      variables: { vehicleId: 0, orgId: 5, driverId: 4, timeMs: 10_000, sessionUUID: 8, mobileAppId: 0, segments },
    },
    cookieMetadata: { principal: {} },
  }));
}
