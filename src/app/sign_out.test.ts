/*
 * Runs each slice that holds something through a sign-out and looks at what is left of it. A state
 * with something in every field goes to the slice's own reducer together with
 * globalResetStateOnSignout, and the result is compared with the slice's default. The two must be
 * equal, unless outlivingSlices gives a reason, and then they must differ. The reducers are called
 * directly, one slice at a time, without a store. The bare import stands first because modules are
 * evaluated in the order of their imports, so it takes effect before the slices load.
 */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import type { Reducer } from '#core/store/commands.ts';
import { getReducedState } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { allSlicesLogic } from '#test/apps/all_slices.ts';

const sliceReducers = allSlicesLogic.reducers;

/** What the next driver, or user, may still find on the phone; each with its reason. */
const outlivingSlices: { readonly [K in keyof RootState]?: string } = {
  animation: 'getters of animations, no data',
  appLayoutListener: 'about the phone',
  appStateListener: 'about the phone',
  connection: 'reset but for the CSRF token, with which the next driver signs in',
  deviceInfo: 'about the phone',
  driverAppPinnedVehicle: 'the phone is pinned, not the driver',
  driverAuth: 'reset but for the fleet id and the user name, which fill the sign-in page',
  driverDispatchRoutesNotifications: 'each notification begins it anew',
  driverDvirForm: 'reset but for an inspection that was interrupted, which may come back to its driver',
  driverFeatures: 'waiting changes are sent by these flags',
  driverMediaUpload: "the driver's pictures go up after he has left",
  driverMessages: 'reset but for messages that were begun or may not have arrived, which wait for their writers',
  driverTripsExportPage: 'each driver finds the address that he asked to have remembered',
  driverVgDirectConnection: 'reset but for the cable, which stays plugged in',
  feedback: 'a rating is asked for once in a run',
  fleetFeatures: "a developer's overrides",
  fleetHos: 'reset but for which hints and questions have been seen',
  fleetInstallerExperience: 'installs are told apart by their user and organization',
  fleetSafetyHydrator: 'features that nothing reads; the next ones replace them',
  fleetSafetyVideoRetrievalRequest: 'a search text',
  fleetTripHistory: 'reset but for the hint that has been seen',
  futureActions: 'commands that wait must be woken',
  globalAudio: 'the sounds that are loaded',
  globalBlockingAlertManager: 'an alert may tell why the driver was signed out',
  globalCookie: 'waiting changes are sent in the name of their authors',
  globalEventLogger: 'what led to a sign-out is worth reading',
  globalInteractionLatencyHistory: 'the sign-out is itself measured',
  globalInteractionLatencyMetrics: 'the sign-out is itself measured',
  globalInteractionLatencyReporting: 'the sign-out is itself measured',
  globalInteractionLatencyStateMachine: 'the sign-out is itself measured',
  globalMobileAppCommands: 'reset but for what a command has dropped, which it may do only once',
  globalNetInfo: 'about the phone',
  globalRemotePerf: 'about the phone',
  globalToastMessageManager: 'a toast may tell of the sign-out',
  heartbeat: 'the time',
  internalMutationLog: 'shows a developer how the sign-out went',
  keyboardListener: 'about the phone',
  pendingActions: 'nothing that the driver entered may get lost',
  persistence: 'the stored state has been read',
  pushNotifications: 'who is registered must still be unregistered',
  toggles: 'switches of the phone and of its developer',
  visionList: 'the sensors in reach of the phone',
  workforceVideoConnection: "its socket is closed; a developer's switch stays",
  workforceVideoStreams: 'the time that was last watched',
};

/** The slice as somebody has left it, with something else than at first in every field. */
function used(slice: unknown): unknown {
  const other = (value: unknown) => {
    // Arrays are asked for first, because typeof calls them 'object' too and the spread below
    // would turn them into plain objects. An empty list becomes ['left behind'].
    if (Array.isArray(value)) return [...value, 'left behind'];
    // null is an 'object' as well, and spreading it adds nothing, so a field that starts as null
    // becomes { leftBehind: true }. Numbers, flags, strings and undefined become the string,
    // whatever the field's type.
    return typeof value === 'object' ? { ...value, leftBehind: true } : 'left behind';
  };
  if (typeof slice !== 'object' || slice === null || Array.isArray(slice)) return other(slice);
  // { count: 0, ids: [] } becomes { count: 'left behind', ids: ['left behind'], leftBehind: true
  // }. The extra key gives away a reducer that spreads the old state and resets only the fields it
  // knows.
  return { ...Object.fromEntries(Object.entries(slice).map(([key, value]) => [key, other(value)])), leftBehind: true };
}

/** Slices that hold nothing, and only start commands. */
const emptySlices: readonly (keyof RootState)[] = [
  'fleetSafetyVideoRetrievalRequestCancel',
  'driverAuthSignoutRatingFlow',
  'driverCookies',
  'driverSharedCredentials',
  'driverSystemMessages',
  'mutations',
];

/**
 * Taken from the reducers, so that a new slice is tested without being listed anywhere.
 */
const slices = (Object.keys(sliceReducers) as (keyof RootState)[]).filter((slice) => !emptySlices.includes(slice));

/** What a reducer looks into at a sign-out has to keep its shape. */
const readAtSignOut: Partial<Record<keyof RootState, object>> = {
  pendingActions: { queues: {} },
};

// A forgotten reset shows one driver another's data.
test.each(slices)('after a sign-out the slice "%s" is as new, or has its reason not to be', (slice) => {
  const reduce = sliceReducers[slice] as Reducer<unknown>;
  // The last source wins: pendingActions gets an empty queues, while its other fields stay marked.
  // For the other slices the third source is undefined, which Object.assign skips.
  const before = Object.assign({}, used(defaultReduxState[slice]), readAtSignOut[slice]);
  const after = getReducedState(reduce(before, globalResetStateOnSignout({})));
  // This holds in both directions. A slice with a reason that comes back equal to its default
  // fails as well, so its entry has to go once the reducer resets everything.
  expect(deepEquals(after, defaultReduxState[slice])).toBe(!outlivingSlices[slice]);
});
