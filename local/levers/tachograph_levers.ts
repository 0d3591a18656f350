/** What a driver does at the tachograph in his cab. */

import type { TachographActivity } from '#driver/eu_hos/eu_hos_constants.ts';
import { tachographActivityStatuses } from '#driver/eu_hos/eu_hos_constants.ts';
import { drivers } from '../cloud/demo/drivers.ts';
import { euStatusesOf } from '../cloud/eu_hours/eu_statuses.ts';
import { cardHolderIn, writeToCard } from '../cloud/eu_hours/tachograph_cards.ts';
import { sessionsOfVehicle } from '../cloud/hours/vehicle_sessions.ts';

interface OfTachograph {
  readonly vehicleId: number;
}

export const tachographLevers = {
  /** The card of the driver who is signed in to the vehicle, unless another is named. It begins with "other work". */
  insertTachographCard({ vehicleId, driverId }: OfTachograph & { driverId?: number }) {
    // The last session that is still open and not a passenger's; an `endMs` of 0 means open.
    const signedIn = sessionsOfVehicle(vehicleId).findLast(({ endMs, isPassenger }) => !endMs && !isPassenger);
    // With no driver named and nobody signed in, 0 is looked up, and the check below treats
    // finding nobody like a driver without a card number.
    const driver = drivers.find(driverId ?? signedIn?.driverId ?? 0);
    if (!driver?.tachographCardNumber) throw new Error('Nobody in this vehicle has a tachograph card');
    const holderId = cardHolderIn(vehicleId);
    // Inserting a card that is already in does nothing; writing again would set its activity back
    // to "WORK".
    if (holderId === driver.id) return;
    // A tachograph holds one card here, so another driver's card must be ejected first.
    if (holderId) throw new Error(`The card of ${drivers.get(holderId).name} is in this tachograph`);
    writeToCard(driver.id, vehicleId, 'WORK');
  },
  ejectTachographCard({ vehicleId }: OfTachograph) {
    const holderId = cardHolderIn(vehicleId);
    // Vehicle 0 records that the card is in no tachograph. Ejecting from an empty one is no error.
    if (holderId) writeToCard(holderId, 0, 'BREAK/REST');
  },
  setTachographActivity({ vehicleId, activity }: OfTachograph & { activity: TachographActivity }) {
    if (!Object.hasOwn(tachographActivityStatuses, activity)) throw new Error(`No tachograph records "${activity}"`);
    // The activity is written to the card and not to the vehicle, so without a holder there is
    // nowhere to record it.
    const holderId = cardHolderIn(vehicleId);
    if (!holderId) throw new Error('There is no card in this tachograph');
    writeToCard(holderId, vehicleId, activity);
  },
  readEuStatuses: ({ driverId }: { driverId: number }) => euStatusesOf(driverId),
};
