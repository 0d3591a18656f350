/*
 * Describes what goes in and out of a barcode scanner, a photo tile, a row of such tiles and a
 * typed signature. Captured values come in as props and changes go out through callbacks, so a
 * caller must pass the new value back before it shows. Every prop is optional, and leaving out a
 * callback can also hide the control that would call it.
 */
import type { ImageSourcePropType } from 'react-native';
import type { PickedImage } from '#design_system/images/media_uris.ts';
import type { RecognizedText, ScannedBarcode } from '#device/media/camera.ts';
import type { TranslatableText } from '#localization/translate.ts';

export interface GlobalCameraBarcodeScannerProps {
  /** What has been read so far; the caller holds it. */
  readonly value?: string | undefined;
  readonly prompt?: string | undefined;
  readonly onChange?: ((barcode: ScannedBarcode) => void) | undefined;
  /**
   * Gets no argument, since the caller already holds the code. The accept button needs both this
   * callback and a non-empty `value`.
   */
  readonly onSubmit?: (() => void) | undefined;
  readonly onDismiss?: (() => void) | undefined;
  readonly onPermissionSettingsNavigation?: (() => void) | undefined;
  /** Only in the fleet app. */
  readonly onTextRecognized?: ((text: RecognizedText) => void) | undefined;
  readonly displayBarcodeBorderOverlay?: boolean | undefined;
  readonly centeredOverlay?: boolean | undefined;
  readonly buttonLabel?: string | undefined;
}

export interface GlobalImagePickerProps {
  readonly imageSource?: ImageSourcePropType | undefined;
  readonly imageCallback?: ((image: PickedImage, dataUri: string) => void) | undefined;
  readonly onDelete?: (() => void) | undefined;
  readonly size?: number | undefined;
  readonly maxWidth?: number | undefined;
  readonly maxHeight?: number | undefined;
  readonly promptTitle?: TranslatableText | undefined;
  /** Read aloud in place of `promptTitle`. */
  readonly spokenName?: string | undefined;
  readonly disabled?: boolean | undefined;
  readonly testID?: string | undefined;
}

export interface RowImage {
  /** Undefined for an empty tile. */
  readonly image?: ImageSourcePropType | undefined;
  readonly name?: string | undefined;
}

export interface GlobalMultiImageSelectRowProps {
  readonly images?: readonly RowImage[] | undefined;
  readonly canAddMoreImages?: boolean | undefined;
  readonly onImageAdded?: ((image: PickedImage) => void) | undefined;
  /**
   * The index counts from 0 within `images`, so 1 stands for the second tile.
   */
  readonly onImageReplaced?: ((index: number, image: PickedImage) => void) | undefined;
  readonly onImageRemoved?: ((index: number) => void) | undefined;
}

export interface GlobalSignatureProps {
  readonly signature?: string | undefined;
  readonly subheader?: string | undefined;
}
