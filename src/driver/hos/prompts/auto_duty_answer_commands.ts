/** Tells the backend what the driver answered. His log has it already. */
import type { Action } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { dutyStatusIdToBackendProtoId } from '#design_system/duty_status/duty_status_entries.ts';
import type { AutoDutyPromptAnswer } from '#driver/hos/duty_status/duty_status_types.ts';
import { enqueueHosMutation } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { ON_DUTY_ID, PERSONAL_CONVEYANCE_ID, YARD_MOVE_ID } from '#hos_rules/duty_status_constants.ts';

/**
 * Both statuses are translated into the backend's ids, because the payload holds the app's own.
 */
export function driverHosUpdateDutyStatusForDrivingStoppedPromptCommand(action: Action<AutoDutyPromptAnswer>): Command {
  return makeCommand('driverHosUpdateDutyStatusForDrivingStoppedPromptCommand', async (_getState, dispatch) => {
    const input = {
      ...inputOf(action.payload),
      newDutyStatus: dutyStatusIdToBackendProtoId(action.payload.newDutyStatus),
      oldDutyStatus: dutyStatusIdToBackendProtoId(action.payload.oldDutyStatus),
    };
    // The mutation is only put into the queue here, together with the action that caused it, so
    // this command does not wait for the backend's reply.
    dispatch(
      enqueueHosMutation(action, { mutation: 'BrixDriverHosDismissAutoDutyStillDrivingPrompt', variables: { input } }),
    );
  });
}

/**
 * The payload does not name the prompt, so the chosen status tells which one was answered: yard
 * move or on duty belongs to the yard move prompt, and the rest to personal conveyance.
 */
export function driverHosUpdateDutyStatusForEngineRestartPromptCommand(action: Action<AutoDutyPromptAnswer>): Command {
  return makeCommand('driverHosUpdateDutyStatusForEngineRestartPromptCommand', async (_getState, dispatch) => {
    const { newDutyStatus } = action.payload;
    if (newDutyStatus === YARD_MOVE_ID || newDutyStatus === ON_DUTY_ID) {
      // On duty gives stillInYm false, and staying in the yard move gives true.
      const input = { ...inputOf(action.payload), stillInYm: newDutyStatus === YARD_MOVE_ID };
      dispatch(
        enqueueHosMutation(action, { mutation: 'BrixDriverHosDismissAutoDutyStillInYMPrompt', variables: { input } }),
      );
    } else {
      // Off duty ends up here and gives stillInPc false.
      const input = { ...inputOf(action.payload), stillInPc: newDutyStatus === PERSONAL_CONVEYANCE_ID };
      dispatch(
        enqueueHosMutation(action, { mutation: 'BrixDriverHosDismissAutoDutyStillInPCPrompt', variables: { input } }),
      );
    }
  });
}

/**
 * Picks the shared fields one by one and respells the ids for the input, so other parts of the
 * answer, such as the added log type, stay out of the mutation.
 */
function inputOf({ createdAtMs, driverId, groupId, orgId, promptedAtMs, vehicleId }: AutoDutyPromptAnswer) {
  return { createdAtMs, driverID: driverId, groupID: groupId, orgID: orgId, promptedAtMs, vehicleID: vehicleId };
}
