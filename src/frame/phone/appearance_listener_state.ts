import type { ColorScheme } from '#device/system/appearance.ts';
import { deviceAppearance } from '#device/system/appearance.ts';

export interface AppearanceListenerState {
  /** Null on a phone that states no colour scheme. */
  readonly appearance: ColorScheme | null;
}

export const initialAppearanceListenerState: AppearanceListenerState = { appearance: deviceAppearance.current.read() };
export const mockAppearanceListenerState = initialAppearanceListenerState;
