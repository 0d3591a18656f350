/** Where trees come from: the backend at a sign-in, and a stop on arrival. */

import { driverFetchWizardsComplete } from '#accounts/driver_auth_actions.ts';
import { selectDriverAuthId, selectDriverHasReceivedWizardData } from '#accounts/driver_auth_selectors.ts';
import { selectDriverAllDriverIds, selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import { withConnection } from '#connection/session/with_connection_commands.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { queries } from '#documents/operations.ts';
import { makePrepareWizardAction } from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import { selectDriverDispatchRoutesAll } from '#driver/dispatch/driver_dispatch_routes_selectors.ts';
import { findStop } from '#driver/dispatch/route_rules.ts';
import { showUnreadableWizardAlert } from '#driver/wizard_flow/wizard_alert_commands.ts';
import { findNextWizardNode } from '#driver/wizard_flow/wizard_progress_commands.ts';
import {
  driverAbandonWizard,
  driverSetCurrentWizard,
  driverSetCurrentWizardActiveStatus,
  driverUpdateCurrentWizardNode,
  driverUpdateStoreWizards,
  driverUpdateWizardStoreWithWizard,
  driverWizardTreeValidationFailed,
} from '#driver/wizards/driver_wizards_actions.ts';
import {
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardNode,
  selectDriverIsFillingInWizardForm,
  selectDriverWizards,
  selectDriverWizardsState,
  selectDriverWizardsStateStore,
} from '#driver/wizards/driver_wizards_selectors.ts';
import { DriverWizardAbandonReason } from '#driver/wizards/wizard_node_constants.ts';
import { isWizardTreeCollection, parseWizardText, parseWizardTreeString } from '#driver/wizards/wizard_tree.ts';
import type { DispatchJobWizard, StopWithWizard } from '#driver/wizards/wizard_tree_types.ts';
import { DriverWizardTypes } from '#driver/wizards/wizard_type_constants.ts';
import { selectDriverHasWizards } from '#frame/feature_flags/driver_features_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { makePath } from '#navigation/route_matching.ts';

/** A task of either sign-in, for whoever has just signed in. It goes on without wizards where none can be had. */
export function driverFetchWizardsCommand(isPassenger: boolean): Command {
  return makeCommand('driverFetchWizardsCommand', async (getState, dispatch) => {
    const state = getState();
    const driverId = selectDriverAuthId(state);
    if (!driverId) return;
    if (selectDriverHasWizards(state) && !selectDriverHasReceivedWizardData(state)[driverId]) {
      // Without a connection the task runs out of time, and the next start of the app asks again.
      await withConnection(getState, dispatch);
      const answer = await queryOnce(getState, dispatch, queries.BrixDriverWizards, { driverId }).catch(
        () => undefined,
      );
      // The answer may be later than the task's limit, and than the driver's sign-out.
      if (!isSignedIn(getState(), driverId)) return;
      storeFetchedWizards(parseWizardText(answer?.driver?.mobileAppWizards), driverId, getState, dispatch);
    }
    dispatch(driverFetchWizardsComplete({ driverId, isPassenger }));
  });
}

function isSignedIn(state: RootState, driverId: number): boolean {
  return selectDriverAuthId(state) === driverId || selectDriverAllDriverIds(state).includes(driverId);
}

/** The routes may have been faster: the tasks of the stop at which the driver signs in are there already. */
function storeFetchedWizards(wizards: unknown, driverId: number, getState: GetState, dispatch: Dispatch): void {
  if (isWizardTreeCollection(wizards)) {
    const { driverStopArrivalWizard } =
      selectDriverWizardsStateStore(getState()).driverWizards[driverId]?.wizards ?? {};
    const ofStop = driverStopArrivalWizard && { driverStopArrivalWizard };
    dispatch(driverUpdateStoreWizards({ wizards: { ...ofStop, ...wizards }, driverId }));
  } else if (wizards !== undefined) {
    dispatch(driverWizardTreeValidationFailed());
    dispatch(showUnreadableWizardAlert());
  }
}

/** The stop's wizard takes the place of any other, and waits for the driver to enter it. */
export function driverSetRouteStopArrivalWizardCommand({
  wizard,
  dispatchRouteId,
  dispatchJobId,
}: StopWithWizard): Command {
  return makeCommand('driverSetRouteStopArrivalWizardCommand', async (getState, dispatch) => {
    const state = getState();
    // Before the new tree is stored: the step of the last stop must never be looked up in it.
    if (selectDriverCurrentWizardNode(state)) {
      dispatch(driverAbandonWizard({ abandonReason: DriverWizardAbandonReason.OverrideWizard }));
    }
    dispatch(driverUpdateWizardStoreWithWizard({ wizard }));

    const tree = parseWizardTreeString(wizard.wizardTree);
    const firstNode = tree && findNextWizardNode(state, tree).nextNode;
    if (!firstNode) return;
    const exitDestination = makePath(KorvaneDriverPaths.dispatchJob, { dispatchRouteId, dispatchJobId });
    dispatch(driverUpdateCurrentWizardNode({ nodeUuid: firstNode.id }));
    dispatch(driverSetCurrentWizard({ wizardType: DriverWizardTypes.driverStopArrivalWizard, exitDestination }));
  });
}

/**
 * The tasks end at once: the same download may say that the driver has reached the next stop, whose tasks would end in
 * their place.
 */
export const driverEndWizardOfStopCommand = makeCommand('driverEndWizardOfStopCommand', async (getState, dispatch) => {
  if (!selectDriverIsFillingInWizardForm(getState()))
    dispatch(driverAbandonWizard({ abandonReason: DriverWizardAbandonReason.Expired }));
});

/**
 * The tasks of a waiting stop begin once the driver has closed the form for which they wait, or has turned to another
 * page, which stays. A running sign-in wizard is finished first.
 */
export const driverTakeUpWaitingStopCommand = makeCommand(
  'driverTakeUpWaitingStopCommand',
  async (getState, dispatch) => {
    const state = getState();
    const { waitingDispatchJobId, currentWizardName } = selectDriverWizardsState(state) ?? {};
    const isActive = selectDriverCurrentWizardIsActive(state);
    const isSigningIn = isActive && currentWizardName === DriverWizardTypes.driverSigninWizard;
    const stop = findStop(selectDriverDispatchRoutesAll(state), waitingDispatchJobId);
    const prepare = stop && makePrepareWizardAction(stop);
    if (!prepare || isSigningIn || selectDriverIsFillingInWizardForm(state)) return;
    if (isActive) dispatch(driverSetCurrentWizardActiveStatus({ isActive: false }));
    dispatch(prepare);
  },
);

/** For the driver whose data the app shows: of a team, he need not be the one who signed in last. */
export function driverUpdateWizardStoreWithWizardCommand({ wizard }: { readonly wizard: DispatchJobWizard }): Command {
  return makeCommand('driverUpdateWizardStoreWithWizardCommand', async (getState, dispatch) => {
    const state = getState();
    const tree = parseWizardTreeString(wizard.wizardTree);
    const driverId = selectDriverCurrentDriverId(state);
    if (!tree || !driverId) return;
    dispatch(
      driverUpdateStoreWizards({ driverId, wizards: { ...selectDriverWizards(state), [wizard.wizardType]: tree } }),
    );
  });
}
