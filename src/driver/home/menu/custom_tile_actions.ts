/*
 * Declares the two outcomes of opening a custom tile's address; the failure also carries the error
 * as text.
 */
import { makeSimpleActionCreator } from '#core/store/actions.ts';

// Both change no slice: analytics records them.

export const driverOpenedCustomTileUrl = makeSimpleActionCreator<{ readonly url: string }>(
  'DRIVER_OPENED_CUSTOM_TILE_URL',
);

export const driverFailedToOpenCustomTileUrl = makeSimpleActionCreator<{
  readonly url: string;
  readonly error: string;
}>('DRIVER_FAILED_TO_OPEN_CUSTOM_TILE_URL');
