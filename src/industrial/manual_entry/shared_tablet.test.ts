/*
 * Tests that readings from a tablet that several operators share keep their value, author and
 * time, through sign-outs, empty batteries, lost networks and wrong clocks. The tests fill in the
 * form of one boiler, whose pressure is 118 at first, and play the office or a colleague by
 * changing the local cloud directly. Results are read from the form, or from the cloud's
 * submissions and latest values. Time is simulated: `pass` moves it on, `worldNowMs` tells the
 * true time, and `clockAheadMs` sets how far the tablet's own clock is off.
 */
import { expect, test } from 'vitest';
import { selectGlobalToastMessages } from '#alerts/toasts/toast_messages_selectors.ts';
import {
  MILLISECONDS_IN_DAY,
  MILLISECONDS_IN_HOUR,
  MILLISECONDS_IN_MINUTE,
  MILLISECONDS_IN_SECOND,
} from '#core/time/time_constants.ts';
import { selectManualEntrySelectedAssetSubmissionSimplified } from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import type { DataInput } from '#local/cloud/demo/manual_entry.ts';
import { assets, dataInputs, submissions } from '#local/cloud/demo/manual_entry.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoUsers, users } from '#local/cloud/demo/users.ts';
import { noFaults, setFaults } from '#local/faults.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import type { ManualEntryApp } from '#test/apps/manual_entry_app.ts';
import { startManualEntryApp } from '#test/apps/manual_entry_app.ts';

const boiler = 'Heating boiler';
/** A live query rests for 10 seconds between two runs. */
const REFRESH_MS = 12 * MILLISECONDS_IN_SECOND;

/**
 * Leaves the boiler's form open, ready for typing. Tests that need a wrong clock or a fault from
 * the first sign-in on can't use this, and start the app themselves.
 */
async function start(): Promise<ManualEntryApp> {
  const app = await startManualEntryApp();
  await app.signIn('ines');
  await app.openForm(boiler);
  return app;
}

const assetUuidOf = (assetName: string) => assets.all().find(({ name }) => name === assetName)?.id ?? '';

/**
 * Reads the cloud at each call, so `latest` is the value of that moment. Throws for an unknown
 * label, for otherwise a test could change nothing and still pass.
 */
function inputOf(label: string): DataInput {
  const input = dataInputs.all().find((one) => one.assetUuid === assetUuidOf(boiler) && one.label === label);
  if (!input) throw new Error(`The boiler has no "${label}"`);
  return input;
}

/** The office changes the form, and the tablet hears of it. */
async function change(app: ManualEntryApp, label: string, changes: Partial<DataInput>): Promise<void> {
  dataInputs.change(inputOf(label).id, changes);
  // The tablet has to be online here; without a network, no waiting would bring it the change.
  await app.pass(REFRESH_MS);
}

/** The readings of the last submissions, as the cloud has them, the latest last. */
const readingsOf = (label: string, count = 1) =>
  submissions
    .all()
    .filter(({ assetUuid }) => assetUuid === assetUuidOf(boiler))
    .sort((a, b) => a.atMs - b.atMs)
    .slice(-count)
    .map(({ userId, values }) => ({ userId, ...values[inputOf(label).id] }));

/** What the history shows of a submission. */
function shownOf(app: ManualEntryApp, submissionTs: number) {
  // This leaves the form for the history page. A test that goes on typing has to open the form
  // again.
  app.dispatch(globalNavigate(makePath(KorvaneManualEntryPaths.previewExistingSubmission, { submissionTs })));
  const fields = app.select(selectManualEntrySelectedAssetSubmissionSimplified).flatMap((section) => section.fields);
  return Object.fromEntries(fields.map(({ fieldName, fieldValue }) => [fieldName, fieldValue]));
}

test.each([
  ['whose session ended by itself', async () => undefined],
  [
    'who has signed out',
    async (app: ManualEntryApp) => {
      await app.signOut();
      await app.restart();
    },
  ],
])('nobody finds the half-filled form of an operator %s, not even she herself', async (_, end) => {
  // The first case does nothing before the next sign-in, the second signs out and restarts. In
  // both, 121 is typed but not submitted.
  const app = await start();
  app.type('Pressure', 121);
  await end(app);
  // Paul comes first, so Ines returns to a tablet that somebody else has used since. Both have to
  // find the last reading, 118, as a value that nobody has entered.
  for (const user of ['paul', 'ines'] as const) {
    await app.signIn(user);
    await app.switchTo(haulage);
    await app.openForm(boiler);
    expect(app.field('Pressure')).toMatchObject({ fieldValue: 118, isEntered: false });
  }
});

