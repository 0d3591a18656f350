/*
 * Paints a camera's layers at an instant over each other, lowest first, on a canvas of 640 by 360
 * points, and encodes it as a JPEG.
 */
import { createCanvas } from '@napi-rs/canvas';
import type { StandInCamera } from '../stand_in_cameras.ts';
import { layersOf } from './layers.ts';
import { PICTURE_HEIGHT, PICTURE_WIDTH } from './picture_format.ts';

/** A still is sharper than the video. */
const SCALE = 2;
const JPEG_QUALITY = 80;

export function paintSiteStill(camera: StandInCamera, atMs: number): Promise<Uint8Array> {
  const canvas = createCanvas(PICTURE_WIDTH * SCALE, PICTURE_HEIGHT * SCALE);
  const pen = canvas.getContext('2d');
  for (const { x, y, paint } of layersOf(camera, atMs)) {
    // This replaces the former transform instead of adding to it, so neither the last layer's
    // shift nor an actor's mirroring carries over.
    pen.setTransform(SCALE, 0, 0, SCALE, x * SCALE, y * SCALE);
    paint(pen);
  }
  return canvas.encode('jpeg', JPEG_QUALITY);
}
