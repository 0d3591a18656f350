export interface DriverHosTeamDriverSwapState {
  /** A swap was sent, and the backend has not answered yet. */
  readonly isPendingSwapCreation: boolean;
}

export const initialDriverHosTeamDriverSwapState: DriverHosTeamDriverSwapState = Object.freeze({
  isPendingSwapCreation: false,
});

export const mockDriverHosTeamDriverSwapState: DriverHosTeamDriverSwapState = { isPendingSwapCreation: false };
