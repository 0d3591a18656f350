/*
 * Holds the side effects that the connection reducer starts: one replaces the connection, the
 * other closes a given one.
 */
import { setCell, setDomain } from '#connection/hosts/service_hosts.ts';
import { selectGlobalCell, selectGlobalDomain } from '#connection/session/connection_selectors.ts';
import { Connection } from '#connection/transports/socket_connection.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { selectWorkforceVideoConnectionWebsocketConnection } from '#workforce_video/vision_server/vision_connection_selectors.ts';
import { selectWorkforceVideoWebsocketConnectionUrl } from '#workforce_video/vision_server/vision_host_selectors.ts';

export const workforceVideoResetWebsocketConnectionCommand = makeCommand(
  'workforceVideoResetWebsocketConnectionCommand',
  async (getState) => {
    const state = getState();
    // The store still holds this object until the new one arrives, and the reducer then calls
    // `close` on it again.
    selectWorkforceVideoConnectionWebsocketConnection(state)?.close();
    setCell(selectGlobalCell(state));
    setDomain(selectGlobalDomain(state));
    const url = selectWorkforceVideoWebsocketConnectionUrl(state);
    return new Connection(async () => {
      if (url === null) throw new Error('Workforce video websocket URL would be null.');
      return url.replace(/^http/, 'ws');
    });
  },
);

export function closeVisionConnectionCommand(connection: Connection): Command<void> {
  return makeCommand('closeVisionConnectionCommand', async () => connection.close());
}
