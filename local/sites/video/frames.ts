/** Layers as the planes of a video frame: brightness, and two of colour at half the size (4:2:0, BT.601). */
import { createCanvas } from '@napi-rs/canvas';
import type { Layer } from '../picture/layers.ts';
import { PICTURE_HEIGHT, PICTURE_WIDTH } from '../picture/picture_format.ts';

export interface Plane {
  /**
   * Samples in a row. The height isn't stored: it follows from the number of samples.
   */
  readonly width: number;
  readonly samples: Uint8Array;
}

/**
 * Always in the order of `planeRules`: brightness first, then the two planes of colour.
 */
export type Frame = readonly Plane[];

export const MACROBLOCK_SIZE = 16;
/** Whole macroblocks; the player cuts off what is too much. */
export const CODED_HEIGHT = Math.ceil(PICTURE_HEIGHT / MACROBLOCK_SIZE) * MACROBLOCK_SIZE;

/** For each plane: by how much it is smaller, and how its samples follow from red, green and blue. */
const planeRules = [
  { step: 1, base: 16, weights: [0.257, 0.504, 0.098] },
  { step: 2, base: 128, weights: [-0.148, -0.291, 0.439] },
  { step: 2, base: 128, weights: [0.439, -0.368, -0.071] },
] as const;

const OPAQUE = 255;
/**
 * Reaching this number empties the whole cache, not just its oldest entry.
 */
const KEPT_SPRITES = 500;

interface SpritePlane extends Plane {
  /** Undefined for a sprite that is opaque everywhere. */
  readonly opacities: Uint8Array | undefined;
}

/**
 * By the layer's key, so two layers with the same key have to look the same. Their places may
 * differ, as a sprite knows nothing of its place.
 */
const sprites = new Map<string, readonly SpritePlane[]>();

/**
 * Brightness 16 with both colours at 128 is black, so a new frame is a black picture.
 */
export function makeFrame(): Frame {
  return planeRules.map(({ step, base }) => ({
    width: PICTURE_WIDTH / step,
    samples: new Uint8Array((PICTURE_WIDTH * CODED_HEIGHT) / step ** 2).fill(base),
  }));
}

/**
 * Later layers cover earlier ones. Nothing is cleared first: where no layer paints, the frame
 * keeps what it held.
 */
export function paintFrame(frame: Frame, layers: readonly Layer[]): void {
  for (const layer of layers) {
    const sprite = spriteOf(layer);
    planeRules.forEach(({ step }, at) => {
      layOver(frame[at] as Plane, sprite[at] as SpritePlane, layer.x / step, layer.y / step);
    });
  }
}

/**
 * `left` and `top` count in samples of this plane, so a layer's place has to be even to be whole
 * in the halved planes. Nothing is clipped at the right edge.
 */
function layOver({ width, samples }: Plane, sprite: SpritePlane, left: number, top: number): void {
  const { opacities, samples: own, width: ownWidth } = sprite;
  // Rows as wide as the plane follow each other without a break, so one copy does for all of them.
  if (!opacities && ownWidth === width) {
    samples.set(own, top * width);
    return;
  }
  for (let from = 0, row = top; from < own.length; row += 1) {
    for (let to = row * width + left, end = from + ownWidth; from < end; from += 1, to += 1) {
      const opacity = opacities ? (opacities[from] as number) : OPAQUE;
      if (opacity === 0) continue;
      // A sample of 200 with opacity 51 over one of 100 gives (200 * 51 + 100 * 204) / 255 = 120.
      samples[to] = ((own[from] as number) * opacity + (samples[to] as number) * (OPAQUE - opacity)) / OPAQUE;
    }
  }
}

function spriteOf(layer: Layer): readonly SpritePlane[] {
  const known = sprites.get(layer.key);
  if (known) return known;
  if (sprites.size >= KEPT_SPRITES) sprites.clear();
  const sprite = paintSprite(layer);
  sprites.set(layer.key, sprite);
  return sprite;
}

/**
 * Paints the layer once for each plane, on a canvas of that plane's size. The scale lets `paint`
 * use the layer's own measures every time.
 */
function paintSprite({ width, height, paint }: Layer): SpritePlane[] {
  return planeRules.map(({ step, base, weights: [red, green, blue] }) => {
    const pen = createCanvas(width / step, height / step).getContext('2d');
    pen.scale(1 / step, 1 / step);
    paint(pen);
    const { data } = pen.getImageData(0, 0, width / step, height / step);
    const samples = new Uint8Array(data.length / 4);
    const opacities = new Uint8Array(samples.length);
    const channel = (at: number) => data[at] as number;
    for (let point = 0, at = 0; at < data.length; point += 1, at += 4) {
      // White becomes 16 + 255 * 0.859, rounded to 235, in the plane of brightness; in the others
      // the weights cancel out and leave 128.
      samples[point] = Math.round(base + red * channel(at) + green * channel(at + 1) + blue * channel(at + 2));
      opacities[point] = channel(at + 3);
    }
    const isOpaque = opacities.every((opacity) => opacity === OPAQUE);
    return { width: width / step, samples, opacities: isOpaque ? undefined : opacities };
  });
}
