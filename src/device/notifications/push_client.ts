import { followHost } from '#device/network/host_socket.ts';
import type { PushMessage } from '#device/network/phone_host_protocol.ts';
import { pushPath } from '#device/network/phone_host_protocol.ts';
import { notificationDisplay } from '#device/notifications/notification_display.ts';
import { makeService } from '#device/service.ts';
import { appStateReports } from '#device/system/app_state.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceRandom } from '#device/system/random.ts';

export interface PushOptions {
  /** Called at any later time, and again whenever the token changes. */
  readonly onRegister: (record: { readonly token?: string } | undefined) => Promise<void>;
  /** Gets what the system delivers, which has another shape on each; also the one that was tapped before this call. */
  readonly onNotification?: ((notification: unknown) => void) | undefined;
}

/** The phone's line to the push service. Whoever knows the token can have a notification shown. */
export interface PushClient {
  /** At the start: a phone that has a token shows what is sent to it, whether or not the app configures again. */
  resume(): void;
  /** Asks for the permission and for a token. The callbacks take the place of those before. */
  configure(options: PushOptions): void;
  /** While a stranger has the phone in hand, what is sent to it waits. */
  holdBack(): void;
  /** What has waited is shown, or dropped when it was meant for somebody who has gone. */
  endHoldingBack(isShown: boolean): void;
  /** The token is void from now on. */
  unregister(): void;
}

/** What the system hands to an app. On iOS it does so only when the user opens the notification. */
function makeDelivery({ id, title, body, data }: PushMessage, isTapped: boolean): unknown {
  const foreground = appStateReports.current.read() === 'active';
  if (deviceIdentity.current.operatingSystem === 'android') {
    return { id, title, message: body, data, foreground, userInteraction: isTapped };
  }
  return isTapped ? { data: { ...data, aps: { alert: { title, body } } }, foreground } : undefined;
}

function makeBrowserPushClient(): PushClient {
  const { bundleId } = deviceIdentity.current;
  const tokenKey = `push_token/${bundleId}`;
  let options: PushOptions | undefined;
  let unheardTap: unknown;
  let stopListening: (() => void) | undefined;
  let heldBack: PushMessage[] | undefined;

  function receive(message: PushMessage): void {
    if (heldBack) return void heldBack.push(message);
    const onTap = () => {
      if (options) options.onNotification?.(makeDelivery(message, true));
      else unheardTap = makeDelivery(message, true);
    };
    notificationDisplay.current.show({ id: message.id, title: message.title, body: message.body, onTap });
    const arrival = makeDelivery(message, false);
    if (arrival) options?.onNotification?.(arrival);
  }

  function listen(token: string): void {
    stopListening ??= followHost(pushPath(bundleId, token), receive);
  }

  /** Where the browser keeps nothing, or its disk is full, a token holds for as long as the page lives. */
  let heldToken: string | null = null;

  function readToken(): string | null {
    try {
      heldToken = localStorage.getItem(tokenKey) ?? heldToken;
    } catch {
      // The browser keeps nothing: the held token counts.
    }
    return heldToken;
  }

  function keepToken(token: string | null): void {
    heldToken = token;
    try {
      if (token) localStorage.setItem(tokenKey, token);
      else localStorage.removeItem(tokenKey);
    } catch {
      // The browser keeps nothing, or its disk is full.
    }
  }

  // Somebody clears the site's data while the app runs: the next start would show him nothing of what is sent.
  window.addEventListener('storage', ({ key }) => {
    if (key === null && heldToken) keepToken(heldToken);
  });

  return {
    resume() {
      const token = readToken();
      if (token) listen(token);
    },
    configure(given) {
      options = given;
      notificationDisplay.current.requestPermission();
      const token = readToken() ?? deviceRandom.current.uuid();
      keepToken(token);
      listen(token);
      queueMicrotask(() => {
        // No crash: between two organizations there is none to register with, and the app configures again.
        given.onRegister({ token }).catch((error: unknown) => console.warn(error));
        if (unheardTap) given.onNotification?.(unheardTap);
        unheardTap = undefined;
      });
    },
    holdBack() {
      heldBack ??= [];
    },
    endHoldingBack(isShown) {
      const waiting = heldBack ?? [];
      heldBack = undefined;
      if (isShown) for (const message of waiting) receive(message);
    },
    unregister() {
      stopListening?.();
      stopListening = undefined;
      options = undefined;
      keepToken(null);
      // The next person to hold the phone must not read them.
      notificationDisplay.current.removeAll();
    },
  };
}

export const pushClient = makeService<PushClient>(makeBrowserPushClient);
