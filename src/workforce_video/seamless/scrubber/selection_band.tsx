/*
 * Turns the selected times into points for RangeSelection and the points that come back into
 * times. The selection itself lives in the store: a drag dispatches a new range, which returns as
 * the prop and moves the band. As the scroll state is read from the store too, the band stays on
 * its times when the list scrolls beneath it.
 */
import type { ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { BLUE_200, BLUE_500, WHITE } from '#design_system/tokens/palette_constants.ts';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import type { PxRange } from '#device/input/range_selection.tsx';
import { RangeSelection } from '#device/input/range_selection.tsx';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { useStore, useStoreValue } from '#frame/store_binding.tsx';
import {
  pxRangeToSelectionTimeRange,
  selectionTimeRangeToPxRange,
} from '#workforce_video/seamless/scrubber/scrubber_geometry.ts';
import { ScrubberLabel } from '#workforce_video/seamless/scrubber/scrubber_label.tsx';
import { selectWorkforceVideoSeamlessTimeRange } from '#workforce_video/seamless/timeline_selectors.ts';
import { workforceVideoSeamlessSetSelectionTimeRange } from '#workforce_video/streams/seamless/seamless_actions.ts';
import { selectWorkforceVideoSeamlessScrollState } from '#workforce_video/streams/seamless/seamless_selectors.ts';
import { formatPlayhead } from '#workforce_video/streams/stream_times.ts';

const THUMB_HEIGHT = 32;

/** The selected stretch over the list. Time runs upward, so the upper thumb is its end. */
export function SelectionBand({ selection }: { readonly selection: TimeRange }) {
  const { dispatch } = useStore();
  const scroll = useStoreValue(selectWorkforceVideoSeamlessScrollState);
  const shown = useStoreValue(selectWorkforceVideoSeamlessTimeRange);
  const nowMs = useStoreValue(selectGlobalNowMsWithSecondsPrecision);
  // Without a height the scale would divide by zero. The return comes after all the hooks, whose
  // order must not change between renders.
  if (scroll.heightPx === 0) return null;

  function select(range: PxRange): void {
    // Take a day of 24 blocks, 6000 px, at offset 2400. A point is 14.4 seconds and the top of the
    // viewport is 14:24, so the points 100 to 350 become 13:00 to 14:00.
    const { startMs, endMs } = pxRangeToSelectionTimeRange(range, scroll, shown);
    // Rounded, or the edge that wasn't moved could come back a millisecond early, and show the second before.
    dispatch(workforceVideoSeamlessSetSelectionTimeRange({ startMs: Math.round(startMs), endMs: Math.round(endMs) }));
  }

  // What has not happened yet can't be selected.
  const presentPx = selectionTimeRangeToPxRange({ startMs: nowMs, endMs: nowMs }, scroll, shown).startPx;
  // The range's start is its upper point and thus the later time, which is why startThumb carries
  // the end. If the present is 120 px down, nothing above that can be chosen; if it is above the
  // viewport, its point is negative and the limit is the top edge.
  return (
    <RangeSelection
      band={<GlobalViewComponent style={styles.band} />}
      endThumb={<Thumb corners={styles.lowerThumb} label="Start" timeMs={selection.startMs} />}
      minPx={Math.max(0, presentPx)}
      onChange={select}
      range={selectionTimeRangeToPxRange(selection, scroll, shown)}
      startThumb={<Thumb corners={styles.upperThumb} label="End" timeMs={selection.endMs} />}
      style={styles.area}
    />
  );
}

interface ThumbProps {
  /**
   * Also the end of the test ID, so a new wording changes that as well.
   */
  readonly label: string;
  readonly timeMs: number;
  readonly corners: ViewStyle;
}

function Thumb({ label, timeMs, corners }: ThumbProps) {
  return (
    <GlobalViewComponent style={[styles.thumb, corners]}>
      <GlobalTextComponent fontColor={BLUE_200} fontSize="xs">
        {label}
      </GlobalTextComponent>
      <ScrubberLabel color={WHITE} testID={`seamless-selection-${label}`}>
        {formatPlayhead(timeMs)}
      </ScrubberLabel>
    </GlobalViewComponent>
  );
}

/**
 * The area's margin is at the bottom only. One at the top would shift the band against the hours,
 * as point 0 has to be the top of the list's viewport.
 */
const styles = StyleSheet.create({
  area: { flex: 1, marginBottom: THUMB_HEIGHT + distances.xs },
  band: { backgroundColor: `${BLUE_500}4D`, borderBottomWidth: 1, borderColor: BLUE_500, borderTopWidth: 1, flex: 1 },
  thumb: {
    alignItems: 'center',
    backgroundColor: BLUE_500,
    flexDirection: 'row',
    height: THUMB_HEIGHT,
    justifyContent: 'space-between',
    paddingHorizontal: distances.xs,
    width: 140,
  },
  upperThumb: { borderTopLeftRadius: borderRadii.large, borderTopRightRadius: borderRadii.large },
  lowerThumb: { borderBottomLeftRadius: borderRadii.large, borderBottomRightRadius: borderRadii.large },
});
