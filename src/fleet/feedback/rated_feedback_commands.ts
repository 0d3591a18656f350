import { selectFleetFeedbackFormVariables } from '#alerts/feedback/feedback_variables_selectors.ts';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { globalMutate, globalMutationFailure, globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import type { Action, Dispatch, GetState } from '#core/store/actions.ts';
import { deviceRandom } from '#device/system/random.ts';
import { globalRegisterFutureActionAwaiter } from '#frame/future_actions/future_actions_actions.ts';
import { selectGlobalOrgId } from '#organizations/organizations_selectors.ts';

export interface RatedFeedback {
  readonly textSkipped?: boolean | undefined;
  readonly ratingSkipped?: boolean | undefined;
  readonly feedbackRating: number | null | undefined;
  /** Stands before the rating in the sent text, and tells what was rated. */
  readonly ratingDelimiter: string;
  /** Called once the backend has it. */
  readonly submitFeedbackCb: () => void;
}

/** Sends the feedback form's text with a rating, where there is either. It returns at once: the outcome is told by a toast. */
export async function maybeSubmitRatedFeedback(
  getState: GetState,
  dispatch: Dispatch,
  feedback: RatedFeedback,
): Promise<void> {
  const variables = selectFleetFeedbackFormVariables(getState());
  const comment = feedback.textSkipped ? '' : variables.text;
  const rating = (!feedback.ratingSkipped && feedback.feedbackRating) || false;
  if (!comment && !rating) return;

  const text = `${comment} @@KORVANE_ORG_ID@@${selectGlobalOrgId(getState())}${feedback.ratingDelimiter}${rating}`;
  const uuid = deviceRandom.current.uuid();
  const isOutcome = (action: Action): action is Action =>
    (globalMutationSuccess.guard(action) || globalMutationFailure.guard(action)) && action.payload.uuid === uuid;
  const tell = (outcome: Action) => {
    const hasArrived = globalMutationSuccess.guard(outcome);
    if (hasArrived) feedback.submitFeedbackCb();
    dispatch(globalCreateToastMessage(hasArrived ? submittedToast : failedToast));
  };
  dispatch(globalRegisterFutureActionAwaiter({ guard: isOutcome, callback: tell }));
  dispatch(globalMutate('CreateAdminAppFeedback', { ...variables, text }, uuid));
}

const submittedToast = {
  icon: 'check',
  title: { id: 'reusable-phrase-feedbackSubmitted' },
  bottom: true,
  isDismissable: true,
  testID: 'fleet-installer-feedback-submitted-toast',
};

const failedToast = {
  icon: 'error',
  title: { id: 'generic-error-description' },
  bottom: true,
  isDismissable: true,
  testID: 'fleet-feedback-failed-toast',
};
