/**
 * A swap is sent at once and never queued: the backend may refuse it, and the driver must hear that while he is there.
 */

import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { globalMutate } from '#connection/mutations/mutation_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { deviceRandom } from '#device/system/random.ts';
import { enqueueEditRefusalAlert } from '#driver/hos/graph_edit/edit_refusal_actions.ts';
import { editRefusals } from '#driver/hos/graph_edit/graph_edit_constants.ts';
import { driverHosTeamDriverSwapSetPendingCreation } from '#driver/hos/team_driving/team_driver_swap_actions.ts';
import {
  selectDriverHosTeamDriverSwapEndTimeMs,
  selectDriverHosTeamDriverSwapSelectedCodriverId,
  selectDriverHosTeamDriverSwapSelectedCodriverName,
  selectDriverHosTeamDriverSwapStartTimeMs,
  selectDriverHosTeamDriverSwaps,
} from '#driver/hos/team_driving/team_driver_swap_selectors.ts';
import { overlapsWithPendingTeamDriverSwap } from '#driver/hos/team_driving/team_driving_segments.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { globalClearForm } from '#frame/forms/forms_actions.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { makeClosePageCommand } from '#navigation/navigation_commands.ts';

export function driverHosSubmitTeamDriverSwapCommand(_submit: Action): Command<void> {
  return makeCommand('driverHosSubmitTeamDriverSwapCommand', async (getState, dispatch) => {
    const state = getState();
    const steeringDriverId = selectDriverCurrentDriverId(state);
    const orgId = selectDriverOrgId(state) ?? undefined;
    const startAtMs = selectDriverHosTeamDriverSwapStartTimeMs(state);
    const endAtMs = selectDriverHosTeamDriverSwapEndTimeMs(state);
    const codriverId = selectDriverHosTeamDriverSwapSelectedCodriverId(state);
    const codriverName = selectDriverHosTeamDriverSwapSelectedCodriverName(state);
    const isFormComplete = codriverId !== cleanFormValue && startAtMs !== cleanFormValue && endAtMs !== cleanFormValue;
    if (steeringDriverId === undefined || orgId === undefined || !codriverName || !isFormComplete) {
      const known = { steeringDriverId, codriverId, orgId, startAtMs, endAtMs, codriverName };
      throw new Error(`Missing one of: ${JSON.stringify(known)}`);
    }
    if (overlapsWithPendingTeamDriverSwap(startAtMs, endAtMs, selectDriverHosTeamDriverSwaps(state))) {
      return dispatch(enqueueEditRefusalAlert(editRefusals.pendingSwap));
    }
    const initiatedAtMs = selectGlobalNowMsWithSecondsPrecision(state);
    const variables = { endAtMs, initiatedAtMs, orgId, startAtMs, steeringDriverId, codriverId };
    dispatch(globalMutate('BrixDriverCreateTeamDriverSwap', variables, deviceRandom.current.uuid()));
    dispatch(driverHosTeamDriverSwapSetPendingCreation(true));
  });
}

export const driverHosSubmitTeamDriverSwapSuccessCommand = makeCommand(
  'driverHosSubmitTeamDriverSwapSuccessCommand',
  async (getState, dispatch) => {
    // A download may have changed the day since, and taken the name with it. The swap is made all the same.
    const driverName = selectDriverHosTeamDriverSwapSelectedCodriverName(getState());
    dispatch(driverHosTeamDriverSwapSetPendingCreation(false));
    dispatch(globalClearForm('driverHosTeamDriverSwap'));
    await makeClosePageCommand(KorvaneDriverPaths.hosDailyLogEdit)(getState, dispatch);
    dispatch(
      globalCreateToastMessage({
        id: 'hos-drive',
        icon: 'check',
        title: { id: 'hos-label-swap-submitted' },
        ...(driverName && { message: { id: 'hos-label-swap-submitted-description', variables: { driverName } } }),
      }),
    );
  },
);
