/*
 * Connects the fleet's tag select page to the activation of a gateway. The shared bindings bring
 * the search, the tag tree and the selection. Added here are the Apply action, which starts the
 * activation, and a done button that is disabled while no tag is selected.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { fleetInstallerActivateGateway } from '#fleet/installer/installer_actions.ts';
import { selectFleetInstallerTagIdSelectionIsEmpty } from '#fleet/installer/installer_selectors.ts';
import {
  installerTagPageDispatch,
  installerTagPageSelectors,
} from '#fleet/installer/pages/frame/installer_tag_bindings.tsx';
import { FleetTagSelectPage, tagSelectPageMocks } from '#fleet/tags/fleet_tag_select_page.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToFleetInstallerActivateTagSelect } from '#navigation/navigate_to_fleet_actions.ts';

/** A user who may activate gateways only under some tags says first which of them the gateway joins. */
export const FleetInstallerActivateTagSelectPageComponent = makeConnectedComponent({
  name: 'FleetInstallerActivateTagSelectPage',
  component: withTranslate(FleetTagSelectPage),
  selectors: { ...installerTagPageSelectors, doneButtonIsDisabled: selectFleetInstallerTagIdSelectionIsEmpty },
  mapDispatchToProps: {
    ...installerTagPageDispatch,
    onApply: fleetInstallerActivateGateway,
    // The helper takes the tag and returns another function, so the second call is needed; without
    // it this prop would hand back a function and not the navigation's result.
    onSelectParentTagArrow: (tagId: number) => navigateToFleetInstallerActivateTagSelect(tagId)(),
  },
  mocks: tagSelectPageMocks,
});
