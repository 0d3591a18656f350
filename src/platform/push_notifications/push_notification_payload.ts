import { deviceIdentity } from '#device/system/identity.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import { isRecord, isText, restoreFields } from '#frame/persistence/restored_values.ts';

export interface PushNotificationPayload {
  readonly message: { readonly title?: string; readonly subtitle?: string; readonly body?: string };
  /** What the sender has added for the app. */
  readonly data: Readonly<Record<string, unknown>>;
  /** It arrived while the app was in front. */
  readonly foreground: boolean;
  /** The user tapped it. */
  readonly userInteraction: boolean;
}

/** One shape for what the two systems deliver. */
export function makePushNotificationPayload(notification: unknown): PushNotificationPayload {
  const { data: custom, ...fields } = isRecord(notification) ? notification : {};
  const data = isRecord(custom) ? custom : {};
  const foreground = fields.foreground === true;
  if (deviceIdentity.current.operatingSystem === 'ios') {
    const alert = isRecord(data.aps) ? data.aps.alert : undefined;
    // There the app hears of a notification only when it is opened.
    return {
      message: readMessage(isRecord(alert) ? alert : { body: alert }),
      data: { ...data },
      foreground,
      userInteraction: true,
    };
  }
  return {
    message: readMessage({ title: fields.title, body: fields.message }),
    data: { ...fields, ...data },
    foreground,
    userInteraction: fields.userInteraction === true,
  };
}

function readMessage(texts: StoredRecord): PushNotificationPayload['message'] {
  return restoreFields<PushNotificationPayload['message']>({}, texts, {
    title: isText,
    subtitle: isText,
    body: isText,
  });
}
