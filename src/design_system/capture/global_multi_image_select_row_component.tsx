/*
 * Lays out photo tiles in a row that scrolls sideways, with an optional last tile for adding one.
 * Each tile is a `GlobalImagePickerComponent`, whose result passes through `normalizeUri` and goes
 * to the caller, with the tile's index if it replaces a photo. The row doesn't change `images`
 * itself: the caller updates the list and passes it in again.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import type { GlobalMultiImageSelectRowProps } from '#design_system/capture/capture_types.ts';
import { GlobalImagePickerComponent } from '#design_system/capture/global_image_picker_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { normalizeUri } from '#design_system/images/media_uris.ts';
import roadAtDusk from '#design_system/images/road_at_dusk.webp';
import roadByDay from '#design_system/images/road_by_day.webp';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';

/** Photos to replace, remove and add. */
function GlobalMultiImageSelectRow(props: GlobalMultiImageSelectRowProps) {
  const { images = EMPTY_ARRAY, canAddMoreImages, onImageAdded, onImageReplaced, onImageRemoved } = props;
  // Takes all three callbacks to be missing; a single one keeps the tiles pressable. The tile for
  // adding ignores this and depends on `canAddMoreImages` alone.
  const isReadOnly = !onImageAdded && !onImageReplaced && !onImageRemoved;
  return (
    <ScrollView horizontal>
      {images.map(({ image, name }, index) => {
        // Built from the position, and used as the key too. After the first of three photos is
        // removed, the former second one takes over `idx-0`. The picker tile holds no photo of its
        // own, so it simply shows the image now at that position. `onDelete` is passed on only
        // when `onImageRemoved` exists, since the tile draws its delete button for any callback it
        // gets.
        const testID = `global-multi-image-select-image-idx-${index}`;
        return (
          <GlobalViewComponent key={testID} style={styles.item} testID={testID}>
            <GlobalViewComponent style={styles.tile}>
              <GlobalImagePickerComponent
                disabled={isReadOnly}
                imageCallback={(picked) => onImageReplaced?.(index, normalizeUri(picked))}
                imageSource={image}
                spokenName={name}
                onDelete={onImageRemoved && (() => onImageRemoved(index))}
              />
            </GlobalViewComponent>
            {name && (
              <GlobalTextComponent
                dangerouslyInjectUntranslatedText={name}
                testID="global-multi-image-select-image-name"
                textAlign="center"
              />
            )}
          </GlobalViewComponent>
        );
      })}
      {canAddMoreImages && (
        <GlobalViewComponent style={styles.item}>
          <GlobalImagePickerComponent
            imageCallback={(picked) => onImageAdded?.(normalizeUri(picked))}
            testID="global-multi-image-select-add"
          />
        </GlobalViewComponent>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  item: { alignItems: 'center', margin: distances.xxs },
  tile: { marginBottom: distances.xxs },
});

const noop = () => {};

/**
 * An image without a name, like the second one here, gets no caption, and its tile is read aloud
 * by the picker's default title.
 */
export const GlobalMultiImageSelectRowComponent = makeDumbComponent<GlobalMultiImageSelectRowProps>({
  name: 'GlobalMultiImageSelectRow',
  component: GlobalMultiImageSelectRow,
  mocks: {
    images: [[{ image: { uri: roadByDay }, name: 'Front' }, { image: { uri: roadAtDusk } }], undefined],
    canAddMoreImages: [true, false],
    onImageAdded: [noop, undefined],
    onImageReplaced: [noop, undefined],
    onImageRemoved: [noop, undefined],
  },
});
