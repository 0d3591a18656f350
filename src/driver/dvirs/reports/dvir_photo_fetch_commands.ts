import { EMPTY_OBJECT } from '#core/store/selectors.ts';
import { truthyGuard } from '#core/values/lists.ts';
import { mediaLibrary } from '#driver/media_uploads/library/media_library_commands.ts';

/** Files on the phone, by the uuids of their photos. */
export type DvirPhotoUris = Readonly<Record<string, string>>;

/** From the older library, which downloads what the phone lacks. All or none: one failure hides the whole group. */
export async function fetchDvirPhotos(
  orgId: number,
  uuids: readonly (string | undefined)[],
  mediaType: string,
): Promise<DvirPhotoUris> {
  try {
    const records = await Promise.all(
      uuids.filter(truthyGuard).map((uuid) => mediaLibrary.get(orgId, uuid, mediaType)),
    );
    return Object.fromEntries(records.map(({ uuid, uri }) => [uuid, uri]));
  } catch {
    // Without a network, or before its author's phone has sent it: placeholders stand for the pictures.
    return EMPTY_OBJECT;
  }
}
