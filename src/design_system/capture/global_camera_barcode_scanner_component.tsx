/*
 * Fills its parent with a camera preview that reports barcodes, and lays a torch switch, a guide
 * frame and a drawer over it. A read goes from `CameraView` to the caller through `onChange` and
 * comes back as `value`, which fills the drawer, flashes its background and brings up the accept
 * button. Only the torch and the flash are state of this code. The overlays need the camera status
 * `ready`; in any other status `CameraWithoutPicture` takes their place.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { App, bundleId } from '#core/build/app_identity.ts';
import { assert } from '#core/build/assertions.ts';
import { isTestEnv } from '#core/build/test_env.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { CameraWithoutPicture, makeCameraPermissionRequest } from '#design_system/capture/camera_access.tsx';
import type { GlobalCameraBarcodeScannerProps } from '#design_system/capture/capture_types.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { CameraView } from '#device/media/camera_view.tsx';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

type Props = GlobalCameraBarcodeScannerProps & ThemedProps & TranslateProps;

/** The live picture of the back camera, which reads barcodes. What has been read is the caller's to keep. */
function GlobalCameraBarcodeScanner(props: Props) {
  const { value, onChange, onTextRecognized, translate, theme } = props;
  const [isTorchOn, setIsTorchOn] = useState(false);

  // Checked on each render, so a wrong app meets the assertion as soon as it passes the callback
  // and not at the first recognized text. Tests skip it and may pass the callback under any app.
  if (onTextRecognized && !isTestEnv()) {
    assert(
      'always',
      bundleId() === App.admin,
      'Only Fleet app can use text recognition. In another app it needs an agreement on the larger size of that app, ' +
        'and what the camera needs to recognize texts.',
    );
  }

  return (
    <GlobalViewComponent style={styles[theme].container}>
      <CameraView
        isTorchOn={isTorchOn}
        onBarcodeRead={(barcode) => {
          // A camera reads the same code again and again while it stays in view. With `value`
          // 'A1', another 'A1' is dropped and 'B2' goes out; empty data never does. This works
          // only while the caller passes the last code back as `value`: without that, each repeat
          // calls `onChange` again.
          if (barcode.data && barcode.data !== value) onChange?.(barcode);
        }}
        onTextRecognized={onTextRecognized}
        permissionRequest={makeCameraPermissionRequest(translate)}
        style={styles[theme].preview}
      >
        {(status) => {
          // Receives all props of the scanner, since the torch, the frame and the drawer, with
          // their buttons for closing and accepting, are not drawn in this case.
          if (status !== 'ready') return <CameraWithoutPicture {...props} isRefused={status === 'refused'} />;
          return (
            <>
              <TopIcons isTorchOn={isTorchOn} onDismiss={props.onDismiss} onTorch={() => setIsTorchOn(!isTorchOn)} />
              <Frame {...props} />
              <Drawer {...props} />
            </>
          );
        }}
      </CameraView>
    </GlobalViewComponent>
  );
}

interface TopIconsProps {
  readonly isTorchOn: boolean;
  readonly onDismiss: (() => void) | undefined;
  readonly onTorch: () => void;
}

/**
 * The torch icon shows what a press will do, not the present state: 'flashlight-off' while the
 * light is on. Without `onDismiss` there is no close button, and the torch moves to the start of
 * the row, where `space-between` puts a single child.
 */
function TopIcons({ isTorchOn, onDismiss, onTorch }: TopIconsProps) {
  const look = { color: colors.white, size: iconSizes.large };
  return (
    <GlobalViewComponent style={fixedStyles.topIcons}>
      {onDismiss && (
        <GlobalTouchableComponent onPress={onDismiss} testID="global-scanner-dismiss">
          <GlobalIconComponent set="MaterialIcon" name="close" {...look} />
        </GlobalTouchableComponent>
      )}
      <GlobalTouchableComponent onPress={onTorch} testID="global-scanner-torch">
        <GlobalIconComponent
          set="MaterialCommunityIcons"
          name={isTorchOn ? 'flashlight-off' : 'flashlight'}
          {...look}
        />
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  );
}

/**
 * A guide for the eye: `CameraView` is told nothing of its bounds, so the frame doesn't limit
 * where a code is read. It lets touches through to what lies below. Centering needs the full
 * height from `centeredFrameBox`, as otherwise the box is no taller than the frame.
 */
