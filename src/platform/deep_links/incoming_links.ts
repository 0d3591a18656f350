import { deviceLinks } from '#device/system/links.ts';

/** Hands over the link that started the app, and then each that is opened while it runs. Returns what ends that. */
export function watchIncomingLinks(receive: (url: string) => unknown, onError: (error: unknown) => void): () => void {
  let isWatching = true;
  const handle = async (url: string | null) => url && isWatching && receive(url);
  deviceLinks.current.readInitialUrl().then(handle).catch(onError);
  const stopListening = deviceLinks.current.onUrl((url) => void handle(url).catch(onError));
  return () => {
    isWatching = false;
    stopListening();
  };
}
