/*
 * Gathers what the phone can say about itself and reports it. The reducer starts the gathering
 * when the app starts, and its result comes back as an action that fills the state; the command
 * for that action then queues an entry for the backend and asks for metrics. Later reports are
 * started by the heartbeat. The device's id and install time are made on the first run and read
 * from storage afterwards.
 */
import { globalEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { BUILD_NUMBER } from '#core/build/build_info.ts';
import type { Action } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import type { Locale } from '#core/texts/locale_constants.ts';
import { defaultDecimalSeparator, defaultLocale } from '#core/texts/locale_constants.ts';
import { now } from '#core/time/synced_clock.ts';
import { selectGlobalTheme } from '#design_system/themes/theme_selectors.ts';
import { windowMetrics } from '#device/screen/window_metrics.ts';
import { deviceInfo } from '#device/system/device_info.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceLocale } from '#device/system/locale.ts';
import { deviceRandom } from '#device/system/random.ts';
import type { MutationName } from '#documents/operations.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { getItem, setItem } from '#frame/persistence/device_storage_commands.ts';
import { globalReportDeviceInfoMetrics } from '#frame/phone/device_info_actions.ts';
import {
  selectGlobalDeviceInfo,
  selectGlobalDeviceOrientation,
  selectGlobalDeviceUuid,
  selectGlobalSessionUuid,
} from '#frame/phone/device_info_selectors.ts';
import type { GatheredDeviceInfo } from '#frame/phone/device_info_state.ts';
import { LANDSCAPE_ORIENTATION } from '#frame/phone/orientation_constants.ts';

/** Asks the phone for everything that takes time to answer. */
export const globalGetDeviceInfoCommand = makeCommand('globalGetDeviceInfoCommand', async (getState) => {
  const phone = deviceInfo.current;
  // The phone's functions are handed over bare and called without their object, so they must not
  // rely on "this".
  const facts = await allAnswers({
    carrier: phone.carrier,
    ipAddress: phone.ipAddress,
    isBatteryCharging: phone.isBatteryCharging,
    deviceUuid: readDeviceUuid,
    installedAtMs: readInstallTime,
    deviceName: phone.deviceName,
    maxMemory: phone.maxMemoryBytes,
    buildId: phone.buildId,
    totalDiskCapacity: phone.totalDiskCapacityBytes,
    totalMemory: phone.totalMemoryBytes,
    isEmulator: phone.isEmulator,
    // Wrapped in an async function, as is the font scale, so that an error becomes a rejection and
    // costs only this one answer.
    isLandscape: async () => selectGlobalDeviceOrientation() === LANDSCAPE_ORIENTATION,
    userAgent: phone.userAgent,
    usedMemory: phone.usedMemoryBytes,
    deviceType: phone.deviceType,
    fontScale: async () => windowMetrics.current.fontScale(),
  });
  // Read after the waiting, so that the theme and the time are those of the moment when the
  // answers are in. That time also starts the hour until the next report.
  const state = getState();
  const gathered: GatheredDeviceInfo = {
    ...facts,
    deviceLocale: readDeviceLocale(),
    lastReportedTimeMs: selectGlobalNowMsWithSecondsPrecision(state),
    colorScheme: selectGlobalTheme(state),
  };
  return gathered;
});

type Questions = Readonly<Record<string, () => Promise<unknown>>>;
/**
 * Keeps the type of each answer but adds undefined, so callers have to allow for any question
 * having failed.
 */
type Answers<Q extends Questions> = { readonly [K in keyof Q]: Awaited<ReturnType<Q[K]>> | undefined };

/** All at once; a question that fails has no answer. */
async function allAnswers<Q extends Questions>(questions: Q): Promise<Answers<Q>> {
  // The catch sits on each question, because a single rejection would otherwise make Promise.all
  // drop all the answers. It catches rejections only: a question has to return its promise and not
  // throw before that.
  const answers = Object.entries(questions).map(async ([key, ask]) => [key, await ask().catch(() => undefined)]);
  return Object.fromEntries(await Promise.all(answers)) as Answers<Q>;
}

/**
 * Makes the id once and waits until it is stored before giving it out. If storing is rejected,
 * this run has no deviceUuid, rather than one that the next run wouldn't know.
 */
async function readDeviceUuid(): Promise<string> {
  const stored = await getItem('DeviceUUID');
  if (stored) return stored;
  const uuid = deviceRandom.current.uuid();
  await setItem('DeviceUUID', uuid);
  return uuid;
}

/**
 * The time of the first run that asked, not one given by the phone. It is stored as JSON text, so
 * "1000" is read back as the number 1000.
 */
async function readInstallTime(): Promise<number> {
  const stored = await getItem('InstalledAtMs');
  if (stored) return JSON.parse(stored);
  const nowMs = now();
  await setItem('InstalledAtMs', JSON.stringify(nowMs));
  return nowMs;
}

/**
 * Undefined if the phone names no preferred language; the languages after the first are ignored.
 */
function readDeviceLocale(): Locale | undefined {
  const device = deviceLocale.current;
  const [preferred] = device.preferredLocales();
  if (!preferred) return undefined;
  const language = preferred.languageTag.toLowerCase();
  // The id is the country and not the language: "en-US" gives the language "en-us" and the id
  // "us". The unit system is the default one, whatever the phone says. Currency falls back to the
  // default when the phone's list is empty, and the separator also when it is an empty text.
  return {
    // "es-UN" is what phones call the Spanish of Latin America.
    language: language === 'es-un' ? 'es-us' : language,
    id: preferred.countryCode.toLowerCase(),
    unitSystem: defaultLocale.unitSystem,
    currency: device.currencies()[0] ?? defaultLocale.currency,
    decimalSeparator: device.decimalSeparator() || defaultDecimalSeparator,
  };
}

/** Tells the backend of this run of the app, then analytics. */
export const globalGotDeviceInfoCommand = (action: Action<GatheredDeviceInfo>) =>
  makeCommand('globalGotDeviceInfoCommand', async (getState, dispatch) => {
    // Taken from the state and not from the action, because the session's id and the system's
    // version are needed besides what was gathered. The reducer has merged the answers into the
    // state it returns with this command.
    const state = getState();
    const { mobileAppAppId, systemVersion, model } = selectGlobalDeviceInfo(state);
    const { nativeBuildNumber, operatingSystem } = deviceIdentity.current;
    // Shared by the queued action and its mutation; the entry itself gets a separate id among the
    // variables.
    const uuid = deviceRandom.current.uuid();
    const mutation: MutationName = 'BrixGlobalCreateDeviceInfoEntry';
    const variables = {
      happenedAtMs: now(),
      deviceUuid: selectGlobalDeviceUuid(state),
      sessionUuid: selectGlobalSessionUuid(state),
      bundleId: mobileAppAppId,
      nativeBuildNumber: Number.parseInt(nativeBuildNumber, 10),
      codepushBuildNumber: BUILD_NUMBER,
      platform: operatingSystem,
      osVersion: systemVersion,
      model,
      uuid: deviceRandom.current.uuid(),
    };
    // Put into a queue and not sent from here. The action that led to it goes along as its source.
    dispatch(
      globalEnqueuePendingAction({
        uuid,
        queueId: QueueId.driverAuth,
        triggeringSourceAction: action,
        mutation: { mutation, uuid, variables },
      }),
    );
    dispatch(globalReportDeviceInfoMetrics({}));
  });

/**
 * Sends metrics only: the entry for the backend belongs to the start of a run and is not repeated
 * each hour.
 */
export const globalReportDeviceInfoHourlyCommand = makeCommand(
  'globalReportDeviceInfoHourlyCommand',
  async (getState, dispatch) => {
    await globalGetDeviceInfoCommand(getState, dispatch);
    dispatch(globalReportDeviceInfoMetrics({}));
  },
);
