/** As in the object storage, the signature of the address is the right. */

import { vehicles } from '../demo/vehicles.ts';
import type { CloudRoute } from '../server.ts';
import { findAddressFault } from '../storage/objects.ts';
import { placeOfStill, stillPath } from '../vehicle_details/dashcam_stills.ts';
import { paintStill } from '../vehicle_details/still_painter.ts';

export const routes: readonly CloudRoute[] = [
  {
    method: 'GET',
    path: stillPath,
    answer({ params: { key = '' }, query }) {
      // Checked before the key is taken apart, so an address with a fault gets a 403 whether or
      // not its device exists.
      const fault = findAddressFault(placeOfStill(key), { method: 'GET' }, query);
      if (fault) return { status: 403, body: fault };
      // The key "12_1700000000000_driver" means device 12, that moment and the driver's lens. Any
      // other third part, or none, is painted as the forward view.
      const [deviceId, atMs, lens] = key.split('_');
      const device = vehicles.find(Number(deviceId));
      if (!device) return { status: 404, body: 'There is no such still' };
      return {
        headers: { 'content-type': 'image/svg+xml', 'cache-control': 'private, max-age=86400' },
        body: paintStill(device, Number(atMs), lens === 'driver' ? 'driver' : 'forward'),
      };
    },
  },
];
