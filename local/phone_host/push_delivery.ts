import type { WebSocket } from 'ws';
import type { PushMessage } from '#device/network/phone_host_protocol.ts';
import { undeliveredPushes } from '../cloud/push_messages.ts';
import { onRecordsChanged } from '../cloud/records.ts';
import { hasInternet, watchFaults } from '../faults.ts';
import type { Phone } from '../phones.ts';

/** Hands a phone what the cloud has for its token: at once, or when the phone has a network again. */
export function deliverPushes(phone: Phone, token: string, page: WebSocket): void {
  function deliver(): void {
    if (!hasInternet(phone) || page.readyState !== page.OPEN) return;
    for (const { token: addressee, ...message } of undeliveredPushes.all()) {
      if (addressee !== token) continue;
      page.send(JSON.stringify(message satisfies PushMessage));
      undeliveredPushes.remove(message.id);
    }
  }
  page.on('close', onRecordsChanged(deliver));
  watchFaults(phone, page, deliver);
  deliver();
}
