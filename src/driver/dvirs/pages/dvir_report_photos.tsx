import { useEffect, useEffectEvent, useState } from 'react';
import { EMPTY_OBJECT } from '#core/store/selectors.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import type { DvirRecord } from '#driver/dvirs/model/dvir_report_types.ts';
import type { DvirPhotoUris } from '#driver/dvirs/reports/dvir_photo_fetch_commands.ts';
import { fetchDvirPhotos } from '#driver/dvirs/reports/dvir_photo_fetch_commands.ts';
import type { DriverMediaByUuid } from '#driver/media_uploads/media_upload_types.ts';
import {
  DriverMediaUploadStringTypeDVIR,
  DriverMediaUploadStringTypeDVIRDefectPhoto,
} from '#driver/media_uploads/media_upload_types.ts';

/**
 * The files of a report's photos, by uuid. The queue knows only those taken on this phone; the older library downloads
 * the others, once for each opening of the page.
 */
export function useDvirReportPhotos(
  dvir: DvirRecord,
  useQueue: boolean,
  mediaUploads: DriverMediaByUuid,
): (uuid: string) => string | undefined {
  const [fetched, setFetched] = useState<DvirPhotoUris>(EMPTY_OBJECT);

  const fetchAll = useEffectEvent(async () => {
    if (useQueue) return;
    const { orgId, walkaroundPhotos, vehicleDefects, trailerDefects } = dvir;
    const ofWalkaround = await fetchDvirPhotos(
      orgId,
      walkaroundPhotos.map(({ uuid }) => uuid),
      DriverMediaUploadStringTypeDVIR,
    );
    setFetched(ofWalkaround);
    const firstPhotos = [...vehicleDefects, ...trailerDefects].map(({ defectPhotos }) => defectPhotos[0]?.uuid);
    setFetched({
      ...ofWalkaround,
      ...(await fetchDvirPhotos(orgId, firstPhotos, DriverMediaUploadStringTypeDVIRDefectPhoto)),
    });
  });
  useEffect(() => void fetchAll(), []);

  return (uuid) => (useQueue ? ownEntry(mediaUploads, uuid)?.uri : ownEntry(fetched, uuid)) || undefined;
}
