import { selectDriverIsImpersonationMode } from '#accounts/driver_auth_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { createSelector } from '#core/store/selectors.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import type { DriverMediaUploadRecord } from '#driver/media_uploads/media_upload_types.ts';

const selectSlice = ({ driverMediaUpload }: RootState) => driverMediaUpload;

export const selectDriverMediaUploads = createSelector(
  'selectDriverMediaUploads',
  selectSlice,
  ({ driverMedia }) => driverMedia,
);

export const selectDriverMediaUploadQueue = createSelector(
  'selectDriverMediaUploadQueue',
  selectSlice,
  ({ driverMediaUploadQueue }) => driverMediaUploadQueue,
);

export const selectDriverMediaUploadCurrentlyUploading = createSelector(
  'selectDriverMediaUploadCurrentlyUploading',
  selectSlice,
  ({ currentlyUploading }) => currentlyUploading,
);

export const selectDriverMediaUploadIsCurrentlyUploading = createSelector(
  'selectDriverMediaUploadIsCurrentlyUploading',
  selectDriverMediaUploadCurrentlyUploading,
  (entries) => entries.length > 0,
);

/**
 * The time of the next check moves every few seconds, and would have all records written each time. One that is long past will
 * do. The version before goes by it, and would never check without any, or with 0.
 */
export const selectDriverPersistableMediaUploads = createSelector(
  'selectDriverPersistableMediaUploads',
  selectSlice,
  (queue) => ({ ...queue, nextCheckQueueTime: 1 }),
  { outputsAreEqual: shallowEqual },
);

/** Support staff in a driver's place only try things out. */
export function asTakenNow(state: RootState, record: DriverMediaUploadRecord): DriverMediaUploadRecord {
  return selectDriverIsImpersonationMode(state) ? { ...record, isVisit: true } : record;
}
