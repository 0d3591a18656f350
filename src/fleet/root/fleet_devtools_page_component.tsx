import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { fleetOverrideFeatures, fleetResetFeatureOverrides } from '#fleet/features/fleet_features_actions.ts';
import { fleetFeatureKeys } from '#fleet/features/fleet_features_constants.ts';
import { selectFleetAllFeatures } from '#fleet/features/fleet_features_selectors.ts';
import { LivestreamSection } from '#fleet/livestream/livestream_section.tsx';
import { InternalDevtoolsPageComponent } from '#internal/devtools/internal_devtools_page_component.tsx';
import type { FeatureFlagList } from '#internal/devtools/toggles/feature_flag_list_types.ts';

const featureFlagLists: readonly FeatureFlagList[] = [
  {
    title: 'Fleet Features',
    keys: fleetFeatureKeys,
    selectFlags: selectFleetAllFeatures,
    override: fleetOverrideFeatures,
    resetOverrides: fleetResetFeatureOverrides,
  },
];

function FleetDevtoolsPage() {
  return (
    <InternalDevtoolsPageComponent featureFlagLists={featureFlagLists} livestreamSection={<LivestreamSection />} />
  );
}

/** The devtools of every app, with the fleet app's features and dashcams. */
export const FleetDevtoolsPageComponent = makeDumbComponent({
  name: 'FleetDevtoolsPage',
  component: FleetDevtoolsPage,
  mocks: {},
});
