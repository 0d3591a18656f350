/** What the flags of a trailer's result mean, and how they change. */

import { deepEquals } from '#core/values/deep_equality.ts';
import type { DriverTrailerResult, TrailerResultMetadata } from '#driver/trailers/driver_trailers_types.ts';

type Results = readonly DriverTrailerResult[];

export function isTrailerUiSelected({ resultMetadata }: DriverTrailerResult): boolean {
  return resultMetadata.isCurrentlySelected !== resultMetadata.isPendingToggle;
}

export function isNewTrailerSignIn({ resultMetadata }: DriverTrailerResult): boolean {
  return !resultMetadata.isCurrentlySelected && resultMetadata.isPendingToggle;
}

export function isTrailerSignOut({ resultMetadata }: DriverTrailerResult): boolean {
  return resultMetadata.isCurrentlySelected && resultMetadata.isPendingToggle;
}

export function trailerHasConflictingOpenAssignments(driverId: number, { trailer }: DriverTrailerResult): boolean {
  const [first] = trailer.openTrailerAssignments;
  return first !== undefined && first.driverId !== driverId;
}

export function getSignedInTrailers(results: Results): Results {
  return results.filter(({ resultMetadata }) => resultMetadata.isCurrentlySelected);
}

export function searchTrailerIsInResults(text: string, results: Results): boolean {
  const searched = text.toLowerCase();
  return results.some(({ trailer }) => trailer.name.toLowerCase() === searched);
}

/** The driver is signed into exactly these trailers, and no toggle is left. */
export function genOptimisticSignInResults(results: Results, ids: readonly number[]): Results {
  return changeTrailerFlags(results, ({ trailer }) => ({
    isCurrentlySelected: ids.includes(trailer.id),
    isPendingToggle: false,
  }));
}

/** Whatever else the driver has just picked or dropped goes on waiting for its commit. */
export function genOptimisticSignInSingleTrailer(results: Results, trailerId: number): Results {
  return changeTrailerFlags(results, ({ trailer }) =>
    trailer.id === trailerId ? { isCurrentlySelected: true, isPendingToggle: false } : {},
  );
}

export function withoutPendingToggles(results: Results): Results {
  return changeTrailerFlags(results, () => ({ isPendingToggle: false }));
}

/** A toggle means "the opposite of now": where the backend has made the change meanwhile, it would undo it. */
export function withPendingTogglesOf(former: Results, results: Results): Results {
  const formerFlags = new Map(former.map(({ trailer, resultMetadata }) => [trailer.id, resultMetadata]));
  return changeTrailerFlags(results, ({ trailer, resultMetadata }) => {
    const before = formerFlags.get(trailer.id);
    return before
      ? { isPendingToggle: before.isPendingToggle && before.isCurrentlySelected === resultMetadata.isCurrentlySelected }
      : {};
  });
}

/** A result whose flags stay is the same object, and so is the list where all do. */
export function changeTrailerFlags(
  results: Results,
  changesOf: (result: DriverTrailerResult) => Partial<TrailerResultMetadata>,
): Results {
  const changed = results.map((result) => {
    const resultMetadata = { ...result.resultMetadata, ...changesOf(result) };
    return deepEquals(resultMetadata, result.resultMetadata) ? result : { ...result, resultMetadata };
  });
  return changed.every((result, i) => result === results[i]) ? results : changed;
}
