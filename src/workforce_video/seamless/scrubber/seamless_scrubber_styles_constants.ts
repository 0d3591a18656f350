/*
 * Holds the looks of the scrubber's list, playhead and blocks. Its positions are tied to the
 * scrubber's geometry: the block height and the playhead's offset are the same constants that turn
 * time into points, so what is drawn and what is computed stay together.
 */
import { StyleSheet } from 'react-native';
import { colors } from '#design_system/themes/colors_constants.ts';
import { BLACK, NEUTRAL_600, NEUTRAL_900, WHITE } from '#design_system/tokens/palette_constants.ts';
import { borderRadii, borderWidths } from '#design_system/tokens/spacing_constants.ts';
import { PLAYHEAD_OFFSET_PX, TIME_BLOCK_HEIGHT_PX } from '#workforce_video/seamless/scrubber/scrubber_geometry.ts';
import { MotionDetectionEventType, PersonDetectionEventType } from '#workforce_video/streams/detection_constants.ts';

/**
 * Half of it is taken off the playhead's top: 50 - 10 = 40, so the middle of the row, where the
 * line and dot are centered, lies exactly at the offset that the geometry counts with.
 */
const PLAYHEAD_ROW_HEIGHT = 20;
/**
 * Used for width and height alike, which with the round border makes a circle.
 */
const DOT_SIZE = 14;

/**
 * The selection is pinned to the bottom right corner, and shownSelection adds the other two edges,
 * so the same layer then fills the scrubber. The negative bottom of hourGuide lets its label hang
 * over the block's lower edge.
 */
export const workforceVideoSeamlessScrubberStyles = StyleSheet.create({
  scrubber: { backgroundColor: BLACK, flex: 1 },
  playhead: {
    alignItems: 'center',
    flexDirection: 'row',
    height: PLAYHEAD_ROW_HEIGHT,
    position: 'absolute',
    top: PLAYHEAD_OFFSET_PX - PLAYHEAD_ROW_HEIGHT / 2,
    width: '100%',
  },
  playheadLine: { backgroundColor: WHITE, flexShrink: 1, height: 1.5, width: '66%' },
  playheadDot: {
    backgroundColor: WHITE,
    borderColor: WHITE,
    borderRadius: borderRadii.round,
    borderWidth: borderWidths.large,
    height: DOT_SIZE,
    marginRight: 10,
    width: DOT_SIZE,
  },
  liveDot: { backgroundColor: colors.red },
  selection: { bottom: 0, paddingBottom: 40, position: 'absolute', right: 0 },
  shownSelection: { left: 0, top: 0 },

  block: { flexDirection: 'row', height: TIME_BLOCK_HEIGHT_PX, position: 'absolute', width: '100%' },
  midnight: { backgroundColor: NEUTRAL_600, bottom: 0, height: 1, position: 'absolute', width: '100%' },
  guideColumn: { flexBasis: 30, flexGrow: 1, flexShrink: 0 },
  eventsColumn: { flexBasis: 50, flexGrow: 1, flexShrink: 0 },
  stillsColumn: { flexBasis: 120, flexGrow: 2, flexShrink: 2 },
  playheadColumn: { flexBasis: 160, flexGrow: 1, flexShrink: 1 },
  guide: { left: 5, position: 'absolute' },
  endOfDayGuide: { top: 10 },
  startOfDayGuide: { bottom: 10 },
  hourGuide: { bottom: -10 },
  bars: { overflow: 'visible', position: 'absolute' },
  still: { backgroundColor: NEUTRAL_900, borderRadius: borderRadii.medium, overflow: 'hidden', position: 'absolute' },
});

/** The types that have bars, and where these begin, as a share of their column's width. */
export const eventTypeStyles = [
  { eventType: MotionDetectionEventType, left: 0 },
  { eventType: PersonDetectionEventType, left: 0.32 },
] as const;
