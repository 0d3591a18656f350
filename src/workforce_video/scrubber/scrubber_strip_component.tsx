/*
 * Draws the scrubber's strip: ticks with time labels, striped boxes for gaps in the footage and
 * coloured boxes for events. The parent says where the strip starts, how much time a screen spans
 * and which screen shows; the events and gaps come from the store. From these a stretch of drawn
 * time is cut, and xOf places what lies in it, counted from the strip's start and not from the
 * screen's edge. Ticks, labels and boxes share that scale, so they line up.
 */
import { StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { NEUTRAL_500, NEUTRAL_700, WHITE } from '#design_system/tokens/palette_constants.ts';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { WorkforceVideoDiagonalStripesComponent } from '#workforce_video/scrubber/diagonal_stripes_component.tsx';
import {
  selectWorkforceVideoScrubberEvents,
  selectWorkforceVideoUnavailableFootagePeriods,
} from '#workforce_video/scrubber/footage_selectors.ts';
import { EVENT_TYPE_COLORS_MAP, PersonDetectionEventType } from '#workforce_video/streams/detection_constants.ts';
import { mockScrubberRange } from '#workforce_video/streams/stream_mocks_constants.ts';
import type { TimeRangeOption, TimeRangeOptionValue } from '#workforce_video/streams/streams_constants.ts';
import { timeRangeOptionsByValue } from '#workforce_video/streams/streams_constants.ts';
import type { FootagePeriod, ScrubberEvent } from '#workforce_video/streams/streams_types.ts';

interface Props {
  readonly rangeStartMs: number;
  readonly option: TimeRangeOption;
  /** The width of the screen, which spans the option's time. */
  readonly width: number;
  /** How many whole screens of the strip lie left of what shows. */
  readonly screen: number;
  readonly tickCount: number;
  readonly landscapeMode: boolean;
  readonly events: readonly ScrubberEvent[];
  readonly gaps: readonly FootagePeriod[];
}

export const TICKS_PER_SCREEN = 12;
/**
 * Must divide TICKS_PER_SCREEN. Labels are picked by index among the drawn ticks, which begin at a
 * whole screen, so with another ratio the labelled times could jump when the screen number
 * changes.
 */
const TICKS_PER_LABEL = 6;
/**
 * Each label box starts half of this to the left of its tick, so that the centred text sits over
 * it: a tick at 160 has its label from 120 to 200.
 */
const LABEL_WIDTH = 80;

const labelPatterns: Readonly<Record<TimeRangeOptionValue, string>> = {
  ONE_DAY: 'h A',
  ONE_HOUR: 'h:mm A',
  ONE_MINUTE: 'h:mm:ss A',
};

/**
 * Ticks, gaps and events. A live strip grows by a screen a minute at the closest zoom, so only what lies near the screen is
 * drawn; and it is drawn again when a whole screen has gone by, not at each step of a scroll.
 */
function WorkforceVideoScrubberStrip({
  rangeStartMs,
  option,
  width,
  screen,
  tickCount,
  landscapeMode,
  events,
  gaps,
}: Props) {
  const look = landscapeMode ? turnedStyles : uprightStyles;
  // Scrolled part-way, the display shows parts of this screen and the next. One more is drawn on
  // each side: 5 draws screens 4 to 7, while 0 draws 0 to 2, as the strip has nothing left of its
  // start.
  const firstScreen = Math.max(0, screen - 1);
  const endScreen = screen + 3;
  const drawn = { startMs: rangeStartMs + firstScreen * option.ms, endMs: rangeStartMs + endScreen * option.ms };
  const xOf = (ms: number) => ((ms - rangeStartMs) * width) / option.ms;

  // Cuts a period to the drawn stretch, so that a long gap does not make a box of many screens.
  // Gives undefined when nothing of it is left, also for a period of no length. With an hour on
  // 320 points, a gap from minute 30 that lasts 20 minutes has left 160 and a width of about 107.
  function boxOf({ startMs, durationMs }: FootagePeriod) {
    const left = xOf(Math.max(startMs, drawn.startMs));
    const right = xOf(Math.min(startMs + durationMs, drawn.endMs));
    return left < right ? { left, width: right - left } : undefined;
  }

  const firstTick = firstScreen * TICKS_PER_SCREEN;
  // The strip may end inside or before the drawn screens; a tickCount below firstTick gives no
  // ticks.
  const endTick = Math.min(tickCount, endScreen * TICKS_PER_SCREEN);
  const ticksMs = Array.from(
    { length: Math.max(0, endTick - firstTick) },
    (_, i) => drawn.startMs + (i * option.ms) / TICKS_PER_SCREEN,
  );

  return (
    <GlobalViewComponent pointerEvents="none" style={styles.strip}>
      {ticksMs.map((ms) => (
        <GlobalViewComponent key={ms} style={[styles.tick, look.tick, { left: xOf(ms) }]} testID="scrubber-tick" />
      ))}
      {ticksMs
        .filter((_, i) => i % TICKS_PER_LABEL === 0)
        .map((ms) => (
          <GlobalViewComponent key={ms} style={[styles.label, look.label, { left: xOf(ms) - LABEL_WIDTH / 2 }]}>
            <GlobalTextComponent fontColor={NEUTRAL_500} fontSize="xs" fontWeight="medium" textAlign="center">
              {formatDateTime(ms, labelPatterns[option.value])}
            </GlobalTextComponent>
          </GlobalViewComponent>
        ))}
      {gaps.map((gap) => {
        const box = boxOf(gap);
        return (
          box && (
            <GlobalViewComponent key={gap.startMs} style={[styles.gap, box]} testID="scrubber-gap">
              <WorkforceVideoDiagonalStripesComponent
                height={landscapeMode ? distances.xl : 6.5 * distances.xs}
                stripesFill={NEUTRAL_500}
                width={box.width}
              />
            </GlobalViewComponent>
          )
        );
      })}
      {events.map((event) => {
        // The key joins type, start and duration, since the start alone would clash for two events
        // that begin together. Events are rendered after the gaps and so lie over them.
        const box = boxOf(event);
        return (
          box && (
            <GlobalViewComponent
              key={`${event.eventType} ${event.startMs} ${event.durationMs}`}
              style={[styles.event, look.event, { ...box, backgroundColor: EVENT_TYPE_COLORS_MAP[event.eventType] }]}
              testID="scrubber-event"
            />
          )
        );
      })}
    </GlobalViewComponent>
  );
}

/**
 * Gaps and events set neither top nor bottom, so the strip's justifyContent centres them
 * vertically.
 */
const styles = StyleSheet.create({
  strip: { flex: 1, justifyContent: 'center' },
  tick: { bottom: 0, position: 'absolute', width: 1 },
  label: { position: 'absolute', width: LABEL_WIDTH },
  gap: { opacity: 0.3, position: 'absolute' },
  event: { borderRadius: borderRadii.xl, position: 'absolute' },
});

const uprightStyles = StyleSheet.create({
  tick: { backgroundColor: NEUTRAL_700, height: 1.5 * distances.xxs },
  label: { bottom: 2.25 * distances.xxs },
  event: { height: distances.xl },
});

/**
 * Needs the same keys as uprightStyles, because the component reads tick, label and event from
 * whichever of the two it picks.
 */
const turnedStyles = StyleSheet.create({
  tick: { backgroundColor: WHITE, height: 1.25 * distances.xs, opacity: 0.25 },
  label: { bottom: 1.25 * distances.xs },
  event: { height: distances.small },
});

const [sampleStartMs = 0] = mockScrubberRange.rangeStartMs;
const sampleMinutes = (from: number, count: number): FootagePeriod => ({
  startMs: sampleStartMs + from * MILLISECONDS_IN_MINUTE,
  durationMs: count * MILLISECONDS_IN_MINUTE,
});

export const WorkforceVideoScrubberStripComponent = makeConnectedComponent({
  name: 'WorkforceVideoScrubberStrip',
  component: WorkforceVideoScrubberStrip,
  selectors: { events: selectWorkforceVideoScrubberEvents, gaps: selectWorkforceVideoUnavailableFootagePeriods },
  mapDispatchToProps: {},
  mocks: {
    rangeStartMs: [sampleStartMs],
    option: [timeRangeOptionsByValue.ONE_HOUR],
    width: [320],
    screen: [0],
    tickCount: [TICKS_PER_SCREEN],
    landscapeMode: [false, true],
    events: [[{ ...sampleMinutes(10, 3), streamId: 1, cameraDeviceId: 1, eventType: PersonDetectionEventType }], []],
    gaps: [[sampleMinutes(30, 20)], []],
  },
});
