/*
 * Draws an image from a source that useLoadableSource prepares, and registers the component with
 * sample props.
 */
import { Image } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { imageMocks } from '#design_system/images/image_mocks.ts';
import type { GlobalImageProps } from '#design_system/images/images_types.ts';
import { useLoadableSource } from '#device/media/pictures.ts';

function GlobalImage(props: GlobalImageProps) {
  const { uri, source, width, height, resizeMode = 'contain', borderRadius = 0, onLoad, onError, testID } = props;
  // useLoadableSource is a hook, so it is called at each render, even when neither source nor uri
  // is given.
  return (
    <Image
      onError={onError}
      onLoad={onLoad}
      source={useLoadableSource(source ?? { uri })}
      style={{ width, height, resizeMode, borderRadius }}
      testID={testID}
    />
  );
}

export const GlobalImageComponent = makeDumbComponent<GlobalImageProps>({
  name: 'GlobalImage',
  component: GlobalImage,
  mocks: imageMocks,
});
