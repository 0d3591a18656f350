import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { fleetLiveShareVehicle } from '#fleet/live_share/live_share_actions.ts';
import { selectFleetVehicleShowSpeed } from '#fleet/map/replay/vehicle_facts_selectors.ts';
import { selectFleetVehicleShowDeviceWithDelayedEngineStateAndLocation } from '#fleet/map/replay/vehicle_show_selectors.ts';
import { fleetGoToEditDeviceDetails } from '#fleet/map/vehicle_show_actions.ts';
import { fleetNavigateToComposeMessage } from '#fleet/messages/fleet_messages_actions.ts';
import { ComposeFlowSource } from '#fleet/messages/fleet_messages_types.ts';
import { selectFleetCurrentUserIsInstaller } from '#fleet/navigation/fleet_gate_selectors.ts';
import { DashcamImage } from '#fleet/vehicle_details/dashcam_image_component.tsx';
import type { VehicleActionsProps } from '#fleet/vehicle_details/header/vehicle_action_buttons.tsx';
import { VehicleActions } from '#fleet/vehicle_details/header/vehicle_action_buttons.tsx';
import { navigateToLightbox } from '#fleet/vehicle_details/lightbox_actions.ts';
import {
  mockFleetDevice,
  mockFleetDeviceWithLongName,
  mockFleetTruck,
} from '#fleet/vehicle_details/vehicle_show_mocks.ts';
import type { ShownDevice } from '#fleet/vehicle_details/vehicle_show_types.ts';
import {
  selectFleetHasGoogleMapsActionSheet,
  selectFleetHasMessaging,
} from '#frame/feature_flags/fleet_features_selectors.ts';
import { selectFleetViewerCanDriverMessageWrite } from '#frame/feature_flags/fleet_permissions_selectors.ts';
import type { LocalizersProps } from '#localization/localization_context.tsx';
import { formatWholeMeasure } from '#localization/measure_texts.ts';
import { withLocalizers } from '#localization/with_localizers.tsx';
import { selectFleetViewerCanWriteFleetViewerToken } from '#organizations/current_org_selectors.ts';

interface Props
  extends Omit<VehicleActionsProps, 'device'>,
    ThemedProps,
    Pick<LocalizersProps, 'locale' | 'localizers'> {
  readonly device: ShownDevice | undefined;
  /** In miles an hour. Undefined while the engine is off. */
  readonly speed: number | null | undefined;
  readonly isInstaller: boolean;
  readonly onEdit: () => void;
  readonly onOpenStills: (urls: readonly string[]) => void;
}

function FleetVehicleShowBottomSheetHeader(props: Props) {
  const { device, locale, localizers, theme } = props;
  if (!device) {
    return (
      <GlobalViewComponent style={styles.waiting}>
        <GlobalSpinnerComponent />
      </GlobalViewComponent>
    );
  }
  const hasCamera = Boolean(device.cameraProduct?.id);
  const still = hasCamera ? device.lastDashcamEvent : undefined;
  return (
    <GlobalViewComponent style={styles.header}>
      <GlobalViewComponent style={styles.row}>
        <GlobalViewComponent style={[flexOne, !hasCamera && styles.row]}>
          <Title device={device} onEdit={props.onEdit} theme={theme} />
          <GlobalTextComponent
            fontColor={themedColors[theme].gray800}
            fontSize="regular"
            numberOfLines={1}
            styleOverrideDesignSystemWithDesignerApproval={styles.speed}
            testID="fleet-vehicle-show-header-device-speed"
          >
            {formatWholeMeasure(localizers.speed('mph', props.speed ?? 0), locale.language)}
          </GlobalTextComponent>
        </GlobalViewComponent>
        {still && (
          <DashcamImage
            callback={props.onOpenStills}
            imageUrls={[still.forwardStillUrl]}
            testID="fleet-vehicle-show-header-dashcam-image"
            triggerTime={still.triggerTime}
          />
        )}
      </GlobalViewComponent>
      {!props.isInstaller && <VehicleActions {...props} device={device} />}
    </GlobalViewComponent>
  );
}

function Title({ device, onEdit, theme }: { readonly device: ShownDevice } & Pick<Props, 'onEdit' | 'theme'>) {
  return (
    <GlobalViewComponent style={styles.title}>
      <GlobalTextComponent
        ellipsizeMode="middle"
        fontSize="xxl"
        fontWeight="medium"
        numberOfLines={1}
        styleOverrideDesignSystemWithDesignerApproval={styles.name}
        testID="fleet-vehicle-show-header-device-name"
      >
        {device.name}
      </GlobalTextComponent>
      {device.viewerCanDeviceWrite && (
        <GlobalTouchableComponent
          autoUseGestureTouchable
          onPress={onEdit}
          style={styles.edit}
          testID="fleet-vehicle-show-header-device-edit-icon"
        >
          <GlobalIconComponent
            set="MaterialIcon"
            name="edit"
            size={iconSizes.medium}
            color={themedColors[theme].gray800}
          />
        </GlobalTouchableComponent>
      )}
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  waiting: { alignItems: 'center', padding: distances.regular },
  header: { gap: distances.small, paddingBottom: distances.regular, paddingHorizontal: distances.xl },
  row: { alignItems: 'center', flexDirection: 'row', gap: distances.xs, justifyContent: 'space-between' },
  title: { alignItems: 'center', flexDirection: 'row', flexShrink: 1 },
  name: { flexShrink: 1 },
  speed: { flexShrink: 0 },
  edit: { marginVertical: -distances.xs, padding: distances.small },
});

export const FleetVehicleShowBottomSheetHeaderComponent = makeConnectedComponent({
  name: 'FleetVehicleShowBottomSheetHeader',
  component: withLocalizers(withTheme(FleetVehicleShowBottomSheetHeader)),
  selectors: {
    device: selectFleetVehicleShowDeviceWithDelayedEngineStateAndLocation,
    speed: selectFleetVehicleShowSpeed,
    hasMessaging: selectFleetHasMessaging,
    viewerCanDriverMessageWrite: selectFleetViewerCanDriverMessageWrite,
    viewerCanWriteFleetViewerToken: selectFleetViewerCanWriteFleetViewerToken,
    isInstaller: selectFleetCurrentUserIsInstaller,
    hasGoogleMapsActionSheetFF: selectFleetHasGoogleMapsActionSheet,
  },
  mapDispatchToProps: {
    onOpenStills: navigateToLightbox,
    onMessage: (driverId: number) =>
      fleetNavigateToComposeMessage({ recipientIds: [driverId], source: ComposeFlowSource.VehicleShow }),
    onLiveShare: (deviceId: number, deviceName: string) => fleetLiveShareVehicle({ deviceId, deviceName }),
    onEdit: () => fleetGoToEditDeviceDetails({}),
  },
  mocks: {
    device: [mockFleetTruck, mockFleetDevice, mockFleetDeviceWithLongName, undefined],
    speed: [55, undefined],
    hasMessaging: [true, false],
    viewerCanDriverMessageWrite: [true, false],
    viewerCanWriteFleetViewerToken: [true, false],
    isInstaller: [false, true],
    hasGoogleMapsActionSheetFF: [false],
  },
});
