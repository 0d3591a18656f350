import type { NotificationRequest, NotificationTap } from '#device/network/phone_host_protocol.ts';
import { drawNotifications } from '#device/notifications/notification_cards.ts';
import { makeService } from '#device/service.ts';

export interface ShownNotification {
  /** It takes the place of one with the same id. */
  readonly id: string;
  readonly title: string;
  readonly body: string;
  readonly onTap?: (() => void) | undefined;
}

/** Where the phone shows notifications, those that are pushed to it and those of the app itself. */
export interface NotificationDisplay {
  /** Asks the user once whether they may also show while he looks at something else. */
  requestPermission(): void;
  show(notification: ShownNotification): void;
  remove(id: string): void;
  removeAll(): void;
}

function makeBrowserNotificationDisplay(): NotificationDisplay {
  const shown = new Map<
    string,
    { readonly onTap: ShownNotification['onTap']; readonly ofBrowser: Notification | undefined }
  >();
  const draw = window.parent === window ? drawOverApp(tap) : drawBesideApp(tap);

  function remove(id: string): void {
    shown.get(id)?.ofBrowser?.close();
    shown.delete(id);
    draw({ type: 'phone:remove_notification', id });
  }

  function tap(id: string): void {
    const onTap = shown.get(id)?.onTap;
    remove(id);
    window.focus();
    onTap?.();
  }

  return {
    requestPermission() {
      if (window.Notification?.permission === 'default') void Notification.requestPermission();
    },
    show({ id, title, body, onTap }) {
      shown.set(id, { onTap, ofBrowser: showInBrowser(id, title, body, tap) });
      draw({ type: 'phone:notify', id, title, body });
    },
    remove,
    removeAll() {
      for (const id of [...shown.keys()]) remove(id);
      // Beside the app there may be some of its last run.
      draw({ type: 'phone:remove_notifications' });
    },
  };
}

function drawOverApp(onTap: (id: string) => void) {
  return drawNotifications(document.body.appendChild(document.createElement('div')), onTap);
}

function drawBesideApp(onTap: (id: string) => void) {
  window.addEventListener('message', ({ origin, data }: MessageEvent<NotificationTap | null>) => {
    if (origin === window.location.origin && data?.type === 'phone:notification_tapped') onTap(data.id);
  });
  return (request: NotificationRequest) => window.parent.postMessage(request, window.location.origin);
}

function showInBrowser(id: string, title: string, body: string, onTap: (id: string) => void): Notification | undefined {
  if (window.Notification?.permission !== 'granted') return undefined;
  try {
    return Object.assign(new Notification(title, { body, tag: id }), { onclick: () => onTap(id) });
  } catch {
    // Browsers on phones grant the permission, and then show only what a service worker asks for.
    return undefined;
  }
}

export const notificationDisplay = makeService<NotificationDisplay>(makeBrowserNotificationDisplay);
