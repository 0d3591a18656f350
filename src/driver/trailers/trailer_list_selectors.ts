/** What the trailer picker lists, and the trailer that it offers to create. */

import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import {
  selectDriverOrgDriverTrailerCreationEnabled,
  selectDriverOrgMaxNumSelectableTrailers,
} from '#driver/organization/driver_organization_selectors.ts';
import {
  selectDriverHasTrailerSearchQuery,
  selectDriverNameOfTrailerToCreate,
  selectDriverTrailerSelectionSearchQuery,
  selectDriverTrailerSelectionShowSelectedOnly,
} from '#driver/trailers/driver_trailer_selection_selectors.ts';
import {
  selectDriverNumUiSelectedTrailers,
  selectDriverTrailersResults,
  selectDriverTrailersResultsSearchTerm,
} from '#driver/trailers/driver_trailers_selectors.ts';
import type { CreateTrailerVariables, DriverTrailerResult } from '#driver/trailers/driver_trailers_types.ts';
import { makeTrailerListSections } from '#driver/trailers/trailer_list_sections.ts';
import { isTrailerUiSelected, searchTrailerIsInResults } from '#driver/trailers/trailer_results.ts';
import {
  selectDriverHasAssignmentsPage,
  selectDriverHasBackendTrailerSearch,
} from '#frame/feature_flags/driver_features_selectors.ts';

export const selectDriverTrailersToShow = createSelector(
  'selectDriverTrailersToShow',
  selectDriverTrailersResults,
  selectDriverTrailerSelectionShowSelectedOnly,
  selectDriverTrailerSelectionSearchQuery,
  (results, showSelectedOnly, searchQuery): readonly DriverTrailerResult[] => {
    const searched = searchQuery.toLowerCase();
    const found = results.filter(({ trailer }) => trailer.dvirAllowed && trailer.name.toLowerCase().includes(searched));
    return showSelectedOnly ? found.filter(isTrailerUiSelected) : found;
  },
);

export const selectDriverResultsSearchQueryMatchesCurrentSearchQuery = createSelector(
  'selectDriverResultsSearchQueryMatchesCurrentSearchQuery',
  selectDriverHasBackendTrailerSearch,
  selectDriverTrailersResultsSearchTerm,
  selectDriverTrailerSelectionSearchQuery,
  (hasBackendSearch, searchTerm, searchQuery) => !hasBackendSearch || searchTerm === searchQuery,
);

export const selectDriverSearchTrailerExistsInResults = createSelector(
  'selectDriverSearchTrailerExistsInResults',
  selectDriverTrailerSelectionSearchQuery,
  selectDriverTrailersResults,
  searchTrailerIsInResults,
);

export const selectDriverTrailerListSectionItems = createSelector(
  'selectDriverTrailerListSectionItems',
  selectDriverTrailersToShow,
  selectDriverTrailerSelectionShowSelectedOnly,
  selectDriverResultsSearchQueryMatchesCurrentSearchQuery,
  selectDriverHasTrailerSearchQuery,
  selectDriverSearchTrailerExistsInResults,
  selectDriverOrgDriverTrailerCreationEnabled,
  selectDriverHasBackendTrailerSearch,
  (trailers, showSelectedOnly, isAnswered, hasQuery, exists, isCreationEnabled, hasBackendSearch) =>
    makeTrailerListSections({
      trailers,
      showSelectedOnly,
      hasQuery,
      isAnswered,
      hasBackendSearch,
      mayCreate: Boolean(isCreationEnabled) && !exists,
    }),
);

export const selectDriverNewlyCreatedTrailer = createSelector(
  'selectDriverNewlyCreatedTrailer',
  selectDriverTrailersResults,
  selectDriverNameOfTrailerToCreate,
  (results, name) => results.find(({ trailer }) => trailer.name === name),
);

export const selectDriverCreateTrailerVariables = createSelector(
  'selectDriverCreateTrailerVariables',
  selectDriverOrgId,
  selectDriverHasAssignmentsPage,
  selectDriverNameOfTrailerToCreate,
  selectDriverTrailerSelectionSearchQuery,
  selectDriverCurrentVehicleId,
  (orgId, hasAssignmentsPage, nameToCreate, searchQuery, lastAssociatedVehicleId): CreateTrailerVariables | null => {
    const trailerName = hasAssignmentsPage ? nameToCreate : searchQuery;
    return orgId && trailerName ? { orgId, trailerName, tagIds: null, lastAssociatedVehicleId } : null;
  },
);

/** Whether the organization allows one more trailer than are shown as selected. */
export const selectDriverMaySelectAnotherTrailer = createSelector(
  'selectDriverMaySelectAnotherTrailer',
  selectDriverOrgMaxNumSelectableTrailers,
  selectDriverNumUiSelectedTrailers,
  (maximum, count) => !maximum || count < maximum,
);
