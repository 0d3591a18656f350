/*
 * Works out which system messages a driver sees, from two sources: outages in the store and the
 * result of a live query. The query's messages pass a filter by id and then one by time, while
 * outages skip both. A message shows from visibleAt on and until just before visibleUntil: with
 * 1000 and 2000 it is there at 1000 and gone at 2000. A bound that is missing or 0 sets no limit.
 */
import type { SystemMessage } from '#alerts/system_messages/system_messages_state.ts';
import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

export const selectGlobalSystemMessagesOutageMessages = createSelector(
  'selectGlobalSystemMessagesOutageMessages',
  selectState,
  ({ globalSystemMessages }) => globalSystemMessages.messages,
);

/**
 * Undefined until the subscription has a value.
 */
export const selectDriverSystemMessagesSubscriptionResult = createSelector(
  'selectDriverSystemMessagesSubscriptionResult',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.DriverAppSystemMessagesQuery?.value,
);

/** The backend still sends this message, which no driver should see. */
const WITHDRAWN_MESSAGE_ID = 738;

/**
 * The filter makes a new array on each run, so outputs are compared by content.
 */
export const selectDriverSystemMessages = createSelector(
  'selectDriverSystemMessages',
  selectDriverSystemMessagesSubscriptionResult,
  (result) => result?.driverAppSystemMessages?.messages.filter(({ id }) => id !== WITHDRAWN_MESSAGE_ID) ?? EMPTY_ARRAY,
  { outputsAreEqual: deepEquals },
);

/** What the banners show: outages first, then the messages whose time it is. */
export const selectDriverActiveSystemMessages = createSelector(
  'selectDriverActiveSystemMessages',
  selectGlobalSystemMessagesOutageMessages,
  selectDriverSystemMessages,
  selectGlobalNowMsWithMinutesPrecision,
  (outages, messages, nowMs): readonly SystemMessage[] => [
    ...outages,
    ...messages
      .filter(
        ({ visibleAt, visibleUntil }) => !(visibleAt && visibleAt > nowMs) && !(visibleUntil && visibleUntil <= nowMs),
      )
      .map(({ title, message }) => ({ title: title ?? '', message })),
  ],
  { outputsAreEqual: deepEquals },
);
