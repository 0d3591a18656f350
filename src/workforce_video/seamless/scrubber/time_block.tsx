import { memo } from 'react';
import type { ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { NEUTRAL_400 } from '#design_system/tokens/palette_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { PlacedStill } from '#workforce_video/seamless/scrubber/scrubber_geometry.ts';
import { getEventAlignment, TIME_BLOCK_HEIGHT_PX } from '#workforce_video/seamless/scrubber/scrubber_geometry.ts';
import { ScrubberLabel } from '#workforce_video/seamless/scrubber/scrubber_label.tsx';
import {
  eventTypeStyles,
  workforceVideoSeamlessScrubberStyles,
} from '#workforce_video/seamless/scrubber/seamless_scrubber_styles_constants.ts';
import type { EventType } from '#workforce_video/streams/detection_constants.ts';
import { EVENT_TYPE_COLORS_MAP } from '#workforce_video/streams/detection_constants.ts';
import type { TimeBlockItem } from '#workforce_video/streams/seamless/seamless_types.ts';
import {
  dateGuideParts,
  formatHourGuide,
  isEndOfDay,
  isStartOfDay,
  isStartOfHour,
} from '#workforce_video/streams/stream_times.ts';
import { VIDEO_ASPECT_RATIO } from '#workforce_video/streams/streams_constants.ts';

const styles = workforceVideoSeamlessScrubberStyles;

const BAR_WIDTH_SHARE = 0.2;
const MIN_BAR_HEIGHT = 2;

interface Props {
  readonly item: TimeBlockItem;
  readonly top: number;
  readonly stills: readonly PlacedStill[];
  readonly eventsWidth: number;
  readonly stillWidth: number;
  readonly onSeek: (timeMs: number) => void;
}

/** One hour. Its bars and stills may reach into its neighbors, so it takes no touch itself. */
export const TimeBlock = memo(function TimeBlock({ item, top, stills, eventsWidth, stillWidth, onSeek }: Props) {
  const { startMs, endMs } = item.timeRange;
  const startsDay = isStartOfDay(startMs);
  const stillSize = { width: stillWidth, height: stillWidth / VIDEO_ASPECT_RATIO };
  return (
    <GlobalViewComponent pointerEvents="box-none" style={[styles.block, { top }]} testID={`TimeBlock-${startMs}`}>
      {startsDay && <GlobalViewComponent pointerEvents="none" style={styles.midnight} />}
      <GlobalViewComponent style={styles.guideColumn}>
        {isEndOfDay(endMs) && <Guide place={styles.endOfDayGuide} text={dateGuideParts(endMs).join('')} />}
        {startsDay && <Guide place={styles.startOfDayGuide} text={dateGuideParts(startMs).join('')} />}
        {!startsDay && isStartOfHour(startMs) && <Guide place={styles.hourGuide} text={formatHourGuide(startMs)} />}
      </GlobalViewComponent>
      <GlobalViewComponent style={styles.eventsColumn}>
        <Svg aria-hidden height={TIME_BLOCK_HEIGHT_PX} style={styles.bars} width={eventsWidth}>
          {eventTypeStyles.map(({ eventType, left }) => (
            <Path
              key={eventType}
              d={outlineBars(item, eventType, left * eventsWidth, BAR_WIDTH_SHARE * eventsWidth)}
              fill={EVENT_TYPE_COLORS_MAP[eventType]}
            />
          ))}
        </Svg>
      </GlobalViewComponent>
      <GlobalViewComponent pointerEvents="box-none" style={styles.stillsColumn}>
        {stills.map(({ event, top }) => (
          <GlobalTouchableComponent
            key={event.key}
            onPress={() => onSeek(event.timeRange.startMs)}
            style={[styles.still, stillSize, { top }]}
            testID="seamless-still"
          >
            <GlobalImageComponent {...stillSize} resizeMode="cover" uri={event.stillUrl} />
          </GlobalTouchableComponent>
        ))}
      </GlobalViewComponent>
      <GlobalViewComponent style={styles.playheadColumn} />
    </GlobalViewComponent>
  );
});

function Guide({ place, text }: { readonly place: ViewStyle; readonly text: string }) {
  return (
    <GlobalViewComponent style={[styles.guide, place]}>
      <ScrubberLabel color={NEUTRAL_400}>{text}</ScrubberLabel>
    </GlobalViewComponent>
  );
}

/** All bars of a type as one path: a busy hour has hundreds, and a view for each would make the list stutter. */
function outlineBars({ timeRange, events }: TimeBlockItem, type: EventType, left: number, width: number): string {
  return events
    .filter(({ eventType }) => eventType === type)
    .map((event) => {
      const bar = getEventAlignment(TIME_BLOCK_HEIGHT_PX, timeRange, event.timeRange);
      const height = Math.max(MIN_BAR_HEIGHT, bar.height);
      const radius = Math.min(width, height) / 2;
      const [across, down] = [width - 2 * radius, height - 2 * radius];
      const corner = (x: number, y: number) => `a${radius} ${radius} 0 0 1 ${x * radius} ${y * radius}`;
      const rightHalf = `h${across}${corner(1, 1)}v${down}${corner(-1, 1)}`;
      const leftHalf = `h${-across}${corner(-1, -1)}v${-down}${corner(1, -1)}`;
      return `M${left + radius} ${bar.top}${rightHalf}${leftHalf}z`;
    })
    .join('');
}
