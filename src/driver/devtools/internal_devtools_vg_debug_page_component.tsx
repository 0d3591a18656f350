import { useState } from 'react';
import { circularJsonStringify } from '#core/values/json_texts.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { selectDriverVgDirectConnection } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import type { DriverVgDirectConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { initialDriverVgDirectConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { DevtoolsTabBody } from '#internal/devtools/devtools_frames.tsx';
import { InternalExpandableJSONViewerComponent } from '#internal/devtools/internal_expandable_json_viewer_component.tsx';

function VgDebugPage({ link }: { readonly link: DriverVgDirectConnectionState }) {
  const [isExpanded, setIsExpanded] = useState(false);
  const viewer = (
    <InternalExpandableJSONViewerComponent
      isExpanded={isExpanded}
      json={link.motionStatusChanges}
      onToggleExpanded={() => setIsExpanded(!isExpanded)}
      title="Motion Status Changes"
    />
  );
  return (
    <DevtoolsTabBody>
      <GlobalSectionComponent>
        <GlobalRowComponent
          header="VG Direct Connection"
          subheaders={[
            `Connection Source: ${link.desiredSource}`,
            `Gateway Id: ${link.gatewayId ?? 'none'}`,
            `Device Id: ${link.deviceId ?? 'none'}`,
            `Latest Raw Vg Event: ${circularJsonStringify(link.latestVgEvent) ?? 'none'}`,
          ]}
        />
        <GlobalRowComponent header="WIFI Connection" subheaders={[`Status: ${link.wifiWebSocketConnection.state}`]} />
        <GlobalRowComponent header="VG Data" subheaders={[viewer]} />
      </GlobalSectionComponent>
    </DevtoolsTabBody>
  );
}

/** The direct link to the vehicle's gateway. */
export const InternalDevtoolsVgDebugPageComponent = makeConnectedComponent({
  name: 'InternalDevtoolsVgDebugPage',
  component: VgDebugPage,
  selectors: { link: selectDriverVgDirectConnection },
  mapDispatchToProps: {},
  mocks: { link: [initialDriverVgDirectConnectionState] },
});
