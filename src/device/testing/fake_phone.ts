/*
 * Puts in-memory fakes in the place of the device services and hands the test one object to steer
 * and inspect them. `installFakePhone` passes each fake through `install`, which swaps it into its
 * service and keeps the function that undoes the swap. The program goes on using the services,
 * while the test holds the same fakes, arrays and maps through the returned phone, so each side
 * sees the other's changes at once. The services are shared module state, so without `restore` the
 * fakes would stay in place for whatever runs next.
 */
import { crashRecorder } from '#device/diagnostics/crash_recorder.ts';
import type { CrashEvent } from '#device/diagnostics/crash_reports.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { backButton, pressBack } from '#device/input/back_button.ts';
import type { KeyboardReport } from '#device/input/keyboard.ts';
import { screenKeyboard } from '#device/input/keyboard.ts';
import { soundPlayer } from '#device/media/sounds.ts';
import { deviceSpeech } from '#device/media/speech.ts';
import type { CookieJarName, PhoneCookie } from '#device/network/cookies.ts';
import { cookieJars } from '#device/network/cookies.ts';
import { deviceHttp } from '#device/network/http.ts';
import { networkReports } from '#device/network/network_reports.ts';
import { deviceSockets } from '#device/network/sockets.ts';
import { notificationDisplay } from '#device/notifications/notification_display.ts';
import { pushClient } from '#device/notifications/push_client.ts';
import { scheduledNotifications } from '#device/notifications/scheduled_notifications.ts';
import type { Alert } from '#device/screen/alert_dialog.ts';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import type { WindowSize } from '#device/screen/window_metrics.ts';
import { windowMetrics } from '#device/screen/window_metrics.ts';
import { deviceFiles } from '#device/storage/files.ts';
import { keyValueStorage } from '#device/storage/key_value_storage.ts';
import { hintStorage } from '#device/storage/start_hints.ts';
import type { AppState, BackgroundWork } from '#device/system/app_state.ts';
import { appStateReports, backgroundWork } from '#device/system/app_state.ts';
import type { ColorScheme } from '#device/system/appearance.ts';
import { deviceAppearance } from '#device/system/appearance.ts';
import type { DeviceInfo } from '#device/system/device_info.ts';
import { deviceInfo } from '#device/system/device_info.ts';
import type { DeviceIdentity } from '#device/system/identity.ts';
import { deviceIdentity, makeIdentity } from '#device/system/identity.ts';
import { deviceLinks } from '#device/system/links.ts';
import { deviceLocale, makeLocale } from '#device/system/locale.ts';
import { deviceRandom } from '#device/system/random.ts';
import type { RemotePackage } from '#device/system/update_service.ts';
import { updateService } from '#device/system/update_service.ts';
import type {
  FakeNotificationDisplay,
  FakePushClient,
  FakeScheduledNotifications,
} from '#device/testing/fake_notifications.ts';
import {
  makeFakeNotificationDisplay,
  makeFakePushClient,
  makeFakeScheduledNotifications,
} from '#device/testing/fake_notifications.ts';
import type { FakeFiles } from '#device/testing/fake_storage.ts';
import { makeFakeFiles } from '#device/testing/fake_storage.ts';
import { deviceClock } from '#device/time/clock.ts';
import { makeListeners } from '../listeners.ts';
import type { Service } from '../service.ts';
import type { FakeClock } from './fake_clock.ts';
import { makeFakeClock } from './fake_clock.ts';
import type { FakeHttp, FakeNetworkReports, FakeSockets } from './fake_network.ts';
import { makeFakeHttp, makeFakeNetworkReports, makeFakeSockets } from './fake_network.ts';
import type { FakeStorage } from './fake_storage.ts';
import { makeFakeStorage } from './fake_storage.ts';

interface FakePhoneOptions {
  readonly identity?: Partial<DeviceIdentity>;
  /**
   * Has no effect when `clock` is given, since that clock has its own time.
   */
  readonly nowMs?: number;
  /** The clock of a world in which there are other phones already. */
  readonly clock?: FakeClock;
  /** No two phones that meet may draw the same ids. */
  readonly serial?: number;
  /** What an earlier phone has left on its disk. */
  readonly disk?: Map<string, string>;
}

/** A value that the phone reports, and that a test changes. */
interface Reported<T> {
  read(): T;
  onChange(listen: (value: T) => void): () => void;
  /** The phone reports this from now on. */
  report(value: T): void;
}

/**
 * Holds one value and its listeners. Unlike the network reports, `report` replaces the whole
 * value, so a keyboard report has to carry both `isVisible` and `height`.
 */
function makeReported<T>(first: T): Reported<T> {
  const listeners = makeListeners<T>();
  let current = first;
  return {
    read: () => current,
    onChange: listeners.add,
    report(value) {
      // Set before the listeners are told, so one that calls `read` gets the new value. They are
      // told even when the value is the same as before.
      current = value;
      listeners.tell(value);
    },
  };
}

