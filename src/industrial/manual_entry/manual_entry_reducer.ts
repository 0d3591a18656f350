import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action } from '#core/store/actions.ts';
import type { Reducer, WithEffects } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { queries } from '#documents/operations.ts';
import type { QueryUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import type { ManualEntryFieldUpdate } from '#industrial/manual_entry/manual_entry_actions.ts';
import {
  manualEntryAssetSelected,
  manualEntryClearUserInputtedValues,
  manualEntryCreateSubmission,
  manualEntryCreateSubmissionAndNavigate,
  manualEntryOnCancelCreateSubmission,
  manualEntryOnConfirmCreateSubmission,
  manualEntryReplaceManualEntryState,
  manualEntryUpdateFieldOfSubmission,
  manualEntryValidateFieldOfSubmission,
} from '#industrial/manual_entry/manual_entry_actions.ts';
import {
  manualEntryConfirmSubmissionCommand,
  manualEntryValidateUserInputCommand,
} from '#industrial/manual_entry/manual_entry_commands.ts';
import {
  restoreManualEntryState,
  withLocalSubmission,
  withoutFormerOrg,
} from '#industrial/manual_entry/manual_entry_producers.ts';
import type { ManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import { initialManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import type {
  ManualEntrySubmissionPayload,
  ManualEntrySubmissionValue,
} from '#industrial/manual_entry/manual_entry_types.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { navigateToManualEntryAssetSubmissionsList } from '#navigation/navigate_to_manual_entry_actions.ts';
import { globalPopNavigation, globalPopNavigationTo } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

export const manualEntryReducer: Reducer<ManualEntryState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialManualEntryState;
  if (globalLoaded.guard(action)) return restoreManualEntryState(state, action.payload.manualEntry);
  if (globalChangeSelectedOrgId.guard(action)) return withoutFormerOrg(state, action.payload?.org);

  if (guardSubscribedUpdateAction(queries.BrixManualEntry, action)) return withDownload(state, action.payload);
  if (manualEntryReplaceManualEntryState.guard(action)) {
    const { currentAssetUuid, newManualEntrySubmissionValues } = state;
    return { ...action.payload, currentAssetUuid, newManualEntrySubmissionValues };
  }

  if (manualEntryAssetSelected.guard(action)) {
    const { uuid } = action.payload;
    return withActions(
      { ...state, currentAssetUuid: uuid },
      navigateToManualEntryAssetSubmissionsList({ assetUuid: uuid }),
    );
  }

  if (manualEntryValidateFieldOfSubmission.guard(action)) {
    return withSilentSideEffect(state, manualEntryValidateUserInputCommand(action));
  }
  if (manualEntryOnConfirmCreateSubmission.guard(action)) {
    return withSilentSideEffect(state, manualEntryConfirmSubmissionCommand);
  }
  if (manualEntryUpdateFieldOfSubmission.guard(action)) return withEnteredValue(state, action.payload);
  if (manualEntryCreateSubmissionAndNavigate.guard(action)) {
    const { assetUuid } = action.payload;
    return withActions(
      state,
      manualEntryCreateSubmission(action.payload),
      globalPopNavigationTo(makePath(KorvaneManualEntryPaths.assetSubmissionsList, { assetUuid })),
      manualEntryClearUserInputtedValues(),
      globalCreateToastMessage({ icon: 'check', title: { id: 'reusable-verb-submitted' } }),
    );
  }
  if (manualEntryClearUserInputtedValues.guard(action)) return { ...state, newManualEntrySubmissionValues: {} };
  if (manualEntryOnCancelCreateSubmission.guard(action)) {
    return withActions(state, globalPopNavigation(), manualEntryClearUserInputtedValues());
  }
  if (manualEntryCreateSubmission.guard(action)) return withSubmission(state, action);
  return state;
};

function withDownload(
  state: ManualEntryState,
  { result }: QueryUpdate<'BrixManualEntry'>,
): WithEffects<ManualEntryState> {
  return withOptimisticUpdate(state, {
    queueId: QueueId.manualEntry,
    query: queries.BrixManualEntry,
    downloadedState: {
      ...state,
      currentUser: result.currentUser,
      assets: result.organization?.assets ?? null,
    },
    reducer: manualEntryReducer,
    replacerAction: manualEntryReplaceManualEntryState,
    stateKey: 'manualEntry',
  });
}

function withEnteredValue(state: ManualEntryState, update: ManualEntryFieldUpdate): ManualEntryState {
  const { dataInputId, fieldValue } = update;
  const isBlank = fieldValue === undefined;
  const former = state.newManualEntrySubmissionValues[dataInputId];
  const entered: ManualEntrySubmissionValue = {
    dataInputId,
    doubleValue: typeof fieldValue === 'number' ? fieldValue : undefined,
    stringValue: typeof fieldValue === 'string' ? fieldValue : undefined,
    leaveBlank: isBlank,
    // Nothing is checked in an emptied field, so a former verdict would stay, and keep the submission from being sent.
    failedValidation: isBlank ? undefined : (update.failedValidation ?? former?.failedValidation),
  };
  return {
    ...state,
    newManualEntrySubmissionValues: { ...state.newManualEntrySubmissionValues, [dataInputId]: entered },
  };
}

/** In the asset's history at once, and on its way to the backend. */
function withSubmission(
  state: ManualEntryState,
  action: Action<ManualEntrySubmissionPayload>,
): WithEffects<ManualEntryState> {
  const { assetUuid, createdAtMs, createdBy, orgId, values } = action.payload;
  const variables = {
    createdBy: createdBy.id,
    timeMs: createdAtMs,
    assetUuid,
    orgId,
    values: Object.values(values).map(({ dataInputId, stringValue, doubleValue }) => ({
      id: dataInputId,
      ...(stringValue !== undefined && { stringValue }),
      ...(doubleValue !== undefined && { doubleValue }),
    })),
  };
  return withQueueingMutation(
    withLocalSubmission(state, action.payload),
    action,
    { mutation: 'BrixManualEntryCreateAssetManualEntrySubmission', variables },
    QueueId.manualEntry,
  );
}
