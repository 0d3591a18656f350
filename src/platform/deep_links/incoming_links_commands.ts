import {
  selectGlobalAuthCodepushCheckStatus,
  selectGlobalConnectionUserId,
} from '#connection/session/connection_selectors.ts';
import type { ConnectionState } from '#connection/session/connection_state.ts';
import type { Store } from '#core/store/store.ts';
import { watchChanges } from '#core/store/store_changes.ts';
import { deviceLinks } from '#device/system/links.ts';

/** Hands over the link that started the app, and then each that is opened while it runs. Returns what ends that. */
export function watchIncomingLinks(
  store: Store,
  receive: (url: string) => unknown,
  onError: (error: unknown) => void,
): () => void {
  let isWatching = true;
  const handle = async (url: string | null) => url && isWatching && receive(url);
  deviceLinks.current.readInitialUrl().then(handle).catch(onError);
  // An update that is found at the start restarts the app before anybody has seen the link's page: the link opens once
  // more.
  const forgetOpened = (updateCheck: ConnectionState['codepushCheckStatus']) => {
    if (updateCheck === 'done') deviceLinks.current.forgetInitialUrl();
  };
  forgetOpened(selectGlobalAuthCodepushCheckStatus(store.getState()));
  const stopWaiting = watchChanges(store, selectGlobalAuthCodepushCheckStatus, forgetOpened);
  // The update may also come after the sign-in of another user, for whom the link was not meant.
  const stopWatchingUser = watchChanges(store, selectGlobalConnectionUserId, (_, formerId) => {
    if (formerId) deviceLinks.current.forgetInitialUrl();
  });
  const stopListening = deviceLinks.current.onUrl((url) => void handle(url).catch(onError));
  return () => {
    isWatching = false;
    stopWaiting();
    stopWatchingUser();
    stopListening();
  };
}
