/** The tile host and the static-map service. Both are somebody else's, and know no sessions. */

import { staticMapsKey } from '../../tiles/map_settings.ts';
import { fetchPicture } from '../../tiles/painter.ts';
import type { PictureOrder } from '../../tiles/picture_addresses.ts';
import { readRouteOrder, readTileOrder } from '../../tiles/picture_addresses.ts';
import type { CloudAnswer, CloudRoute } from '../server.ts';

export const routes: readonly CloudRoute[] = [
  {
    method: 'GET',
    path: '/tiles/:baseLayer/:zoom/:x/:file',
    answer({ path }) {
      // Without the seven characters of '/tiles/' the order reader gets "baseLayer/zoom/x/file" in
      // one piece, and judges it as a whole; the route's parameters aren't used.
      const order = readTileOrder(path.slice('/tiles/'.length));
      return order ? answerWithPicture(order) : { status: 404, body: 'There is no such tile' };
    },
  },
  {
    method: 'GET',
    path: '/maps/api/staticmap',
    answer({ query }) {
      // The key is checked first, so a request with a wrong key gets 403 even when its size or
      // places are missing too.
      if (query.get('key') !== staticMapsKey) return { status: 403, body: 'The key is not valid' };
      const order = readRouteOrder(query);
      return order ? answerWithPicture(order) : { status: 400, body: 'A size and at least one place are needed' };
    },
  },
];

/**
 * Both routes end here once their address has become an order. A client may keep the picture for
 * 86400 seconds, a day.
 */
async function answerWithPicture(order: PictureOrder): Promise<CloudAnswer> {
  return {
    headers: { 'content-type': 'image/png', 'cache-control': 'max-age=86400' },
    body: await fetchPicture(order),
  };
}
