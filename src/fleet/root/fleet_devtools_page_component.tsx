import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { driverFeatureFlagList } from '#driver/features/driver_feature_flag_list_actions.ts';
import { fleetFeatureFlagList } from '#fleet/features/fleet_feature_flag_list_actions.ts';
import { LivestreamSection } from '#fleet/livestream/livestream_section.tsx';
import { InternalDevtoolsPageComponent } from '#internal/devtools/internal_devtools_page_component.tsx';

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
