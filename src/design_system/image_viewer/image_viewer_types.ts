import type { AnimatedValue } from '#device/gestures/animated_graph.ts';

export interface Size {
  readonly width: number;
  readonly height: number;
}

/** A number stands for a flag that nobody shares. */
export type SharedFlag = AnimatedValue | number;

export interface GlobalImageViewerProps {
  readonly uri: string;
  readonly backgroundColor?: string | undefined;
  /** Written by the picture: 0 while it is zoomed, 1 when it is back at scale 1. */
  readonly canCarousel?: SharedFlag | undefined;
  /** Pinches and double taps act only while it is 1. */
  readonly canZoom?: SharedFlag | undefined;
  /** Of the whole screen, which a picture fills. */
  readonly appLayout: Size;
}

export interface GlobalLightboxPageProps {
  readonly uriList: readonly string[] | undefined;
  readonly appLayout: Size;
  readonly backgroundColor?: string | undefined;
  readonly onClose: () => void;
}
