import { strict as assert } from 'node:assert';
import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import { globalInit } from '#core/store/global_actions.ts';
import type { Store } from '#core/store/store.ts';
import { OrderedMap } from '#core/values/ordered_map.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { cookieJars } from '#device/network/cookies.ts';
import { keyValueStorage } from '#device/storage/key_value_storage.ts';
import { updateService } from '#device/system/update_service.ts';
import { makeFakeClock } from '#device/testing/fake_clock.ts';
import { deviceClock } from '#device/time/clock.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { BatchedAsyncStorage, batchedStorage } from '#frame/persistence/batched_storage_commands.ts';
import { storageKeyOf } from '#frame/persistence/persisted_keys_constants.ts';
import { globalLoaded, globalLoadingFail } from '#frame/persistence/persistence_actions.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';
import { safelyRestartApp } from '#frame/persistence/safe_restart_commands.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { seededRandom } from '#local/seeded_random.ts';
import { everyAppLogic } from '../apps/every_app.ts';
import { FailingDisk, goodDisk, MOST_UNSAVED_MS } from '../apps/failing_disk.ts';
import { startFrameStore } from '../screens/frame_store.ts';

const FEWEST_DEATHS = 10;
const FEWEST_CHANGES = 200;
const CHANGES_PER_LIFE = 20;
const START_MS = 1_600_000_000_000;
const VERSION_KEY = 'persistence_version_code';

const replaceSlice = makeSimpleActionCreator<{ readonly slice: string; readonly value: unknown }>('TEST_REPLACE_SLICE');

type Change = (state: RootState, random: SeededRandom) => Partial<RootState>;

/** Changes of slices whose stored forms are whole, partial, and sometimes nothing at all. */
const changes: readonly Change[] = [
  ({ driverHosEld }, random) => ({ driverHosEld: { ...driverHosEld, groupId: random.integer(1, 9999) } }),
  ({ driverHosEld }, random) => ({ driverHosEld: { ...driverHosEld, queryWindowEndMs: random.integer(1, 9999) } }),
  ({ driverAuth }, random) => ({ driverAuth: { ...driverAuth, username: `driver ${random.integer(1, 3)}` } }),
  ({ deviceInfo }, random) => ({ deviceInfo: { ...deviceInfo, carrier: `carrier ${random.integer(1, 3)}` } }),
  (_state, random) => ({
    driverSettings: random.integer(0, 2) === 0 ? null : { enabledRestModeAutoPopup: random.integer(0, 1) === 1 },
  }),
  ({ toggles }) => ({ toggles: { ...toggles, isPersistingNavigation: !toggles.isPersistingNavigation } }),
  ({ navigator }, random) => ({
    navigator: { ...navigator, history: new OrderedMap([[`/driver/${random.integer(1, 3)}`, 'in']]) },
  }),
];

/** The keys that are changed and looked at; here each has the name of its slice. */
const watchedKeys = ['deviceInfo', 'driverAuth', 'driverHosEld', 'driverSettings', 'navigator', 'toggles'] as const;
type WatchedKey = (typeof watchedKeys)[number];

/** Slices as simple as can be: the subject is what happens between the store and the disk. */
const simpleSlices = Object.fromEntries(
  watchedKeys.map((slice) => [
    slice,
    (state: unknown, action: Action) => {
      if (replaceSlice.guard(action) && action.payload.slice === slice) return action.payload.value;
      if (!globalLoaded.guard(action)) return state;
      // The navigator's pages are stored as a list, and other slices' stored forms read them.
      const { [slice]: stored } = action.payload;
      return isRecord(stored) && Array.isArray(stored.history)
        ? { ...stored, history: new OrderedMap(stored.history) }
        : (stored ?? state);
    },
  ]),
);

/** The key of a later version that was installed for a while, and may come back: this version doesn't know it. */
const LATER_KEY = 'ofLaterVersion';

type Text = string | undefined;

const endOf = (text: Text) => text?.slice(-50) ?? 'nothing';

/** What would be stored for each key at a moment. */
function storedForms(state: RootState): Map<WatchedKey, Text> {
  return new Map(
    watchedKeys.map((key) => {
      const value = everyAppLogic.storedForms[key]?.(state);
      return [key, value ? JSON.stringify(value) : undefined];
    }),
  );
}

