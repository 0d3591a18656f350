import { createSelector } from '#core/store/selectors.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { designSystemPathMatcher } from '#navigation/path_matchers.ts';

export const selectDesignSystemCurrentRoute = createSelector(
  'selectDesignSystemCurrentRoute',
  selectGlobalCurrentPath,
  designSystemPathMatcher,
);

export interface StyleGuideIndex {
  readonly section: number;
  /** Undefined in an address that names a section alone. */
  readonly item: number | undefined;
}

/** Where the shown item stands in the list of all items. */
export const selectDesignSystemCurrentStyleGuide = createSelector(
  'selectDesignSystemCurrentStyleGuide',
  selectDesignSystemCurrentRoute,
  ({ routeParams }): StyleGuideIndex => {
    const [section = 0, item] = (routeParams.id || '0/0').split('/').map((part) => Number(part) || 0);
    return { section, item };
  },
);
