import { ScrollView } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalAccordionRowComponent } from '#design_system/rows/global_accordion_row_component.tsx';
import { NatBehaviorSection } from '#internal/devtools/network/nat_behavior_section.tsx';
import { TracerouteSection } from '#internal/devtools/network/traceroute_section.tsx';

/** Tests of the network, for whoever asks why a camera's picture doesn't come. */
function LivestreamPage() {
  return (
    <ScrollView>
      <GlobalAccordionRowComponent title="NAT Behavior">
        <NatBehaviorSection />
      </GlobalAccordionRowComponent>
      <GlobalHorizontalDividerComponent />
      <GlobalAccordionRowComponent title="Traceroute">
        <TracerouteSection />
      </GlobalAccordionRowComponent>
    </ScrollView>
  );
}

export const InternalDevtoolsLivestreamPageComponent = makeDumbComponent({
  name: 'InternalDevtoolsLivestreamPage',
  component: LivestreamPage,
  mocks: {},
});
