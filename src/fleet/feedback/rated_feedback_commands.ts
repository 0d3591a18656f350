/*
 * Turns the feedback form's text and a rating into one string and sends it as a mutation, with a
 * toast once that mutation succeeds. The form's other variables go along unchanged, and only the
 * text is replaced. The caller supplies the delimiter and learns through its callback that
 * something was sent. With neither a comment nor a rating the function returns early, without a
 * mutation, toast or callback.
 */
import { selectFleetFeedbackFormVariables } from '#alerts/feedback/feedback_variables_selectors.ts';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { globalMutate, globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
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
  /** Called where there was anything to send. */
  readonly submitFeedbackCb: () => void;
}

/** Sends the feedback form's text with a rating, where there is either. */
export async function maybeSubmitRatedFeedback(
  getState: GetState,
  dispatch: Dispatch,
  feedback: RatedFeedback,
): Promise<void> {
  const variables = selectFleetFeedbackFormVariables(getState());
  const comment = feedback.textSkipped ? '' : variables.text;
  // A rating of 0, null or undefined becomes false just as a skipped one does. If there is a
  // comment, the word false is then sent in the rating's place.
  const rating = (!feedback.ratingSkipped && feedback.feedbackRating) || false;
  if (!comment && !rating) return;

  const text = `${comment} @@KORVANE_ORG_ID@@${selectGlobalOrgId(getState())}${feedback.ratingDelimiter}${rating}`;
  const uuid = deviceRandom.current.uuid();
  const isArrival = (action: Action): action is Action =>
    globalMutationSuccess.guard(action) && action.payload.uuid === uuid;
  const tell = () => dispatch(globalCreateToastMessage(submittedToast));
  // Registered before the mutation is dispatched, so that its success can't pass unheard. The uuid
  // keeps another mutation's success from showing this toast.
  dispatch(globalRegisterFutureActionAwaiter({ guard: isArrival, callback: tell }));
  dispatch(globalMutate('CreateAdminAppFeedback', { ...variables, text }, uuid));
  // Runs without waiting for the answer, so the callback doesn't mean that the feedback has
  // arrived.
  feedback.submitFeedbackCb();
}

const submittedToast = {
  icon: 'check',
  title: { id: 'reusable-phrase-feedbackSubmitted' },
  bottom: true,
  isDismissable: true,
  testID: 'fleet-installer-feedback-submitted-toast',
};
