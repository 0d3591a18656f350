import { setImmediate } from 'node:timers/promises';
import { init } from '#app/store.ts';
import { tellOfSetClock } from '#connection/backend_time/backend_time_commands.ts';
import type { Store } from '#core/store/store.ts';
import { resetSyncedClockState } from '#core/time/synced_clock.ts';
import { cookieJars } from '#device/network/cookies.ts';
import { deviceHttp } from '#device/network/http.ts';
import { networkReports } from '#device/network/network_reports.ts';
import { deviceSockets } from '#device/network/sockets.ts';
import type { Service } from '#device/service.ts';
import { deviceFiles } from '#device/storage/files.ts';
import { keyValueStorage } from '#device/storage/key_value_storage.ts';
import { updateService } from '#device/system/update_service.ts';
import { deviceClock } from '#device/time/clock.ts';
import { libraryRun, makeLibraryRun } from '#driver/media_uploads/library/library_run.ts';
import { watchDeviceClock } from '#frame/clocks/device_clock_watch.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { BatchedAsyncStorage, batchedStorage } from '#frame/persistence/batched_storage_commands.ts';
import { createTestStore } from './every_app.ts';

/** Every way out of the program, and into it. */
const lifelines: readonly Service<object>[] = [
  deviceClock,
  deviceFiles,
  deviceHttp,
  deviceSockets,
  keyValueStorage,
  networkReports,
  cookieJars,
  updateService,
];

export interface RunningApp {
  readonly store: Store;
  /** Ends it like a flat battery: nothing that it had begun goes on, and nothing more reaches the phone or the net. */
  kill(): Promise<void>;
}

/**
 * Starts the whole app but its screens, with a heartbeat, on the phone whose services are installed. One app runs at a
 * time: kill it before the next one starts, which then finds what the phone's storage has kept.
 */
export function startApp(makeAppStore = createTestStore): RunningApp {
  const life = { isOver: false };
  const restores = lifelines.map((service) => service.replace(makeMortal(service.current, life)));
  restores.push(batchedStorage.replace(new BatchedAsyncStorage()));
  restores.push(libraryRun.replace(makeLibraryRun()));
  resetSyncedClockState();

  const store = makeAppStore();
  const clock = deviceClock.current;
  const watch = watchDeviceClock();
  const beat = () => {
    const jumpMs = watch.readJumpMs();
    if (jumpMs !== 0) tellOfSetClock(store.dispatch, jumpMs);
    store.dispatch(globalHeartbeat(clock.nowMs()));
    clock.setTimeout(beat, 1000);
  };
  init(store);
  beat();

  return {
    store,
    async kill() {
      watch.end();
      store.getState().connection.websocketConnection?.close();
      life.isOver = true;
      // What was about to happen runs into the dead services, not into those of the next app.
      await setImmediate();
      for (const restore of restores.reverse()) restore();
    },
  };
}

type AnyFunction = (...args: readonly unknown[]) => unknown;

/**
 * The same object until the life is over. From then on its functions do nothing and promise nothing, what they had
 * promised never comes, and their callbacks aren't called.
 */
function makeMortal<T extends object>(thing: T, life: { readonly isOver: boolean }): T {
  return new Proxy(thing, {
    get(target, key) {
      const value = Reflect.get(target, key);
      if (typeof value !== 'function') return value;
      return (...args: readonly unknown[]) => {
        if (life.isOver) return new Promise(() => undefined);
        const made = (value as AnyFunction).apply(
          target,
          args.map((arg) => withMortalCallbacks(arg, life)),
        );
        if (made instanceof Promise) return untilEnd(made, life);
        // An open socket, a request that waits to be sent, or the function that ends something.
        if (typeof made === 'function') return withMortalCallbacks(made, life);
        return typeof made === 'object' && made !== null ? makeMortal(made, life) : made;
      };
    },
  });
}

function withMortalCallbacks(arg: unknown, life: { readonly isOver: boolean }): unknown {
  if (typeof arg === 'function') {
    return (...args: readonly unknown[]) => (life.isOver ? undefined : (arg as AnyFunction)(...args));
  }
  const isListener = typeof arg === 'object' && arg !== null && Object.getPrototypeOf(arg) === Object.prototype;
  if (!isListener) return arg;
  return Object.fromEntries(Object.entries(arg).map(([key, value]) => [key, onlyFunctions(value, life)]));
}

function onlyFunctions(value: unknown, life: { readonly isOver: boolean }): unknown {
  return typeof value === 'function' ? withMortalCallbacks(value, life) : value;
}

function untilEnd(promise: Promise<unknown>, life: { readonly isOver: boolean }): Promise<unknown> {
  return new Promise((resolve, reject) => {
    promise.then(
      (value) => !life.isOver && resolve(value),
      (error) => !life.isOver && reject(error),
    );
  });
}
