/*
 * Names the events of the vision server connection; a reset leads to a command, whose result
 * returns as the second action.
 */
import type { Connection } from '#connection/transports/socket_connection.ts';
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

/** Connects to the current camera's gateway, in place of the former one. */
export const workforceVideoConnectionResetConnection = makePayloadlessActionCreator(
  'WORKFORCE_VIDEO_CONNECTION_RESET_CONNECTION',
);
export const workforceVideoConnectionGotConnection = makeSimpleActionCreator<Connection>(
  'WORKFORCE_VIDEO_CONNECTION_GOT_CONNECTION',
);
/**
 * Changes only the flag: a connection that exists keeps its address until the next reset.
 */
export const workforceVideoChangeUseVisionServerLocalhost = makeSimpleActionCreator<boolean>(
  'WORKFORCE_VIDEO_CHANGE_USE_VISION_SERVER_LOCALHOST',
);
