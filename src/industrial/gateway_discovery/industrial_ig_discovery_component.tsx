import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { IndustrialIgDiscoveryNavigatorComponent } from '#industrial/gateway_discovery/industrial_ig_discovery_navigator_component.tsx';

/** The app that leads an operator to the web pages of a gateway on the local network. */
function IndustrialIgDiscovery() {
  return <IndustrialIgDiscoveryNavigatorComponent />;
}

export const IndustrialIgDiscoveryComponent = makeDumbComponent({
  name: 'IndustrialIgDiscovery',
  component: IndustrialIgDiscovery,
  mocks: {},
});