test.each<[string, isKept: boolean, (app: ManualEntryApp) => Promise<void>]>([
  ['a start of the app', true, (app) => app.restart()],
  [
    'a night without the app',
    false,
    async (app) => {
      // The same restart as in the first case, which keeps the form; here it's the eight hours
      // without the app that end it.
      await app.restart();
      await app.kill();
      await app.pass(8 * MILLISECONDS_IN_HOUR);
      await app.start();
    },
  ],
  ['the next opening', false, async () => undefined],
  [
    'a look at another asset',
    false,
    async (app) => {
      // A restart alone would keep the form, so it's the opening of the other asset that gives it
      // up.
      await app.restart();
      await app.openForm('Diesel tank');
    },
  ],
])('after %s a half-filled form is there: %s', async (_, isKept, interrupt) => {
  const app = await start();
  app.type('Pressure', 121);
  await interrupt(app);
  await app.openForm(boiler);
  // 121 is what was typed, 118 the latest reading, which a fresh form shows.
  expect(app.valueIn('Pressure')).toBe(isKept ? 121 : 118);
  // Only the form that was open when the app ended goes on.
  await app.openForm(boiler);
  expect(app.valueIn('Pressure')).toBe(118);
});

/** Starts the app as after a flat battery, when the disk needs a minute. */
async function restartFromUnreadableDisk(app: ManualEntryApp): Promise<void> {
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  await app.kill();
  // Set while the app is dead and lifted once it has started, so the start meets a broken disk and
  // all that follows a working one.
  app.phone.storage.findFault = () => new Error('broken');
  await app.start();
  app.phone.storage.findFault = () => undefined;
  await app.pass(5 * MILLISECONDS_IN_SECOND);
}

test('an operator who signs in after a start from an unreadable disk is the author of his readings, also after a restart', async () => {
  const app = await start();
  await restartFromUnreadableDisk(app);
  await app.signIn('paul');
  await app.switchTo(haulage);
  app.goOffline();
  // The second restart reads a disk that works again. It must bring back Paul, who signed in after
  // the failed start, and not Ines, who was signed in before it.
  await app.restart();
  await app.openForm(boiler);
  app.type('Pressure', 121);
  app.submit();
  app.goOnline();
  await app.untilSent();
  expect(readingsOf('Pressure')).toMatchObject([{ userId: demoUsers.paul, doubleValue: 121 }]);
});

test('an operator who has left the organization is told that her reading wasn’t accepted, until she has read it', async () => {
  const app = await start();
  app.goOffline();
  app.type('Pressure', 121);
  app.submit();
  await app.pass(MILLISECONDS_IN_MINUTE);
  const { memberships } = users.get(demoUsers.ines);
  // Taken away before the network returns, so the waiting reading reaches a cloud in which she is
  // no longer a member.
  users.change(demoUsers.ines, { memberships: memberships.filter(({ organizationId }) => organizationId !== haulage) });
  app.goOnline();
  // Sticky messages are the ones looked for, since a message that goes away by itself could be
  // missed.
  const toasts = () => app.select(selectGlobalToastMessages).filter(({ sticky }) => sticky);
  await app.until(() => toasts().length > 0, 15 * MILLISECONDS_IN_MINUTE);
  expect(toasts()).toMatchObject([{ isDismissable: true, title: { id: 'reusable-message-changesRefused' } }]);
});

