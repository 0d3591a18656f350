import type { Locale } from '#localization/locale_constants.ts';

/** A driver who is signed in on this device, as the backend describes him. */
export interface DriverCurrentDriver {
  readonly id: number;
  readonly name: string;
  readonly username: string;
  readonly phone?: string | null;
  readonly locale?: Locale | null;
}

export interface DriverCurrentDriversState {
  readonly currentDrivers: readonly DriverCurrentDriver[];
}

export const initialDriverCurrentDriversState: DriverCurrentDriversState = { currentDrivers: [] };
