import { selectDriverCurrentDriver } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { notEmpty } from '#core/values/lists.ts';
import { selectDriverCarrierAssignment } from '#driver/carrier_assignments/driver_carrier_assignments_selectors.ts';
import type { DriverTrailersState } from '#driver/trailers/driver_trailers_state.ts';
import type { DriverTrailerResult } from '#driver/trailers/driver_trailers_types.ts';
import {
  getSignedInTrailers,
  isNewTrailerSignIn,
  isTrailerSignOut,
  isTrailerUiSelected,
  trailerHasConflictingOpenAssignments,
  withoutPendingToggles,
} from '#driver/trailers/trailer_results.ts';

export const selectDriverTrailersState = createSelector(
  'selectDriverTrailersState',
  selectState,
  ({ driverTrailers }) => driverTrailers,
);

export const selectDriverTrailersResults = createSelector(
  'selectDriverTrailersResults',
  selectDriverTrailersState,
  ({ results }) => results,
);

export const selectDriverTrailersResultsSearchTerm = createSelector(
  'selectDriverTrailersResultsSearchTerm',
  selectDriverTrailersState,
  ({ searchTerm }) => searchTerm,
);

export const selectDriverPersistableTrailers = createSelector(
  'selectDriverPersistableTrailers',
  selectDriverTrailersState,
  (state): DriverTrailersState => ({ ...state, results: withoutPendingToggles(state.results) }),
  { outputsAreEqual: deepEquals },
);

/** All that are shown as selected, those that the driver is signed into already among them. */
export const selectDriverTrailersToSignIn = createSelector(
  'selectDriverTrailersToSignIn',
  selectDriverTrailersResults,
  (results): readonly DriverTrailerResult[] => notEmpty(results.filter(isTrailerUiSelected)) ?? EMPTY_ARRAY,
);

/** A variable of the live query, as are the names and ids of the signed-in trailers below: equal lists stay the same object. */
export const selectDriverTrailersVisuallySelectedIds = createSelector(
  'selectDriverTrailersVisuallySelectedIds',
  selectDriverTrailersToSignIn,
  (results): readonly number[] => results.map(({ trailer }) => trailer.id),
  { outputsAreEqual: deepEquals },
);

export const selectDriverNumUiSelectedTrailers = createSelector(
  'selectDriverNumUiSelectedTrailers',
  selectDriverTrailersToSignIn,
  (results) => results.length,
);

export const selectDriverDeselectedTrailersToSignOutOf = createSelector(
  'selectDriverDeselectedTrailersToSignOutOf',
  selectDriverTrailersResults,
  (results): readonly DriverTrailerResult[] => notEmpty(results.filter(isTrailerSignOut)) ?? EMPTY_ARRAY,
);

export const selectDriverMadeNewTrailerSelections = createSelector(
  'selectDriverMadeNewTrailerSelections',
  selectDriverTrailersResults,
  (results) => results.some(({ resultMetadata }) => resultMetadata.isPendingToggle),
);

export const selectDriverSignedInTrailers = createSelector(
  'selectDriverSignedInTrailers',
  selectDriverTrailersResults,
  (results): readonly DriverTrailerResult[] => notEmpty(getSignedInTrailers(results)) ?? EMPTY_ARRAY,
);

export const selectDriverSignedInTrailerNames = createSelector(
  'selectDriverSignedInTrailerNames',
  selectDriverSignedInTrailers,
  (results): readonly string[] => results.map(({ trailer }) => trailer.name),
  { outputsAreEqual: deepEquals },
);

export const selectDriverSignedInTrailerIds = createSelector(
  'selectDriverSignedInTrailerIds',
  selectDriverSignedInTrailers,
  (results): readonly number[] => results.map(({ trailer }) => trailer.id),
  { outputsAreEqual: deepEquals },
);

/** Just picked, and held by another driver. */
export const selectDriverSignInTrailersWithConflicts = createSelector(
  'selectDriverSignInTrailersWithConflicts',
  selectDriverTrailersToSignIn,
  selectDriverCurrentDriver,
  (results, driver): readonly DriverTrailerResult[] => {
    if (!driver) return EMPTY_ARRAY;
    return (
      notEmpty(
        results.filter(
          (result) => isNewTrailerSignIn(result) && trailerHasConflictingOpenAssignments(driver.id, result),
        ),
      ) ?? EMPTY_ARRAY
    );
  },
);

export const selectDriverHasSignInTrailersToVerify = createSelector(
  'selectDriverHasSignInTrailersToVerify',
  selectDriverSignInTrailersWithConflicts,
  (conflicts) => conflicts.length > 0,
);

export const selectDriverTrailersForAssignmentsReview = createSelector(
  'selectDriverTrailersForAssignmentsReview',
  selectDriverTrailersResults,
  selectDriverCarrierAssignment,
  (results, assignment): readonly DriverTrailerResult[] =>
    notEmpty(results.filter(({ trailer }) => assignment?.trailerNames.includes(trailer.name))) ?? EMPTY_ARRAY,
);
