/*
 * Draws the way of one vehicle up to its marker. The path is split at the sample that the marker
 * has reached when the component mounts: what lies before is simplified once, and later samples
 * are added to a second line as `reached` moves on. The last stretch changes with the frames of
 * the glide, so it bypasses rendering: the owner calls `moveTo` on the ref, which sets the points
 * of the gap line directly.
 */
import type { Ref } from 'react';
import { useImperativeHandle, useMemo, useRef, useState } from 'react';
import simplify from 'simplify-js';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { MapPoint } from '#device/maps/map_surface.ts';
import type { MapLineHandle } from '#device/maps/map_view.tsx';
import { MapPolyline } from '#device/maps/map_view.tsx';
import { deviceClock } from '#device/time/clock.ts';
import { locationIsNotNull } from '#fleet/map/replay/replay.ts';
import type { LocationSample } from '#fleet/map/replay/replay_types.ts';

const TRAIL_WIDTH = 5;
/**
 * About 22 meters from north to south; bends smaller than this are dropped from the long line.
 */
const TOLERANCE_DEGREES = 0.0002;
/**
 * At most one update of the gap line in this time, however fast the frames come.
 */
const SAMPLING_MS = 100;

export interface TrailHead {
  /** The gliding marker is here now. */
  moveTo(position: MapPoint): void;
}

interface Props {
  readonly id: string;
  readonly path: readonly LocationSample[];
  /** The last sample that the marker has reached. */
  readonly reached: LocationSample;
  readonly isGliding: boolean;
  readonly isDebuggingAnimation: boolean | undefined;
  readonly ref: Ref<TrailHead>;
}

/**
 * Where a vehicle has been, in three lines: the long past, which is simplified and drawn once; what it has passed since;
 * and the gap from there to the gliding marker.
 */
export function DeviceTrail({ id, path, reached, isGliding, isDebuggingAnimation, ref }: Props) {
  // The initializer runs at mount only, so later values of `path` and `reached` leave this line as
  // it is. Another vehicle needs a fresh mount.
  const [reducedPath] = useState(() => reducePath(path, reached.time));
  const dynamicPath = useMemo(() => {
    const start = reducedPath.at(-1);
    // Starting from the last reduced point joins the two lines without a hole. With the reduced
    // line ending at time 10 and `reached` at 30, samples at 5, 10, 20, 30 and 40 give 10, 20, 30.
    // Without a reduced line, `reached` may stand alone, and a single point is not drawn.
    const passed = path.filter(({ time }) => time > (start?.time ?? 0) && time < reached.time);
    return [...(start ? [start] : []), ...passed.filter(locationIsNotNull), reached];
  }, [path, reducedPath, reached]);

  const gap = useRef<MapLineHandle>(null);
  useImperativeHandle(ref, () => {
    // Lets the first call through at once. The handle is made anew for each `reached`, so the gap
    // line starts from the new sample without waiting out the interval.
    let sampledMs = Number.NEGATIVE_INFINITY;
    return {
      moveTo(position) {
        const nowMs = deviceClock.current.monotonicMs();
        if (nowMs - sampledMs < SAMPLING_MS) return;
        sampledMs = nowMs;
        gap.current?.setPoints([reached, position]);
      },
    };
  }, [reached]);

  return (
    <>
      {isGliding && (
        <MapPolyline
          color={isDebuggingAnimation ? colors.red : colors.blue}
          ref={gap}
          testID={`vehicle-show-gap-line-${id}`}
          width={TRAIL_WIDTH}
        />
      )}
      {dynamicPath.length > 1 && (
        <MapPolyline
          color={isDebuggingAnimation ? colors.purple : colors.blue}
          points={dynamicPath}
          testID={`vehicle-show-dynamic-line-${id}`}
          width={TRAIL_WIDTH}
        />
      )}
      {reducedPath.length > 1 && (
        <MapPolyline color={colors.blue} points={reducedPath} testID={`vehicle-show-line-${id}`} width={TRAIL_WIDTH} />
      )}
    </>
  );
}

function reducePath(path: readonly LocationSample[], beforeMs: number): readonly LocationSample[] {
  const points = path
    .filter((sample) => sample.time < beforeMs && locationIsNotNull(sample))
    .map((sample) => ({ x: sample.longitude, y: sample.latitude, sample }));
  // `true` skips the coarser pass by distance. The first and last points are kept, so the line
  // still ends at the newest sample before `beforeMs`.
  const kept = new Set(simplify(points, TOLERANCE_DEGREES, true));
  // The simplified points are the same objects that went in, so the set finds them by identity and
  // the whole samples come back, with the times that the dynamic line needs.
  return points.filter((point) => kept.has(point)).map(({ sample }) => sample);
}
