/** Presses that leave the app. Where the phone has nothing to open the address with, they do nothing. */
import { openAddressFromBackend } from '#device/system/links.ts';

export function callDriver(phone: string | null | undefined): () => void {
  return () => {
    if (phone) navigateToLink(`tel:${phone}`);
  };
}

export function navigateToLink(url: string): void {
  openAddressFromBackend(url).catch(() => undefined);
}
