/*
 * Keeps the exemption row that the driver pressed last and turns exemption actions into work for
 * commands. Selecting a row replaces the slice and leads to the claim page, while toggling,
 * claiming, withdrawing and the two deferral prompt actions leave the slice as it is and hand over
 * a command. An action that no guard matches gets the same state object back.
 */
import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import {
  driverHosExemptionsConfirmDeferralOffDutyDayTwoPromptCommand,
  driverHosExemptionsShowDeferralOffDutyDayTwoPromptCommand,
} from '#driver/hos/exemptions/deferral_prompt_commands.ts';
import {
  driverHosExemptionsClaimExemption,
  driverHosExemptionsConfirmDeferralOffDutyDayTwoPrompt,
  driverHosExemptionsSelectExemption,
  driverHosExemptionsShowDeferralOffDutyDayTwoPrompt,
  driverHosExemptionsToggleExemption,
  driverHosExemptionsUnclaimExemption,
} from '#driver/hos/exemptions/exemptions_actions.ts';
import {
  driverHosExemptionsClaimExemptionCommand,
  driverHosExemptionsToggleExemptionCommand,
  driverHosExemptionsUnclaimExemptionCommand,
} from '#driver/hos/exemptions/exemptions_commands.ts';
import type { DriverHosExemptionsState } from '#driver/hos/exemptions/exemptions_state.ts';
import { initialDriverHosExemptionsState } from '#driver/hos/exemptions/exemptions_state.ts';
import { navigateToDriverHosExemptionsClaimPage } from '#navigation/navigate_to_driver_actions.ts';

export const driverHosExemptionsReducer: Reducer<DriverHosExemptionsState> = (state, action) => {
  // Drops the selection at sign-out, so the next driver does not start with a row that someone
  // else pressed.
  if (globalResetStateOnSignout.guard(action)) return initialDriverHosExemptionsState;
  if (driverHosExemptionsSelectExemption.guard(action)) {
    // The new state is built from these three fields and not spread over the old one, so a row
    // without claimedForMs also wipes the time left by the row before it.
    const { selectedExemption, claimedForMs, hasClaimed } = action.payload;
    return withActions({ selectedExemption, claimedForMs, hasClaimed }, navigateToDriverHosExemptionsClaimPage());
  }
  if (driverHosExemptionsToggleExemption.guard(action))
    return withSilentSideEffect(state, driverHosExemptionsToggleExemptionCommand(action));
  if (driverHosExemptionsClaimExemption.guard(action))
    return withSilentSideEffect(state, driverHosExemptionsClaimExemptionCommand(action));
  if (driverHosExemptionsUnclaimExemption.guard(action))
    return withSilentSideEffect(state, driverHosExemptionsUnclaimExemptionCommand(action));
  // The two prompt commands are made without the action, unlike the three above, which receive it
  // whole.
  if (driverHosExemptionsShowDeferralOffDutyDayTwoPrompt.guard(action))
    return withSilentSideEffect(state, driverHosExemptionsShowDeferralOffDutyDayTwoPromptCommand());
  if (driverHosExemptionsConfirmDeferralOffDutyDayTwoPrompt.guard(action))
    return withSilentSideEffect(state, driverHosExemptionsConfirmDeferralOffDutyDayTwoPromptCommand());
  return state;
};