export interface FakePhone {
  readonly clock: FakeClock;
  readonly storage: FakeStorage;
  readonly files: FakeFiles;
  /** What the start knows without the disk. It outlives that, unless somebody clears the phone by hand. */
  readonly hints: Map<string, string>;
  readonly http: FakeHttp;
  readonly sockets: FakeSockets;
  readonly network: FakeNetworkReports;
  readonly appState: Reported<AppState>;
  /**
   * Its `keepRunningUntil` does nothing, so the work passed to it leaves no trace here.
   */
  readonly backgroundWork: BackgroundWork;
  readonly appearance: Reported<ColorScheme>;
  readonly keyboard: Reported<KeyboardReport>;
  readonly window: Reported<WindowSize>;
  readonly notifications: FakeNotificationDisplay;
  readonly scheduledNotifications: FakeScheduledNotifications;
  readonly push: FakePushClient;
  /** "play" and "stop", in order. */
  readonly soundCalls: readonly string[];
  /** By jar, then by name. */
  readonly cookies: Readonly<Record<CookieJarName, Map<string, PhoneCookie>>>;
  /** Everything that the program has asked of the phone, in order. */
  readonly alerts: readonly Alert[];
  /**
   * Captured events and exceptions share one list to keep their order; an exception is wrapped in
   * an object with the key `exception`.
   */
  readonly crashes: readonly (CrashEvent | { readonly exception: unknown })[];
  /**
   * Also holds 'settings:' for each time the program opened the app settings.
   */
  readonly openedLinks: readonly string[];
  readonly spoken: readonly { readonly text: string; readonly language: string }[];
  /** How often the program has restarted its script bundle. */
  restarts: number;
  /** What the update service has to offer. */
  offeredPackage: RemotePackage | undefined;
  /** Whether one is installed for the next start. */
  isPackageWaiting: boolean;
  /** Whether the app took the press. */
  pressBack(): boolean;
  /** Gives the program back the phone that it had before. */
  restore(): void;
}

/** Never answers, so that an app under test sends no report about its phone. Install another one to see it. */
const silentDeviceInfo = new Proxy({}, { get: () => () => new Promise(() => undefined) }) as DeviceInfo;

/**
 * `Date.UTC` counts months from zero, so the 5 stands for June; the time is noon in UTC. A fixed
 * start keeps runs repeatable.
 */
const DEFAULT_NOW_MS = Date.UTC(2024, 5, 3, 12);