/** Every form that a key has had, so that it can be said which of them a death may leave on the disk. */
class FormHistory {
  private readonly forms: { readonly atMs: number; readonly text: Text }[] = [];

  add(atMs: number, text: Text): void {
    if (this.forms.length === 0 || this.forms.at(-1)?.text !== text) this.forms.push({ atMs, text });
  }

  /** After a loss the disk holds nothing until the same form is written again. */
  lose(atMs: number): void {
    const text = this.forms.at(-1)?.text;
    this.add(atMs, undefined);
    this.add(atMs, text);
  }

  since(cutoffMs: number): ReadonlySet<Text> {
    const firstValid = Math.max(
      0,
      this.forms.findLastIndex(({ atMs }) => atMs <= cutoffMs),
    );
    return new Set(this.forms.slice(firstValid).map(({ text }) => text));
  }
}

/** One phone over many lives of the app, with a disk that fails, hangs, is cut off, and is cleared by somebody. */
class Phone {
  deaths = 0;
  changes = 0;
  private readonly random: SeededRandom;
  private readonly disk: FailingDisk;
  private clock = makeFakeClock(START_MS);
  private histories = new Map<string, FormHistory>();
  private restartsInARow = 0;
  private hasOtherVersion = false;
  private wasCleared = false;

  private readonly trace: (line: string) => void;

  constructor(seed: number, print: (line: string) => void) {
    this.random = seededRandom(seed);
    this.trace = (line) => print(`${this.clock.nowMs() - START_MS} ${line}`);
    this.disk = new FailingDisk(this.random, this.clock, this.trace);
    this.disk.unwritableKey = this.random.pick([undefined, storageKeyOf('driverFeatures')]);
  }

  async live(): Promise<void> {
    const { random, disk } = this;
    const clock = makeFakeClock(this.clock.nowMs() + random.integer(1, 60_000));
    this.clock = clock;
    disk.health = random.pick([
      goodDisk,
      { failing: 30, mute: 0, stalling: 0 },
      { failing: 10, mute: 10, stalling: 5 },
      { failing: 70, mute: 5, stalling: 0 },
    ]);
    let isRestarting = false;
    let restartAskedAtMs: number | undefined;
    const crashes: unknown[] = [];
    const restoreServices = [
      deviceClock.replace(clock),
      keyValueStorage.replace(disk.connect(clock)),
      batchedStorage.replace(new BatchedAsyncStorage()),
      cookieJars.replace({ ...cookieJars.current, clear: async () => undefined }),
      crashReports.replace({ ...crashReports.current, captureException: (error) => crashes.push(error) }),
      updateService.replace({
        ...updateService.current,
        restartApp: () => {
          isRestarting = true;
        },
      }),
    ];
    const onDisk = this.readDisk();
    const version = disk.texts.get(VERSION_KEY);
    // Where the disk is cleared between two writes of a round, and the phone dies before the next one, the disk holds
    // texts without a version, which no start reads.
    this.hasOtherVersion = version === 'brix-0' || (this.wasCleared && version === undefined);
    this.wasCleared = false;
    this.startHistories(onDisk);

    const store = startFrameStore(simpleSlices);
    let outcome: Action | undefined;
    store.subscribe(() => {
      outcome ??= store.actions.find((action) => globalLoaded.guard(action) || globalLoadingFail.guard(action));
      if (outcome) this.remember(store, outcome, onDisk);
    });
    const beat = () => {
      clock.setTimeout(beat, 1000);
      store.dispatch(globalHeartbeat(clock.nowMs()));
    };
    store.dispatch(globalInit({}));
    beat();

    const isOver = () => isRestarting;
    for (let i = 0; i < 120 && !outcome && !isOver(); i += 1) await clock.advance(500, isOver);
    this.trace(outcome?.type ?? 'not loaded');
    if (outcome) this.compareLoaded(outcome, onDisk);
    for (let i = 0; i < CHANGES_PER_LIFE && !isOver(); i += 1) {
      const change = random.pick(changes)(store.getState(), random);
      for (const [slice, value] of Object.entries(change)) {
        this.trace(`change ${slice}: ${endOf(JSON.stringify(value))}`);
        store.dispatch(replaceSlice({ slice, value }));
        this.changes += 1;
      }
      await clock.advance(random.pick([0, 10, 300, 1500, 4000]), isOver);
      // After a load that failed, what is kept depends on whether the app has read it meanwhile.
      if (outcome && globalLoaded.guard(outcome) && random.integer(1, 50) === 1) this.loseDisk();
    }
    if (outcome && !isOver() && random.integer(1, 3) === 1) {
      restartAskedAtMs = clock.nowMs();
      this.trace('asks for a restart');
      void safelyRestartApp();
      // The phone may die before the restart comes.
      await clock.advance(random.pick([0, 20, 300, 2000, 20_000]), isOver);
    }

    assert.deepEqual(crashes, []);
    for (const restore of restoreServices.reverse()) restore();
    this.die(isRestarting, restartAskedAtMs);
  }