test('a reading that is still to be sent counts as the latest value', async () => {
  const app = await start();
  app.goOffline();
  app.type('Pressure', 149);
  app.submit();
  // Long enough for a new form, which still has to show 149 from the waiting submission and not
  // 118 from the last download.
  await app.pass(4 * MILLISECONDS_IN_HOUR);
  await app.openForm(boiler);
  expect(app.valueIn('Pressure')).toBe(149);
  app.type('Remarks', 'Valve drips');
  app.submit();
  app.goOnline();
  await app.untilSent();
  // Only remarks were typed the second time. The pressure went along as the form showed it, so
  // both submissions have 149; with the older 118, the second would have undone the first.
  expect(readingsOf('Pressure', 2)).toMatchObject([{ doubleValue: 149 }, { doubleValue: 149 }]);
  expect(inputOf('Pressure').latest?.doubleValue).toBe(149);
});

test('values are calculated after those that they refer to; formulas that refer to each other are told', async () => {
  const app = await start();
  const lost = inputOf('Water lost');
  // A copy of "Water lost", so it belongs to the same asset and section. It refers to a value that
  // is itself calculated, and so has to wait for it.
  const cost = { ...lost, id: 1, label: 'Cost', units: '$', formula: 'lost * 2', variables: { lost: lost.id } };
  dataInputs.put(cost);
  await app.pass(REFRESH_MS);
  app.type('Feed water', 500);
  app.type('Condensate returned', 400);
  // 500 fed less 400 returned is 100 lost, and twice that is 200. Calculated in the wrong order,
  // the cost would have no loss to double.
  expect(app.valueIn('Cost')).toBe(200);
  app.submit();
  await app.untilSent();
  expect(readingsOf('Cost')).toMatchObject([{ doubleValue: 200, units: '$' }]);
  expect(inputOf('Cost').latest?.doubleValue).toBe(200);

  // Closes the circle: the loss now needs the cost, and the cost still needs the loss.
  await change(app, 'Water lost', { formula: 'cost / 2', variables: { cost: cost.id } });
  await app.openForm(boiler);
  expect(app.fields.filter(({ isCircular }) => isCircular).map(({ fieldName }) => fieldName)).toEqual([
    'Water lost',
    'Cost',
  ]);
  app.submit();
  await app.untilSent();
  // A circle doesn't hold up the submission; the cost goes without a number.
  expect(readingsOf('Cost')[0]).not.toHaveProperty('doubleValue');
});

test('the history shows a text that a formula gives as the form did, before and after it is sent', async () => {
  const app = await start();
  const { id } = inputOf('Pressure');
  // 121 is above 100, so the formula gives "high", a text in a field that otherwise holds a
  // number.
  await change(app, 'Water lost', { formula: 'p > 100 ? "high" : "low"', variables: { p: id } });
  app.goOffline();
  app.type('Pressure', 121);
  expect(app.valueIn('Water lost')).toBe('high');
  const atMs = app.submit();
  await app.pass(MILLISECONDS_IN_SECOND);
  // Still offline: the history has this from the submission that waits on the tablet. Further
  // down, the same time finds it again after it was sent.
  expect(shownOf(app, atMs)['Water lost']).toBe('high');
  app.goOnline();
  await app.untilSent();
  await app.pass(REFRESH_MS);
  expect(shownOf(app, atMs)['Water lost']).toBe('high');
});

test('a calculation whose reading the office has taken away has no result, whatever the reading was called', async () => {
  const app = await start();
  const energy: DataInput = { ...inputOf('Feed water'), id: 1, label: 'Energy', units: 'kWh' };
  dataInputs.put(energy);
  // The variable is called `e` on purpose, which is also the usual name of Euler's number. Once
  // the reading is gone, the result has to be empty and not 2 × 2.718, about 5.44.
  dataInputs.put({ ...inputOf('Water lost'), id: 2, label: 'Cost', formula: 'e * 2', variables: { e: energy.id } });
  await app.pass(REFRESH_MS);
  app.type('Energy', 100);
  expect(app.valueIn('Cost')).toBe(200);
  dataInputs.remove(energy.id);
  await app.pass(REFRESH_MS);
  expect(app.valueIn('Cost')).toBe('');
});

test('a reading with far too many digits doesn’t end the downloads', async () => {
  const app = await start();
  // From 1e21 on, JavaScript writes a number with an exponent, "1e+21", and no longer as plain
  // digits.
  app.type('Feed water', 1e21);
  app.submit();
  await app.untilSent();
  // A later value has to arrive all the same; had the long number stopped the downloads, the form
  // wouldn't get to 430.
  await change(app, 'Feed water', { latest: { doubleValue: 430, units: 'gal', atMs: worldNowMs() } });
  expect(app.valueIn('Feed water')).toBe(430);
});

