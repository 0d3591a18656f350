/*
 * Opens the address of a custom tile and records how that went. A failure is recorded first and
 * then shown to the driver in an alert; it does not reach the caller, so a press handler need not
 * wait for the promise.
 */
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Dispatch } from '#core/store/actions.ts';
import { messageOf } from '#core/texts/error_messages.ts';
import { openAddressFromBackend } from '#device/system/links.ts';
import { driverFailedToOpenCustomTileUrl, driverOpenedCustomTileUrl } from '#driver/home/menu/custom_tile_actions.ts';

export async function openCustomTileUrl(url: string, dispatch: Dispatch): Promise<void> {
  try {
    await openAddressFromBackend(url);
    // Comes after the await, so an address that fails to open is not recorded as opened.
    dispatch(driverOpenedCustomTileUrl({ url }));
  } catch (error) {
    dispatch(driverFailedToOpenCustomTileUrl({ url, error: messageOf(error) }));
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        title: { id: 'url-unable-to-open' },
        subtitle: { id: 'customTiles-url-error' },
        buttons: [{ label: { id: 'reusable-interjection-okAllCaps' }, color: 'primary' }],
        dismissOnPressMask: true,
      }),
    );
  }
}
