import { memo, useMemo, useState } from 'react';
import type { LayoutRectangle } from 'react-native';
import { View } from 'react-native';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { getItemLayout, placeStills } from '#workforce_video/seamless/scrubber/scrubber_geometry.ts';
import { workforceVideoSeamlessScrubberStyles } from '#workforce_video/seamless/scrubber/seamless_scrubber_styles_constants.ts';
import { TimeBlock } from '#workforce_video/seamless/scrubber/time_block.tsx';
import type { TimeBlockItem } from '#workforce_video/streams/seamless/seamless_types.ts';
import { VIDEO_ASPECT_RATIO } from '#workforce_video/streams/streams_constants.ts';

const styles = workforceVideoSeamlessScrubberStyles;

export const DEFAULT_LAYOUT_RECTANGLE: LayoutRectangle = { width: 0, height: 0, x: 0, y: 0 };

interface Props {
  readonly items: readonly TimeBlockItem[];
  /** Only the blocks from this one up to `endIndex` are drawn, and ask for their stills. */
  readonly firstIndex: number;
  readonly endIndex: number;
  readonly onSeek: (timeMs: number) => void;
}

/** The content of the scrubber's list. */
export const TimeBlocks = memo(function TimeBlocks({ items, firstIndex, endIndex, onSeek }: Props) {
  const [eventsColumn, setEventsColumn] = useState(DEFAULT_LAYOUT_RECTANGLE);
  const [stillsColumn, setStillsColumn] = useState(DEFAULT_LAYOUT_RECTANGLE);
  const stillWidth = stillsColumn.width;
  const stills = useMemo(
    () => (stillWidth > 0 ? placeStills(items, stillWidth / VIDEO_ASPECT_RATIO) : []),
    [items, stillWidth],
  );
  return (
    <>
      {/* An empty block measures the columns for all. */}
      <View style={styles.block}>
        <View style={styles.guideColumn} />
        <View onLayout={({ nativeEvent }) => setEventsColumn(nativeEvent.layout)} style={styles.eventsColumn} />
        <View onLayout={({ nativeEvent }) => setStillsColumn(nativeEvent.layout)} style={styles.stillsColumn} />
        <View style={styles.playheadColumn} />
      </View>
      {items.slice(firstIndex, endIndex).map((item, drawn) => (
        <TimeBlock
          key={`TimeBlock-${item.timeRange.startMs}`}
          eventsWidth={eventsColumn.width}
          item={item}
          onSeek={onSeek}
          stills={stills[firstIndex + drawn] ?? EMPTY_ARRAY}
          stillWidth={stillWidth}
          top={getItemLayout(items, firstIndex + drawn).offset}
        />
      ))}
    </>
  );
});
