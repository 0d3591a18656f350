import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DriverHosExemptionsState } from '#driver/hos/exemptions/exemptions_state.ts';

/** Opens the page on which it is claimed. */
export const driverHosExemptionsSelectExemption = makeSimpleActionCreator<DriverHosExemptionsState>(
  'DRIVER_HOS_EXEMPTIONS_SELECT_EXEMPTION',
);
/** Claims the selected exemption, or withdraws the claim. */
export const driverHosExemptionsToggleExemption = makeSimpleActionCreator<{ readonly notes: string }>(
  'DRIVER_HOS_EXEMPTIONS_TOGGLE_EXEMPTION',
);

/** Only for exemptions that hold for a shift, beside the change of the chart; so is the next. */
export const driverHosExemptionsClaimExemption = makeSimpleActionCreator<{ readonly remark: string }>(
  'DRIVER_HOS_EXEMPTIONS_CLAIM_EXEMPTION',
);
export const driverHosExemptionsUnclaimExemption = makePayloadlessActionCreator(
  'DRIVER_HOS_EXEMPTIONS_UNCLAIM_EXEMPTION',
);

export const driverHosExemptionsShowDeferralOffDutyDayTwoPrompt = makePayloadlessActionCreator(
  'DRIVER_HOS_EXEMPTIONS_SHOW_DEFERRAL_OFF_DUTY_DAY_TWO_PROMPT',
);
export const driverHosExemptionsConfirmDeferralOffDutyDayTwoPrompt = makePayloadlessActionCreator(
  'DRIVER_HOS_EXEMPTIONS_CONFIRM_DEFERRAL_OFF_DUTY_DAY_TWO_PROMPT',
);
