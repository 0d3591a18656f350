/*
 * Shows a still at a given width and draws lines over it that split it into thirds. The height is
 * worked out from the picture's own size, which is read asynchronously for each new `uri`. Until
 * the first size arrives the ratio is 0, so the image has no height and the lines are left out.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { borderWidths } from '#design_system/tokens/spacing_constants.ts';
import { devicePictures } from '#device/media/pictures.ts';

interface Props {
  readonly uri: string;
  readonly width: number;
  readonly testID: string;
}

/** A dashcam's still under a grid of thirds. It has no height until its proportions are known. */
export function CalibrationStill({ uri, width, testID }: Props) {
  const [heightRatio, setHeightRatio] = useState(0);
  useEffect(() => {
    let isShown = true;
    // A still of 1920 × 1080 gives 0.5625, so a width of 320 becomes a height of 180. The width
    // test prevents a division by zero.
    devicePictures.current.readSize(uri).then(
      (size) => isShown && size.width > 0 && setHeightRatio(size.height / size.width),
      // A still whose size can't be read keeps the proportions of the one before it.
      () => {},
    );
    // Runs on unmount and before the effect for a new `uri`, so a slow answer for an earlier still
    // can't overwrite the ratio of the current one.
    return () => {
      isShown = false;
    };
  }, [uri]);

  return (
    <GlobalViewComponent>
      <GlobalImageComponent height={width * heightRatio} testID={testID} uri={uri} width={width} />
      {heightRatio > 0 && (
        <>
          <View style={[styles.lines, styles.middleColumn]} />
          <View style={[styles.lines, styles.middleRow]} />
        </>
      )}
    </GlobalViewComponent>
  );
}

/**
 * Each view covers the middle third and draws two of its borders, so two views make all four
 * lines.
 */
const styles = StyleSheet.create({
  lines: { borderColor: colors.white, position: 'absolute' },
  middleColumn: {
    borderLeftWidth: borderWidths.small,
    borderRightWidth: borderWidths.small,
    bottom: 0,
    left: '33.33%',
    right: '33.33%',
    top: 0,
  },
  middleRow: {
    borderBottomWidth: borderWidths.small,
    borderTopWidth: borderWidths.small,
    bottom: '34%',
    left: 0,
    right: 0,
    top: '33%',
  },
});
