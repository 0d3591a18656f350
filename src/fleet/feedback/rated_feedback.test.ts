import '../../../test/apps/as_fleet_app.ts';
import { expect, onTestFinished, test, vi } from 'vitest';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { RatedFeedback } from '#fleet/feedback/rated_feedback_commands.ts';
import { maybeSubmitRatedFeedback } from '#fleet/feedback/rated_feedback_commands.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { setFaults } from '../../../local/faults.ts';
import { startFleetApp } from '../../../test/apps/fleet_app.ts';

async function submit(comment: string, feedback: Partial<RatedFeedback>, { fails = false } = {}) {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  onTestFinished(() => log.mockRestore());
  const app = await startFleetApp();
  await app.signIn('ines');
  if (fails) setFaults(app.line.id, { answers500: true });
  app.dispatch(globalChangeField({ field: 'feedback.text', value: comment }));
  const submitFeedbackCb = vi.fn();
  const { getState, dispatch } = app.store;
  await maybeSubmitRatedFeedback(getState, dispatch, {
    feedbackRating: 4,
    ratingDelimiter: '@@R@@',
    submitFeedbackCb,
    ...feedback,
  });
  expect(submitFeedbackCb).not.toHaveBeenCalled();
  await app.pass(MILLISECONDS_IN_MINUTE);
  return {
    arrived: log.mock.calls.map(([line]) => String(line).replace(/^.*?: /, '')),
    calledBack: submitFeedbackCb.mock.calls.length,
    toasts: app.actions.filter(globalCreateToastMessage.guard).map(({ payload }) => payload.icon),
  };
}

test.each([
  ['a comment and a rating', 'Good', {}, 'Good @@KORVANE_ORG_ID@@4001@@R@@4'],
  ['a skipped comment stays behind', 'Good', { textSkipped: true }, ' @@KORVANE_ORG_ID@@4001@@R@@4'],
  ['a skipped rating reads false', 'Good', { ratingSkipped: true }, 'Good @@KORVANE_ORG_ID@@4001@@R@@false'],
])('%s', async (_, comment, feedback, text) => {
  expect(await submit(comment, feedback)).toEqual({ arrived: [text], calledBack: 1, toasts: ['check'] });
});

test('with neither, nothing is sent or shown', async () => {
  expect(await submit('', { ratingSkipped: true })).toEqual({ arrived: [], calledBack: 0, toasts: [] });
});

test('one that fails says so, and doesn’t count as given', async () => {
  expect(await submit('Good', {}, { fails: true })).toEqual({ arrived: [], calledBack: 0, toasts: ['error'] });
});
