/*
 * Builds the actions that put blocking alerts in the queue and take them out again. Each kind has
 * a content maker, which adds its key and settles whether a tap beside the alert closes it, and an
 * enqueue creator, which wraps that content in an alert with an id and a priority. The creators
 * share a counter for the ids and a set of action types, and that set lets a single guard
 * recognize every enqueue action.
 */
import type {
  BlockingAlert,
  BlockingAlertContent,
  BlockingAlertContentOf,
  BlockingAlertFields,
  BlockingAlertKey,
} from '#alerts/blocking_alerts/blocking_alert_types.ts';
import type { Action, ActionCreator } from '#core/store/actions.ts';
import { makeActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { AudioSource } from '#frame/audio/audio_constants.ts';

/** Whether a tap beside an alert closes it: fixed for most kinds, whatever the caller says. */
const dismissesOnPressMask = {
  base: 'caller',
  bigButton: 'caller',
  rating: true,
  banner: true,
  orgswitcher: true,
  videoDownload: true,
  workforceVideoDownload: true,
  updateNotification: true,
  cycleChange: true,
  operatingZoneChange: true,
  dispatchRouteManualStart: true,
  driverConfiguration: false,
  stopArrival: true,
  driverHosTransferLogs: false,
} as const satisfies Record<BlockingAlertKey, boolean | 'caller'>;

/**
 * Accepted for every kind, though only the kinds marked 'caller' above heed it.
 */
type MaskChoice = { readonly dismissOnPressMask?: boolean | undefined };

/**
 * Binds the key once, so the maker it returns accepts just the fields of that kind and its result
 * is typed for the matching view.
 */
function makeContentMaker<K extends BlockingAlertKey>(key: K) {
  return (fields: BlockingAlertFields[K] & MaskChoice): BlockingAlertContentOf<K> => {
    const rule = dismissesOnPressMask[key];
    // `key` and `dismissOnPressMask` come after the spread so that they override what the caller
    // passed. A `stopArrival` with false still gets true; a `bigButton` that says nothing gets
    // false.
    return { ...fields, key, dismissOnPressMask: rule === 'caller' ? Boolean(fields.dismissOnPressMask) : rule };
  };
}

/**
 * The makers give plain content without an id, so calling one neither uses up a number nor queues
 * anything.
 */
export const makeBaseAlertContent = makeContentMaker('base');
export const makeBigButtonAlertContent = makeContentMaker('bigButton');
export const makeRatingAlertContent = makeContentMaker('rating');
export const makeBannerAlertContent = makeContentMaker('banner');
export const makeOrgSwitcherAlertContent = makeContentMaker('orgswitcher');
export const makeVideoDownloadAlertContent = makeContentMaker('videoDownload');
export const makeWorkforceVideoDownloadAlertContent = makeContentMaker('workforceVideoDownload');
export const makeUpdateNotificationAlertContent = makeContentMaker('updateNotification');
export const makeCycleChangeAlertContent = makeContentMaker('cycleChange');
export const makeOperatingZoneChangeAlertContent = makeContentMaker('operatingZoneChange');
export const makeDispatchRouteManualStartAlertOptions = makeContentMaker('dispatchRouteManualStart');
export const makeDriverConfigurationAlertContent = makeContentMaker('driverConfiguration');
export const makeDispatchRouteStopArrivalAlertContent = makeContentMaker('stopArrival');
export const makeDriverHosTransferLogsAlertContent = makeContentMaker('driverHosTransferLogs');

type Priority = Pick<BlockingAlert, 'passesLockAs'> & { readonly highPriority?: boolean | undefined };
type EnqueueCreator<Argument> = ActionCreator<Argument, BlockingAlert>;

/**
 * Filled by `makeEnqueueCreator` while this module loads, so it is complete before another module
 * can ask the guard.
 */
const enqueueTypes = new Set<string>();
/**
 * Shared by all kinds and never set back here, so ids don't repeat while the module stays loaded.
 * The first alert is "blocking-alert-0".
 */
let alertsMade = 0;

/**
 * Ties an action type to a content maker. A new kind of alert must get its creator here, or
 * `isEnqueueBlockingAlertAction` won't know its type.
 */
function makeEnqueueCreator<Fields extends object>(
  type: string,
  makeContent: (fields: Fields) => BlockingAlertContent,
): EnqueueCreator<Fields & Priority & { readonly audioSource?: AudioSource | undefined }> {
  enqueueTypes.add(type);
  return makeActionCreator({
    type,
    // These three belong to the alert as a whole and are taken out before the content is made. A
    // kind whose content had a field of the same name would lose it here.
    actionCreator: ({ highPriority, audioSource, passesLockAs, ...fields }) => {
      // Every call takes a new number, so two calls with equal fields make two separate alerts. To
      // dismiss one, keep the action or its id.
      const id = `blocking-alert-${alertsMade}`;
      alertsMade += 1;
      // The cast is needed because TypeScript can't tell that what is left after the destructuring
      // is `Fields` again.
      const alert = { id, content: makeContent(fields as unknown as Fields), highPriority: Boolean(highPriority) };
      // Spreading undefined adds nothing, so an alert without a sound or a pass lacks the key
      // altogether.
      return {
        type,
        payload: { ...alert, ...(audioSource && { audioSource }), ...(passesLockAs && { passesLockAs }) },
      };
    },
  });
}

/** Whatever its kind, an enqueue action carries the whole alert. */
export function isEnqueueBlockingAlertAction(action: { readonly type: string }): action is Action<BlockingAlert> {
  // Goes by the type alone and doesn't look at the payload.
  return enqueueTypes.has(action.type);
}

/**
 * Leaves out `audioSource`, so a creator annotated with it refuses a sound at compile time. The
 * big button creator has no annotation and keeps the wider type.
 */
type Enqueue<K extends BlockingAlertKey> = EnqueueCreator<BlockingAlertFields[K] & MaskChoice & Priority>;

export const globalEnqueueBaseBlockingAlert: Enqueue<'base'> = makeEnqueueCreator(
  'GLOBAL_ENQUEUE_BASE_BLOCKING_ALERT',
  makeBaseAlertContent,
);
/** The one kind that can come with a sound. */
export const globalEnqueueBigButtonBlockingAlert = makeEnqueueCreator(
  'GLOBAL_ENQUEUE_BIG_BUTTON_BLOCKING_ALERT',
  makeBigButtonAlertContent,
);
export const globalEnqueueRatingBlockingAlert: Enqueue<'rating'> = makeEnqueueCreator(
  'GLOBAL_ENQUEUE_RATING_BLOCKING_ALERT',
  makeRatingAlertContent,
);
export const globalEnqueueBannerBlockingAlert: Enqueue<'banner'> = makeEnqueueCreator(
  'GLOBAL_ENQUEUE_BANNER_BLOCKING_ALERT',
  makeBannerAlertContent,
);
export const globalEnqueueOrgSwitcherBlockingAlert: Enqueue<'orgswitcher'> = makeEnqueueCreator(
  'GLOBAL_ENQUEUE_ORG_SWITCHER_BLOCKING_ALERT',
  makeOrgSwitcherAlertContent,
);
export const fleetEnqueueVideoDownloadBlockingAlert: Enqueue<'videoDownload'> = makeEnqueueCreator(
  'FLEET_ENQUEUE_VIDEO_DOWNLOAD_BLOCKING_ALERT',
  makeVideoDownloadAlertContent,
);
export const workforceVideoEnqueueVideoDownloadBlockingAlert: Enqueue<'workforceVideoDownload'> = makeEnqueueCreator(
  'WORKFORCE_VIDEO_ENQUEUE_VIDEO_DOWNLOAD_BLOCKING_ALERT',
  makeWorkforceVideoDownloadAlertContent,
);
export const globalEnqueueUpdateNotificationBlockingAlert: Enqueue<'updateNotification'> = makeEnqueueCreator(
  'GLOBAL_ENQUEUE_UPDATE_NOTIFICATION_BLOCKING_ALERT',
  makeUpdateNotificationAlertContent,
);
export const driverEnqueueDriverCycleChangeBlockingAlert: Enqueue<'cycleChange'> = makeEnqueueCreator(
  'DRIVER_ENQUEUE_DRIVER_CYCLE_CHANGE_BLOCKING_ALERT',
  makeCycleChangeAlertContent,
);
export const driverEnqueueDriverOperatingZoneChangeBlockingAlert: Enqueue<'operatingZoneChange'> = makeEnqueueCreator(
  'DRIVER_ENQUEUE_DRIVER_OPERATING_ZONE_CHANGE_BLOCKING_ALERT',
  makeOperatingZoneChangeAlertContent,
);
export const driverEnqueueDispatchRouteManualStartBlockingAlert: Enqueue<'dispatchRouteManualStart'> =
  makeEnqueueCreator(
    'DRIVER_ENQUEUE_DISPATCH_ROUTE_MANUAL_START_BLOCKING_ALERT',
    makeDispatchRouteManualStartAlertOptions,
  );
/**
 * A tap beside this alert doesn't close it, even if the caller asks for that.
 */
export const driverEnqueueDriverConfigurationBlockingAlert: Enqueue<'driverConfiguration'> = makeEnqueueCreator(
  'DRIVER_ENQUEUE_DRIVER_CONFIGURATION_BLOCKING_ALERT',
  makeDriverConfigurationAlertContent,
);
export const driverEnqueueDispatchRouteStopArrivalBlockingAlert: Enqueue<'stopArrival'> = makeEnqueueCreator(
  'DRIVER_ENQUEUE_DISPATCH_ROUTE_STOP_ARRIVAL_BLOCKING_ALERT',
  makeDispatchRouteStopArrivalAlertContent,
);

/**
 * Not exported, so the wrapper below settles the pass and leaves the priority normal. The wrapper
 * carries `acType` and `guard` over because a bare function would lack them.
 */
const enqueueTransferLogs = makeEnqueueCreator(
  'DRIVER_ENQUEUE_DRIVER_HOS_TRANSFER_LOGS_BLOCKING_ALERT',
  makeDriverHosTransferLogsAlertContent,
);
/** Takes nothing: what a control hands over is ignored. */
export const driverEnqueueDriverHosTransferLogsBlockingAlert = Object.assign(
  () => enqueueTransferLogs({ passesLockAs: 'transfer' }),
  {
    acType: enqueueTransferLogs.acType,
    guard: enqueueTransferLogs.guard,
  },
);

/**
 * The payload is the id that the enqueue creator gave the alert, whatever its kind.
 */
export const globalDismissBlockingAlert = makeSimpleActionCreator<string>('GLOBAL_DISMISS_BLOCKING_ALERT');
