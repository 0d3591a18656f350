import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { fleetUserPreferencesApplyMessagesTagSelector } from '#fleet/settings/user_preferences_actions.ts';
import { FleetTagSelectPage, tagSelectPageMocks } from '#fleet/tags/fleet_tag_select_page.tsx';
import { commonTagSelectionPageDispatch, commonTagSelectionPageSelectors } from '#fleet/tags/tag_page_bindings.tsx';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToFleetSettingsMessagesTagSelect } from '#navigation/navigate_to_fleet_actions.ts';
import type { NavigationDirection } from '#navigation/navigation_history.ts';

const featureSet = FleetTagSetFeature.MessagesPushNotifications;

export const FleetSettingsMessagesTagSelectComponent = makeConnectedComponent({
  name: 'FleetSettingsMessagesTagSelect',
  component: withTranslate(FleetTagSelectPage),
  selectors: commonTagSelectionPageSelectors(featureSet),
  mapDispatchToProps: {
    ...commonTagSelectionPageDispatch(featureSet),
    onApply: fleetUserPreferencesApplyMessagesTagSelector,
    onSelectParentTagArrow: (tagId: number, direction: NavigationDirection) =>
      navigateToFleetSettingsMessagesTagSelect(tagId, direction)(),
  },
  mocks: tagSelectPageMocks,
});
