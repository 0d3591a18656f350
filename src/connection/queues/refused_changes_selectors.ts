import { getPrincipalIdForPrincipal } from '#accounts/principals.ts';
import { selectAuthorsOnPhone } from '#connection/queues/author_selectors.ts';
import { isMadeByPhone, isRefused } from '#connection/queues/pending_action_types.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { areArrayContentsShallowEqual } from '#core/values/shallow_equality.ts';

/** The changes of the people on the phone that the backend has refused again and again. */
export const selectGlobalRefusedChanges = createSelector(
  'selectGlobalRefusedChanges',
  selectGlobalPendingActionsQueuesMap,
  selectAuthorsOnPhone,
  (queues, here) =>
    Object.values(queues)
      .flat()
      .filter((change) => isRefused(change) && !isMadeByPhone(change))
      .filter(({ cookieMetadata }) => here.includes(getPrincipalIdForPrincipal(cookieMetadata.principal))),
  { outputsAreEqual: areArrayContentsShallowEqual },
);
