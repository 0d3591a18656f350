/** What a dispatcher does and sees, and what a truck does at the stops of its route. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { dispatcherOf } from '../cloud/demo/driver_messages.ts';
import { drivers } from '../cloud/demo/drivers.ts';
import { changeEta, enterStop, leaveStop, routesOfDriver } from '../cloud/dispatch/dispatch_routes.ts';
import type { DispatchSettings } from '../cloud/dispatch/dispatch_settings.ts';
import { changeDispatchSettings } from '../cloud/dispatch/dispatch_settings.ts';
import { channelOf, markRead, messagesOf, writeAsDriver, writeAsOffice } from '../cloud/dispatch/driver_messages.ts';
import { Refusal } from '../cloud/records.ts';
import { worldNowMs } from '../world_clock.ts';

interface OfStop {
  readonly dispatchJobId: number;
}

interface OfDriver {
  readonly driverId: number;
}

export const dispatchLevers = {
  // The bare name in the body is the imported function, since a key of an object literal makes no
  // binding; the lever does not call itself.
  enterStop: ({ dispatchJobId }: OfStop) => enterStop(dispatchJobId),
  leaveStop: ({ dispatchJobId }: OfStop) => leaveStop(dispatchJobId),
  changeEta({ dispatchJobId, inMinutes }: OfStop & { inMinutes: number }) {
    // Zero is accepted and puts the ETA at the present moment. Fractions, NaN and negative numbers
    // are refused before the route is touched.
    if (!Number.isInteger(inMinutes) || inMinutes < 0) throw new Refusal('An ETA takes whole minutes from now');
    // The lever takes a span but the route takes an instant: 15 minutes become the world's time
    // plus 900,000 ms.
    changeEta(dispatchJobId, worldNowMs() + inMinutes * MILLISECONDS_IN_MINUTE);
  },
  readRoutes: ({ driverId }: OfDriver) => routesOfDriver(driverId),
  setDispatchSettings: ({
    organizationId,
    settings,
  }: {
    organizationId: number;
    settings: Partial<DispatchSettings>;
  }) => changeDispatchSettings(organizationId, settings),

  /** The dispatcher who writes has read the messages above. */
  writeToDriver({ driverId, text }: OfDriver & { text: string }) {
    // The driver's record gives the organization, and that gives the dispatcher in whose name the
    // message is written.
    const message = writeAsOffice(dispatcherOf(drivers.get(driverId).organizationId), driverId, text);
    // The mark takes the message's own creation time and not a fresh reading of the clock, so it
    // reaches exactly as far as this message.
    markRead(driverId, 'orgLastMessageReadAtMs', message.createdAtMs);
    return message;
  },
  /** For a driver who has no phone in the story. */
  writeToOffice: ({ driverId, text }: OfDriver & { text: string }) =>
    writeAsDriver(drivers.get(driverId), text, worldNowMs()),
  // Each side of the channel has its own read mark, answered beside the messages so that a reader
  // can compare their times with it.
  readMessages: ({ driverId }: OfDriver) => ({
    driverReadAtMs: channelOf(driverId).driverLastMessageReadAtMs,
    officeReadAtMs: channelOf(driverId).orgLastMessageReadAtMs,
    messages: messagesOf(driverId),
  }),
};
