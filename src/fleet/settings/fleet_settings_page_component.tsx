import { ScrollView, StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { selectFleetLanguageCurrentlySelectedOverride } from '#fleet/language/language_switcher_selectors.ts';
import {
  fleetTagsEnterSettingsMessagesTagSelect,
  fleetUserPreferencesSetNewValue,
} from '#fleet/settings/user_preferences_actions.ts';
import { selectFleetMessagePushNotifications } from '#fleet/settings/user_preferences_selectors.ts';
import type { MessagePushNotifications, UserPreferences } from '#fleet/settings/user_preferences_state.ts';
import { findLanguageChoice, getLanguageLabelFromOverride } from '#localization/language_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToFleetLanguageSwitcherPage } from '#navigation/navigate_to_fleet_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly notifications: MessagePushNotifications;
  readonly chosenLanguage: string;
  readonly setPreferences: (preferences: UserPreferences) => void;
  readonly openTags: () => void;
  readonly openLanguages: () => void;
  readonly goBack: () => void;
}

function FleetSettingsPage({
  notifications,
  chosenLanguage,
  setPreferences,
  openTags,
  openLanguages,
  goBack,
  translate,
}: Props) {
  return (
    <GlobalPageComponent testID="FleetSettingsPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={goBack}
        title={translate('fleet-settings-page-title-2')}
      />
      <ScrollView>
        <Heading id="reusable-noun-notifications" />
        <GlobalSelectableRowComponent
          header="Messages"
          onPress={(enabled: boolean) => setPreferences({ messagePushNotifications: { ...notifications, enabled } })}
          selectState={notifications.enabled ? 'selected' : 'unselected'}
          style="switch"
          switchTestID="fleet-settings-page-message-org-toggle"
          subheaders={['Receive push notifications when drivers send new messages']}
          testID="fleet-settings-page-messages-org-toggle-row"
        />
        {notifications.enabled && (
          <GlobalNavRowComponent
            onPress={openTags}
            subheaders={[
              <GlobalTextComponent fontSize="regular" key="tags" testID="fleet-settings-page-messages-tags-row-text">
                {`Notify me of messages for ${formatTagCount(notifications.tagIds)}`}
              </GlobalTextComponent>,
            ]}
            testID="fleet-settings-page-messages-tags-row"
          />
        )}
        <Heading id="reusable-noun-language" />
        <GlobalNavRowComponent
          header={getLanguageLabelFromOverride(findLanguageChoice(chosenLanguage))}
          onPress={openLanguages}
          testID="fleet-settings-language-row"
        />
      </ScrollView>
    </GlobalPageComponent>
  );
}

function Heading({ id }: { readonly id: string }) {
  return (
    <GlobalViewComponent style={styles.heading}>
      <GlobalTextComponent fontSize="large" fontWeight="bold" id={id} />
    </GlobalViewComponent>
  );
}

function formatTagCount(tagIds: readonly number[] | undefined): string {
  if (!tagIds) return 'all tags';
  return tagIds.length === 1 ? '1 tag' : `${tagIds.length} tags`;
}

const styles = StyleSheet.create({
  heading: { paddingBottom: distances.xs, paddingHorizontal: distances.xl, paddingTop: distances.xl },
});

export const FleetSettingsPageComponent = makeConnectedComponent({
  name: 'FleetSettingsPage',
  component: withTranslate(FleetSettingsPage),
  selectors: {
    notifications: selectFleetMessagePushNotifications,
    chosenLanguage: selectFleetLanguageCurrentlySelectedOverride,
  },
  mapDispatchToProps: {
    setPreferences: fleetUserPreferencesSetNewValue,
    openTags: fleetTagsEnterSettingsMessagesTagSelect,
    openLanguages: () => navigateToFleetLanguageSwitcherPage,
    goBack: popNavigationCallback,
  },
  mocks: {
    notifications: [{ enabled: true }, { enabled: true, tagIds: [1, 2] }, { enabled: false }],
    chosenLanguage: ['en-us'],
  },
});
