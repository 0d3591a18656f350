/*
 * Runs the driver app and checks, by the calls its phone records, that a sound request is judged
 * at the moment it is dispatched.
 */
import { expect, test } from 'vitest';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { globalPlayAudio } from '#frame/audio/audio_actions.ts';
import { AudioSource } from '#frame/audio/audio_constants.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

test('a sound starts afresh at each request, and is dropped while nobody looks at the app', async () => {
  const app = await startDriverApp();
  app.phone.appState.report('background');
  app.dispatch(globalPlayAudio(AudioSource.Ding));
  // Coming back doesn't make up for the dropped request: nothing kept it, so no call follows.
  app.phone.appState.report('active');
  await app.pass(1000);
  expect(app.phone.soundCalls).toEqual([]);
  app.dispatch(globalResetStateOnSignout({}));
  app.dispatch(globalPlayAudio(AudioSource.Ding));
  await app.pass(0);
  expect(app.phone.soundCalls).toEqual(['stop', 'play']);
});