/** Puts a whole phone that a test moves by hand in the place of the real one. Call `restore` when the test ends. */
export function installFakePhone(options: FakePhoneOptions = {}): FakePhone {
  const restores: (() => void)[] = [];
  // Returns the fake with its own, narrower type. That is why `phone.http` has `answer` and
  // `requests`, although the service knows it as a plain `DeviceHttp`.
  function install<T extends object, Fake extends T>(service: Service<T>, fake: Fake): Fake {
    restores.push(service.replace(fake));
    return fake;
  }
  const nothing = () => undefined;

  const alerts: Alert[] = [];
  const crashes: (CrashEvent | { exception: unknown })[] = [];
  const openedLinks: string[] = [];
  const soundCalls: string[] = [];
  const spoken: { text: string; language: string }[] = [];
  // The back handlers that are registered now, shared by the `backButton` fake, which fills the
  // set, and `phone.pressBack`, which reads it.
  const backHandlers = new Set<() => boolean>();
  const cookies = { http: new Map<string, PhoneCookie>(), web: new Map<string, PhoneCookie>() };
  // Forms the first group of every id. `padStart` does not shorten, so a serial of more than 8
  // digits would break the UUID shape.
  const serial = String(options.serial ?? 0).padStart(8, '0');
  let uuids = 0;

  // Spread last, so identity fields from the test win over the default.
  install(deviceIdentity, makeIdentity({ bundleId: 'com.korvane.driver', ...options.identity }));
  install(deviceRandom, {
    uuid() {
      uuids += 1;
      // Ids are countable and repeatable: with serial 7 the first is
      // 00000007-0000-4000-8000-000000000001 and the second ends in 2. Phones with the same serial
      // draw the same ids, so phones that meet need different ones.
      return `${serial}-0000-4000-8000-${String(uuids).padStart(12, '0')}`;
    },
  });
  // Fixed, so that the language and time zone reported here do not depend on the machine that runs
  // the test.
  install(deviceLocale, makeLocale(['en-US'], 'America/New_York'));
  install(alertDialogs, { show: (alert) => void alerts.push(alert) });
  install(backButton, {
    onPress(handle) {
      backHandlers.add(handle);
      return () => {
        backHandlers.delete(handle);
      };
    },
  });
  install(deviceInfo, silentDeviceInfo);
  install(deviceLinks, {
    canOpen: async () => true,
    open: async (url) => void openedLinks.push(url),
    openAppSettings: async () => void openedLinks.push('settings:'),
    readInitialUrl: async () => null,
    forgetInitialUrl: nothing,
    // Returns `nothing` as the function that stops listening. No URL ever arrives through this
    // fake.
    onUrl: () => nothing,
  });
  install(cookieJars, {
    areKept: () => true,
    // Builds a new record at each read, so adding or deleting names in it leaves the jar alone.
    // The cookie objects themselves are shared.
    read: async (jar) => Object.fromEntries(cookies[jar]),
    // The URL is ignored: a jar is keyed by name alone, so a cookie of the same name replaces the
    // earlier one even for another site.
    write: async (jar, _url, cookie) => void cookies[jar].set(cookie.name, cookie),
    clear: async (jar) => cookies[jar].clear(),
    watch: () => nothing,
  });
  install(crashReports, {
    start: nothing,
    setTag: nothing,
    setContext: nothing,
    addBreadcrumb: nothing,
    captureEvent: (event) => void crashes.push(event),
    captureException: (exception) => void crashes.push({ exception }),
  });
  install(soundPlayer, {
    setCategory: nothing,
    // Every sound writes into the same list, which does not tell which sound it was.
    load: () => ({ stop: async () => void soundCalls.push('stop'), play: async () => void soundCalls.push('play') }),
  });
  install(deviceSpeech, { speak: (text, language) => void spoken.push({ text, language }) });
  install(crashRecorder, { recordError: nothing, setUserId: nothing, setAttribute: nothing, crash: nothing });

  // A disk from an earlier phone brings its texts along, while the files below start empty for
  // each phone.
  const storage = install(keyValueStorage, makeFakeStorage(options.disk));
  const files = install(deviceFiles, makeFakeFiles());
  const hints = new Map<string, string>();
  // A map of its own, apart from the disk, so that losing the storage leaves the hints in place. A
  // missing key gives null, not undefined.
  install(hintStorage, {
    getItem: (key) => hints.get(key) ?? null,
    setItem: (key, value) => void hints.set(key, value),
  });
  // The files and the storage of texts lie on one disk.
  storage.onLost(() => files.contents.clear());

  // The fakes are installed while this object is built. The HTTP fake looks up the clock only when
  // a request with a timeout is sent, so the order of these lines does not matter to it.
  const phone: FakePhone = {
    clock: install(deviceClock, options.clock ?? makeFakeClock(options.nowMs ?? DEFAULT_NOW_MS)),
    storage,
    files,
    hints,
    http: install(deviceHttp, makeFakeHttp()),
    sockets: install(deviceSockets, makeFakeSockets()),
    network: install(networkReports, makeFakeNetworkReports()),
    appState: install(appStateReports, makeReported<AppState>('active')),
    backgroundWork: install(backgroundWork, { keepRunningUntil() {} }),
    appearance: install(deviceAppearance, makeReported<ColorScheme>('light')),
    keyboard: install(screenKeyboard, {
      ...makeReported<KeyboardReport>({ isVisible: false, height: 0 }),
      dismiss: nothing,
    }),
    window: install(windowMetrics, {
      ...makeReported<WindowSize>({ width: 390, height: 844 }),
      // Constant: a reported window change alters the size but neither of these two.
      pixelRatio: () => 2,
      fontScale: () => 1,
    }),
    notifications: install(notificationDisplay, makeFakeNotificationDisplay()),
    scheduledNotifications: install(scheduledNotifications, makeFakeScheduledNotifications()),
    push: install(pushClient, makeFakePushClient()),
    soundCalls,
    cookies,
    alerts,
    crashes,
    openedLinks,
    spoken,
    restarts: 0,
    offeredPackage: undefined,
    isPackageWaiting: false,
    // Calls the imported `pressBack`, not this method, with the handlers registered at that
    // moment.
    pressBack: () => pressBack(backHandlers),
    restore() {
      // Undone last to first, so that if a service was swapped twice, the value it had at the
      // start is the one that remains.
      for (const restore of restores.reverse()) restore();
    },
  };
  install(updateService, {
    configure: nothing,
    // No package is ever run or reported as running; a test can change only what is offered and
    // what waits.
    runPackage: async () => false,
    isRunningPackage: () => false,
    isPackageLikely: () => false,
    // Read from `phone` at each call, so a test can offer or withdraw a package while the program
    // runs.
    checkForUpdate: async () => phone.offeredPackage,
    isPackageWaiting: async () => phone.isPackageWaiting,
    notifyAppReady: async () => ({ status: 'unchanged' }),
    // Only counts. The program's state and the fakes stay as they are, and `isPackageWaiting`
    // keeps its value, so a test that wants a real second start has to arrange it.
    restartApp() {
      phone.restarts += 1;
    },
  });
  return phone;
}
