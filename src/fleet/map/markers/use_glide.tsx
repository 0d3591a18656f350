import { useEffectEvent, useLayoutEffect, useState } from 'react';
import type { MapPoint } from '#device/maps/map_surface.ts';
import type { AnimationStep, Glide } from '#fleet/map/markers/glide.ts';
import { MarkerAnimationState, planGlide, runGlide } from '#fleet/map/markers/glide.ts';
import type { MarkerInfo } from '#fleet/map/markers/marker_types.ts';

interface Options {
  readonly device: MarkerInfo;
  /** Keeps the next glide from starting; one that is under way goes to its end. */
  readonly disableAnimations: boolean;
  /** Called for each frame, outside of renders: it has to move the marker directly. */
  readonly onFrame: (position: MapPoint) => void;
  readonly onLeg: (step: AnimationStep) => void;
}

type Progress =
  | { readonly animationState: MarkerAnimationState.IDLE; readonly glide?: Glide; readonly step?: undefined }
  | { readonly animationState: MarkerAnimationState.STARTING; readonly glide: Glide; readonly step?: undefined }
  | { readonly animationState: MarkerAnimationState.RUNNING; readonly glide: Glide; readonly step: AnimationStep };

const atRest: Progress = { animationState: MarkerAnimationState.IDLE };

/** Glides whenever there are new samples ahead. The marker is drawn again once a leg, never for a frame. */
export function useGlide({ device, disableAnimations, onFrame, onLeg }: Options): Progress {
  const [progress, setProgress] = useState(atRest);
  const isIdle = progress.animationState === MarkerAnimationState.IDLE;

  // The next glide is planned within the render: between two glides the marker is never drawn at the replayed sample.
  const next = isIdle && !disableAnimations ? planGlide(device, progress.glide) : undefined;
  if (next) setProgress({ animationState: MarkerAnimationState.STARTING, glide: next });

  const tellFrame = useEffectEvent(onFrame);
  const tellLeg = useEffectEvent(onLeg);
  const glide = isIdle ? undefined : progress.glide;
  useLayoutEffect(() => {
    if (!glide) return;
    return runGlide(glide, {
      onFrame: (position) => tellFrame(position),
      onLeg(step) {
        setProgress({ animationState: MarkerAnimationState.RUNNING, glide, step });
        tellLeg(step);
      },
      onEnd: () => setProgress({ animationState: MarkerAnimationState.IDLE, glide }),
    });
  }, [glide]);

  return progress;
}
