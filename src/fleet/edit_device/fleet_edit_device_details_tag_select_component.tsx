/*
 * Binds the shared tag selection page to the tag set of the vehicle edit. Picks gather in that set
 * while the manager moves through the tree, and applying them returns to the form, where the save
 * picks them up.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { fleetDeviceEditFieldsApplyTags } from '#fleet/edit_device/device_actions.ts';
import { FleetTagSelectPage, tagSelectPageMocks } from '#fleet/tags/fleet_tag_select_page.tsx';
import { commonTagSelectionPageDispatch, commonTagSelectionPageSelectors } from '#fleet/tags/tag_page_bindings.tsx';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToFleetEditDeviceTagSelect } from '#navigation/navigate_to_fleet_actions.ts';

const featureSet = FleetTagSetFeature.EditDeviceDetails;

export const FleetEditDeviceDetailsTagSelectComponent = makeConnectedComponent({
  name: 'FleetEditDeviceDetailsTagSelect',
  component: withTranslate(FleetTagSelectPage),
  selectors: commonTagSelectionPageSelectors(featureSet),
  mapDispatchToProps: {
    ...commonTagSelectionPageDispatch(featureSet),
    onApply: fleetDeviceEditFieldsApplyTags,
    // The first call fixes the tag whose children to show, the second makes the action to
    // dispatch.
    onSelectParentTagArrow: (tagId: number) => navigateToFleetEditDeviceTagSelect(tagId)(),
  },
  mocks: tagSelectPageMocks,
});
