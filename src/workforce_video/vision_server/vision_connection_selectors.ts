/*
 * Reads the connection slice of the store; the other selectors build on the first one, so the
 * slice's key is written only here.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectWorkforceVideoConnectionState = createSelector(
  'selectWorkforceVideoConnectionState',
  selectState,
  (state) => state.workforceVideoConnection,
);

export const selectWorkforceVideoUseVisionServerLocalhost = createSelector(
  'selectWorkforceVideoUseVisionServerLocalhost',
  selectWorkforceVideoConnectionState,
  (state) => state.useVisionServerLocalhost,
);

export const selectWorkforceVideoConnectionWebsocketConnection = createSelector(
  'selectWorkforceVideoConnectionWebsocketConnection',
  selectWorkforceVideoConnectionState,
  (state) => state.connection,
);

/**
 * True as soon as a connection object is stored, which doesn't tell whether its socket is open.
 */
export const selectWorkforceVideoHasWsConnection = createSelector(
  'selectWorkforceVideoHasWsConnection',
  selectWorkforceVideoConnectionWebsocketConnection,
  (connection) => connection !== null,
);
