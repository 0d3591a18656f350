/** Holds nothing: the slice runs the prompts. */
export type DriverAuthSignoutRatingFlowState = null;

export const initialDriverAuthSignoutRatingFlowState: DriverAuthSignoutRatingFlowState = null;
