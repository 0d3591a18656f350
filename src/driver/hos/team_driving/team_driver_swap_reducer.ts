import {
  guardMutationFailure,
  guardMutationSuccess,
  isOutcomeOfFormerDriver,
} from '#connection/mutations/mutation_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { mutations } from '#documents/operations.ts';
import { enqueueEditRefusalAlert } from '#driver/hos/graph_edit/edit_refusal_actions.ts';
import type { EditRefusalTexts } from '#driver/hos/graph_edit/graph_edit_constants.ts';
import { editRefusals } from '#driver/hos/graph_edit/graph_edit_constants.ts';
import {
  driverHosSubmitTeamDriverSwap,
  driverHosTeamDriverSwapSetPendingCreation,
} from '#driver/hos/team_driving/team_driver_swap_actions.ts';
import {
  driverHosSubmitTeamDriverSwapCommand,
  driverHosSubmitTeamDriverSwapSuccessCommand,
} from '#driver/hos/team_driving/team_driver_swap_commands.ts';
import type { DriverHosTeamDriverSwapState } from '#driver/hos/team_driving/team_driver_swap_state.ts';
import { initialDriverHosTeamDriverSwapState } from '#driver/hos/team_driving/team_driver_swap_state.ts';

type State = DriverHosTeamDriverSwapState;

export function driverHosTeamDriverSwapReducer(state: State, action: Action): ReducerResult<State> {
  if (globalResetStateOnSignout.guard(action)) return initialDriverHosTeamDriverSwapState;
  if (driverHosTeamDriverSwapSetPendingCreation.guard(action)) return { isPendingSwapCreation: action.payload };
  if (driverHosSubmitTeamDriverSwap.guard(action))
    return withSilentSideEffect(state, driverHosSubmitTeamDriverSwapCommand(action));
  if (isOutcomeOfFormerDriver(action)) return state;
  if (guardMutationSuccess(mutations.BrixDriverCreateTeamDriverSwap, action)) {
    return action.payload.result?.createTeamDriverSwapFromDriver
      ? withSilentSideEffect(state, driverHosSubmitTeamDriverSwapSuccessCommand)
      : withRefusal(state, editRefusals.codriverNotReady);
  }
  if (guardMutationFailure(mutations.BrixDriverCreateTeamDriverSwap, action))
    return withRefusal(state, editRefusals.swapNotSent);
  return state;
}

function withRefusal(state: State, texts: EditRefusalTexts): ReducerResult<State> {
  return withActions(state, driverHosTeamDriverSwapSetPendingCreation(false), enqueueEditRefusalAlert(texts));
}
