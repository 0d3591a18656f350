/** The places where the sheet rests, as indices into the list of its heights. */
export const SnapPoints = { Open: 0, Middle: 1, Closed: 2 } as const;
export type SnapPoints = (typeof SnapPoints)[keyof typeof SnapPoints];

export const NO_SNAP_TARGET = -1;

/** How far down the app's height a new sheet starts. From there it springs to the nearest rest. */
export const SHEET_INITIAL_SNAP = 0.8;

export const BOTTOM_SHEET_HANDLE_HEIGHT = 20;

/** In points, or in per cent of the app's height. */
export type SnapHeight = number | string;

export const defaultSnapHeights: readonly SnapHeight[] = ['100%', '50%', '20%'];

/** The name under which others find where the sheet is right now. */
export const SHEET_TRANSLATION_NAME = 'bottomsheetTranslation';