test('only what was typed stands over what a colleague has read since', async () => {
  const app = await start();
  // Leaves the field without typing, which must not turn the 118 it shows into an entered value.
  app.leave('Pressure');
  await change(app, 'Pressure', { latest: { doubleValue: 131, units: 'PSI', atMs: worldNowMs() } });
  expect(app.valueIn('Pressure')).toBe(131);
});

test('a reading that was sent right before the battery died doesn’t count as typed any more', async () => {
  const app = await start();
  app.type('Pressure', 121);
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  app.submit();
  // One second is enough for the cloud to have the reading, as the next line checks, and then the
  // app dies at once.
  await app.pass(MILLISECONDS_IN_SECOND);
  expect(readingsOf('Pressure')).toMatchObject([{ doubleValue: 121 }]);
  await app.kill();
  await app.start();
  await change(app, 'Pressure', { latest: { doubleValue: 131, units: 'PSI', atMs: worldNowMs() } });
  await app.openForm(boiler);
  // If 121 came back from the disk as typed, it would hide the colleague's 131.
  expect(app.valueIn('Pressure')).toBe(131);
});

test('a reading has the backend’s time', async () => {
  const app = await startManualEntryApp();
  // To this tablet, the backend is a day and two hours ahead.
  setFaults(app.line.id, { ...noFaults, clockOffsetMs: 26 * MILLISECONDS_IN_HOUR });
  await app.signIn('ines');
  await app.pass(65 * MILLISECONDS_IN_SECOND);
  await app.openForm(boiler);
  app.type('Pressure', 121);
  app.submit();
  await app.untilSent();
  // Without any submission the time would be 0, far from 26 hours ahead, and the test would fail.
  const { atMs } = submissions.all().at(-1) ?? { atMs: 0 };
  const aheadMs = atMs - worldNowMs();
  // Rounded to hours, so the seconds between the submission and this check don't matter.
  expect(Math.round(aheadMs / MILLISECONDS_IN_HOUR)).toBe(26);
});

test('after an empty battery, and without a network, a reading still comes after the earlier ones', async () => {
  const app = await start();
  await app.pass(65 * MILLISECONDS_IN_SECOND);
  app.goOffline();
  await app.kill();
  // After an empty battery, the tablet's clock begins at the day on which its system was made.
  app.clockAheadMs = -4 * 365 * MILLISECONDS_IN_DAY;
  await app.start();
  await app.openForm(boiler);
  app.type('Pressure', 133);
  app.submit();
  // Somebody puts the clock right while the tablet rests.
  await app.restart();
  await app.kill();
  app.clockAheadMs = 0;
  await app.start();
  await app.openForm(boiler);
  // The reading was taken while the clock was 1460 days behind, and still has to count as the
  // latest after the clock was put right.
  expect(app.valueIn('Pressure')).toBe(133);
  app.type('Pressure', 134);
  app.submit();
  app.goOnline();
  await app.untilSent();
  expect(inputOf('Pressure').latest?.doubleValue).toBe(134);
  // Both readings waited for the network. Neither may keep a date from the wrong clock, so each
  // has to lie within two minutes of the true time.
  for (const { atMs } of submissions.all().slice(-2)) {
    expect(Math.abs(atMs - worldNowMs())).toBeLessThan(2 * MILLISECONDS_IN_MINUTE);
  }
});

