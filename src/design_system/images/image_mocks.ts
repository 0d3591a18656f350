/*
 * Sample props shared by the picture components: the undefined source lets the uri show, the other
 * takes its place, and satisfies checks the table against GlobalImageProps.
 */
import type { MockTable } from '#design_system/component_registry.ts';
import forwardArrow from '#design_system/images/forward_arrow.png';
import type { GlobalImageProps } from '#design_system/images/images_types.ts';
import roadByDay from '#design_system/images/road_by_day.webp';

export const imageMocks = {
  uri: [roadByDay],
  source: [undefined, { uri: forwardArrow }],
  width: [100, 50, '100%'],
  height: [100, 50, '100%'],
  resizeMode: ['contain', 'cover', 'stretch', 'repeat', 'center'],
  borderRadius: [0, 50],
} satisfies MockTable<GlobalImageProps>;
