/*
 * Stacks three accordion rows in a scroll view: the NAT test, the traceroute and a livestream part
 * that the caller hands in. The first two sections keep their own state, and the page itself holds
 * none. As the third is a slot, no dashcam code has to be imported here; when nothing is passed,
 * the accordion has no content and gets a label for that case.
 */
import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalAccordionRowComponent } from '#design_system/rows/global_accordion_row_component.tsx';
import { NatBehaviorSection } from '#internal/devtools/network/nat_behavior_section.tsx';
import { TracerouteSection } from '#internal/devtools/network/traceroute_section.tsx';

interface Props {
  /** Only the fleet app knows dashcams. */
  readonly livestreamSection?: ReactNode;
}

/** Tests of the network, for whoever asks why a camera's picture doesn't come. */
function LivestreamPage({ livestreamSection }: Props) {
  return (
    <ScrollView>
      <GlobalAccordionRowComponent title="NAT Behavior">
        <NatBehaviorSection />
      </GlobalAccordionRowComponent>
      <GlobalHorizontalDividerComponent />
      <GlobalAccordionRowComponent title="Traceroute">
        <TracerouteSection />
      </GlobalAccordionRowComponent>
      <GlobalHorizontalDividerComponent />
      <GlobalAccordionRowComponent emptyStateLabel="This app knows no dashcams" title="Livestream">
        {livestreamSection}
      </GlobalAccordionRowComponent>
    </ScrollView>
  );
}

/**
 * No mock values are needed, as the one prop is optional.
 */
export const InternalDevtoolsLivestreamPageComponent = makeDumbComponent({
  name: 'InternalDevtoolsLivestreamPage',
  component: LivestreamPage,
  mocks: {},
});
