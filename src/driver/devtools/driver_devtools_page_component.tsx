import { createSelector } from '#core/selectors.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { DriverBuildInfoComponent } from '#driver/devtools/driver_build_info_component.tsx';
import { InternalDevtoolsVgDebugPageComponent } from '#driver/devtools/internal_devtools_vg_debug_page_component.tsx';
import { driverOverrideFeatures, driverResetFeatureOverrides } from '#driver/features/driver_features_actions.ts';
import { driverFeatureKeys } from '#driver/features/driver_features_constants.ts';
import { selectDriverAllFeatures } from '#driver/features/driver_features_selectors.ts';
import { InternalDevtoolsPageComponent } from '#internal/devtools/internal_devtools_page_component.tsx';
import type { FeatureFlagList } from '#internal/devtools/toggles/feature_flag_list_types.ts';

const selectFlagsByName = createSelector('selectFlagsByName', selectDriverAllFeatures, (flags) => ({ ...flags }));

const featureFlagLists: readonly FeatureFlagList[] = [
  {
    title: 'Driver Features',
    keys: driverFeatureKeys,
    selectFlags: selectFlagsByName,
    override: driverOverrideFeatures,
    resetOverrides: driverResetFeatureOverrides,
  },
];

function DriverDevtoolsPage() {
  return (
    <InternalDevtoolsPageComponent
      buildInfo={<DriverBuildInfoComponent />}
      featureFlagLists={featureFlagLists}
      gatewayTab={<InternalDevtoolsVgDebugPageComponent />}
    />
  );
}

/** The devtools of every app, with the driver app's own sections. */
export const DriverDevtoolsPageComponent = makeDumbComponent({
  name: 'DriverDevtoolsPage',
  component: DriverDevtoolsPage,
  mocks: {},
});
