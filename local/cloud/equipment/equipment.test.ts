/*
 * Sends mutations as a signed-in driver, then checks the outcome. The first test takes one trailer
 * through claims and sign-outs that arrive late, twice or out of order, and reads the open
 * sessions after them. The second expects a refusal with the stated reason. Both build on the
 * seeded trailer session, so the records are reset before each test.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import type { MutationVariables } from '#connection/mutations/mutation_types.ts';
import type { OperationTypes } from '#documents/documents.generated.ts';
import { documentTexts } from '#documents/documents.generated.ts';
import type { MutationName } from '#documents/operations.ts';
import { worldNowMs } from '../../world_clock.ts';
import { demoDrivers } from '../demo/drivers.ts';
import { canadians, haulage } from '../demo/organizations.ts';
import { demoVehicles } from '../demo/vehicles.ts';
import type { Asker } from '../graphql_schema.ts';
import { prepareOperations, runOperation } from '../operations.ts';
import { resetRecords } from '../records.ts';
import { nobody } from '../sessions.ts';
import { assignmentOf } from './carrier_assignments.ts';
import { openSessionsOfTrailer, trailerSessions } from './trailer_sessions.ts';

const { maria, tom, claire, noah } = demoDrivers;

beforeAll(() => prepareOperations());
beforeEach(() => resetRecords());

function send<Name extends MutationName & keyof OperationTypes>(
  driverId: number,
  name: Name,
  variables: MutationVariables<Name>,
) {
  const asker: Asker = { session: { ...nobody, id: 'session', driverIds: [driverId] }, nowMs: worldNowMs };
  return runOperation({ query: documentTexts[name], variables }, asker);
}

const trailerOfTom = () => trailerSessions.all()[0] ?? expect.unreachable();
const holders = () => openSessionsOfTrailer(trailerOfTom().trailerId).map(({ driverId }) => driverId);

function claim(driverId: number, timeMs: number, orgId = haulage) {
  // The id follows from driver and time: a claim sent twice names the same session, and a sign-out
  // can name it too.
  const session = { trailerId: trailerOfTom().trailerId, hardTrailer: false, sessionUuid: `${driverId}-${timeMs}` };
  return { orgId, timeMs, driver: { driverId, trailerSessions: [session] } };
}

test('a trailer belongs to the driver who took it last, however late or often a change arrives', async () => {
  const { startMs, id } = trailerOfTom();
  // Tom's session began a second later, so Maria's is stored as already ended at his start.
  await send(maria, 'BrixDriverSyncTrailerSelections', claim(maria, startMs - 1000));
  await send(maria, 'BrixDriverSyncTrailerSelections', {
    orgId: haulage,
    timeMs: startMs + 1000,
    signOutSessionUuids: [id],
  });
  expect(holders()).toEqual([tom]);

  await send(maria, 'BrixDriverSyncTrailerSelections', claim(maria, startMs + 2000));
  const sessions = trailerSessions.all();
  await send(maria, 'BrixDriverSyncTrailerSelections', claim(maria, startMs + 2000));
  expect([holders(), trailerSessions.all()]).toEqual([[maria], sessions]);

  const leaving = (timeMs: number) => ({
    orgId: haulage,
    timeMs,
    signOutSessionUuids: [`${maria}-${startMs + 2000}`],
  });
  // Her session began at +2000, so leaving at +1500 doesn't end it.
  await send(maria, 'BrixDriverSyncTrailerSelections', leaving(startMs + 1500));
  expect(holders()).toEqual([maria]);
  await send(maria, 'BrixDriverSyncTrailerSelections', leaving(startMs + 3000));
  // Noah's claim cuts Tom's session, which ran until +2000, short at +500. It ends itself at
  // +2000, where Maria's began, so nobody holds the trailer although his claim arrived last.
  await send(noah, 'BrixDriverSyncTrailerSelections', claim(noah, startMs + 500));
  expect(holders()).toEqual([]);
});

// Each change is a function, so that trailer and assignment ids are looked up when the test runs,
// after the reset, and not while the table is built.
test.each<[string, () => Promise<unknown>, RegExp]>([
  [
    'a session for a colleague',
    () => send(maria, 'BrixDriverSyncTrailerSelections', claim(noah, 1)),
    /not signed in here/,
  ],
  [
    'a trailer of another firm',
    () => send(claire, 'BrixDriverSyncTrailerSelections', claim(claire, 1, canadians)),
    /Not a trailer of/,
  ],
  [
    'a new trailer for another firm',
    () => send(claire, 'BrixDriverCreateTrailer', { orgId: haulage, trailerName: 'X' }),
    /Not signed in to/,
  ],
  [
    'an answer to a colleague’s assignment',
    () => send(maria, 'BrixDriverAcceptedCarrierAssignment', { uuid: assignmentOf(noah)?.id ?? '' }),
    /not signed in here/,
  ],
  [
    'the odometer of another firm',
    () => send(claire, 'BrixDriverSubmitManualOdometer', { id: demoVehicles.truck17, manualOdometerMeters: 1 }),
    /Not signed in to/,
  ],
  [
    'an odometer that the engine counts',
    () => send(tom, 'BrixDriverSubmitManualOdometer', { id: demoVehicles.truck18, manualOdometerMeters: 1 }),
    /read from the engine/,
  ],
])('%s is refused', async (_, change, reason) => {
  // The async wrapper turns an error thrown before any promise exists into a rejection, so both
  // kinds of failure match.
  await expect(async () => change()).rejects.toThrow(reason);
});
