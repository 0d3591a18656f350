/** The rating alert asks for stars, then slides over to what the stars lead to. */
export const RatingAlertStatus = {
  promptRating: 'promptRating',
  transitioningOut: 'transitioningOut',
  transitioningIn: 'transitioningIn',
  promptFeedback: 'promptFeedback',
} as const;
export type RatingAlertStatus = (typeof RatingAlertStatus)[keyof typeof RatingAlertStatus];

export interface FeedbackState {
  readonly ratingAlertStatus: RatingAlertStatus;
  /** 1 to 5 stars. */
  readonly currentRating?: number | undefined;
  /** Once in a run of the program, whoever is signed in. */
  readonly hasShownRatingPrompt: boolean;
}

export const initialFeedbackState: FeedbackState = {
  ratingAlertStatus: RatingAlertStatus.promptRating,
  hasShownRatingPrompt: false,
};

export const mockFeedbackState: FeedbackState = {
  ratingAlertStatus: RatingAlertStatus.promptFeedback,
  currentRating: 3,
  hasShownRatingPrompt: false,
};
