import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectFleetCurrentVideoRetrievalRequestIndex } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { fleetSetVideoRetrievalSelectedCameras } from '#fleet/safety/inbox/safety_inbox_actions.ts';
import {
  formatCameraName,
  RequestSetting,
  useResetWithVehicle,
} from '#fleet/video_retrieval/request/request_setting.tsx';
import {
  selectFleetVideoRetrievalRequestVehicle,
  selectFleetVideoRetrievalSelectedCameraIds,
} from '#fleet/video_retrieval/request/retrieval_request_selectors.ts';
import { mockRetrievalDevice } from '#fleet/video_retrieval/retrieval_mocks.ts';
import type { RetrievalDevice } from '#fleet/video_retrieval/video_retrieval_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { VideoRetrievalRequestModals } from '#navigation/fleet_paths_constants.ts';
import { navigateToSafetyVideoRetrievalRequestPage } from '#navigation/navigate_to_fleet_actions.ts';

interface Props extends Pick<TranslateProps, 'translate'> {
  readonly vehicle: RetrievalDevice | undefined;
  readonly cameraIds: readonly number[];
  readonly tabIdx: number;
  readonly openCameras: (tabIdx: number) => void;
  readonly onReset: () => void;
}

function FleetSafetyVideoRetrievalRequestCameras({
  vehicle,
  cameraIds,
  tabIdx,
  openCameras,
  onReset,
  translate,
}: Props) {
  useResetWithVehicle(onReset);
  const names = cameraIds.map((id) => formatCameraName(id, vehicle, translate));
  return (
    <RequestSetting
      onPress={() => openCameras(tabIdx)}
      testID="fleet-video-retrieval-cameras-setting"
      text={names.join(', ') || translate('reusable-noun-cameras')}
    />
  );
}

export const FleetSafetyVideoRetrievalRequestCamerasComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoRetrievalRequestCameras',
  component: withTranslate(FleetSafetyVideoRetrievalRequestCameras),
  selectors: {
    vehicle: selectFleetVideoRetrievalRequestVehicle,
    cameraIds: selectFleetVideoRetrievalSelectedCameraIds,
    tabIdx: selectFleetCurrentVideoRetrievalRequestIndex,
  },
  mapDispatchToProps: {
    openCameras: (tabIdx: number) =>
      navigateToSafetyVideoRetrievalRequestPage({
        safetyVideoRetrievalRequestTabIdx: tabIdx,
        modal: VideoRetrievalRequestModals.CameraSelection,
      }),
    onReset: () => fleetSetVideoRetrievalSelectedCameras({}),
  },
  mocks: { vehicle: [mockRetrievalDevice], cameraIds: [[1], []], tabIdx: [0] },
});
