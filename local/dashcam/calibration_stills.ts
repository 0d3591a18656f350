/** The two pictures that a dashcam takes on request, by which it is aimed. */

import { DashcamState } from '#fleet/installer/device_state_constants.ts';
import { shippedBoxOf } from '../cloud/demo/shipments.ts';
import type { Vehicle } from '../cloud/demo/vehicles.ts';
import { paintStill } from '../cloud/vehicle_details/still_painter.ts';
import { stateOfDashcam } from './dashcam_setup.ts';

const JPEG_QUALITY = 85;

export async function captureStills(vehicle: Vehicle, nowMs: number) {
  const isRecording = stateOfDashcam(vehicle, nowMs)?.cameraState === DashcamState.CAMERA_RECORDING;
  if (!isRecording || shippedBoxOf(vehicle)?.stillsFail) return { imageNotFound: true };
  return {
    imageNotFound: false,
    imageType: 'jpeg',
    base64Data: await toJpegBase64(paintStill(vehicle, nowMs, 'forward')),
    driverFacingBase64Data: await toJpegBase64(paintStill(vehicle, nowMs, 'driver')),
  };
}

async function toJpegBase64(svg: string): Promise<string> {
  // It takes a while to load, and few runs need it.
  const { createCanvas, loadImage } = await import('@napi-rs/canvas');
  const picture = await loadImage(Buffer.from(svg));
  const canvas = createCanvas(picture.width, picture.height);
  canvas.getContext('2d').drawImage(picture, 0, 0);
  return (await canvas.encode('jpeg', JPEG_QUALITY)).toString('base64');
}
