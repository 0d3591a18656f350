/*
 * Tests the values that a form fills in by itself where an input has no latest reading: "Good" for
 * a condition, today's date for a service. Each test removes the latest readings in the local
 * cloud, lets the real component open once so that it fills them in, and then changes something
 * behind the form's back. None of these values may count as typed by the operator. The first
 * import is there for its effects and has to stay first, as modules run in the order of their
 * imports.
 */
import '../../../test/apps/as_manual_entry_app.ts';
import { act, render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { ManualEntryCreateSubmissionComponent } from '#industrial/manual_entry/manual_entry_create_submission_component.tsx';
import type { DataInput } from '../../../local/cloud/demo/manual_entry.ts';
import { assets, dataInputs } from '../../../local/cloud/demo/manual_entry.ts';
import { worldNowMs } from '../../../local/world_clock.ts';
import type { ManualEntryApp } from '../../../test/apps/manual_entry_app.ts';
import { startManualEntryApp } from '../../../test/apps/manual_entry_app.ts';

const boiler = 'Heating boiler';

/**
 * Looks the input up anew at each call, so a check after a submission sees what the cloud holds by
 * then. A wrong label fails here, with its name, and not later in a comparison.
 */
function inputOf(label: string): DataInput {
  const uuid = assets.all().find(({ name }) => name === boiler)?.id;
  const input = dataInputs.all().find((one) => one.assetUuid === uuid && one.label === label);
  if (!input) throw new Error(`The boiler has no "${label}"`);
  return input;
}

/** Ends on another page, with the phone's back button. */
async function lookAtForm(app: ManualEntryApp): Promise<void> {
  // A live query rests for 10 seconds between two runs.
  await app.pass(12 * MILLISECONDS_IN_SECOND);
  // Opened before the component is rendered, so that it mounts with the boiler as its asset.
  await app.openForm(boiler);
  const { unmount } = render(
    <AppProviders store={app.store}>
      <SafeAreaProvider>
        <ManualEntryCreateSubmissionComponent />
      </SafeAreaProvider>
    </AppProviders>,
  );
  // Lets the work that mounting has set off finish inside `act`; without it, the form could be
  // gone before it has filled anything in.
  await act(() => app.pass(0));
  unmount();
}

test('what a form has filled in by itself replaces nobody’s reading, and a date stays today’s', async () => {
  const app = await startManualEntryApp();
  await app.signIn('ines');
  // Without a latest reading there is nothing to show from the cloud, so the form has to find a
  // value of its own.
  for (const label of ['Condition', 'Last service']) dataInputs.change(inputOf(label).id, { latest: undefined });
  await lookAtForm(app);
  expect([app.valueIn('Condition'), app.valueIn('Last service')]).toEqual(['Good', 'June 3, 2024']);

  await app.restart();
  await app.kill();
  // The form filled in June 3. Two days later the date has to be that of the submission, June 5,
  // and not the one from the first look.
  await app.pass(2 * MILLISECONDS_IN_DAY);
  dataInputs.change(inputOf('Condition').id, { latest: { stringValue: 'Out of order', atMs: worldNowMs() } });
  await app.start();
  await lookAtForm(app);
  // Pressure is the one value that is typed. The condition goes along without having been touched,
  // and so may not replace the colleague's "Out of order".
  app.type('Pressure', 120);
  app.submit();
  await app.untilSent();
  expect(inputOf('Condition').latest?.stringValue).toBe('Out of order');
  expect(inputOf('Last service').latest?.stringValue).toBe('June 5, 2024');
});

test('what one kind of field has filled in by itself is nothing that was typed in another', async () => {
  const app = await startManualEntryApp();
  await app.signIn('ines');
  const labels = ['Condition', 'Last service'];
  for (const label of labels) dataInputs.change(inputOf(label).id, { latest: undefined });
  await lookAtForm(app);
  expect(labels.map((label) => app.valueIn(label))).toEqual(['Good', 'June 3, 2024']);
  // Both inputs become text fields while the values for their former kinds may still be around. If
  // those were taken for typed text, `isEntered` would be true.
  for (const label of labels) dataInputs.change(inputOf(label).id, { kind: 'Text' });
  await lookAtForm(app);
  expect(labels.map((label) => app.field(label))).toMatchObject([{ isEntered: false }, { isEntered: false }]);
});

test('nor does it replace what a colleague has chosen while this tablet had no network', async () => {
  const app = await startManualEntryApp();
  await app.signIn('ines');
  dataInputs.change(inputOf('Condition').id, { latest: undefined });
  await lookAtForm(app);
  app.goOffline();
  // Changed after the tablet has gone offline, so the submission below is made by a form that
  // can't know of it.
  dataInputs.change(inputOf('Condition').id, { latest: { stringValue: 'Out of order', atMs: worldNowMs() } });
  await app.pass(MILLISECONDS_IN_SECOND);
  app.submit();
  app.goOnline();
  await app.untilSent();
  // The form has to be opened again: what counts is the value that a new form gets once the
  // submission has arrived.
  await lookAtForm(app);
  expect(app.valueIn('Condition')).toBe('Out of order');
});
