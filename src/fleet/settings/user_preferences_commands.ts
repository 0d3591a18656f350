import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { findMutationText } from '#connection/mutations/mutation_documents.ts';
import { selectGlobalGraphqlToken } from '#connection/session/connection_selectors.ts';
import { withConnection } from '#connection/session/with_connection_commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { globalError } from '#core/store/global_actions.ts';
import { mutations } from '#documents/operations.ts';
import { findDeletedTags } from '#fleet/map/search/deleted_tags_producers.ts';
import {
  fleetUserPreferencesSetNewValue,
  fleetUserPreferencesSetState,
} from '#fleet/settings/user_preferences_actions.ts';
import { UserPreferencesKeyMappings } from '#fleet/settings/user_preferences_constants.ts';
import {
  selectFleetMessagePushNotifications,
  selectFleetOffersMessageNotifications,
  selectFleetUserPreferencesState,
} from '#fleet/settings/user_preferences_selectors.ts';
import { selectFleetTagsStore } from '#fleet/tags/tag_sets_selectors.ts';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToMoreNavigationPage } from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate, globalPopNavigationTo } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentUserOrgs, selectGlobalOrgId } from '#organizations/organizations_selectors.ts';

/** Asks once, and only a user who has no setting in this organization: one that is off is a setting too. */
export const askForNotificationsCommand = makeCommand('askForNotificationsCommand', async (getState, dispatch) => {
  const { hasSeenPnMessagesModal, userPreferences } = selectFleetUserPreferencesState(getState());
  if (hasSeenPnMessagesModal || userPreferences.messagePushNotifications) return;
  // A user's features may still be on their way after the sign-in. He is asked when they come.
  if (selectGlobalGraphqlToken(getState()) && !selectFleetOffersMessageNotifications(getState())) return;
  dispatch(fleetUserPreferencesSetState({ hasSeenPnMessagesModal: true }));
  const optIn = () =>
    void fleetUserPreferencesOneTimeOptInCommand(getState, dispatch).catch((error) => dispatch(globalError(error)));
  dispatch(
    globalEnqueueBigButtonBlockingAlert({
      dismissOnPressMask: true,
      title: { id: 'fleet-messages-notifications-modal-title' },
      subtitle: { id: 'fleet-messages-notifications-modal-subtitle' },
      buttons: [
        {
          label: { id: 'reusable-label-allow-notifications' },
          color: 'primary',
          onPress: optIn,
          testID: 'fleet-settings-opt-in-modal-primary-button',
        },
        {
          label: { id: 'reusable-verb-remindMeLater' },
          onPress: () => {},
          testID: 'fleet-settings-opt-in-modal-secondary-button',
        },
      ],
    }),
  );
});

export const askOnceFeaturesAreKnownCommand = makeCommand(
  'askOnceFeaturesAreKnownCommand',
  async (getState, dispatch) => {
    const downloaded = selectGlobalSubscriptionState(getState()).BrixFleetUserPreferences;
    if (downloaded?.state !== 'subscribed' || !downloaded.value.organization) return;
    await askForNotificationsCommand(getState, dispatch);
  },
);

/** Switches the notifications on in every organization of the user, and shows him where they are switched off. */
export const fleetUserPreferencesOneTimeOptInCommand = makeCommand(
  'fleetUserPreferencesOneTimeOptInCommand',
  async (getState, dispatch) => {
    const orgs = selectGlobalCurrentUserOrgs(getState());
    if (!orgs) return;
    const orgIdInUse = selectGlobalOrgId(getState());
    const connection = await withConnection(getState, dispatch);
    const messagePushNotifications = { enabled: true };
    const query = findMutationText(mutations.BrixFleetUpdateUserPreferences.name) ?? '';
    const preference = {
      key: UserPreferencesKeyMappings.messagePushNotifications.backendKey,
      value: JSON.stringify(messagePushNotifications),
    };
    for (const { id: orgId } of orgs) {
      // Where the change fails, that organization's settings page shows the switch off.
      if (orgId !== orgIdInUse)
        connection.mutate({ query, variables: { orgId, ...preference } }).catch(() => undefined);
    }
    dispatch(fleetUserPreferencesSetNewValue({ messagePushNotifications }));
    dispatch(navigateToMoreNavigationPage());
    dispatch(globalNavigate(KorvaneFleetPaths.settings));
  },
);

export const applyMessagesTagsCommand = makeCommand('applyMessagesTagsCommand', async (getState, dispatch) => {
  const picked = selectFleetTagsStore(getState()).tagSets[FleetTagSetFeature.MessagesPushNotifications].tagIds;
  // The stored setting may name a tag that was deleted since. With that tag alone, the manager would be told of no
  // message.
  const searchableTags = selectGlobalSubscriptionState(getState()).SearchTags?.value;
  const deleted = searchableTags ? findDeletedTags(picked, searchableTags) : [];
  const tagIds = picked.filter((id) => !deleted.includes(id));
  const { tagIds: _, ...forAllTags } = selectFleetMessagePushNotifications(getState());
  dispatch(globalPopNavigationTo(KorvaneFleetPaths.settings));
  dispatch(
    fleetUserPreferencesSetNewValue({
      messagePushNotifications: tagIds.length > 0 ? { ...forAllTags, tagIds } : forAllTags,
    }),
  );
});
