import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { fleetInstallerApplyTags } from '#fleet/installer/installer_actions.ts';
import {
  installerTagPageDispatch,
  installerTagPageSelectors,
} from '#fleet/installer/pages/frame/installer_tag_bindings.tsx';
import { FleetTagSelectPage, tagSelectPageMocks } from '#fleet/tags/fleet_tag_select_page.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToFleetInstallerTagSelect } from '#navigation/navigate_to_fleet_actions.ts';

export const FleetInstallerTagSelectPageComponent = makeConnectedComponent({
  name: 'FleetInstallerTagSelectPage',
  component: withTranslate(FleetTagSelectPage),
  selectors: { ...installerTagPageSelectors, doneButtonIsDisabled: () => false },
  mapDispatchToProps: {
    ...installerTagPageDispatch,
    onApply: fleetInstallerApplyTags,
    onSelectParentTagArrow: (tagId: number) => navigateToFleetInstallerTagSelect(tagId)(),
  },
  mocks: tagSelectPageMocks,
});
