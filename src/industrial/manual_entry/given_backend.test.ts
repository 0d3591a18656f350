import '#test/apps/as_manual_entry_app.ts';
import { expect, test } from 'vitest';
import { selectManualEntryAssetSubmissions } from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import { submissions } from '#local/cloud/demo/manual_entry.ts';
import { meetGivenBackend } from '#test/apps/given_backend.ts';
import { startManualEntryApp } from '#test/apps/manual_entry_app.ts';

test('an operator’s two rounds in a plant', async () => {
  const app = await startManualEntryApp();
  const backend = meetGivenBackend(app, 'BrixManualEntry');
  await app.signIn('ines');
  const [asset = ''] = app.assetNames;
  const readings: number[] = [];
  for (const _ of [1, 2]) {
    await app.openForm(asset);
    for (const { fieldName, fieldType, previousRef } of app.fields) {
      if (fieldType === 'Number' && !previousRef) app.type(fieldName, 50);
    }
    readings.push(app.submit());
    await app.untilSent();
    await app.pass(60_000);
  }
  expect(backend.refused).toEqual([]);
  expect(backend.unreadableAnswers).toBeGreaterThan(0);
  for (const atMs of readings) {
    expect(submissions.all().some((submission) => submission.atMs === atMs)).toBe(true);
    expect(app.select(selectManualEntryAssetSubmissions).some(({ timestamp }) => timestamp === atMs)).toBe(true);
  }
});
