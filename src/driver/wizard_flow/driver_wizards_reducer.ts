import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { Command, ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { isChangeOfViewingDriver } from '#driver/current_drivers/co_driver_actions.ts';
import { askLonePassengerCommand } from '#driver/current_drivers/left_out_driver_commands.ts';
import {
  driverWizardAlertAbandonmentCommand,
  driverWizardAlertFailedConditionsCommand,
  driverWizardPressHelpCommand,
  showUnavailableTaskAlert,
} from '#driver/wizard_flow/wizard_alert_commands.ts';
import {
  driverEnterWizardCommand,
  driverExecuteNextWizardNodeCommand,
  driverLeaveWizardCommand,
  driverResumeWizardCommand,
  driverResumeWizardSuccessCommand,
  driverWizardCheckForNodeLoadTimeoutCommand,
} from '#driver/wizard_flow/wizard_progress_commands.ts';
import {
  changeRecord,
  findCurrentNode,
  findCurrentTree,
  findRecord,
  isStopOfWizard,
  restoreDriverWizards,
  withNobodyInWizard,
  withRecord,
} from '#driver/wizard_flow/wizard_record_producers.ts';
import {
  driverNavigateToGoOnDutyPageIfNotOnDutyCommand,
  driverWizardCertifyLogsCommand,
  driverWizardEnterShippingIdsCommand,
  driverWizardStartCarrierEditsIfWeHaveAnyCommand,
  driverWizardStartDocumentsCommand,
  driverWizardStartReviewCarrierAssignmentCommand,
  driverWizardStartReviewUnassignedHoursCommand,
  driverWizardStartSelectTrailerIfWeHaveTrailersCommand,
  driverWizardStartSelectVehicleCommand,
  driverWizardStartTrailerDvirCommand,
  driverWizardStartVehicleDvirCommand,
} from '#driver/wizard_flow/wizard_start_commands.ts';
import {
  driverEndWizardOfStopCommand,
  driverSetRouteStopArrivalWizardCommand,
  driverTakeUpWaitingStopCommand,
  driverUpdateWizardStoreWithWizardCommand,
} from '#driver/wizard_flow/wizard_tree_commands.ts';
import {
  abandonUnreadableWizard,
  driverAbandonWizard,
  driverAttemptAbandonRouteStopWizard,
  driverExecuteNextWizardNode,
  driverFinishWizard,
  driverPauseWizard,
  driverResumeWizard,
  driverResumeWizardSuccess,
  driverSetCurrentWizard,
  driverSetCurrentWizardActiveStatus,
  driverSetDispatchJobWizard,
  driverSkipWizardNode,
  driverStartWizard,
  driverUpdateCurrentNodeStartedAtMs,
  driverUpdateCurrentWizardNode,
  driverUpdateStoreWizards,
  driverUpdateWizardStoreWithWizard,
  driverWizardAlertCurrentNodeIsRequired,
  driverWizardAlertMissingPreconditions,
  driverWizardAlertRouteStopUnavailableTasks,
  driverWizardCertifyLogs,
  driverWizardEnterShippingIds,
  driverWizardGoOnDuty,
  driverWizardModuleDoneLoading,
  driverWizardPerformTrailerDvir,
  driverWizardPerformVehicleDvir,
  driverWizardPressHelp,
  driverWizardReviewCarrierAssignment,
  driverWizardReviewCarrierEdits,
  driverWizardReviewUnassignedHours,
  driverWizardSelectTrailer,
  driverWizardSelectVehicle,
  driverWizardSetExitDestination,
  driverWizardSubmitDocument,
  driverWizardSubmitFeedback,
} from '#driver/wizards/driver_wizards_actions.ts';
import type { DriverWizardState, DriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';
import { initialDriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';
import { DriverWizardAbandonReason } from '#driver/wizards/wizard_node_constants.ts';
import { isReadableWizardNode } from '#driver/wizards/wizard_tree.ts';
import { DriverWizardTypes } from '#driver/wizards/wizard_type_constants.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalClearForm } from '#frame/forms/forms_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

type Result = ReducerResult<DriverWizardsState>;

/** The commands that need nothing from their action, by its type. */
const commandForAction: ReadonlyMap<string, Command> = new Map([
  [driverWizardPressHelp.acType, driverWizardPressHelpCommand],
  [driverWizardSelectVehicle.acType, driverWizardStartSelectVehicleCommand],
  [driverWizardReviewUnassignedHours.acType, driverWizardStartReviewUnassignedHoursCommand],
  [driverWizardSelectTrailer.acType, driverWizardStartSelectTrailerIfWeHaveTrailersCommand],
  [driverWizardEnterShippingIds.acType, driverWizardEnterShippingIdsCommand],
  [driverWizardCertifyLogs.acType, driverWizardCertifyLogsCommand],
  [driverWizardReviewCarrierEdits.acType, driverWizardStartCarrierEditsIfWeHaveAnyCommand],
  [driverWizardGoOnDuty.acType, driverNavigateToGoOnDutyPageIfNotOnDutyCommand],
  [driverWizardPerformVehicleDvir.acType, driverWizardStartVehicleDvirCommand],
  [driverWizardPerformTrailerDvir.acType, driverWizardStartTrailerDvirCommand],
  [driverWizardSubmitDocument.acType, driverWizardStartDocumentsCommand],
  [driverWizardReviewCarrierAssignment.acType, driverWizardStartReviewCarrierAssignmentCommand],
]);

export function driverWizardsReducer(state: DriverWizardsState, action: Action): Result {
  if (globalHeartbeat.guard(action)) {
    const records = Object.values(state.driverWizards);
    const hasStartedNode = records.some((record) => record.currentNodeStartedAtMs !== undefined);
    const isStopWaiting = records.some((record) => record.waitingDispatchJobId !== undefined);
    const checked = hasStartedNode
      ? withSilentSideEffect(state, driverWizardCheckForNodeLoadTimeoutCommand(action))
      : state;
    return isStopWaiting ? withSilentSideEffect(checked, driverTakeUpWaitingStopCommand) : checked;
  }
  if (globalLoaded.guard(action)) return restoreDriverWizards(action.payload.driverWizards);
  if (globalResetStateOnSignout.guard(action)) return initialDriverWizardsState;
  // The driver who takes the phone finds no page that is a step of a wizard.
  if (isChangeOfViewingDriver(action)) return withNobodyInWizard(state);
  const command = commandForAction.get(action.type);
  if (command) return withSilentSideEffect(state, command);
  return (
    reduceTrees(state, action) ??
    reduceEntering(state, action) ??
    reduceSteps(state, action) ??
    reduceLeaving(state, action) ??
    reduceAlerts(state, action) ??
    state
  );
}

function reduceTrees(state: DriverWizardsState, action: Action): Result | undefined {
  if (driverUpdateStoreWizards.guard(action)) {
    const { driverId, wizards } = action.payload;
    return changeRecord(withRecord(state, driverId), driverId, { wizards });
  }
  if (driverUpdateWizardStoreWithWizard.guard(action)) {
    return withSilentSideEffect(state, driverUpdateWizardStoreWithWizardCommand(action.payload));
  }
  if (driverSetDispatchJobWizard.guard(action)) {
    const { driverId, hasToWait, ...stop } = action.payload;
    const { dispatchJobId, dispatchJobName } = stop;
    const known = withRecord(state, driverId);
    if (hasToWait) {
      const isCurrent = isStopOfWizard(findRecord(known, driverId), dispatchJobId);
      return isCurrent ? known : changeRecord(known, driverId, { waitingDispatchJobId: dispatchJobId });
    }
    const changes = {
      currentDispatchJobId: dispatchJobId,
      currentDispatchJobName: dispatchJobName,
      waitingDispatchJobId: undefined,
    };
    return withSilentSideEffect(changeRecord(known, driverId, changes), driverSetRouteStopArrivalWizardCommand(stop));
  }
  return undefined;
}

function reduceEntering(state: DriverWizardsState, action: Action): Result | undefined {
  if (driverStartWizard.guard(action)) {
    const { driverId, wizardType, exitDestination } = action.payload;
    const record = findRecord(state, driverId);
    if (!record || !ownEntry(record.wizards, wizardType)) return state;
    const isOfAnotherWizard = (record.currentWizardName ?? wizardType) !== wizardType;
    const started = changeRecord(state, driverId, {
      currentWizardName: wizardType,
      currentWizardIsActive: true,
      currentWizardExitDestination: exitDestination,
      ...(isOfAnotherWizard && { currentNodeUuid: undefined }),
      // The driver stands at a stop already, and comes to its tasks after these.
      ...(isStopOfWizard(record, record.currentDispatchJobId) && { waitingDispatchJobId: record.currentDispatchJobId }),
    });
    const toggles = wizardType === DriverWizardTypes.driverSigninWizard ? [globalToggleOn('hasShownSigninWizard')] : [];
    return withActions(withSilentSideEffect(started, driverEnterWizardCommand), ...toggles);
  }
  if (driverSetCurrentWizard.guard(action)) {
    const { driverId, wizardType, exitDestination } = action.payload;
    return changeRecord(state, driverId, {
      currentWizardName: wizardType,
      currentWizardIsActive: false,
      currentWizardExitDestination: exitDestination,
    });
  }
  if (driverResumeWizard.guard(action)) return withSilentSideEffect(state, driverResumeWizardCommand(action.payload));
  if (driverResumeWizardSuccess.guard(action)) {
    const { driverId, exitDestination } = action.payload;
    const resumed = findCurrentNode(findRecord(state, driverId))
      ? changeRecord(state, driverId, { currentWizardIsActive: true, currentWizardExitDestination: exitDestination })
      : state;
    return withSilentSideEffect(resumed, driverResumeWizardSuccessCommand);
  }
  if (driverSetCurrentWizardActiveStatus.guard(action)) {
    return changeRecord(state, action.payload.driverId, { currentWizardIsActive: action.payload.isActive });
  }
  return undefined;
}

function reduceSteps(state: DriverWizardsState, action: Action): Result | undefined {
  if (driverExecuteNextWizardNode.guard(action)) {
    return executeNextNode(state, findRecord(state, action.payload.driverId), action.payload.force);
  }
  if (driverSkipWizardNode.guard(action)) return withActions(state, driverExecuteNextWizardNode({}));
  // The form is cleared, or the driver's reason would stand there for the next step that he can't do.
  if (driverWizardSubmitFeedback.guard(action))
    return withActions(state, driverExecuteNextWizardNode({ force: true }), globalClearForm('driverWizardFeedback'));
  if (driverUpdateCurrentWizardNode.guard(action)) {
    const { driverId, nodeUuid } = action.payload;
    return changeRecord(state, driverId, { ...noStartedNode, currentNodeUuid: nodeUuid });
  }
  if (driverUpdateCurrentNodeStartedAtMs.guard(action)) {
    const firstStartedAtMs = findRecord(state, action.payload)?.currentNodeStartedAtSyncedMs;
    return changeRecord(state, action.payload, {
      currentNodeStartedAtMs: action.meta.happenedAtDeviceMs,
      // The first start counts also when the driver comes back to the step: of two trailers he may have inspected one
      // before the battery died.
      currentNodeStartedAtSyncedMs: firstStartedAtMs ?? action.meta.happenedAtMs,
      isLoading: true,
    });
  }
  if (driverWizardModuleDoneLoading.guard(action)) return changeRecord(state, action.payload, { isLoading: false });
  return undefined;
}

function executeNextNode(state: DriverWizardsState, record: DriverWizardState | undefined, force: boolean): Result {
  if (!record?.currentWizardIsActive) return state;
  const currentWizard = findCurrentTree(record);
  if (!currentWizard) {
    return withActions(state, driverAbandonWizard({ abandonReason: DriverWizardAbandonReason.NoFoundWizard }));
  }
  const node = findCurrentNode(record);
  const currentWizardNode = node && isReadableWizardNode(node) ? node : undefined;
  // The node was readable when it became current: a newer tree has changed it, or lacks it.
  if (record.currentNodeUuid !== undefined && !currentWizardNode) return withActions(state, abandonUnreadableWizard());
  return withSilentSideEffect(state, driverExecuteNextWizardNodeCommand({ currentWizard, currentWizardNode, force }));
}

const noStartedNode = { currentNodeStartedAtMs: undefined, currentNodeStartedAtSyncedMs: undefined };
const noWizard = {
  currentNodeUuid: undefined,
  currentWizardName: undefined,
  currentWizardIsActive: undefined,
  currentWizardExitDestination: undefined,
};

function withWizardLeft(
  state: DriverWizardsState,
  driverId: number | undefined,
  changes: Partial<DriverWizardState>,
  exitDestination: string,
): Result {
  const isSignin = findRecord(state, driverId)?.currentWizardName === DriverWizardTypes.driverSigninWizard;
  const left = withSilentSideEffect(
    withSilentSideEffect(changeRecord(state, driverId, changes), driverLeaveWizardCommand(exitDestination)),
    driverTakeUpWaitingStopCommand,
  );
  // A passenger who signs in alone is asked whether he drives. Without a wizard, he is asked as soon as he sees his
  // first page.
  return isSignin ? withSilentSideEffect(left, askLonePassengerCommand) : left;
}

function reduceLeaving(state: DriverWizardsState, action: Action): Result | undefined {
  if (driverWizardSetExitDestination.guard(action)) {
    const { driverId, exitDestination } = action.payload;
    return changeRecord(state, driverId, { currentWizardExitDestination: exitDestination });
  }
  if (driverPauseWizard.guard(action)) {
    const { driverId } = action.payload;
    const exitDestination = findRecord(state, driverId)?.currentWizardExitDestination;
    if (!exitDestination) return state;
    const paused = {
      currentNodeStartedAtMs: undefined,
      currentWizardIsActive: false,
      currentWizardExitDestination: undefined,
    };
    return withWizardLeft(state, driverId, paused, exitDestination);
  }
  if (driverFinishWizard.guard(action)) {
    const exitDestination = findRecord(state, action.payload)?.currentWizardExitDestination ?? KorvaneDriverPaths.home;
    return withActions(
      withWizardLeft(state, action.payload, { ...noWizard, ...noStartedNode }, exitDestination),
      globalCreateToastMessage({ icon: 'check', title: { id: 'wizard-allTasksComplete' } }),
    );
  }
  if (driverAbandonWizard.guard(action)) {
    const { driverId, abandonReason } = action.payload;
    const record = findRecord(state, driverId);
    if (!record) return state;
    const alert = driverWizardAlertAbandonmentCommand({
      abandonReason,
      exitDestination: record.currentWizardExitDestination,
      hadActiveWizard: Boolean(record.currentWizardIsActive),
    });
    const abandoned = withSilentSideEffect(changeRecord(state, driverId, noWizard), alert);
    return withSilentSideEffect(abandoned, driverTakeUpWaitingStopCommand);
  }
  if (driverAttemptAbandonRouteStopWizard.guard(action)) {
    const { driverId, dispatchJobId } = action.payload;
    const record = findRecord(state, driverId);
    if (isStopOfWizard(record, dispatchJobId)) return withSilentSideEffect(state, driverEndWizardOfStopCommand);
    return record?.waitingDispatchJobId === dispatchJobId
      ? changeRecord(state, driverId, { waitingDispatchJobId: undefined })
      : state;
  }
  return undefined;
}

function reduceAlerts(state: DriverWizardsState, action: Action): Result | undefined {
  if (driverWizardAlertCurrentNodeIsRequired.guard(action)) {
    return withSilentSideEffect(state, driverWizardAlertFailedConditionsCommand('requisite', action.payload));
  }
  if (driverWizardAlertMissingPreconditions.guard(action)) {
    return withSilentSideEffect(state, driverWizardAlertFailedConditionsCommand('prerequisite', action.payload));
  }
  if (driverWizardAlertRouteStopUnavailableTasks.guard(action)) return withActions(state, showUnavailableTaskAlert());
  return undefined;
}
