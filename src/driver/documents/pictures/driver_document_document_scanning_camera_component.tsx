import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import {
  CameraCloseIcon,
  CameraWithoutPicture,
  makeCameraPermissionRequest,
} from '#design_system/capture/camera_access.tsx';
import { tellOfLostPhoto } from '#design_system/capture/pick_photo.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { RunningCamera } from '#device/media/camera.ts';
import { CameraView } from '#device/media/camera_view.tsx';
import { deviceIdentity } from '#device/system/identity.ts';
import { orientationLock } from '#device/system/orientation_lock.ts';
import { measureScanningFrame } from '#driver/documents/pictures/scanning_frame.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import { useStoreValue } from '#frame/store_binding.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  readonly onSubmit: (uri: string) => void;
  readonly onDismiss: () => void;
}

/** Takes one page each time it is opened. */
function DriverDocumentDocumentScanningCamera({ onSubmit, onDismiss, theme, translate }: Props) {
  const isIos = deviceIdentity.current.operatingSystem === 'ios';
  const frame = measureScanningFrame(useStoreValue(selectGlobalAppLayout));
  const isCapturing = useRef(false);
  const look = styles[theme];

  useEffect(() => {
    orientationLock.current.lockTo('portrait');
    return () => orientationLock.current.unlockAll();
  }, []);

  async function capture(camera: RunningCamera): Promise<void> {
    if (isCapturing.current) return;
    isCapturing.current = true;
    try {
      onSubmit((await camera.takePicture({ quality: isIos ? 0.1 : 0.5 })).uri);
      onDismiss();
    } catch {
      // The camera stays open for another try.
      isCapturing.current = false;
      tellOfLostPhoto(translate);
    }
  }

  return (
    <CameraView isTorchOn={!isIos} permissionRequest={makeCameraPermissionRequest(translate)} style={look.camera}>
      {(status, camera) =>
        camera ? (
          <>
            <GlobalViewComponent style={[look.mask, flexOne]} />
            <GlobalViewComponent style={look.middle}>
              <GlobalViewComponent style={[look.mask, flexOne]} />
              <GlobalViewComponent style={[look.frame, { width: frame.width, height: frame.height }]} />
              <GlobalViewComponent style={[look.mask, flexOne]} />
            </GlobalViewComponent>
            <GlobalViewComponent style={[look.mask, flexOne]} />
            <CameraCloseIcon color={colors.white} onPress={onDismiss} />
            <GlobalTouchableComponent
              onPress={() => void capture(camera)}
              style={look.shutter}
              testID="driver-document-shutter"
            >
              <GlobalViewComponent style={look.shutterButton} />
            </GlobalTouchableComponent>
          </>
        ) : (
          <CameraWithoutPicture isRefused={status === 'refused'} onDismiss={onDismiss} theme={theme} />
        )
      }
    </CameraView>
  );
}

const styles = createThemedObject((themed) =>
  StyleSheet.create({
    camera: { backgroundColor: themed.black, flex: 1, overflow: 'hidden' },
    mask: { backgroundColor: themed.backgroundDarkSemiTransparent },
    middle: { flexDirection: 'row' },
    frame: { borderColor: colors.white, borderWidth: borderWidths.large },
    shutter: {
      position: 'absolute',
      bottom: distances.regular,
      alignSelf: 'center',
      borderColor: colors.white,
      borderRadius: borderRadii.round,
      borderWidth: 2 * borderWidths.large,
      padding: distances.xxs,
    },
    shutterButton: {
      backgroundColor: colors.white,
      borderRadius: borderRadii.round,
      height: iconSizes.xxl - distances.xs,
      width: iconSizes.xxl - distances.xs,
    },
  }),
);

export const DriverDocumentDocumentScanningCameraComponent = makeDumbComponent({
  name: 'DriverDocumentDocumentScanningCamera',
  component: withTranslate(withTheme(DriverDocumentDocumentScanningCamera)),
  mocks: { onSubmit: [() => {}], onDismiss: [() => {}] },
});
