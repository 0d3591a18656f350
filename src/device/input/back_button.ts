import { backKeyMessage, leaveAppMessage } from '#device/network/phone_host_protocol.ts';
import { makeService } from '#device/service.ts';

/** What the phone itself draws over the app is asked before the app, whatever the app has opened beneath it since. */
type BackButtonLayer = 'app' | 'phone';

/** The phone's back button. */
export interface BackButton {
  /**
   * `handle` says whether it took the press; the handler added last is asked first. The returned function removes it.
   * A press that nobody takes leaves the app.
   */
  onPress(handle: () => boolean, layer?: BackButtonLayer): () => void;
}

/** The shared rule of the phone and of its stand-in: whether somebody took the press. */
export function pressBack(handlers: ReadonlySet<() => boolean>): boolean {
  return [...handlers].reverse().some((handle) => handle());
}

interface HistoryState {
  readonly isBackGuard?: boolean;
}

const hasGuard = () => (window.history.state as HistoryState | null)?.isBackGuard === true;

/**
 * Puts a step on top of the page for the browser's back to take away. The first touch does it. A frame keeps its
 * touches to itself, so a component that fills the screen with one calls this before.
 */
export function guardBrowserBack(): void {
  if (!hasGuard()) window.history.pushState({ isBackGuard: true } satisfies HistoryState, '');
}

/** For the Escape key of a frame, which this page doesn't hear. */
export function relayEscapeKey(): void {
  window.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', cancelable: true }));
}

/**
 * Escape, the key drawn beside the phone, and the browser's own back. The last one leaves the page, so one step lies
 * on top of the page for it to take away.
 */
function makeBrowserBackButton(): BackButton {
  const handlers = { app: new Set<() => boolean>(), phone: new Set<() => boolean>() };

  function press(): void {
    if (pressBack(handlers.phone) || pressBack(handlers.app)) return;
    if (window.parent !== window) window.parent.postMessage(leaveAppMessage, window.location.origin);
    else window.history.go(hasGuard() ? -2 : -1);
  }

  window.addEventListener('keydown', (event) => {
    // An Escape that ends the choice of a letter, or that somebody took already, is no press.
    if (event.key !== 'Escape' || event.defaultPrevented || event.isComposing) return;
    event.preventDefault();
    press();
  });
  window.addEventListener('message', (event) => {
    if (event.source === window.parent && event.origin === window.location.origin && event.data === backKeyMessage) {
      press();
    }
  });
  window.addEventListener('popstate', () => {
    // A link that is opened by the page's fragment arrives as such a step too.
    if (hasGuard() || window.location.hash) return;
    press();
    guardBrowserBack();
  });
  // Browsers skip steps that a page added before anybody touched it.
  window.addEventListener('pointerdown', guardBrowserBack, { capture: true });
  window.addEventListener(
    'keydown',
    ({ key }) => {
      // Escape doesn't count as a touch, and a step on top of a frame's own would bar the frame's way back.
      if (key !== 'Escape') guardBrowserBack();
    },
    { capture: true },
  );

  return {
    onPress(handle, layer = 'app') {
      handlers[layer].add(handle);
      return () => {
        handlers[layer].delete(handle);
      };
    },
  };
}

export const backButton = makeService<BackButton>(makeBrowserBackButton);
