import { findSavedVideo } from '#device/media/photo_library.ts';
import { asReachableFromBrowser } from '#device/network/played_hosts.ts';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import { makeService } from '#device/service.ts';

/** Links out of the app, and into it. */
export interface DeviceLinks {
  /** Whether something on the phone opens such an address. */
  canOpen(url: string): Promise<boolean>;
  /** Fails when nothing opens it. */
  open(url: string): Promise<void>;
  /** Opens this app's page in the phone's settings, where its permissions are. */
  openAppSettings(): Promise<void>;
  /** The link that the app was started with, until it is forgotten. */
  readInitialUrl(): Promise<string | null>;
  /** It has been opened: a restart is no second tap on it. */
  forgetInitialUrl(): void;
  /** Links opened while the app runs. */
  onUrl(listen: (url: string) => void): () => void;
}

/** Addresses that leave the page alone: "javascript:" would run with the rights of the app. */
const openedOutside: ReadonlySet<string> = new Set([
  'http:',
  'https:',
  'mailto:',
  'tel:',
  'sms:',
  'geo:',
  'maps:',
  'market:',
  'itms-apps:',
]);

/** Apps that a phone may have: a browser can hand them an address, but can't know whether they are there. */
const otherMapsApps: ReadonlySet<string> = new Set(['comgooglemaps:', 'copilot:']);

const linkParameter = 'link';

function isOfKind(url: string, protocols: ReadonlySet<string>): boolean {
  return URL.canParse(url) && protocols.has(new URL(url).protocol);
}

function makeBrowserLinks(): DeviceLinks {
  return {
    canOpen: async (url) => isOfKind(url, openedOutside),
    async open(url) {
      const savedVideo = findSavedVideo(url);
      if (!savedVideo && !isOfKind(url, openedOutside) && !isOfKind(url, otherMapsApps))
        throw new Error(`Nothing on this phone opens ${url}`);
      const anchor = document.createElement('a');
      anchor.href = savedVideo ?? asReachableFromBrowser(url);
      anchor.target = '_blank';
      anchor.rel = 'noopener noreferrer';
      anchor.click();
    },
    async openAppSettings() {
      alertDialogs.current.show({
        title: 'App settings',
        message: "Permissions of this app are in the browser: press the icon beside the page's address.",
      });
    },
    readInitialUrl: async () => new URLSearchParams(window.location.search).get(linkParameter),
    forgetInitialUrl() {
      const address = new URL(window.location.href);
      if (!address.searchParams.has(linkParameter)) return;
      address.searchParams.delete(linkParameter);
      window.history.replaceState(window.history.state, '', address);
    },
    onUrl(listen) {
      // A link is opened in the running page by its fragment: "#link=..." loads nothing anew.
      const report = () => {
        const url = new URLSearchParams(window.location.hash.slice(1)).get(linkParameter);
        if (!url) return;
        // Used up: the same link can then be opened again.
        window.history.replaceState(null, '', window.location.pathname + window.location.search);
        listen(url);
      };
      window.addEventListener('hashchange', report);
      return () => window.removeEventListener('hashchange', report);
    },
  };
}

export const deviceLinks = makeService<DeviceLinks>(makeBrowserLinks);

/** Addresses that run code, or show what is on the phone, in place of leading somewhere. */
const unsafeProtocols: readonly string[] = ['javascript:', 'data:', 'vbscript:', 'blob:', 'file:'];

/** For an address that the backend has sent. Fails as `open` does, and for the kinds above on every phone. */
export async function openAddressFromBackend(url: string): Promise<void> {
  // The parser drops the blanks and control characters with which such an address can be disguised.
  if (!URL.canParse(url) || unsafeProtocols.includes(new URL(url).protocol)) throw new Error(`Refused to open ${url}`);
  await deviceLinks.current.open(url);
}
