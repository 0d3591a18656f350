import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { mutations, queries } from '#documents/operations.ts';
import { parseNotifications } from '#fleet/settings/message_notifications_producers.ts';
import {
  fleetTagsEnterSettingsMessagesTagSelect,
  fleetUserPreferencesApplyMessagesTagSelector,
  fleetUserPreferencesReplaceState,
  fleetUserPreferencesSetNewValue,
  fleetUserPreferencesSetState,
} from '#fleet/settings/user_preferences_actions.ts';
import {
  applyMessagesTagsCommand,
  askForNotificationsCommand,
  askOnceFeaturesAreKnownCommand,
} from '#fleet/settings/user_preferences_commands.ts';
import { UserPreferencesKeyMappings } from '#fleet/settings/user_preferences_constants.ts';
import type { FleetUserPreferencesState } from '#fleet/settings/user_preferences_state.ts';
import { initialFleetUserPreferencesState } from '#fleet/settings/user_preferences_state.ts';
import { fleetTagClearSelectedTagIds, fleetTagSelectTagIds } from '#fleet/tags/tags_actions.ts';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import type { QueryUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isFlag, notRestored, restoreFields } from '#frame/persistence/restored_values.ts';
import { navigateToFleetSettingsMessagesTagSelect } from '#navigation/navigate_to_fleet_actions.ts';

type State = FleetUserPreferencesState;

export const fleetUserPreferencesReducer: Reducer<State> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialFleetUserPreferencesState;
  if (fleetUserPreferencesReplaceState.guard(action)) return action.payload;
  if (fleetUserPreferencesSetNewValue.guard(action)) {
    const { newKvs, orgId, uuid } = action.payload;
    const [downloadKey, value] = Object.entries(newKvs)[0] ?? [];
    const key = ownEntry(UserPreferencesKeyMappings, downloadKey)?.backendKey;
    if (!orgId || !key || !value) return state;
    const changed = { ...state, userPreferences: { ...state.userPreferences, ...newKvs } };
    const mutation = {
      mutation: mutations.BrixFleetUpdateUserPreferences.name,
      variables: { orgId, key, value: JSON.stringify(value) },
    };
    return withQueueingMutation(changed, action, mutation, QueueId.fleetUserPreferences, uuid);
  }
  if (guardUpdateAction(queries.BrixFleetUserPreferences, action)) return withDownload(state, action.payload);
  if (guardUpdateAction(queries.BrixFleetFeatures, action) || guardUpdateAction(queries.BrixFleetPermissions, action))
    return state.hasSeenPnMessagesModal ? state : withSilentSideEffect(state, askOnceFeaturesAreKnownCommand);
  if (fleetUserPreferencesSetState.guard(action)) return { ...state, ...action.payload };
  if (fleetUserPreferencesApplyMessagesTagSelector.guard(action))
    return withSilentSideEffect(state, applyMessagesTagsCommand);
  if (fleetTagsEnterSettingsMessagesTagSelect.guard(action)) {
    const featureSet = FleetTagSetFeature.MessagesPushNotifications;
    const tagIds = state.userPreferences.messagePushNotifications?.tagIds?.map(String) ?? [];
    return withActions(
      state,
      navigateToFleetSettingsMessagesTagSelect()(),
      fleetTagClearSelectedTagIds({ featureSet }),
      fleetTagSelectTagIds({ featureSet, tagIds }),
    );
  }
  if (globalLoaded.guard(action))
    return restoreFields(state, action.payload.fleetUserPreferences, {
      userPreferences: notRestored,
      hasSeenPnMessagesModal: isFlag,
    });
  return state;
};

function withDownload(
  state: State,
  { result: { organization }, state: origin }: QueryUpdate<'BrixFleetUserPreferences'>,
): ReducerResult<State> {
  const messagePushNotifications = parseNotifications(organization?.messagePushNotifications?.[0]?.value);
  const updated = withOptimisticUpdate(state, {
    queueId: QueueId.fleetUserPreferences,
    query: queries.BrixFleetUserPreferences,
    downloadedState: { ...state, userPreferences: messagePushNotifications ? { messagePushNotifications } : {} },
    // One queue holds the changes of all organizations.
    reducer: (replayed, action) =>
      fleetUserPreferencesSetNewValue.guard(action) && action.payload.orgId === organization?.id
        ? fleetUserPreferencesReducer(replayed, action)
        : replayed,
    replacerAction: fleetUserPreferencesReplaceState,
    stateKey: 'fleetUserPreferences',
  });
  // The query also answers before the sign-in, which would use the one question up.
  return organization && origin === 'subscribed' ? withSilentSideEffect(updated, askForNotificationsCommand) : updated;
}
