export interface CoachingStateOption {
  /** The backend's name. */
  readonly value: string;
  readonly displayName: string;
  /** Whether a manager can choose this state. */
  readonly userCanTransitionEventTo: boolean;
  readonly disabled: boolean;
  readonly mobileTranslationKey: string;
}

const offered = { userCanTransitionEventTo: true, disabled: false };
const notOffered = { userCanTransitionEventTo: false, disabled: false };
const disabled = { userCanTransitionEventTo: false, disabled: true };

function makeOption(
  value: string,
  displayName: string,
  mobileTranslationKey: string,
  use: typeof offered,
): CoachingStateOption {
  return { value, displayName, mobileTranslationKey, ...use };
}

export const NEEDS_REVIEW = 'NEEDS_REVIEW';

export const COACHING_STATES: readonly CoachingStateOption[] = [
  makeOption('NEEDS_COACHING', 'Needs Coaching', 'reusable-label-needsCoaching', offered),
  makeOption(NEEDS_REVIEW, 'Needs Review', 'reusable-label-needsReview', offered),
  makeOption('NEEDS_RECOGNITION', 'Needs Recognition', 'reusable-label-needsRecognition', notOffered),
  makeOption('COACHED', 'Coached', 'reusable-label-coached', offered),
  makeOption('REVIEWED', 'Reviewed', 'reusable-label-reviewed', offered),
  makeOption('RECOGNIZED', 'Recognized', 'reusable-label-recognized', notOffered),
  makeOption('DISMISSED', 'Dismissed', 'reusable-label-dismissed', offered),
  makeOption('ARCHIVED', 'Archived', 'reusable-label-archived', disabled),
  makeOption('AUTO_DISMISSED', 'Auto-dismissed', 'reusable-label-autoDismissed', disabled),
  makeOption('BETA', 'Beta', 'reusable-label-beta', disabled),
  makeOption('INVALID', 'Invalid', 'reusable-label-invalid', disabled),
  makeOption('MANUAL_REVIEW_DISMISSED', 'Manual Review Dismissed', 'reusable-label-manualReviewDismissed', disabled),
];

/** This state is not in the table, so no screen names it. */
export const MANUAL_REVIEW_COACHING_STATE = makeOption(
  'MANUAL_REVIEW',
  'Pending',
  'reusable-label-manualReview',
  disabled,
);
