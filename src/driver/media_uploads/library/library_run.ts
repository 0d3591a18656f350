/** What the media library knows only for as long as the program runs. */
import type { Dispatch, GetState } from '#core/store/actions.ts';
import { makeService } from '#device/service.ts';
import type { DriverMediaByUuid } from '#driver/media_uploads/media_upload_types.ts';

export interface LibraryRun {
  /** The library's only way to the backend. Undefined until it is started. */
  store?: { readonly getState: GetState; readonly dispatch: Dispatch };
  backoffCounter: number;
  /** Settles when all accesses to the stored records that were asked for so far have ended. */
  lastAccess: Promise<unknown>;
  /** The stored records, as the latest access has left them. */
  records: DriverMediaByUuid;
  hasRead: boolean;
  /** The uuids that are being presigned or uploaded. */
  readonly underWay: Set<string>;
}

export function makeLibraryRun(): LibraryRun {
  return {
    backoffCounter: 1,
    lastAccess: Promise.resolve(),
    records: {},
    hasRead: false,
    underWay: new Set(),
  };
}

export const libraryRun = makeService(makeLibraryRun);

/** The pass that is scheduled keeps its time. */
export function resetDriverMediaUploadBackoff(): void {
  libraryRun.current.backoffCounter = 1;
}
