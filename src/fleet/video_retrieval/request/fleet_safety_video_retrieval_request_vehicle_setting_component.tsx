import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectFleetCurrentVideoRetrievalRequestIndex } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { RequestSetting } from '#fleet/video_retrieval/request/request_setting.tsx';
import { selectFleetVideoRetrievalRequestVehicle } from '#fleet/video_retrieval/request/retrieval_request_selectors.ts';
import { mockRetrievalDevice } from '#fleet/video_retrieval/retrieval_mocks.ts';
import type { RetrievalDevice } from '#fleet/video_retrieval/video_retrieval_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { VideoRetrievalRequestModals } from '#navigation/fleet_paths_constants.ts';
import { navigateToSafetyVideoRetrievalRequestPage } from '#navigation/navigate_to_fleet_actions.ts';

interface Props extends Pick<TranslateProps, 'translate'> {
  readonly vehicle: RetrievalDevice | undefined;
  readonly tabIdx: number;
  readonly openVehicles: (tabIdx: number) => void;
}

function FleetSafetyVideoRetrievalRequestVehicleSetting({ vehicle, tabIdx, openVehicles, translate }: Props) {
  return (
    <RequestSetting
      onPress={() => openVehicles(tabIdx)}
      testID="fleet-video-retrieval-vehicle-setting"
      text={vehicle?.name || translate('reusable-noun-vehicle')}
    />
  );
}

export const FleetSafetyVideoRetrievalRequestVehicleSettingComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoRetrievalRequestVehicleSetting',
  component: withTranslate(FleetSafetyVideoRetrievalRequestVehicleSetting),
  selectors: { vehicle: selectFleetVideoRetrievalRequestVehicle, tabIdx: selectFleetCurrentVideoRetrievalRequestIndex },
  mapDispatchToProps: {
    openVehicles: (tabIdx: number) =>
      navigateToSafetyVideoRetrievalRequestPage({
        safetyVideoRetrievalRequestTabIdx: tabIdx,
        modal: VideoRetrievalRequestModals.VehicleSelection,
      }),
  },
  mocks: { vehicle: [mockRetrievalDevice, undefined], tabIdx: [0] },
});
