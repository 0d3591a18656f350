/** A truck's gateway as it really is, between `cab.ts` and the phone: what it says is lost, late, repeated or nonsense. */

import { webSocketUrl } from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import type { VgGpsEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { VgMessageType } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import type { DriverApp } from '../apps/driver_app.ts';

/** What becomes of the samples of a message. Undefined for a message that is lost. */
export type Spoil = (events: readonly VgGpsEvent[]) => { events: readonly VgGpsEvent[]; delayMs?: number } | undefined;

/** From now on, for each socket that the app opens. The phone must be in a cab already. */
export function spoilGateway(app: DriverApp, spoil: Spoil): void {
  const { sockets, clock } = app.phone;
  const open = sockets.onOpened;
  sockets.onOpened = (socket) => {
    if (socket.url === webSocketUrl) {
      const deliver = socket.deliver;
      socket.deliver = (text) => {
        const message = JSON.parse(String(text));
        if (message.Type !== VgMessageType.EVENTS) return deliver(text);
        const spoilt = spoil(message.Events);
        if (!spoilt) return;
        const said = JSON.stringify({ ...message, Events: spoilt.events });
        if (spoilt.delayMs) clock.setTimeout(() => deliver(said), spoilt.delayMs);
        else deliver(said);
      };
    }
    open(socket);
  };
}

export function withSample(event: VgGpsEvent, data: Partial<VgGpsEvent['Data']>): VgGpsEvent {
  return { ...event, Data: { ...event.Data, ...data } };
}