test('a reading after an empty battery comes after those that wait since the network is gone', async () => {
  const app = await start();
  await app.pass(65 * MILLISECONDS_IN_SECOND);
  app.goOffline();
  let lastAtMs = 0;
  // The tablet is charged badly, and goes out again after each reading.
  for (const pressure of [133, 134, 135]) {
    await app.openForm(boiler);
    app.type('Pressure', pressure);
    const atMs = app.submit();
    // From the second round on, the app has been started with a changed clock in between; the new
    // reading must still be later than the last one of the round before.
    expect(atMs).toBeGreaterThan(lastAtMs);
    lastAtMs = atMs;
    await app.pass(4 * MILLISECONDS_IN_HOUR);
    // A second reading in each round, before the tablet goes out. The last of all is 135 + 0.5,
    // the 135.5 that form and cloud must agree on.
    app.type('Pressure', pressure + 0.5);
    lastAtMs = app.submit();
    await app.restart();
    await app.kill();
    app.clockAheadMs = Date.UTC(2020, 0) - app.phone.clock.nowMs();
    await app.start();
    await app.pass(MILLISECONDS_IN_SECOND);
  }
  await app.openForm(boiler);
  expect(app.valueIn('Pressure')).toBe(135.5);
  app.goOnline();
  await app.untilSent();
  expect(inputOf('Pressure').latest?.doubleValue).toBe(135.5);
});

test.each([
  ['just before', async () => undefined],
  [
    'just before, by another',
    async (app: ManualEntryApp) => {
      await app.signOut();
      await app.restart();
      await app.signIn('paul');
      await app.switchTo(haulage);
    },
  ],
])('a reading after an empty battery comes after one that was sent %s', async (_, handOver) => {
  const app = await start();
  // Here the tablet has been online for a while, and its reading is sent before the battery dies.
  // Unlike in the test above, no waiting submission is left that could tell how late it is.
  await app.pass(9 * MILLISECONDS_IN_MINUTE);
  app.type('Pressure', 133);
  const sentAtMs = app.submit();
  await app.untilSent();
  await handOver(app);
  app.goOffline();
  await app.restart();
  await app.kill();
  // The offset is the wanted time less the present one, so the tablet's clock begins at January 1,
  // 2020 (UTC).
  app.clockAheadMs = Date.UTC(2020, 0) - app.phone.clock.nowMs();
  await app.start();
  await app.pass(MILLISECONDS_IN_SECOND);
  await app.openForm(boiler);
  app.type('Pressure', 134);
  // Holds for the second case too, where the earlier reading is by another operator: the order is
  // that of the boiler's readings, not of one person's.
  expect(app.submit()).toBeGreaterThan(sentAtMs);
});

test('a clock that somebody puts right while the tablet is off and away freezes no value', async () => {
  const app = await startManualEntryApp();
  // Wrong from before the sign-in, so the tablet is online with this clock before it loses the
  // network.
  app.clockAheadMs = -26 * MILLISECONDS_IN_HOUR;
  await app.signIn('ines');
  await app.pass(65 * MILLISECONDS_IN_SECOND);
  app.goOffline();
  await app.restart();
  await app.kill();
  app.clockAheadMs = 0;
  await app.start();
  await app.openForm(boiler);
  app.type('Pressure', 133);
  // Nobody can know that the tablet's clock is a day ahead.
  app.submit();
  app.goOnline();
  await app.pass(65 * MILLISECONDS_IN_SECOND);
  expect(inputOf('Pressure').latest?.doubleValue).toBe(133);
  // A reading dated 26 hours ahead would stand over all that are taken in the next 26 hours. 140
  // has to win now, in the cloud and in a new form.
  app.type('Pressure', 140);
  app.submit();
  await app.untilSent();
  await app.pass(REFRESH_MS);
  await app.openForm(boiler);
  expect(app.valueIn('Pressure')).toBe(140);
});

test.each([
  ['a day and two hours behind', -26 * MILLISECONDS_IN_HOUR],
  ['years behind after an empty battery', -4 * 365 * MILLISECONDS_IN_DAY],
])('a clock that is %s dates no reading, nor after a long weekend without a network', async (_, aheadMs) => {
  const app = await startManualEntryApp();
  app.clockAheadMs = aheadMs;
  await app.signIn('ines');
  await app.pass(65 * MILLISECONDS_IN_SECOND);
  app.goOffline();
  await app.restart();
  await app.kill();
  // The app is dead during these four days, so it can't count them while they pass.
  await app.pass(4 * MILLISECONDS_IN_DAY);
  await app.start();
  await app.openForm(boiler);
  app.type('Pressure', 133);
  // Compared with the true time, not with the tablet's clock, which is still 26 hours or 1460 days
  // behind.
  expect(Math.abs(app.submit() - worldNowMs())).toBeLessThan(2 * MILLISECONDS_IN_MINUTE);
});
