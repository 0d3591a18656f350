/*
 * Handles the actions that concern manual entry: sign-in and organization changes, downloads,
 * typing in the form, and submitting. The guards are tried in turn, the first match returns, and
 * an unknown action gives back the same state object. Some branches only change state, while
 * others attach further actions or a side effect. A submission passes through twice:
 * manualEntryCreateSubmissionAndNavigate issues manualEntryCreateSubmission, which withSubmission
 * then stores locally and queues for the backend. Downloads go through withDownload, which hands
 * this same reducer to the optimistic update.
 */
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action } from '#core/store/actions.ts';
import type { Reducer, ReducerResult, WithEffects } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { queries } from '#documents/operations.ts';
import type { QueryUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import {
  withEnteredValue,
  withOpenedForm,
  withoutFormerOrg,
  withUser,
} from '#industrial/manual_entry/entered_values_producers.ts';
import { withLocalSubmission } from '#industrial/manual_entry/local_submission_producers.ts';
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
import { restoreManualEntryState } from '#industrial/manual_entry/manual_entry_producers.ts';
import type { ManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import { initialManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import type { ManualEntrySubmissionPayload } from '#industrial/manual_entry/manual_entry_types.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { navigateToManualEntryAssetSubmissionsList } from '#navigation/navigate_to_manual_entry_actions.ts';
import { globalNavigate, globalPopNavigation, globalPopNavigationTo } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

export const manualEntryReducer: Reducer<ManualEntryState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialManualEntryState;
  if (globalLoaded.guard(action)) return restoreManualEntryState(state, action.payload.manualEntry);
  if (globalChangeSelectedOrgId.guard(action)) return withoutFormerOrg(state, action.payload?.org);
  if (guardSubscribedUpdateAction(queries.CurrentUser, action)) {
    return withUser(state, action.payload.result.currentUser);
  }

  if (guardSubscribedUpdateAction(queries.BrixManualEntry, action)) return withDownload(state, action.payload);
  // This is the replacerAction named in withDownload. It brings only the user and the assets, so
  // the chosen asset isn't taken from its payload. currentUser is written again after the spread,
  // so the payload's user stands whatever withUser returns.
  if (manualEntryReplaceManualEntryState.guard(action)) {
    const { currentUser, assets } = action.payload;
    return { ...withUser(state, currentUser), currentUser, assets };
  }

  if (manualEntryAssetSelected.guard(action)) {
    const { uuid } = action.payload;
    // Entered values belong to one asset's form. Choosing asset A again keeps a half-filled form
    // and the same state object, while going from A to B empties it. Both cases navigate.
    const isSame = uuid === state.currentAssetUuid;
    return withActions(
      isSame ? state : { ...state, currentAssetUuid: uuid, newManualEntrySubmissionValues: {} },
      navigateToManualEntryAssetSubmissionsList({ assetUuid: uuid }),
    );
  }
  if (globalNavigate.guard(action)) {
    // Only the way to the form matters here. The time is taken from the action and not from a
    // clock, so the same action gives the same result whenever it is reduced.
    const isForm = action.payload.destination === KorvaneManualEntryPaths.createSubmission;
    return isForm ? withOpenedForm(state, action.meta.happenedAtMs) : state;
  }

  if (manualEntryValidateFieldOfSubmission.guard(action)) {
    // The state stays as it is, and the work is left to the command. This one is built from the
    // action because it needs the field and its formula, whereas the confirm command below is
    // passed without a payload.
    return withSilentSideEffect(state, manualEntryValidateUserInputCommand(action));
  }
  if (manualEntryOnConfirmCreateSubmission.guard(action)) {
    return withSilentSideEffect(state, manualEntryConfirmSubmissionCommand);
  }
  if (manualEntryUpdateFieldOfSubmission.guard(action)) {
    return withEnteredValue(state, action.payload, action.meta.happenedAtMs);
  }
  if (manualEntryCreateSubmissionAndNavigate.guard(action)) {
    // The values travel in the payload of manualEntryCreateSubmission, so clearing the form
    // afterwards takes nothing from the submission. Keeping that action separate also means that
    // the queue receives it alone, without the navigation, the clearing and the toast.
    const { assetUuid } = action.payload;
    return withActions(
      state,
      manualEntryCreateSubmission(action.payload),
      globalPopNavigationTo(makePath(KorvaneManualEntryPaths.assetSubmissionsList, { assetUuid })),
      manualEntryClearUserInputtedValues(),
      globalCreateToastMessage({ icon: 'check', title: { id: 'reusable-verb-submitted' } }),
    );
  }
  // Empties the values only. The chosen asset stays, so its list of submissions can still be
  // shown.
  if (manualEntryClearUserInputtedValues.guard(action)) return { ...state, newManualEntrySubmissionValues: {} };
  if (manualEntryOnCancelCreateSubmission.guard(action)) {
    // Leaving the form is listed before clearing it, in the same order as after a submission.
    return withActions(state, globalPopNavigation(), manualEntryClearUserInputtedValues());
  }
  if (manualEntryCreateSubmission.guard(action)) return withSubmission(state, action);
  return state;
};

/**
 * Merges a downloaded answer into the state without losing what was typed or is still waiting to
 * be sent.
 */
function withDownload(
  state: ManualEntryState,
  { result }: QueryUpdate<'BrixManualEntry'>,
): ReducerResult<ManualEntryState> {
  // An answer without a user comes when a session has ended. What the phone holds is still that user's.
  if (!result.currentUser) return state;
  // downloadedState starts from the current state, so entered values and the chosen asset are
  // carried over, and an answer without an organization sets assets to null. The queueId must
  // match the one in withSubmission, since it links the download to the submissions queued there.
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

/** Puts the submission into the asset's history at once, and on its way to the backend. */
function withSubmission(
  state: ManualEntryState,
  action: Action<ManualEntrySubmissionPayload>,
): WithEffects<ManualEntryState> {
  // The time and the author come from the payload, so the local copy and the backend are given the
  // same ones. The backend gets only the author's id.
  const { assetUuid, createdAtMs, createdBy, orgId, values } = action.payload;
  // Each value is sent with just the parts it has. The test is against undefined and not for
  // truthiness, so { dataInputId: 5, doubleValue: 0 } becomes { id: 5, doubleValue: 0 } and an
  // entered zero isn't dropped. Spreading false adds no key.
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
  // The first argument already contains the local submission, so the history shows it without
  // waiting for an answer. The action goes along with the mutation so that the queue has both.
  return withQueueingMutation(
    withLocalSubmission(state, action.payload),
    action,
    { mutation: 'BrixManualEntryCreateAssetManualEntrySubmission', variables },
    QueueId.manualEntry,
  );
}
