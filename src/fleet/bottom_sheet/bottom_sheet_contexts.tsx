import { createContext } from 'react';
import type { LiveValue } from '#frame/animation/live_value.ts';

/** The phone's own bottom inset. Pages see none while the bottom navigation covers it, but the sheet rests above both. */
export const FleetBottomSheetInset = createContext(0);

/** What of its body the sheet shows, for a list that draws only the rows in view. */
export interface SheetViewport {
  /** How far the body is scrolled: 0 at its top. */
  readonly scrollOffset: LiveValue;
  /** The body's height while the sheet is open. */
  readonly height: number;
}

/** Undefined outside of a sheet. */
export const SheetViewportContext = createContext<SheetViewport | undefined>(undefined);
