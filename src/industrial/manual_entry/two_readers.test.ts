/*
 * Tests that a reading stays with the operator who took it when another signs in on the same phone
 * before it was sent. Ines submits offline and loses her session, Paul submits on the same phone,
 * and then Ines returns. Readings are told apart by their time of creation, which the helper
 * returns and by which the cloud's submissions and the history are searched.
 */
import '../../../test/apps/as_manual_entry_app.ts';
import { beforeAll, expect, test } from 'vitest';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { loadFormulaLibrary } from '#industrial/manual_entry/formulas.ts';
import {
  manualEntryAssetSelected,
  manualEntryCreateSubmissionAndNavigate,
} from '#industrial/manual_entry/manual_entry_actions.ts';
import {
  selectManualEntryAssetNames,
  selectManualEntryAssetSubmissions,
} from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import { selectManualEntryNewSubmissionPayload } from '#industrial/manual_entry/new_submission_selectors.ts';
import { submissions } from '../../../local/cloud/demo/manual_entry.ts';
import { foods } from '../../../local/cloud/demo/organizations.ts';
import { demoUsers } from '../../../local/cloud/demo/users.ts';
import { endSession, lastSessionOf } from '../../../local/cloud/sessions.ts';
import { worldNowMs } from '../../../local/world_clock.ts';
import type { ManualEntryApp } from '../../../test/apps/manual_entry_app.ts';
import { startManualEntryApp } from '../../../test/apps/manual_entry_app.ts';

// The payload is selected without a form being opened, so the formulas are loaded here before the
// test begins.
beforeAll(() => loadFormulaLibrary());

/** Of the asset that was read last; all as it was. Tells when. */
function submitReadings(app: ManualEntryApp): number {
  const [asset] = app.select(selectManualEntryAssetNames);
  if (asset) app.dispatch(manualEntryAssetSelected({ uuid: asset.uuid }));
  // Selected after the asset, since the payload is about the asset chosen at that moment. It is
  // null if asset, user or organization isn't known.
  const submission = app.select(selectManualEntryNewSubmissionPayload);
  if (!submission) throw new Error('There is nothing to submit');
  const createdAtMs = worldNowMs();
  app.dispatch(manualEntryCreateSubmissionAndNavigate({ ...submission, createdAtMs }));
  return createdAtMs;
}

/**
 * An empty list means that the cloud doesn't have the reading; two entries would mean that it was
 * sent twice.
 */
const readersAt = (timeMs: number) => submissions.all().flatMap(({ atMs, userId }) => (atMs === timeMs ? userId : []));

test('readings wait for who took them, whoever reads next on the same phone', async () => {
  const app = await startManualEntryApp();
  await app.signIn('ines');
  await app.switchTo(foods);
  app.goOffline();
  const firstAtMs = submitReadings(app);
  await app.pass(5000);
  // Ended in the cloud while the phone is offline, so the first reading can't be sent under her
  // session when the network returns.
  endSession(lastSessionOf(app.line.id));
  app.goOnline();
  await app.restart();

  await app.signIn('paul');
  const secondAtMs = submitReadings(app);
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  const shownAtMs = app.select(selectManualEntryAssetSubmissions).map(({ timestamp }) => timestamp);
  // Paul sees his own reading in the history, but not the one that still waits for Ines.
  expect([shownAtMs.includes(firstAtMs), shownAtMs.includes(secondAtMs)]).toEqual([false, true]);
  expect([readersAt(firstAtMs), readersAt(secondAtMs)]).toEqual([[], [demoUsers.paul]]);
  // The one action left is hers: his was sent, and hers was neither sent in his name nor thrown
  // away.
  expect(app.select(selectGlobalPendingActionsQueuesMap)[QueueId.manualEntry]).toHaveLength(1);

  await app.signOut();
  await app.restart();
  await app.signIn('ines');
  await app.untilSent();
  // Her next sign-in sends it without another submission, and under her name.
  expect(readersAt(firstAtMs)).toEqual([demoUsers.ines]);
});
