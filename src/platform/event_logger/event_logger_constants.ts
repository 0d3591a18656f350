import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';

/** Characters of one entry of the remote log. */
export const LOG_EVENT_MAX_SIZE = 1000;
/** How much is kept of an entry that is too large. */
export const LOG_EVENT_MAX_TRIM_SIZE = 100;

/** Records of one type in one window; the next one mutes the type for as long as the app runs. */
export const LOG_THROTTLING_SPAM_THRESHOLD = 10;
export const LOG_THROTTLING_MINIMUM_WINDOW_DURATION = 3 * MILLISECONDS_IN_SECOND;
export const LOG_THROTTLING_IMMUNE_ACTIONS: ReadonlySet<string> = new Set(['GLOBAL_REMOTE_META_LOG_EVENT_THROTTLED']);

export const MAX_LOGS_BATCH_SIZE = 25;
/** After so many heartbeats with records waiting they go up, however few they are. */
export const MAX_HEARTBEATS_BETWEEN_BATCHES = 50;
/** Beyond it the oldest records are only counted. */
export const MAX_LOGS_LENGTH = 100;
