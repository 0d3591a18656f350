/*
 * Chooses between the backend and a local vision server, for plain requests and for the websocket,
 * by the same developer's switch.
 */
import { WORKFORCE_LOCALHOST_BASE_URL } from '#connection/hosts/deployment_constants.ts';
import { selectGlobalCurrentHttpsUrl } from '#connection/session/connection_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectWorkforceVideoCurrentDevice } from '#workforce_video/routes/route_selectors.ts';
import { makeVisionServerPath } from '#workforce_video/streams/vision_server_urls.ts';
import { selectWorkforceVideoUseVisionServerLocalhost } from '#workforce_video/vision_server/vision_connection_selectors.ts';

const LOCAL_VISION_SERVER_URL = `http://${WORKFORCE_LOCALHOST_BASE_URL}`;

/** The host of playlists, downloads and the stream page's links. */
export const selectWorkforceVideoCurrentHttpsUrl = createSelector(
  'selectWorkforceVideoCurrentHttpsUrl',
  selectWorkforceVideoUseVisionServerLocalhost,
  selectGlobalCurrentHttpsUrl,
  (isLocal, backendUrl) => (isLocal ? LOCAL_VISION_SERVER_URL : backendUrl),
);

/**
 * Still has an http or https scheme; the reset command turns it into a websocket one.
 */
export const selectWorkforceVideoWebsocketConnectionUrl = createSelector(
  'selectWorkforceVideoWebsocketConnectionUrl',
  selectWorkforceVideoCurrentDevice,
  selectWorkforceVideoUseVisionServerLocalhost,
  selectGlobalCurrentHttpsUrl,
  (gateway, isLocal, backendUrl) => {
    // A device is needed even for the local server, whose address doesn't contain its id.
    if (!gateway) return null;
    // `graphql` is joined without a slash, so the path from `makeVisionServerPath` has to end in
    // one.
    return isLocal ? `${LOCAL_VISION_SERVER_URL}/graphql` : `${backendUrl}${makeVisionServerPath(gateway.id)}graphql`;
  },
);
