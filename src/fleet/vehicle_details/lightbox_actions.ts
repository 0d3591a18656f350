/*
 * Navigates to the lightbox on a path built from the given addresses.
 */
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { lightboxPath } from '#navigation/path_matchers.ts';

export function navigateToLightbox(urls: readonly string[]) {
  return globalNavigate({ destination: lightboxPath(urls), direction: 'none' });
}
