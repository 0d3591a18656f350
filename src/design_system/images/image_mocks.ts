import type { MockTable } from '#design_system/component_registry.ts';
import forwardArrow from '#design_system/images/forward_arrow.png';
import type { GlobalImageProps } from '#design_system/images/images_types.ts';

const fourPixels =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAIAAAACCAYAAABytg0kAAAAG0lEQVR42mPgzbv3/9N6zf8MWse7/p8VUfsPAFatCaJSvzUpAAAAAElFTkSuQmCC';

export const imageMocks = {
  uri: [fourPixels, 'https://example.com/picture.png'],
  source: [undefined, { uri: forwardArrow }],
  width: [100, 50, '100%'],
  height: [100, 50, '100%'],
  resizeMode: ['contain', 'cover', 'stretch', 'repeat', 'center'],
  borderRadius: [0, 50],
} satisfies MockTable<GlobalImageProps>;
