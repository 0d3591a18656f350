/** Trailers as the driver's list has them. */

import type { DriverTrailerResult, TrailerResultMetadata } from '#driver/trailers/driver_trailers_types.ts';
import { blankTrailer, blankTrailerMetadata } from '#driver/trailers/trailer_records.ts';
import { getDriverId1, getDriverId2 } from '#mocks/mock_identities_constants.ts';

/** Free and untouched, but for what is named. */
export function makeMockTrailerResult(
  id: number,
  name: string,
  { heldBy, ...flags }: Partial<TrailerResultMetadata> & { readonly heldBy?: readonly number[] } = {},
): DriverTrailerResult {
  const openTrailerAssignments = (heldBy ?? []).map((driverId) => ({
    driverId,
    isPassenger: false,
    sessionUuid: `session-${id}-${driverId}`,
  }));
  return {
    resultMetadata: { ...blankTrailerMetadata, ...flags },
    trailer: { ...blankTrailer, id, name, dvirAllowed: true, openTrailerAssignments },
  };
}

const signedIn = { isCurrentlySelected: true, heldBy: [getDriverId1()] };

const results = [
  makeMockTrailerResult(9001, 'Reefer 4', signedIn),
  makeMockTrailerResult(9002, 'Reefer 7', signedIn),
  makeMockTrailerResult(9003, 'Flatbed 2'),
  makeMockTrailerResult(9004, 'Flatbed 9'),
  makeMockTrailerResult(9005, 'Tanker 1'),
  makeMockTrailerResult(9006, 'Van 12', { isRouteAssigned: true }),
];

/** Just picked, and each held by another driver. */
export const mockConflictingTrailerResults = ['T1', 'T2', 'T3'].map((name, i) =>
  makeMockTrailerResult(9101 + i, name, { isPendingToggle: true, heldBy: [getDriverId2()] }),
);

export const mockDriverTrailersState = { isTruncated: false, searchTerm: '', results };

export const mockDriverTrailersStates = {
  signedIn: mockDriverTrailersState,
  nothingSelected: { ...mockDriverTrailersState, results: results.slice(2) },
  searched: { ...mockDriverTrailersState, searchTerm: 'flat' },
  truncated: { ...mockDriverTrailersState, isTruncated: true },
  pendingToggles: {
    ...mockDriverTrailersState,
    results: [
      makeMockTrailerResult(9001, 'Reefer 4', { ...signedIn, isPendingToggle: true }),
      makeMockTrailerResult(9003, 'Flatbed 2', { isPendingToggle: true }),
    ],
  },
  heldByAnother: {
    ...mockDriverTrailersState,
    results: [...results, makeMockTrailerResult(9007, 'Van 30', { heldBy: [getDriverId2()] })],
  },
  conflicting: { ...mockDriverTrailersState, results: mockConflictingTrailerResults },
};