function Frame({ displayBarcodeBorderOverlay = true, centeredOverlay, theme }: Props) {
  if (!displayBarcodeBorderOverlay) return null;
  return (
    <GlobalViewComponent
      pointerEvents="none"
      style={[fixedStyles.frameBox, centeredOverlay && fixedStyles.centeredFrameBox]}
      testID="global-scanner-frame"
    >
      <GlobalViewComponent style={styles[theme].frame} />
    </GlobalViewComponent>
  );
}

/**
 * An empty `value` counts as none, so '' with the prompt 'Scan' shows 'Scan' and no button. Once
 * `value` is 'GVKE-2RT-9XK' it replaces the prompt, and the button appears if there is an
 * `onSubmit`. With neither text the whole drawer is left out.
 */
function Drawer({ value, prompt, onSubmit, buttonLabel = 'Accept', theme }: Props) {
  const flash = useFlash(value);
  const text = value || prompt;
  if (!text) return null;
  return (
    <GlobalViewComponent style={styles[theme].drawer}>
      <Animated.View style={[fixedStyles.drawerText, { backgroundColor: flash }]}>
        <GlobalTextComponent
          dangerouslyInjectUntranslatedText={text}
          fontColor={colors.white}
          fontSize="xl"
          fontWeight="medium"
          textAlign="center"
        />
      </Animated.View>
      {value && onSubmit && (
        <GlobalButtonDrawerComponent primary={{ label: buttonLabel, color: 'primary', onPress: onSubmit }} />
      )}
    </GlobalViewComponent>
  );
}

/** The background of the text: green for a moment with each new value. */
function useFlash(value: string | undefined) {
  // Made once and kept across renders, so that a render in the middle of a flash doesn't reset it.
  // It starts at 1, the transparent end of the range.
  const [strength] = useState(() => new Animated.Value(1));
  // Runs when `value` changes, and on mount if there is one already. The cleanup stops a running
  // flash before the next starts, and also on unmount; the next one then goes on from the strength
  // reached so far.
  useEffect(() => {
    if (!value) return undefined;
    // To green in 100 ms and back in 400 ms, half a second in all. The native driver stays off
    // because it can't animate a background color.
    const flash = Animated.sequence([
      Animated.timing(strength, { duration: 100, toValue: 0, useNativeDriver: false }),
      Animated.timing(strength, { duration: 400, toValue: 1, useNativeDriver: false }),
    ]);
    flash.start();
    return () => flash.stop();
  }, [strength, value]);
  // Strength 0 is full green and 1 is transparent, so the drawer's own dark background shows
  // between flashes.
  return strength.interpolate({ inputRange: [0, 1], outputRange: [colors.green, 'rgba(0,0,0,0)'] });
}

const fixedStyles = StyleSheet.create({
  topIcons: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: distances.regular,
    position: 'absolute',
    width: '100%',
    zIndex: 1,
  },
  frameBox: {
    alignItems: 'center',
    flexDirection: 'column',
    justifyContent: 'center',
    position: 'absolute',
    width: '100%',
  },
  centeredFrameBox: { height: '100%' },
  drawerText: { paddingVertical: distances.small },
});

const styles = createThemedObject((themed) =>
  StyleSheet.create({
    container: { backgroundColor: themed.black, flex: 1, flexDirection: 'column', width: '100%' },
    preview: { flex: 1, overflow: 'hidden' },
    frame: {
      borderColor: themed.white,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.small,
      height: 50,
      width: 200,
    },
    drawer: { backgroundColor: themed.backgroundDarkSemiTransparent, bottom: 0, position: 'absolute', width: '100%' },
  }),
);

const noop = () => {};

/**
 * The two wrappers supply `translate` and `theme`, which is why callers see neither among the
 * props.
 */
export const GlobalCameraBarcodeScannerComponent = makeDumbComponent<GlobalCameraBarcodeScannerProps>({
  name: 'GlobalCameraBarcodeScanner',
  component: withTranslate(withTheme(GlobalCameraBarcodeScanner)),
  mocks: {
    value: [undefined, 'GVKE-2RT-9XK'],
    prompt: ['Scan the barcode of the document', undefined],
    onChange: [noop],
    onSubmit: [noop, undefined],
    onDismiss: [noop, undefined],
    onPermissionSettingsNavigation: [noop],
    displayBarcodeBorderOverlay: [true, false],
    centeredOverlay: [true, false],
    buttonLabel: [undefined, 'Use this code'],
  },
});
