/*
 * Turns the actions of the rating questions at sign-out into commands and leaves the slice's state
 * as it was. The action that records a step is recognised by its guard, and its command is built
 * from the action itself. Six others are looked up by type among ready commands. Whatever matches
 * neither gets the same state back, with no command.
 */
import type { Command, Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import {
  driverCancelFeedbackAndSignout,
  driverRecordSignoutRatingFlowAction,
  driverSendToRateThenSignout,
  driverShowFeedbackOrCancelPrompt,
  driverShowLoveHateClosePrompt,
  driverShowRateOrCancelPrompt,
  driverSubmitFeedbackAndSignout,
} from '#driver/auth_flows/sign_out/rating/signout_rating_actions.ts';
import {
  driverCancelFeedbackAndSignoutCommand,
  driverRecordSignoutRatingFlowActionCommand,
  driverSendToRateThenSignoutCommand,
  driverShowFeedbackOrCancelPromptCommand,
  driverShowLoveHateClosePromptCommand,
  driverShowRateOrCancelPromptCommand,
  driverSubmitFeedbackAndSignoutCommand,
} from '#driver/auth_flows/sign_out/rating/signout_rating_commands.ts';
import type { DriverAuthSignoutRatingFlowState } from '#driver/auth_flows/sign_out/rating/signout_rating_state.ts';

/**
 * Keyed by acType, the string that arrives as action.type; an action that has no entry here is
 * passed over without an error.
 */
const commandForAction: ReadonlyMap<string, Command> = new Map<string, Command>([
  [driverShowLoveHateClosePrompt.acType, driverShowLoveHateClosePromptCommand],
  [driverShowFeedbackOrCancelPrompt.acType, driverShowFeedbackOrCancelPromptCommand],
  [driverShowRateOrCancelPrompt.acType, driverShowRateOrCancelPromptCommand],
  [driverSendToRateThenSignout.acType, driverSendToRateThenSignoutCommand],
  [driverCancelFeedbackAndSignout.acType, driverCancelFeedbackAndSignoutCommand],
  [driverSubmitFeedbackAndSignout.acType, driverSubmitFeedbackAndSignoutCommand],
]);

export const driverAuthSignoutRatingFlowReducer: Reducer<DriverAuthSignoutRatingFlowState> = (state, action) => {
  // Kept out of the map because this command is made anew from what the action carries, while the
  // map holds commands made once.
  if (driverRecordSignoutRatingFlowAction.guard(action)) {
    return withSilentSideEffect(state, driverRecordSignoutRatingFlowActionCommand(action));
  }
  const command = commandForAction.get(action.type);
  return command ? withSilentSideEffect(state, command) : state;
};
