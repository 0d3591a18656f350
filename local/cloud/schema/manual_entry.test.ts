/*
 * Tests the entry of readings by hand through whole operations: each step sends a query text and
 * parses the answer, as a client would. One helper reads the tank, and the other submits a level
 * after a read that tells it the ids. The records are reset before each test, so no test sees the
 * readings of another.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { documentTexts } from '#documents/documents.generated.ts';
import type { ResultOf, VariablesOf } from '#documents/operations.ts';
import { loadFormulaLibrary } from '#industrial/manual_entry/formulas.ts';
import { dataInputs } from '../demo/manual_entry.ts';
import type { Asker } from '../graphql_schema.ts';
import { prepareOperations, runOperation } from '../operations.ts';
import { resetRecords } from '../records.ts';
import { nobody } from '../sessions.ts';

const ines = 7001;
const paul = 7002;
const depot = 4001;
const HOUR_MS = 3_600_000;
/**
 * Taken once and used for the asker's clock too, so times can be compared exactly.
 */
const nowMs = Date.now();

beforeAll(() => Promise.all([prepareOperations(), loadFormulaLibrary()]));
beforeEach(() => resetRecords());

const askerOf = (userId?: number): Asker => ({
  session: userId === undefined ? nobody : { ...nobody, id: 'session', userId },
  nowMs: () => nowMs,
});

/**
 * The end of the period is not part of it. With an end of nowMs a submission made at nowMs would
 * be missing, hence the extra hour.
 */
async function readTank(userId?: number, endMs = nowMs + HOUR_MS) {
  const variables = { orgId: depot, durationMs: 30 * 24 * HOUR_MS, endMs };
  const output = await runOperation({ query: documentTexts.BrixManualEntry, variables }, askerOf(userId));
  const { organization }: ResultOf<'BrixManualEntry'> = JSON.parse(output);
  // A stranger gets no organization in the answer, and the optional steps turn that into an
  // undefined tank.
  const tank = organization?.assets.find(({ name }) => name === 'Diesel tank');
  const latestOf = (label: string) =>
    tank?.assetManualEntryConfigs.find(({ dataInput }) => dataInput?.type === label)?.dataInput;
  return { tank, latestOf };
}

type Submission = VariablesOf<'BrixManualEntryCreateAssetManualEntrySubmission'>;

async function submitLevel(level: number | undefined, changes: Partial<Submission> = {}, userId = ines) {
  // Read as ines whoever submits, so that a sender who is to be refused still sends valid ids.
  const { tank, latestOf } = await readTank(ines);
  // Without a level only the id is sent, which is how a blank field arrives.
  const values = [{ id: latestOf('Level')?.id ?? 0, ...(level !== undefined && { doubleValue: level }) }];
  const variables = { createdBy: ines, timeMs: nowMs, assetUuid: tank?.uuid, orgId: depot, values, ...changes };
  await runOperation(
    { query: documentTexts.BrixManualEntryCreateAssetManualEntrySubmission, variables },
    askerOf(userId),
  );
}

test('a submission moves the latest values and what is calculated from them', async () => {
  await submitLevel(10);
  const { tank, latestOf } = await readTank(paul);
  expect(tank?.assetManualEntrySubmissions.at(-1)).toMatchObject({ timestamp: nowMs, createdBy: { id: ines } });
  expect(latestOf('Level')?.lastPoint[0]?.doubleValue).toBe(10);
  // The volume is never submitted: 315 can only come from the calculation with the level of 10.
  expect(latestOf('Volume')?.lastPoint[0]?.doubleValue).toBe(315);

  // Neither may replace the 10: the first has no value, and the 50 was read an hour earlier.
  await submitLevel(undefined);
  await submitLevel(50, { timeMs: nowMs - HOUR_MS });
  const later = await readTank(paul);
  expect(later.latestOf('Level')?.lastPoint[0]?.doubleValue, 'a blank and an older value').toBe(10);
  const times = later.tank?.assetManualEntrySubmissions.map(({ timestamp }) => timestamp) ?? [];
  // The earlier reading was sent last, so this holds only if the answer is sorted by time.
  expect(times).toEqual(times.toSorted((a, b) => a - b));
});

test('a value of another asset is refused', async () => {
  const { tank } = await readTank(ines);
  const other = dataInputs.all().find(({ assetUuid }) => assetUuid !== tank?.uuid)?.id ?? 0;
  await expect(submitLevel(undefined, { values: [{ id: other, doubleValue: 1 }] })).rejects.toThrow('no data input');
});

test('a reading of a field that the office has taken out of the form is kept', async () => {
  const { latestOf } = await readTank(ines);
  const id = latestOf('Level')?.id ?? 0;
  // The id was read before the removal, as on a phone that still shows the old form.
  dataInputs.remove(id);
  await submitLevel(undefined, { values: [{ id, doubleValue: 12 }] });
  const { tank } = await readTank(paul);
  const points = tank?.assetManualEntrySubmissions.at(-1)?.points;
  expect(points?.find(({ machineInputId }) => machineInputId === id)).toMatchObject({ proto: { doubleValue: 12 } });
});

test('the answer has only the period asked for, and a stranger gets none', async () => {
  await submitLevel(10);
  // Here the period ends at the very moment of the new submission, so the last one listed must be
  // older.
  const { tank } = await readTank(ines, nowMs);
  expect(tank?.assetManualEntrySubmissions.at(-1)?.timestamp).toBeLessThan(nowMs);
  expect((await readTank()).tank).toBeUndefined();
});

test('any member of the organization may be the author, and nobody else', async () => {
  await submitLevel(10, { createdBy: paul });
  // Author 1 fails on membership while ines is signed in. In the next case the author is valid,
  // but the sender is refused before the author is looked at.
  await expect(submitLevel(10, { createdBy: 1 })).rejects.toThrow('no member');
  await expect(submitLevel(10, {}, 1)).rejects.toThrow('Not signed in');
});
