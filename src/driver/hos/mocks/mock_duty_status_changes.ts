/** What the actions of two changes carry, as their samples show it. */

import type { AutoDutyPromptAnswer, DutyStatusRangeEdit } from '#driver/hos/duty_status/duty_status_types.ts';
import { DRIVING_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { getDriverId1, getGroupId1, getOrgId1, getVehicleId1 } from '#mocks/mock_identities_constants.ts';

/**
 * Spread first into both payloads, so they agree on driver, group, organisation and creation time.
 */
const sampleChange = {
  driverId: getDriverId1(),
  groupId: getGroupId1(),
  orgId: getOrgId1(),
  createdAtMs: 10_000,
  hasEnableEditingPreviouslyUnassignedTime: false,
};

/**
 * The prompt appeared at 5000 and was answered at 10,000, five seconds later.
 */
export const mockSyncedDismissAutoDutyPromptPayload: AutoDutyPromptAnswer = {
  ...sampleChange,
  oldDutyStatus: DRIVING_ID,
  promptedAtMs: 5000,
  newDutyStatus: ON_DUTY_ID,
  vehicleId: getVehicleId1(),
};

/**
 * The range ends exactly at `createdAtMs`, so it reaches up to the moment of the edit and not
 * beyond.
 */
export const mockSetDutyStatusForTimeRangePayload: DutyStatusRangeEdit = {
  ...sampleChange,
  startMs: 5000,
  endMs: 10_000,
  dutyStatus: ON_DUTY_ID,
};
