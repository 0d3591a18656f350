/** The app's root view, in units of the layout; all 0 until it is measured for the first time. */
export interface AppLayout {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

export interface AppLayoutListenerState {
  readonly appLayout: AppLayout;
}

export const initialAppLayoutListenerState: AppLayoutListenerState = { appLayout: { x: 0, y: 0, width: 0, height: 0 } };

export const mockAppLayoutListenerState: AppLayoutListenerState = {
  appLayout: { x: 0, y: 0, width: 130, height: 160 },
};

export function isLandscape({ width, height }: AppLayout): boolean {
  return height < width;
}

/** A phone upright, and one on its side. */
export const mockAppLayouts: readonly AppLayout[] = [
  { x: 0, y: 0, width: 390, height: 844 },
  { x: 0, y: 0, width: 844, height: 390 },
];
