/** What every camera says and shows until it has a picture. */

import { StyleSheet } from 'react-native';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { CameraPermissionRequest } from '#device/media/camera.ts';
import { deviceLinks } from '#device/system/links.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';

/**
 * Title and message go through the caller's `translate`, so the texts are fixed at the moment of
 * this call; a request built earlier keeps its old language.
 */
export function makeCameraPermissionRequest(translate: TranslateProps['translate']): CameraPermissionRequest {
  return {
    title: translate('global-scanner-permissionToUseCamera'),
    message: translate('global-scanner-korvaneUsesCameraForScanning'),
    buttonPositive: 'allow',
  };
}

interface Props extends ThemedProps {
  /**
   * False covers the whole time of waiting for an answer or a first picture, and shows the
   * spinner.
   */
  readonly isRefused: boolean;
  /**
   * Without this handler no close icon is drawn.
   */
  readonly onDismiss?: (() => void) | undefined;
  /**
   * Called in addition to opening the settings, not in place of it.
   */
  readonly onPermissionSettingsNavigation?: (() => void) | undefined;
}

/** Shows the way out, too: a browser has no settings to open, and may never answer. */
export function CameraWithoutPicture(props: Props) {
  const { isRefused, onDismiss, theme } = props;
  // The close icon comes after the other content, so it lies over it. Its colour follows the
  // state: gray800 stands out on the gray200 panel of a refusal, while white matches the spinner
  // that shows during the wait.
  return (
    <>
      {isRefused ? (
        <NoPermission {...props} />
      ) : (
        <GlobalViewComponent style={centerContents}>
          <GlobalSpinnerComponent fill={themedColors[theme].white} />
        </GlobalViewComponent>
      )}
      {onDismiss && (
        <CameraCloseIcon color={themedColors[theme][isRefused ? 'gray800' : 'white']} onPress={onDismiss} />
      )}
    </>
  );
}

/**
 * The icon is placed absolutely, so it needs a parent that marks out the camera's area. Its colour
 * is a prop because what lies behind it changes with the caller's state.
 */
export function CameraCloseIcon({ color, onPress }: { readonly color: string; readonly onPress: () => void }) {
  return (
    <GlobalTouchableComponent onPress={onPress} style={corner} testID="global-scanner-dismiss">
      <GlobalIconComponent set="MaterialIcon" name="close" size={iconSizes.large} color={color} />
    </GlobalTouchableComponent>
  );
}

/**
 * The touchable itself is the full-height panel, so a press anywhere on it, not only on the text,
 * leads to the settings.
 */
function NoPermission({ onPermissionSettingsNavigation, theme }: Props) {
  const color = themedColors[theme].gray800;
  // The caller's handler runs first, before the settings are asked to open. `void` marks the
  // result as deliberately not awaited.
  const openSettings = () => {
    onPermissionSettingsNavigation?.();
    void deviceLinks.current.openAppSettings();
  };
  return (
    <GlobalTouchableComponent
      onPress={openSettings}
      style={styles[theme].noPermission}
      testID="global-scanner-no-permission"
    >
      <GlobalIconComponent set="MaterialIcon" name="photo-camera" size={iconSizes.xl} color={color} />
      <GlobalViewComponent style={styles[theme].noPermissionText}>
        <GlobalTextComponent
          fontColor={color}
          fontSize="regular"
          id="global-scanner-no-permissions-label"
          textAlign="center"
        />
      </GlobalViewComponent>
    </GlobalTouchableComponent>
  );
}

/**
 * The padding belongs to the touchable and so enlarges the area that reacts. `as const` keeps
 * 'absolute' a literal type, as the style prop requires.
 */
const corner = { position: 'absolute', top: 0, left: 0, padding: distances.regular } as const;

const styles = createThemedObject((themed) =>
  StyleSheet.create({
    noPermission: {
      alignItems: 'center',
      backgroundColor: themed.gray200,
      height: '100%',
      justifyContent: 'center',
      padding: distances.large,
    },
    noPermissionText: { marginTop: distances.small },
  }),
);
