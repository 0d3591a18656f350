/*
 * Lets the user pick one site gateway and go on to the camera step of adding cameras. The store
 * supplies the current organization and the gateway list, while the pick lives in local state that
 * starts from the form. A tap on a row changes only that local state. Next sends the pick together
 * with the organization's id to request a discovery, and Cancel pops the navigation instead.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { getOrgId1 } from '#mocks/mock_identities_constants.ts';
import { mockWorkforceVideoSiteGateways } from '#mocks/sites/site_samples_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { selectWorkforceVideoCurrentOrgId } from '#organizations/organizations_selectors.ts';
import { workforceVideoCamerasAddRequestDiscovery } from '#workforce_video/add_cameras/add_cameras_actions.ts';
import { initialWorkforceVideoCamerasAddState } from '#workforce_video/add_cameras/add_cameras_state.ts';
import type { SiteGateway } from '#workforce_video/add_cameras/add_cameras_types.ts';
import {
  workforceVideoAddCamerasStyles,
  workforceVideoAddCamerasTexts,
} from '#workforce_video/add_cameras/forms/add_cameras_styles_constants.ts';
import type { AddCamerasFormHandler, AddCamerasFormProps } from '#workforce_video/add_cameras/forms/form_parts.tsx';
import { AddCamerasFooter, AddCamerasHeader, AddCamerasRow } from '#workforce_video/add_cameras/forms/form_parts.tsx';
import { selectWorkforceVideoSiteGateways } from '#workforce_video/add_cameras/site_gateways_selectors.ts';

const styles = workforceVideoAddCamerasStyles;
const texts = workforceVideoAddCamerasTexts;

interface Props extends AddCamerasFormProps {
  readonly orgId: number | null | undefined;
  /**
   * Undefined becomes an empty list in `GatewayChoice`, so gateways that are not known yet look
   * the same as an organization that has none.
   */
  readonly gateways: readonly SiteGateway[] | undefined;
  readonly onCancel: () => void;
  readonly onDiscover: AddCamerasFormHandler;
}

/** A gateway that was picked in one organization is not picked in the next. */
function InputGateway(props: Props) {
  // React mounts a component anew when its key changes, so `useState` starts from `form.vmsId`
  // again. Without the key, a gateway tapped in organization 1 would stay in `vmsId` and could be
  // sent with `orgId` 2.
  return <GatewayChoice key={props.orgId} {...props} />;
}

function GatewayChoice({ form, orgId, gateways = [], onCancel, onDiscover }: Props) {
  // The form's value is read on mount only. A later change of `form.vmsId` does not move the
  // selection while this component stays mounted.
  const [vmsId, setVmsId] = useState(form.vmsId);
  const discover = () => {
    // Both ids must be there, as the payload has no room for a missing one. The checks look at
    // type and undefined rather than truthiness, so an id of 0 would pass.
    if (typeof orgId === 'number' && vmsId !== undefined) onDiscover({ step: 'cameras', orgId, vmsId });
  };
  // A row that is offline gets no `onPress`, so a tap cannot pick it. `isSelected` and `canGoOn`
  // look at the id alone.
  return (
    <>
      <AddCamerasHeader subtitle="Select a site gateway to add cameras to." title="Select a gateway" />
      <ScrollView contentContainerStyle={styles.list} style={styles.content}>
        {gateways.map(({ id, name, showConnected }) => (
          <AddCamerasRow
            isSelected={id === vmsId}
            key={id}
            note={
              !showConnected && (
                <GlobalTextComponent {...texts.disabled} fontSize="large">
                  offline
                </GlobalTextComponent>
              )
            }
            onPress={showConnected ? () => setVmsId(id) : undefined}
            role="radio"
            testID={`GatewayRow-${id}`}
          >
            <GlobalTextComponent {...(showConnected ? texts.rowTitle : texts.disabled)} fontSize="xxl">
              {name}
            </GlobalTextComponent>
          </AddCamerasRow>
        ))}
      </ScrollView>
      <AddCamerasFooter
        backLabel="Cancel"
        canGoOn={vmsId !== undefined}
        forwardLabel="Next"
        onBack={onCancel}
        onForward={discover}
      />
    </>
  );
}

/**
 * `form` has neither a selector nor an action here, so the parent passes it in. The first mocked
 * list marks only the gateway at index 0 as connected, which shows online and offline rows side by
 * side; the second is the empty list.
 */
export const WorkforceVideoInputGatewayComponent = makeConnectedComponent({
  name: 'WorkforceVideoInputGateway',
  component: InputGateway,
  selectors: { orgId: selectWorkforceVideoCurrentOrgId, gateways: selectWorkforceVideoSiteGateways },
  mapDispatchToProps: { onCancel: popNavigationCallback, onDiscover: workforceVideoCamerasAddRequestDiscovery },
  mocks: {
    form: [initialWorkforceVideoCamerasAddState.form],
    orgId: [getOrgId1()],
    gateways: [mockWorkforceVideoSiteGateways.map((gateway, at) => ({ ...gateway, showConnected: at === 0 })), []],
  },
});
