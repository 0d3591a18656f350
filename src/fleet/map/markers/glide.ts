/** A marker's way through the samples that follow the replayed one, each leg as long as the vehicle took for it. */

import { bearingDegrees } from '#core/distances/great_circle.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { MapPoint } from '#device/maps/map_surface.ts';
import { wrapDegrees } from '#device/maps/wrapped_degrees.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { MarkerInfo } from '#fleet/map/markers/marker_types.ts';
import { findItemIndexAtTime, locationIsNotNull } from '#fleet/map/replay/replay.ts';
import type { LocationSample } from '#fleet/map/replay/replay_types.ts';

export enum MarkerAnimationState {
  IDLE = 0,
  STARTING = 1,
  RUNNING = 2,
}

/** One leg, by the sample at its end. */
export interface AnimationStep extends LocationSample {
  /** In milliseconds. */
  readonly duration: number;
  readonly heading: number;
}

export interface Glide {
  readonly from: LocationSample;
  readonly steps: readonly AnimationStep[];
}

/**
 * The replay shows the nearest sample, so when a glide ends, the replay may stand one sample before or after the
 * glide's end. Within this time of that end the next glide goes on from it, and the marker neither halts nor cuts a
 * corner.
 */
const GOING_ON_MS = 10 * MILLISECONDS_IN_SECOND;

/** Undefined while no sample is newer than the end of the former glide. */
export function planGlide({ location, currLocation }: MarkerInfo, former: Glide | undefined): Glide | undefined {
  if (!location || !currLocation) return undefined;
  const formerEnd = former?.steps.at(-1);
  const goesOn = formerEnd !== undefined && Math.abs(formerEnd.time - currLocation.time) <= GOING_ON_MS;
  const from = goesOn ? formerEnd : currLocation;

  const steps: AnimationStep[] = [];
  for (const sample of location.slice(findItemIndexAtTime(location, from.time))) {
    const before = steps.at(-1) ?? from;
    if (sample.time <= before.time || !locationIsNotNull(sample)) continue;
    const { time, latitude, longitude } = sample;
    const stands = latitude === before.latitude && longitude === before.longitude;
    // At a red light the arrow keeps pointing along the road.
    const heading = stands ? ((steps.at(-1) ?? formerEnd)?.heading ?? 0) : bearing(before, sample);
    steps.push({ time, latitude, longitude, heading, duration: time - before.time });
  }
  const end = steps.at(-1);
  return end && end.time !== formerEnd?.time ? { from, steps } : undefined;
}

export interface GlideListeners {
  onLeg(step: AnimationStep): void;
  onFrame(position: MapPoint): void;
  onEnd(): void;
}

/** A glide goes by the clock, so that slow frames don't make it late. The returned function abandons it. */
export function runGlide({ from, steps }: Glide, listeners: GlideListeners): () => void {
  const clock = deviceClock.current;
  const startedMs = clock.monotonicMs();
  let lastStep: AnimationStep | undefined;
  let frameId: number | undefined;

  function drawFrame(): void {
    const timeMs = from.time + clock.monotonicMs() - startedMs;
    const index = steps.findIndex((step) => step.time > timeMs);
    const step = steps[index];
    if (!step) {
      listeners.onFrame(steps.at(-1) ?? from);
      listeners.onEnd();
      return;
    }
    frameId = clock.requestFrame(drawFrame);
    if (step !== lastStep) listeners.onLeg(step);
    lastStep = step;
    const start = steps[index - 1] ?? from;
    const share = (timeMs - start.time) / step.duration;
    listeners.onFrame({
      latitude: start.latitude + (step.latitude - start.latitude) * share,
      longitude: start.longitude + wrapDegrees(step.longitude - start.longitude) * share,
    });
  }

  drawFrame();
  return () => clock.cancelFrame(frameId);
}

/** Where the icon of a marker that doesn't glide points. */
export function getRestingHeading({ location, currLocation, currLocationIndex = 0 }: MarkerInfo): number {
  const next = location?.[currLocationIndex + 1];
  return currLocation && next ? bearing(currLocation, next) : 0;
}

/** Clockwise from north, from -180 to 180. */
function bearing(from: MapPoint, to: MapPoint): number {
  return wrapDegrees(bearingDegrees(from.latitude, from.longitude, to.latitude, to.longitude));
}