  private loseDisk(): void {
    for (const history of this.histories.values()) history.lose(this.clock.nowMs());
    this.disk.lose();
    this.wasCleared = true;
  }

  /**
   * Ends a life of the app, and looks at what the disk holds. Sometimes an app of another version is installed in
   * between.
   */
  private die(isRestarted: boolean, restartAskedAtMs: number | undefined): void {
    // A restart that somebody has asked for costs nothing, unless the disk refuses.
    const isSaved = isRestarted && restartAskedAtMs !== undefined && this.disk.health === goodDisk;
    const cutoffMs = isSaved ? restartAskedAtMs : this.disk.willingTimeBefore(this.clock.nowMs(), MOST_UNSAVED_MS);
    const wasRestart = isRestarted && restartAskedAtMs === undefined;
    this.trace(`death${isRestarted ? ' by restart' : ''}; saved must be what counted from ${cutoffMs - START_MS} on`);
    this.disk.cut();
    this.deaths += 1;
    const found = this.readDisk();
    for (const [key, history] of this.histories) {
      const valid = history.since(cutoffMs);
      const held = found.get(key);
      assert(valid.has(held), `${key}: the disk holds ${endOf(held)}, not one of ${[...valid].map(endOf).join(', ')}`);
    }
    this.restartsInARow = wasRestart ? this.restartsInARow + 1 : 0;
    assert(this.restartsInARow <= 1, 'The app restarts again and again');
    const isReplaced = this.disk.texts.has(VERSION_KEY) && !wasRestart && this.random.integer(1, 20) === 1;
    if (isReplaced) this.disk.texts.set(VERSION_KEY, 'brix-0');
    else if (this.disk.texts.has(VERSION_KEY) && this.random.integer(1, 4) === 1) {
      this.disk.texts.set(storageKeyOf(LATER_KEY), `later ${this.deaths}`);
    }
  }

  private readDisk(): Map<string, Text> {
    return new Map([...watchedKeys, LATER_KEY].map((key) => [key, this.disk.texts.get(storageKeyOf(key))]));
  }

  private startHistories(onDisk: ReadonlyMap<string, Text>): void {
    this.histories = new Map();
    for (const [key, text] of onDisk) {
      const history = new FormHistory();
      history.add(this.clock.nowMs(), text);
      // What another version stored is wiped.
      if (this.hasOtherVersion) history.add(this.clock.nowMs() + 1, undefined);
      this.histories.set(key, history);
    }
  }

  /** What was not restored stays on the disk as it was; all else is to be saved from now on. */
  private remember(store: Store, outcome: Action, onDisk: ReadonlyMap<string, Text>): void {
    for (const [key, text] of storedForms(store.getState())) {
      const isKept = globalLoadingFail.guard(outcome) && onDisk.get(key) !== undefined && !this.hasOtherVersion;
      if (!isKept) this.histories.get(key)?.add(this.clock.nowMs(), text);
    }
  }

  private compareLoaded(outcome: Action, onDisk: ReadonlyMap<string, Text>): void {
    if (!globalLoaded.guard(outcome)) return;
    for (const key of watchedKeys) {
      const text = onDisk.get(key);
      const loaded: unknown = outcome.payload[key];
      const expected = this.hasOtherVersion ? undefined : text;
      assert.equal(loaded && JSON.stringify(loaded), expected, `${key} was not loaded as the disk holds it`);
    }
  }
}

/** Fails with a sentence when a life ends with something lost. The same seed does the same again. */
export async function runPersistence(seed: number, print: (line: string) => void = () => {}): Promise<void> {
  const phone = new Phone(seed, print);
  while (phone.deaths < FEWEST_DEATHS || phone.changes < FEWEST_CHANGES) await phone.live();
}
