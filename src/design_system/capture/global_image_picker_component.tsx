/*
 * Draws a square tile that shows a photo or a camera icon, and opens the photo picker when
 * pressed. A picked photo goes through `pickPhoto` and `getUriFromImagePickerResponse` to
 * `imageCallback`; the tile itself stays as it is until the caller passes a new `imageSource`.
 * Removal likewise just calls `onDelete`. No photo is kept here, so the caller owns what is shown.
 */
import { PixelRatio, StyleSheet } from 'react-native';
import type { GlobalImagePickerProps } from '#design_system/capture/capture_types.ts';
import { pickPhoto } from '#design_system/capture/pick_photo.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { getUriFromImagePickerResponse } from '#design_system/images/media_uris.ts';
import roadByDay from '#design_system/images/road_by_day.webp';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

const defaultSize = 80;
/**
 * Fills in for each missing limit on its own: with `maxWidth` 800 and no `maxHeight`, the picker
 * is asked for 800 by 2000.
 */
const defaultLimit = 2000;
const defaultTitle = { id: 'imagePicker-label-selectPhoto' };

/** A square tile that lets its user take a photo, or choose one in place of the one that it shows. */
function GlobalImagePicker(props: GlobalImagePickerProps & ThemedProps & TranslateProps) {
  const { imageSource, imageCallback, onDelete, size = defaultSize, translate, theme } = props;

  // Serves twice: as the title of the picker and, without a `spokenName`, as the name read aloud
  // for the tile.
  const title = props.translateProp(props.promptTitle ?? defaultTitle);
  const pick = async () => {
    const photo = await pickPhoto(translate, {
      title,
      maxWidth: props.maxWidth ?? defaultLimit,
      maxHeight: props.maxHeight ?? defaultLimit,
    });
    // Covers both a cancelled pick and a failed one. `pickPhoto` has shown its alert by then, so
    // nothing more is said here and the caller isn't called.
    if (!photo) return;
    const image = getUriFromImagePickerResponse(photo);
    // A photo without a URI is dropped. Otherwise the caller gets the image and, apart from it,
    // the same photo's base64 data as a data URI.
    if (image.uri) imageCallback?.(image, `data:image/jpeg;base64,${photo.data}`);
  };

  // The delete button lies beside the tile's touchable and not inside it, so pressing it doesn't
  // open the picker too. `disabled` applies to the tile alone. The button needs a photo as well as
  // `onDelete`, so an empty tile has none.
  return (
    <GlobalViewComponent style={{ height: size, width: size }}>
      <GlobalTouchableComponent
        disabled={props.disabled}
        onPress={() => void pick()}
        spokenName={props.spokenName ?? title}
        testID={props.testID}
      >
        {imageSource ? (
          <GlobalImageComponent
            borderRadius={borderRadii.medium}
            height={size}
            resizeMode="stretch"
            source={imageSource}
            width={size}
          />
        ) : (
          <GlobalViewComponent style={[styles[theme].empty, { height: size, width: size }]}>
            <GlobalIconComponent set="MaterialIcon" name="camera-alt" size={28} color={themedColors[theme].blue} />
          </GlobalViewComponent>
        )}
      </GlobalTouchableComponent>
      {imageSource && onDelete && (
        <GlobalTouchableComponent onPress={onDelete} style={styles[theme].delete} testID="global-image-picker-delete">
          <GlobalIconComponent
            set="MaterialIcon"
            name="remove-circle-outline"
            size={iconSizes.medium}
            // The icon is black at night too, since its background stays white.
            color={colors.black}
          />
        </GlobalTouchableComponent>
      )}
    </GlobalViewComponent>
  );
}

/**
 * Dividing by the pixel ratio turns the border width into physical pixels: a width of 6 would
 * become 2 on a screen with ratio 3. The negative offsets of `delete` push its button slightly
 * over the tile's top right corner.
 */
const styles = createThemedObject((themed) =>
  StyleSheet.create({
    empty: {
      alignItems: 'center',
      backgroundColor: themed.gray100,
      borderColor: themed.gray300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.large / PixelRatio.get(),
      justifyContent: 'center',
      opacity: 0.8,
      padding: distances.xxs,
    },
    delete: {
      backgroundColor: 'white',
      borderRadius: borderRadii.round,
      position: 'absolute',
      right: -distances.xxs,
      top: -distances.xxs,
    },
  }),
);

const noop = () => {};

export const GlobalImagePickerComponent = makeDumbComponent<GlobalImagePickerProps>({
  name: 'GlobalImagePicker',
  component: withTranslate(withTheme(GlobalImagePicker)),
  mocks: {
    imageSource: [undefined, { uri: roadByDay }],
    imageCallback: [noop],
    onDelete: [noop, undefined],
    size: [undefined, 120],
    maxWidth: [undefined, 800],
    maxHeight: [undefined, 800],
    promptTitle: [undefined, 'Photo of the trailer'],
    disabled: [false, true],
    testID: ['global-image-picker'],
  },
});
