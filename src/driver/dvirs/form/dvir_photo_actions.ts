import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DvirChecklistKind } from '#driver/dvirs/model/dvir_form_types.ts';

/** A walk-around slot, or the photos of a defect; there `uuid` names the one that is replaced or removed. */
export type DvirPhotoPlace =
  | { readonly kind: 'walkaround'; readonly index: number }
  | { readonly kind: DvirChecklistKind; readonly defectKey: string; readonly uuid?: string | undefined };

/** What the screens dispatch. The form changes once the photo's upload has been made or removed. */
export const driverDvirPickPhoto = makeSimpleActionCreator<{ readonly place: DvirPhotoPlace; readonly uri: string }>(
  'DRIVER_DVIR_PICK_PHOTO',
);
export const driverDvirDiscardPhoto = makeSimpleActionCreator<DvirPhotoPlace>('DRIVER_DVIR_DISCARD_PHOTO');
