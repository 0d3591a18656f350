/** The dashcam's videos and a recorder's streams stand in one list; these are their ids, shapes and names. */
import { ownEntry } from '#core/values/own_keys.ts';

export const DASHCAM_FORWARD_CAMERA_ID = 9999;
export const DASHCAM_DRIVER_CAMERA_ID = 9998;
export const DASHCAM_UNBLURRED_FORWARD_CAMERA_ID = 9997;
export const DASHCAM_UNBLURRED_DRIVER_CAMERA_ID = 9996;

/** The dashcam as a whole, among the cameras that a retrieval can ask. */
export const DASHCAM_CAMERA_ID = 999_123;

/** The network video recorder. */
export const HXS62_PRODUCT_ID = 60;

export const AspectRatio = { RATIO_4_BY_3: 4 / 3, RATIO_16_BY_9: 16 / 9 } as const;

export interface CameraStream {
  readonly id: number;
  readonly stillUrl: string;
  readonly videoUrl: string;
  readonly cameraProductId: number;
}

/** "ROTATE_0", "ROTATE_90", "ROTATE_180" or "ROTATE_270" by camera id. */
export type CameraRotations = Readonly<Record<number, string | null | undefined>>;

export function isDashcamCameraId(id: number): boolean {
  return [
    DASHCAM_FORWARD_CAMERA_ID,
    DASHCAM_DRIVER_CAMERA_ID,
    DASHCAM_UNBLURRED_FORWARD_CAMERA_ID,
    DASHCAM_UNBLURRED_DRIVER_CAMERA_ID,
  ].includes(id);
}

export function isDashcam(cameraId: number): boolean {
  return cameraId === DASHCAM_CAMERA_ID;
}

export function getCameraAspectRatio(productId: number | null | undefined): number {
  return productId === HXS62_PRODUCT_ID ? AspectRatio.RATIO_4_BY_3 : AspectRatio.RATIO_16_BY_9;
}

const degreesByDirection: Readonly<Record<string, number>> = { ROTATE_90: 90, ROTATE_180: 180, ROTATE_270: 270 };

export function GetRotationDegFromDirection(direction: string | null | undefined): number {
  return ownEntry(degreesByDirection, direction) ?? 0;
}

interface VehicleWithCameras {
  readonly multicamDevice?: {
    readonly multicamUserConfig: {
      readonly streamInfo: readonly { readonly cameraId: number; readonly customName: string | null }[];
    } | null;
  } | null;
}

export function getCameraNameFromCameraId(
  cameraId: number,
  vehicle: VehicleWithCameras | undefined,
): { readonly translationTokenOrString: string; readonly needTranslation: boolean } {
  if (isDashcam(cameraId)) return { translationTokenOrString: 'reusable-noun-dashcam', needTranslation: true };
  const camera = vehicle?.multicamDevice?.multicamUserConfig?.streamInfo.find((info) => info.cameraId === cameraId);
  return { translationTokenOrString: camera?.customName || String(cameraId), needTranslation: false };
}
