/*
 * Draws a small dashcam still that hands its addresses to the callback when pressed, or an empty
 * gray box when there is no address. The addresses are filtered first, so the drawing, the press
 * and the redraw check agree on what counts as empty. The memo at the end uses that check to skip
 * needless draws.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import roadByDay from '#design_system/images/road_by_day.webp';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface Props {
  /** The still at the first address that isn't empty is shown. */
  readonly imageUrls: readonly (string | null | undefined)[];
  readonly triggerTime?: number | undefined;
  /** Called with the addresses that aren't empty. */
  readonly callback: (urls: readonly string[]) => void;
  readonly testID?: string | undefined;
}

/**
 * Shared by the box and the picture, so a row keeps its layout whether or not there is a still.
 */
const size = { width: 109, height: 60, borderRadius: borderRadii.medium } as const;

function DashcamThumbnail({ imageUrls, callback, testID, theme }: Props & ThemedProps) {
  const urls = withoutEmpty(imageUrls);
  return (
    <GlobalViewComponent style={styles[theme].box} testID={testID}>
      {urls.length > 0 && (
        <GlobalTouchableComponent
          autoUseGestureTouchable
          onPress={() => callback(urls)}
          spokenId="reusable-label-dashcamPicture"
        >
          <GlobalImageComponent {...size} resizeMode="cover" uri={urls[0]} />
        </GlobalTouchableComponent>
      )}
    </GlobalViewComponent>
  );
}

/**
 * Drops null, undefined and empty strings and keeps the order, which decides the still that is
 * drawn.
 */
function withoutEmpty(urls: Props['imageUrls']): readonly string[] {
  return urls.filter((url): url is string => Boolean(url));
}

/** The thumbnail's owner is drawn anew every second, with a new list each time. */
function showsSameStill(former: Props, next: Props): boolean {
  // The lists are compared item by item, as a new list is never the same object. Without a usable
  // address the answer is false, so the empty box is drawn again each time. The callback isn't
  // compared: a new one alone causes no redraw.
  return (
    withoutEmpty(next.imageUrls).length > 0 &&
    former.triggerTime === next.triggerTime &&
    shallowEqual(former.imageUrls, next.imageUrls)
  );
}

const styles = createThemedObject(({ gray200 }) => StyleSheet.create({ box: { ...size, backgroundColor: gray200 } }));

/**
 * The memo goes around withTheme, so the check sees the props as the owner passes them, without
 * the theme.
 */
export const DashcamImage = makeDumbComponent<Props>({
  name: 'FleetDashcamImage',
  component: memo(withTheme(DashcamThumbnail), showsSameStill),
  mocks: { imageUrls: [[roadByDay], ['']], callback: [() => {}] },
});
