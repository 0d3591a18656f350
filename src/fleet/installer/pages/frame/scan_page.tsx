/*
 * Draws a portrait page that gathers one code from camera or keyboard and reports it through a
 * single onChange. The page keeps no copy of the code: the value comes in as a prop, and each
 * input goes out with a flag that tells a scan from typing. Barcodes and recognized text must pass
 * the reader first, while typed text goes out as it is. The done button drops the field's focus
 * and then hands over to the owner's onSubmit.
 */
import { useRef } from 'react';
import type { TextInput } from 'react-native';
import { StyleSheet } from 'react-native';
import { App, bundleId } from '#core/build/app_identity.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { GlobalCameraBarcodeScannerComponent } from '#design_system/capture/global_camera_barcode_scanner_component.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import type { RecognizedText } from '#device/media/camera.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { InstallerHeading, singleInputTestIDs } from '#fleet/installer/pages/frame/installer_heading.tsx';
import { fleetInstallerCommonStyles } from '#fleet/installer/pages/frame/installer_styles_constants.ts';
import type { CodeReader } from '#fleet/installer/scanned_codes.ts';

interface Props extends ThemedProps {
  readonly pageTestID: string;
  readonly fieldTestID: string;
  /**
   * This text, the description and the placeholder arrive already translated; the page itself
   * names a translation id just for the done button.
   */
  readonly header: string;
  readonly description: string;
  readonly placeholder: string;
  /** Stands under the field while its value is a scanned one. */
  readonly scanFeedback: string | undefined;
  /**
   * Decides what counts as a code: acceptsBarcode judges a barcode's data, and findInText picks a
   * code out of recognized text, or gives something falsy when there is none.
   */
  readonly reader: CodeReader;
  /**
   * The empty string means that there is no code yet, and it disables the done button.
   */
  readonly value: string;
  /**
   * Reaches the done button alone; the scanner and the field still report codes while it is true.
   */
  readonly isLoading: boolean;
  /**
   * The owner must store the value and hand it back as a prop, or the field won't follow the
   * input.
   */
  readonly onChange: (value: string, isScanned: boolean) => void;
  /**
   * Gets no argument, so the owner has to take the code from where onChange put it.
   */
  readonly onSubmit: () => void;
  readonly onGoBack: () => void;
}

/** Takes one code: from a barcode, from print, or from the keyboard. */
export function ScanPage(props: Props) {
  const { reader, value, onChange, onGoBack, theme } = props;
  const field = useRef<TextInput>(null);
  // The icon and the feedback text take a colour as a prop, not as a style, so the colours are
  // picked here and not in the style sheet.
  const { gray800, green } = themedColors[theme];
  // Text without a code reports nothing, so a code that already stands in the field stays. When
  // there is one, that code alone goes on, without the text around it.
  const takeText = (text: RecognizedText) => {
    const code = reader.findInText(text);
    if (code) onChange(code, true);
  };
  // The focus goes first, so that the keyboard isn't left open over whatever the submit brings up.
  const submit = () => {
    field.current?.blur();
    props.onSubmit();
  };
  // Any edit by hand counts as typed, even of a scanned code. After a scan of 'GTRN-249-AAA',
  // deleting the last letter reports 'GTRN-249-AA' with isScanned false, and the clear icon
  // reports '' with false.
  return (
    <GlobalPageComponent orientationLock="portrait" testID={props.pageTestID}>
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={onGoBack} title="" />
      <GlobalKeyboardAvoidingViewComponent style={fleetInstallerCommonStyles[theme].pageWithDoneButtonContainer}>
        <InstallerHeading {...singleInputTestIDs} description={props.description} header={props.header} theme={theme} />
        <GlobalViewComponent style={styles.scanner}>
          <GlobalCameraBarcodeScannerComponent
            centeredOverlay
            onChange={({ data }) => {
              // A refused barcode is dropped without a word, so the value and its feedback stay as
              // they were. An accepted one replaces whatever the field held.
              if (reader.acceptsBarcode(data)) onChange(data, true);
            }}
            onPermissionSettingsNavigation={() => {
              // Android doesn't tell a running scanner that it has got its permission: the page must be opened anew.
              if (deviceIdentity.current.operatingSystem === 'android') onGoBack();
            }}
            // Only the fleet app may read text, and the gallery shows this page in the others too.
            onTextRecognized={bundleId() === App.admin ? takeText : undefined}
          />
        </GlobalViewComponent>
        <GlobalViewComponent style={styles.field}>
          <GlobalTextInputComponent
            autoCapitalize="characters"
            autoCorrect={false}
            IconRight={<GlobalIconComponent set="MaterialIcon" name="clear" size={iconSizes.medium} color={gray800} />}
            iconRightOnPress={() => onChange('', false)}
            onChangeText={(text) => onChange(text, false)}
            placeholder={props.placeholder}
            returnKeyType="default"
            testID={props.fieldTestID}
            textInputRef={field}
            value={value}
          />
          <GlobalViewComponent style={styles.feedback}>
            {props.scanFeedback && (
              <GlobalTextComponent fontColor={green} fontSize="small">
                {props.scanFeedback}
              </GlobalTextComponent>
            )}
          </GlobalViewComponent>
        </GlobalViewComponent>
        <GlobalButtonDrawerComponent
          primary={{
            label: { id: 'reusable-adj-done' },
            isDisabled: !value,
            isLoading: props.isLoading,
            onPress: submit,
            testID: 'fleet-installer-single-input-done-button',
          }}
        />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * The scanner takes the height that the heading, the field and the button leave over, and its
 * hidden overflow clips a camera picture that is larger than its box.
 */
const styles = StyleSheet.create({
  scanner: { flex: 1, overflow: 'hidden' },
  field: { marginHorizontal: distances.xl, marginTop: distances.regular },
  // The feedback's room is kept, so that the camera's picture doesn't jump with the first scan.
  feedback: { justifyContent: 'center', minHeight: distances.xxl },
});
