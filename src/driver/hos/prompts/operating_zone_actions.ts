/** A driver in Canada who crosses the 60th parallel confirms the other zone's rules. */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { OperatingZonePromptAnswer, OperatingZonePromptShown } from '#driver/hos/prompts/operating_zone_types.ts';

/** Looks for a crossing about which the driver has not been asked. */
export const driverHosShowOperatingZoneChangedPrompt = makePayloadlessActionCreator(
  'DRIVER_HOS_SHOW_OPERATING_ZONE_CHANGED_PROMPT',
);
export const driverHosOperatingZoneChangedPromptShown = makeSimpleActionCreator<OperatingZonePromptShown>(
  'DRIVER_HOS_OPERATING_ZONE_CHANGED_PROMPT_SHOWN',
);
export const driverHosOperatingZoneChangedPromptConfirmed = makeSimpleActionCreator<OperatingZonePromptAnswer>(
  'DRIVER_HOS_OPERATING_ZONE_CHANGED_PROMPT_CONFIRMED',
);
