/*
 * Defines what the duty status page can ask of the store: keep a choice or a text, explain a
 * dimmed status, save, or leave. The creators hold no logic beyond shaping the payload. Saving and
 * submitting are made by one factory, so the option to keep the page has the same form in both and
 * can be handed from the first to the second.
 */
import { makeActionCreator, makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DisabledDutyStatusReasonId } from '#driver/hos/duty_status/duty_status_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

export const driverHosDutyStatusChangeComponentSetSelectedDutyStatus = makeSimpleActionCreator<DutyStatusId>(
  'DRIVER_HOS_DUTY_STATUS_CHANGE_COMPONENT_SET_SELECTED_DUTY_STATUS',
);
export const driverHosDutyStatusChangeComponentShowDisabledDutyStatusPrompt =
  makeSimpleActionCreator<DisabledDutyStatusReasonId>(
    'DRIVER_HOS_DUTY_STATUS_CHANGE_COMPONENT_SHOW_DISABLED_DUTY_STATUS_PROMPT',
  );
/**
 * Undefined stands for no remark.
 */
export const driverHosDutyStatusChangeComponentSaveRemark = makeSimpleActionCreator<string | undefined>(
  'DRIVER_HOS_DUTY_STATUS_CHANGE_COMPONENT_SAVE_REMARK',
);
/**
 * Undefined stands for no typed location, which may lead to a question or an objection on saving.
 */
export const driverHosDutyStatusChangeComponentSaveManualLocation = makeSimpleActionCreator<string | undefined>(
  'DRIVER_HOS_DUTY_STATUS_CHANGE_COMPONENT_SAVE_MANUAL_LOCATION',
);

export interface DutyStatusSubmitOptions {
  /** The change comes from a prompt over some other page, which has to stay. */
  readonly keepsPage?: boolean | undefined;
}

/**
 * The type is given twice, to the creator and to each action it makes; the two must agree for a
 * guard to recognize the action.
 */
function makeSubmitActionCreator(type: string) {
  // biome-ignore lint/suspicious/noConfusingVoidType: it lets the creator be called without options
  return makeActionCreator<DutyStatusSubmitOptions | void, DutyStatusSubmitOptions>({
    type,
    // The payload is always an object: a call without options and one with keepsPage false both
    // give {}, so readers need no check for a missing payload.
    actionCreator: (options) => ({ type, payload: options?.keepsPage ? { keepsPage: true } : {} }),
  });
}

/** The Save button: asks and checks before it submits. */
export const driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt = makeSubmitActionCreator(
  'DRIVER_HOS_DUTY_STATUS_CHANGE_COMPONENT_SAVE_OR_SHOW_OFF_DUTY_SIGN_OUT_PROMPT',
);
/** Records the change as it stands, unchecked. */
export const driverHosDutyStatusChangeComponentSubmit = makeSubmitActionCreator(
  'DRIVER_HOS_DUTY_STATUS_CHANGE_COMPONENT_SUBMIT',
);
/**
 * Marks the change to off duty as the start of a sign-out, which the driver can still cancel.
 */
export const driverHosDutyStatusChangeComponentStartOffDutySignOutFlow = makePayloadlessActionCreator(
  'DRIVER_HOS_DUTY_STATUS_CHANGE_COMPONENT_START_OFF_DUTY_SIGN_OUT_FLOW',
);
export const driverHosDutyStatusChangeComponentCancel = makePayloadlessActionCreator(
  'DRIVER_HOS_DUTY_STATUS_CHANGE_COMPONENT_CANCEL',
);
export const driverHosDutyStatusChangeComponentReset = makePayloadlessActionCreator(
  'DRIVER_HOS_DUTY_STATUS_CHANGE_COMPONENT_RESET',
);
