/*
 * Takes a device from shipment to use. Shipping a gateway answers a serial, and the other levers
 * find their device by such a serial. Connecting and advancing need a device that can be found,
 * while reading accepts that there is none.
 */
import type { BoxTraits } from '../cloud/demo/shipments.ts';
import { shipGatewayBox } from '../cloud/demo/shipments.ts';
import type { Vehicle } from '../cloud/demo/vehicles.ts';
import { papersOf } from '../cloud/equipment/vehicle_papers.ts';
import { findDeviceBySerial } from '../cloud/installs/activations.ts';
import { Refusal } from '../cloud/records.ts';
import type { DashcamStep } from '../dashcam/dashcam_setup.ts';
import { bringDashcamTo } from '../dashcam/dashcam_setup.ts';
import { connectGateway } from '../gateway/new_gateway.ts';
import { worldNowMs } from '../world_clock.ts';

/**
 * For levers that must act on a device. `readInstalledVehicle` searches by itself, because an
 * unknown serial is an ordinary answer there and not a refusal.
 */
function getDevice(serial: string): Vehicle {
  const device = findDeviceBySerial(serial);
  if (!device) throw new Refusal(`No device has the serial ${serial}`, 'not found');
  return device;
}

export const installLevers = {
  /** Answers its serial. */
  shipGateway: (traits: BoxTraits) => shipGatewayBox(traits).serial,
  connectGateway: ({ serial }: { serial: string }) => connectGateway(getDevice(serial), worldNowMs()),
  /** Plugged in, connected, paired, ready: it is brought as far as the named step. */
  advanceDashcam({ serial, to }: { serial: string; to: DashcamStep }) {
    bringDashcamTo(getDevice(serial), to, worldNowMs());
  },
  /** Null while nobody has activated it. */
  readInstalledVehicle({ serial }: { serial: string }) {
    const device = findDeviceBySerial(serial);
    // The plate comes from the vehicle's papers and overrides one in the device's own record.
    return device ? { ...device, licensePlate: papersOf(device).licensePlate } : null;
  },
};
