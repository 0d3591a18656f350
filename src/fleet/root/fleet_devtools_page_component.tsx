/*
 * Fills the shared internal devtools page with the fleet app's own parts, a section for
 * livestreams and the lists of feature flags.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { LivestreamSection } from '#fleet/livestream/livestream_section.tsx';
import { driverFeatureFlagList } from '#frame/feature_flags/driver_feature_flag_list_actions.ts';
import { fleetFeatureFlagList } from '#frame/feature_flags/fleet_feature_flag_list_actions.ts';
import { InternalDevtoolsPageComponent } from '#internal/devtools/internal_devtools_page_component.tsx';

/**
 * Made once outside the component, so every render hands over the same array. The fleet list has
 * to stay in front.
 */
const featureFlagLists = [fleetFeatureFlagList, driverFeatureFlagList];

function FleetDevtoolsPage() {
  return (
    <InternalDevtoolsPageComponent featureFlagLists={featureFlagLists} livestreamSection={<LivestreamSection />} />
  );
}

/** The devtools of every app, with the fleet app's dashcams, and its flags first. */
export const FleetDevtoolsPageComponent = makeDumbComponent({
  name: 'FleetDevtoolsPage',
  component: FleetDevtoolsPage,
  mocks: {},
});
