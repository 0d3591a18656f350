// A phone hears its gateway every few seconds through a whole shift, and names places inside a reducer.

import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { sharedLogic } from '#app/shared_logic.ts';
import { makeRootReducer } from '#app/store.ts';
import { greatCircleMeters } from '#core/distances/great_circle.ts';
import { makeStore } from '#core/store/store.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { driverAppLogic } from '#driver/driver_app_logic.ts';
import { autoDutyBackend } from '#driver/eld_engine/auto_duty_backend.ts';
import { driverVgDirectConnectionUpdateData } from '#driver/gateway_link/driver_vg_direct_connection_actions.ts';
import { readVgMessage } from '#driver/gateway_link/vg_messages.ts';
import {
  loadReverseGeolocator,
  lookUpPlaceOnPhone,
  reverseGeolocator,
} from '#driver/vehicle_locations/reverse_geolocator.ts';
import { makeAutoDutyOperations } from '#eld_recording/auto_duty.ts';
import type { ReverseGeolocation } from '#eld_recording/places/reverse_geolocation.ts';
import { joinLogic } from '#frame/installed_logic.ts';
import { seededRandom } from '#local/seeded_random.ts';
import { median, millisecondsOf } from './timing.ts';

export const name = 'gateway link';

const SAMPLE_MS = 5000;
/**
 * One message spans 72 gaps of 5 seconds, which is six minutes.
 */
const SAMPLES_A_MESSAGE = 73;
/** Five minutes of them, so that those count too which keep their places. */
const MESSAGES = 60;
const RUNS = 41;
const START_MS = Date.UTC(2024, 5, 3, 12);
const POINTS = 300;

export async function run() {
  // Awaited first, because the duty operations and the second figure both need the towns.
  await loadReverseGeolocator();
  autoDutyBackend.replace(makeAutoDutyOperations(lookUpPlaceOnPhone));
  return [
    {
      figure: 'a gateway message after ten hours of driving, against one of the first',
      value: await compareMessages(),
      limit: 1.5,
    },
    {
      figure: 'naming a place, against a search through all towns',
      value: await compareSearches(reverseGeolocator),
      limit: 0.1,
    },
  ];
}

/** The text of the message that ends with this sample, of a truck that never stops. */
function makeMessage(lastSample: number): string {
  const Events = Array.from({ length: SAMPLES_A_MESSAGE }, (_, index) => {
    // A message for sample 0 covers samples -72 to 0, the next one -71 to 1. Neighbours thus share
    // 72 of their 73 samples and bring one new one, as the time and place of a sample depend on
    // its number alone.
    const sample = lastSample - SAMPLES_A_MESSAGE + 1 + index;
    const speeds = { GpsSpeedMilliknots: 48_000, HasEcu: true, EcuSpeedMilliknots: 48_000 };
    // Every sample lies a fixed step west of the one before, so no two share a position.
    const place = { GpsLatitude: 41.5e9, GpsLongitude: -88e9 - sample * 1.4e6 };
    return { Type: 'gps', Data: { HappenedAtMs: START_MS + sample * SAMPLE_MS, ...speeds, ...place } };
  });
  return JSON.stringify({ Type: 'events', GatewayId: 1, DeviceId: 2, Events });
}

async function compareMessages(): Promise<number> {
  const reducer = makeRootReducer(joinLogic(sharedLogic, driverAppLogic));
  /** From its text to the store, through every reducer of the app and the commands that follow. */
  const hear = (from: RootState, texts: readonly string[]) => {
    // A new store for each call: every run starts from the same `from` and not from where the
    // previous run ended.
    const store = makeStore(reducer, from);
    for (const text of texts) {
      const message = readVgMessage(text);
      // Makes a dropped message an error, as skipping it would make the run look cheap. It also
      // narrows the type for the dispatch.
      if (message.kind !== 'events') throw new Error('The message was dropped');
      store.dispatch(driverVgDirectConnectionUpdateData(message.batch));
    }
    return store.getState();
  };
  const makeMessages = (first: number, count: number) =>
    Array.from({ length: count }, (_, index) => makeMessage(first + index));
  // 36,000,000 ms by 5000 ms gives 7200 messages, one for each sample.
  const tenHours = (10 * MILLISECONDS_IN_HOUR) / SAMPLE_MS;
  const evening = hear(defaultReduxState, makeMessages(0, tenHours));
  // Guards the comparison: if the history were not kept, the evening would be as light as the
  // morning and the ratio would prove nothing.
  if (evening.driverVgDirectConnection.locationEvents.length < tenHours) throw new Error('The places were not kept');

  // The texts are written before the timing starts, so only reading and storing them counts. The
  // late ones end with samples 7200 to 7259 and follow directly on the 7199 that closed the
  // evening.
  const [first, last] = [makeMessages(0, MESSAGES), makeMessages(tenHours, MESSAGES)];
  return compare(
    () => hear(evening, last),
    () => hear(defaultReduxState, first),
  );
}

/** Near towns drawn at random: mostly where they stand thickest. */
function compareSearches(towns: ReverseGeolocation): Promise<number> {
  // The fixed seed gives the same points on each run of the benchmark. They are moved by 0.03
  // degrees so as not to lie exactly on a town.
  const random = seededRandom(1);
  const points = Array.from({ length: POINTS }, () => random.pick(towns.records)).map(
    ({ lat, lng }) => [lat + 0.03, lng + 0.03] as const,
  );
  // The plain way as the measure: the distance to each town, keeping the least. Its cost grows
  // with the number of towns, and `lookup` has to stay within a tenth of it.
  const searchAll = (lat: number, lng: number) =>
    towns.records.reduce((least, town) => Math.min(least, greatCircleMeters(town.lat, town.lng, lat, lng)), Infinity);
  return compare(
    () => points.map((point) => towns.lookup(...point)),
    () => points.map((point) => searchAll(...point)),
  );
}

/**
 * Gives the time of `work` as a share of that of `measure`, so below 1 means that `work` is the
 * faster. The results of both are dropped.
 */
async function compare(work: () => unknown, measure: () => unknown): Promise<number> {
  const times = { work: [] as number[], measure: [] as number[] };
  for (let i = 0; i < RUNS; i += 1) {
    times.work.push(await millisecondsOf(work));
    times.measure.push(await millisecondsOf(measure));
  }
  return median(times.work) / median(times.measure);
}
