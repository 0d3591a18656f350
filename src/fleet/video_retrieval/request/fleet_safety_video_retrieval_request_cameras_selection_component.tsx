import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { Screen } from '#design_system/tokens/screen_constants.ts';
import { fleetSetVideoRetrievalSelectedCameras } from '#fleet/safety/inbox/safety_inbox_actions.ts';
import { formatCameraName } from '#fleet/video_retrieval/request/request_setting.tsx';
import {
  selectFleetVideoRetrievalRequestVehicle,
  selectFleetVideoRetrievalRequestVehicleCameras,
  selectFleetVideoRetrievalSelectedCameraIds,
} from '#fleet/video_retrieval/request/retrieval_request_selectors.ts';
import { mockRetrievalDevice } from '#fleet/video_retrieval/retrieval_mocks.ts';
import type { RetrievalDevice } from '#fleet/video_retrieval/video_retrieval_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { DASHCAM_CAMERA_ID } from '#safety_events/video/cameras.ts';

interface Props extends Pick<TranslateProps, 'translate'> {
  readonly vehicle: RetrievalDevice | undefined;
  readonly offeredIds: readonly number[];
  readonly appliedIds: readonly number[];
  readonly onApply: (cameraIds: readonly number[]) => void;
  readonly onClose: () => void;
}

function FleetSafetyVideoRetrievalRequestCamerasSelection(props: Props) {
  const { vehicle, onClose, translate } = props;
  const [selectedIds, setSelectedIds] = useState(props.appliedIds);
  const apply = () => {
    props.onApply(selectedIds);
    onClose();
  };
  return (
    <GlobalViewComponent>
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onClose}
        noborder
        rightButton={translate('reusable-verb-clear')}
        rightButtonOnPress={() => setSelectedIds([])}
        rightButtonType="string"
        title={translate('feature-videoRetrieval-selectCameras')}
      />
      <ScrollView style={styles.list}>
        {props.offeredIds.map((id) => (
          <GlobalSelectableRowComponent
            key={id}
            header={formatCameraName(id, vehicle, translate)}
            // One request fetches one camera's footage.
            onPress={() => setSelectedIds([id])}
            selectState={selectedIds.includes(id) ? 'selected' : 'unselected'}
            style="check"
            testID={`fleet-video-retrieval-camera-${id}`}
          />
        ))}
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-verb-apply' },
          onPress: apply,
          testID: 'fleet-video-retrieval-cameras-apply',
        }}
      />
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ list: { maxHeight: Screen.height / 2 } });

export const FleetSafetyVideoRetrievalRequestCamerasSelectionComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoRetrievalRequestCamerasSelection',
  component: withTranslate(FleetSafetyVideoRetrievalRequestCamerasSelection),
  selectors: {
    vehicle: selectFleetVideoRetrievalRequestVehicle,
    offeredIds: selectFleetVideoRetrievalRequestVehicleCameras,
    appliedIds: selectFleetVideoRetrievalSelectedCameraIds,
  },
  mapDispatchToProps: {
    onApply: (cameraIds: readonly number[]) =>
      fleetSetVideoRetrievalSelectedCameras(Object.fromEntries(cameraIds.map((id) => [id, null]))),
    onClose: popNavigationCallback,
  },
  mocks: { vehicle: [mockRetrievalDevice], offeredIds: [[DASHCAM_CAMERA_ID, 1]], appliedIds: [[1], []] },
});
