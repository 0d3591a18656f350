/** Trailers from the backend or the disk. What a record lacks gets its empty value; one without an id is dropped. */
import type {
  DriverTrailer,
  DriverTrailerResult,
  OpenTrailerAssignment,
  TrailerResultMetadata,
} from '#driver/trailers/driver_trailers_types.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import {
  isFiniteNumber,
  isFlag,
  isRecord,
  isText,
  notRestored,
  readBy,
  restoreFields,
  restoreList,
} from '#frame/persistence/restored_values.ts';

/**
 * Stands in field by field for what a stored trailer lacks. Its id of 0 never reaches a result
 * through that, since readTrailerResults turns away a trailer without a finite id before
 * readTrailer runs.
 */
export const blankTrailer: DriverTrailer = {
  id: 0,
  name: '',
  licensePlate: '',
  deleted: false,
  dvirAllowed: false,
  dvirTemplateUuid: '',
  fallbackSoftTrailer: false,
  openTrailerAssignments: [],
};

export const blankTrailerMetadata: TrailerResultMetadata = {
  isCurrentlySelected: false,
  isPendingToggle: false,
  isSearchResult: false,
  isRouteAssigned: false,
};

/** No toggle is pending in what comes from outside. */
export function readTrailerResults(list: unknown): readonly DriverTrailerResult[] {
  // Returning an empty list from flatMap leaves out that one entry, so a single broken trailer
  // does not cost the driver the others.
  return restoreList(list, isRecord).flatMap(({ trailer, resultMetadata }) => {
    // The id is checked before the fields are restored. Otherwise several trailers without one
    // would all become trailer 0, and lookups by id, as in withPendingTogglesOf, would mix them
    // up.
    if (!isRecord(trailer) || !isFiniteNumber(trailer.id)) return [];
    return {
      trailer: readTrailer(trailer),
      resultMetadata: restoreFields(blankTrailerMetadata, resultMetadata, {
        isCurrentlySelected: isFlag,
        isPendingToggle: notRestored,
        isSearchResult: isFlag,
        isRouteAssigned: isFlag,
      }),
    };
  });
}

function readTrailer(record: StoredRecord): DriverTrailer {
  return restoreFields(blankTrailer, record, {
    id: isFiniteNumber,
    name: isText,
    licensePlate: isText,
    deleted: isFlag,
    dvirAllowed: isFlag,
    dvirTemplateUuid: isText,
    fallbackSoftTrailer: isFlag,
    openTrailerAssignments: readBy((sessions) => restoreList(sessions, isRecord).map(readSession)),
  });
}

/**
 * Unlike a trailer without an id, a session with gaps is kept: without a driverId it counts as
 * driver 0's.
 */
function readSession(record: StoredRecord): OpenTrailerAssignment {
  return restoreFields<OpenTrailerAssignment>({ driverId: 0, isPassenger: false, sessionUuid: '' }, record, {
    driverId: isFiniteNumber,
    isPassenger: isFlag,
    sessionUuid: isText,
  });
}
