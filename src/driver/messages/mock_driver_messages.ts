/** A channel for the gallery and for tests. */

import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { DriverMessage } from '#driver/messages/driver_messages_types.ts';

const LAST_MS = Date.UTC(2024, 5, 3, 13);

/** One an hour, from the office and from the driver in turn. */
export function makeMockMessages(count: number, driverId: number): readonly DriverMessage[] {
  return Array.from({ length: count }, (_, i) => ({
    createdAtMs: LAST_MS - (count - 1 - i) * MILLISECONDS_IN_HOUR,
    ...(i % 2 === 0
      ? {
          senderUserId: 7001,
          senderDriverId: null,
          senderName: 'Ines Carter',
          messageBody: 'Use dock 4, see example.com/yard',
        }
      : { senderUserId: null, senderDriverId: driverId, senderName: 'Maria Lopez', messageBody: 'On my way.' }),
  }));
}
