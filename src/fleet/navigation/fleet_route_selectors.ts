import { createSelector } from '#core/selectors.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { korvaneFleetPathMatcher } from '#navigation/path_matchers.ts';

/** The page that was asked for, whether or not it may be shown yet. */
const selectFleetRequestedRoute = createSelector(
  'selectFleetRequestedRoute',
  selectGlobalCurrentPath,
  korvaneFleetPathMatcher,
);

/** The pictures that the lightbox shows; nothing when the address is damaged. */
export const selectFleetCurrentImageURI = createSelector(
  'selectFleetCurrentImageURI',
  selectFleetRequestedRoute,
  ({ routeParams: { uri } }): readonly string[] | undefined => {
    if (!uri) return undefined;
    try {
      return uri.split('/').map(decodeURIComponent);
    } catch {
      return undefined;
    }
  },
);
