/*
 * In-memory fakes for the notification screen, the schedule and the push client. The display and
 * the push client just record what the program asks. The schedule instead runs the logic of
 * `makeScheduledNotifications` over a list held here, so a test sees what that logic wrote.
 */
import type { NotificationDisplay, ShownNotification } from '#device/notifications/notification_display.ts';
import type { PushClient, PushOptions } from '#device/notifications/push_client.ts';
import type { ScheduledNotifications, WaitingNotification } from '#device/notifications/scheduled_notifications.ts';
import { makeScheduledNotifications } from '#device/notifications/scheduled_notifications.ts';

export interface FakeNotificationDisplay extends NotificationDisplay {
  /** What is on the screen now, by id. */
  readonly shown: ReadonlyMap<string, ShownNotification>;
}

export function makeFakeNotificationDisplay(): FakeNotificationDisplay {
  const shown = new Map<string, ShownNotification>();
  return {
    shown,
    requestPermission: () => undefined,
    // Showing an id again replaces the earlier notification, so the map holds one entry per id.
    show: (notification) => void shown.set(notification.id, notification),
    remove: (id) => void shown.delete(id),
    removeAll: () => shown.clear(),
  };
}

export interface FakeScheduledNotifications extends ScheduledNotifications {
  /** What is set and not yet due, the earliest first. */
  readonly waiting: () => readonly WaitingNotification[];
}

export function makeFakeScheduledNotifications(): FakeScheduledNotifications {
  let waiting: readonly WaitingNotification[] = [];
  const read = () => waiting;
  const write = (written: readonly WaitingNotification[]) => {
    waiting = written;
  };
  // The same `read` serves the logic and the test. Nothing is sorted here: the order is the one in
  // which the list was last written.
  return { ...makeScheduledNotifications({ read, write }), waiting: read };
}

/** Gives a token only when a test calls `onRegister` of one of the configurations. */
export interface FakePushClient extends PushClient {
  readonly configurations: PushOptions[];
  unregistrations: number;
  /**
   * Holding back sets this flag and nothing else; `configure` goes on recording meanwhile.
   */
  isHeldBack: boolean;
}

export function makeFakePushClient(): FakePushClient {
  const client: FakePushClient = {
    configurations: [],
    unregistrations: 0,
    isHeldBack: false,
    holdBack() {
      client.isHeldBack = true;
    },
    endHoldingBack() {
      client.isHeldBack = false;
    },
    resume: () => undefined,
    // The options are kept as passed, callbacks included, so a test can call them later.
    configure: (options) => void client.configurations.push(options),
    unregister() {
      client.unregistrations += 1;
    },
  };
  return client;
}
