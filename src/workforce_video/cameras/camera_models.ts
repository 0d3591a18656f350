/*
 * Looks cameras up in the display model tables, by the host name announced before a login or by
 * the model reported after it. The yes-or-no checks accept only a table's own keys, so an
 * inherited name such as `toString` is no camera.
 */
import { ownEntry } from '#core/values/own_keys.ts';
import {
  LP_HOSTNAME_DISPLAY_MODEL_MAP,
  LP_MODEL_DISPLAY_MODEL_MAP,
} from '#workforce_video/cameras/camera_models_constants.ts';

export function isKorvaneCameraHostname(hostname: string): boolean {
  return Object.hasOwn(LP_HOSTNAME_DISPLAY_MODEL_MAP, hostname);
}

/**
 * `VIVOTEK%20FD9360-H` gives `LP40`. The host name must still have its `%20`, since the keys are
 * written that way; an unlisted one comes back unchanged.
 */
export function getUnauthedCameraDisplayModelName(hostname: string): string {
  return ownEntry(LP_HOSTNAME_DISPLAY_MODEL_MAP, hostname) ?? hostname;
}

export function isKorvaneCameraModel(model: string): boolean {
  return Object.hasOwn(LP_MODEL_DISPLAY_MODEL_MAP, model);
}

export function getAuthedCameraDisplayModelName(model: string): string {
  return ownEntry(LP_MODEL_DISPLAY_MODEL_MAP, model) ?? model;
}
