/*
 * Lets the user pick cameras from a scan for a gateway, within the limit of cameras that a gateway
 * may have. The form holds the picked keys; from them and the scan, selectors derive which cameras
 * need a login and which are ready to be created. Each press on a row writes a new form, which
 * comes back as props, so no selection is kept in the component. Next leads to the login as long
 * as a selected camera needs one, and otherwise to the naming of the cameras.
 */
import { ScrollView } from 'react-native';
import { withToggled } from '#core/values/lists.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { mockWorkforceVideoCamerasByAuthStatus } from '#mocks/sites/camera_scan_samples_constants.ts';
import { mockWorkforceVideoSiteGateways } from '#mocks/sites/site_samples_constants.ts';
import { workforceVideoCamerasAddSetForm } from '#workforce_video/add_cameras/add_cameras_actions.ts';
import {
  selectWorkforceVideoCamerasAddCamerasByDisplayGrouping,
  selectWorkforceVideoCamerasAddCamerasForAuth,
  selectWorkforceVideoCamerasAddCamerasForCreate,
  selectWorkforceVideoCamerasAddDiscoveryResult,
  selectWorkforceVideoCamerasAddGateway,
} from '#workforce_video/add_cameras/add_cameras_selectors.ts';
import { mockWorkforceVideoCamerasAddState } from '#workforce_video/add_cameras/add_cameras_state.ts';
import type {
  CameraForCreate,
  CamerasByDisplayGrouping,
  DiscoveryResult,
  SiteGateway,
  UnauthedCameraDevice,
} from '#workforce_video/add_cameras/add_cameras_types.ts';
import { convertAuthStatusToDisplayGrouping } from '#workforce_video/add_cameras/camera_lists.ts';
import { workforceVideoAddCamerasStyles } from '#workforce_video/add_cameras/forms/add_cameras_styles_constants.ts';
import { WorkforceVideoCapacityIndicatorComponent } from '#workforce_video/add_cameras/forms/capacity_indicator_component.tsx';
import { DiscoveredCameras } from '#workforce_video/add_cameras/forms/discovered_cameras.tsx';
import type { AddCamerasFormHandler, AddCamerasFormProps } from '#workforce_video/add_cameras/forms/form_parts.tsx';
import { AddCamerasFooter, AddCamerasHeader } from '#workforce_video/add_cameras/forms/form_parts.tsx';
import { MAX_CAMERA_DEVICES_PER_SITE_GATEWAY } from '#workforce_video/cameras/camera_models_constants.ts';

const styles = workforceVideoAddCamerasStyles;

interface Props extends AddCamerasFormProps {
  readonly gateway: SiteGateway | undefined;
  /**
   * Undefined when there is no scan to report on; the list then stays empty, without even a
   * remark.
   */
  readonly discoveryResult: DiscoveryResult | undefined;
  readonly groups: CamerasByDisplayGrouping;
  /**
   * As long as this holds a camera, Next leads to the login and not to the creation.
   */
  readonly camerasForAuth: readonly UnauthedCameraDevice[];
  readonly camerasForCreate: readonly CameraForCreate[];
  readonly setForm: AddCamerasFormHandler;
}

function FormCameras({ form, gateway, discoveryResult, groups, camerasForAuth, camerasForCreate, setForm }: Props) {
  // Serves twice: its length is the part of the capacity already used, and its keys are taken out
  // of the selection, so that a camera isn't counted both as existing and as selected.
  const existingKeys = groups.previouslyAdded.map(({ key }) => key);
  const existing = existingKeys.length;
  // A login may find that a selected camera is there already. In the list of those, nobody can take it out of the
  // selection.
  const selection = [...new Set(form.cameraKeys)].filter((key) => !existingKeys.includes(key));
  // Starts from the filtered selection and not from `form.cameraKeys`, so the first press also
  // clears duplicates and cameras added already out of the form.
  const toggle = (key: string) => {
    const cameraKeys = withToggled(selection, key);
    setForm({ ...form, cameraKeys });
  };
  // The login goes first: with two cameras ready and one locked, the user is sent to log in before
  // anything is created. If both lists are empty, a press does nothing.
  const goOn = () => {
    // The login step gets the filtered selection. The creation step starts with an empty record of
    // names, so names from an earlier pass don't come back.
    if (camerasForAuth.length > 0) setForm({ ...form, step: 'auth', cameraKeys: selection });
    else if (camerasForCreate.length > 0) setForm({ ...form, step: 'create', cameraKeyToName: {} });
  };
  // Next needs at least one selected camera and a sum within the limit. If the limit were 20, with
  // 18 existing, two more would pass and three would disable it. The indicator gets the same
  // numbers, so its excess segment has a width exactly when the limit is what blocks Next. Back
  // empties the selection, as the keys belong to the gateway that is being left.
  return (
    <>
      <AddCamerasHeader
        subtitle={`Select the cameras to add to this gateway ${gateway?.name ? `(${gateway.name})` : ''}`}
        title="Select cameras"
      />
      <GlobalViewComponent style={styles.content}>
        <WorkforceVideoCapacityIndicatorComponent
          existing={existing}
          max={MAX_CAMERA_DEVICES_PER_SITE_GATEWAY}
          selected={selection.length}
        />
        <ScrollView contentContainerStyle={styles.list}>
          {discoveryResult && (
            <DiscoveredCameras groups={groups} onToggle={toggle} selection={selection} state={discoveryResult.state} />
          )}
        </ScrollView>
      </GlobalViewComponent>
      <AddCamerasFooter
        canGoOn={selection.length > 0 && existing + selection.length <= MAX_CAMERA_DEVICES_PER_SITE_GATEWAY}
        forwardLabel="Next"
        onBack={() => setForm({ ...form, step: 'gateway', cameraKeys: [] })}
        onForward={goOn}
      />
    </>
  );
}

/**
 * The selectors supply all that is derived from the scan, while `form` comes from the parent. With
 * both of the last lists mocked as empty, Next leads nowhere in the samples.
 */
export const WorkforceVideoFormCamerasComponent = makeConnectedComponent({
  name: 'WorkforceVideoFormCameras',
  component: FormCameras,
  selectors: {
    gateway: selectWorkforceVideoCamerasAddGateway,
    discoveryResult: selectWorkforceVideoCamerasAddDiscoveryResult,
    groups: selectWorkforceVideoCamerasAddCamerasByDisplayGrouping,
    camerasForAuth: selectWorkforceVideoCamerasAddCamerasForAuth,
    camerasForCreate: selectWorkforceVideoCamerasAddCamerasForCreate,
  },
  mapDispatchToProps: { setForm: workforceVideoCamerasAddSetForm },
  mocks: {
    form: [{ ...mockWorkforceVideoCamerasAddState.form, step: 'cameras' }],
    gateway: mockWorkforceVideoSiteGateways,
    discoveryResult: [
      { state: 'success', camerasByAuthStatus: mockWorkforceVideoCamerasByAuthStatus },
      { state: 'loading' },
    ],
    groups: [convertAuthStatusToDisplayGrouping(mockWorkforceVideoCamerasByAuthStatus)],
    camerasForAuth: [[]],
    camerasForCreate: [[]],
  },
});
