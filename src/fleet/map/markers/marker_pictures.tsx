/** What device markers show. Each draws again only when its own few values change, however often a device reports. */

import { memo } from 'react';
import type { ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { lineHeights } from '#design_system/tokens/type_constants.ts';
import { getAttachedTrailerColorIcon, getDeviceIcon, getDeviceIconKey } from '#fleet/map/markers/device_icons.tsx';
import type { DeviceLook } from '#fleet/map/markers/marker_types.ts';

export const MARKER_SIZE = 28;
/**
 * Each trailer is drawn this far over what is in front of it: the first starts at 28 - 6 = 22, the
 * second at 44.
 */
const TRAILER_OVERLAP = 6;
/** From the point down to the middle of a bubble of one line. */
const BUBBLE_OFFSET = 60;
/**
 * Also the widest that a bubble gets; longer text wraps.
 */
const BUBBLE_LANE_WIDTH = 240;

/**
 * Plain values only, since `memo` compares props shallowly: a list of trailers made anew at each
 * report would draw the rig again, a count doesn't.
 */
interface RigProps extends DeviceLook {
  readonly trailerCount: number;
  /** Degrees clockwise from north. */
  readonly heading: number;
  readonly opacity?: number;
}

/** A device with its trailers behind it, turned about the device's own middle. */
export const MarkerRig = memo(function MarkerRig({ trailerCount, heading, opacity = 1, ...look }: RigProps) {
  // `look` holds what is left of the props, so a field added to DeviceLook reaches the icon
  // without a change here.
  const Icon = getDeviceIcon(look);
  // All trailers share one picture, chosen by the engine of the device in front.
  const Trailer = getAttachedTrailerColorIcon(look.engineIsOn);
  // Trailers are told apart by their place alone: a count of 2 gives [0, 1], and 0 gives no
  // trailers.
  const places = Array.from({ length: trailerCount }, (_, place) => place);
  return (
    <View style={[styles.rig, { opacity }, getRotationStyle(heading)]} testID={`device-icon-${getDeviceIconKey(look)}`}>
      <View>
        <Icon height={MARKER_SIZE} width={MARKER_SIZE} />
      </View>
      {places.map((place) => (
        <View key={place} style={styles.trailer} testID="device-icon-trailer">
          <Trailer height={MARKER_SIZE} width={MARKER_SIZE} />
        </View>
      ))}
    </View>
  );
});

function getRotationStyle(heading: number): ViewStyle {
  return { transform: [{ rotate: `${heading}deg` }] };
}

/**
 * The lane is much wider than the marker. With 'box-none' it takes no touches itself, so a tap
 * beside a short bubble isn't caught by the empty part of the lane.
 */
export const MarkerBubble = memo(function MarkerBubble({ text }: { readonly text: string }) {
  return (
    <View pointerEvents="box-none" style={styles.lane}>
      <View style={styles.bubble}>
        <GlobalTextComponent fontColor={colors.white} fontSize="small" testID="device-marker-label" textAlign="center">
          {text}
        </GlobalTextComponent>
      </View>
    </View>
  );
});

/**
 * The rig keeps the size of one icon and its trailers overflow it, because a view turns about its
 * own middle: if it grew with them, the device would swing off its point. The lane is absolute, so
 * a label doesn't shift the rig, and its left edge at (28 - 240) / 2 = -106 puts its middle at 14,
 * the marker's own. A bubble with more lines grows downward from the same top.
 */
const styles = StyleSheet.create({
  rig: { width: MARKER_SIZE, height: MARKER_SIZE },
  trailer: { marginTop: -TRAILER_OVERLAP },
  lane: {
    position: 'absolute',
    top: (MARKER_SIZE - lineHeights.small) / 2 - distances.xxs + BUBBLE_OFFSET,
    left: (MARKER_SIZE - BUBBLE_LANE_WIDTH) / 2,
    width: BUBBLE_LANE_WIDTH,
    alignItems: 'center',
  },
  bubble: {
    maxWidth: BUBBLE_LANE_WIDTH,
    paddingHorizontal: distances.xs,
    paddingVertical: distances.xxs,
    borderRadius: borderRadii.medium,
    backgroundColor: colors.gray900,
  },
});
