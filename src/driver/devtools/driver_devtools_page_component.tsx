import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { InternalDevtoolsVgDebugPageComponent } from '#driver/devtools/internal_devtools_vg_debug_page_component.tsx';
import { driverFeatureFlagList } from '#frame/feature_flags/driver_feature_flag_list_actions.ts';
import { fleetFeatureFlagList } from '#frame/feature_flags/fleet_feature_flag_list_actions.ts';
import { InternalDevtoolsPageComponent } from '#internal/devtools/internal_devtools_page_component.tsx';

const featureFlagLists = [driverFeatureFlagList, fleetFeatureFlagList];

function DriverDevtoolsPage() {
  return (
    <InternalDevtoolsPageComponent
      featureFlagLists={featureFlagLists}
      gatewayTab={<InternalDevtoolsVgDebugPageComponent />}
    />
  );
}

/** The devtools of every app, with the driver app's gateway, and its flags first. */
export const DriverDevtoolsPageComponent = makeDumbComponent({
  name: 'DriverDevtoolsPage',
  component: DriverDevtoolsPage,
  mocks: {},
});
