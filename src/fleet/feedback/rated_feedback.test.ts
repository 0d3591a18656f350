/*
 * Submits rated feedback in a running app and compares the text that reaches the console log with
 * the toasts and the submitted flag in the store. The form field and the rating are filled before
 * the submit, because the submit action itself carries only what was skipped. The log is captured
 * before the app starts and given back when the test finishes.
 */
import '#test/apps/as_fleet_app.ts';
import { expect, onTestFinished, test, vi } from 'vitest';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { fleetHosSetState, fleetHosSubmitFeedback } from '#fleet/driver_hours/fleet_hos_actions.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

async function start() {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  onTestFinished(() => log.mockRestore());
  const app = await startFleetApp();
  await app.signIn('ines');
  // The lazy match cuts each line after its first colon and space, so a later colon in the comment
  // itself would survive.
  return { app, readArrived: () => log.mock.calls.map(([line]) => String(line).replace(/^.*?: /, '')) };
}

/**
 * The rating is 4 in every case, so a missing rating can come only from the ratingSkipped flag.
 */
function submit(app: FleetApp, comment: string, skipped: Parameters<typeof fleetHosSubmitFeedback>[0]): void {
  app.dispatch(globalChangeField({ field: 'feedback.text', value: comment }));
  app.dispatch(fleetHosSetState({ feedbackRating: 4 }));
  app.dispatch(fleetHosSubmitFeedback(skipped));
}

const toastsOf = (app: FleetApp) =>
  app.actions.filter(globalCreateToastMessage.guard).map(({ payload }) => payload.icon);

test.each([
  ['a comment and a rating', 'Good', {}, ['Good @@KORVANE_ORG_ID@@4001@@KORVANE_HOS_RATING@@4']],
  ['a skipped comment stays behind', 'Good', { textSkipped: true }, [' @@KORVANE_ORG_ID@@4001@@KORVANE_HOS_RATING@@4']],
  [
    'a skipped rating reads false',
    'Good',
    { ratingSkipped: true },
    ['Good @@KORVANE_ORG_ID@@4001@@KORVANE_HOS_RATING@@false'],
  ],
  ['with neither, nothing is sent or shown', '', { ratingSkipped: true }, []],
])('%s', async (_, comment, skipped, expected) => {
  const { app, readArrived } = await start();
  submit(app, comment, skipped);
  await app.pass(5000);
  // One check toast is expected for each logged text, so the empty case also proves that no toast
  // appears.
  expect([readArrived(), toastsOf(app)]).toEqual([expected, expected.map(() => 'check')]);
  expect(app.store.getState().fleetHos.hasSubmittedFeedback).toBe(expected.length > 0);
});
