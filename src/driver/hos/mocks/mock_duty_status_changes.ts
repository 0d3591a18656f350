/** What the actions of two changes carry, as their samples show it. */

import type { AutoDutyPromptAnswer, DutyStatusRangeEdit } from '#driver/hos/duty_status/duty_status_types.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { getDriverId1, getGroupId1, getOrgId1, getVehicleId1 } from '#mocks/mock_identities_constants.ts';

const sampleChange = {
  driverId: getDriverId1(),
  groupId: getGroupId1(),
  orgId: getOrgId1(),
  createdAtMs: 10_000,
  hasEnableEditingPreviouslyUnassignedTime: false,
};

export const mockSyncedDismissAutoDutyPromptPayload: AutoDutyPromptAnswer = {
  ...sampleChange,
  oldDutyStatus: DutyStatusId.Driving,
  promptedAtMs: 5000,
  newDutyStatus: DutyStatusId.OnDuty,
  vehicleId: getVehicleId1(),
};

export const mockSetDutyStatusForTimeRangePayload: DutyStatusRangeEdit = {
  ...sampleChange,
  startMs: 5000,
  endMs: 10_000,
  dutyStatus: DutyStatusId.OnDuty,
};
