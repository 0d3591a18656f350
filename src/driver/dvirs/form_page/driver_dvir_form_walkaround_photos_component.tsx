/*
 * Shows one row of photo slots for the walk around the vehicle or trailer, under a header that is
 * marked as required when the settings say so. The slots come from the store in order, and a
 * picked or removed photo goes back as an action that names its slot by index. The slots' ids are
 * translation keys, translated here into the names that the row shows.
 */
import { GlobalMultiImageSelectRowComponent } from '#design_system/capture/global_multi_image_select_row_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { PickedImage } from '#design_system/images/media_uris.ts';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { selectDriverDvirFormWalkaroundPhotos } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { driverDvirDiscardPhoto, driverDvirPickPhoto } from '#driver/dvirs/form/dvir_photo_actions.ts';
import { selectDriverDvirWalkaroundPhotosAreRequired } from '#driver/dvirs/form/dvir_settings_selectors.ts';
import {
  defaultDvirTrailerWalkaroundSlots,
  defaultDvirVehicleWalkaroundSlots,
} from '#driver/dvirs/model/dvir_constants.ts';
import type { DvirWalkaroundSlot } from '#driver/dvirs/model/dvir_form_types.ts';
import { driverDvirCommonStyles } from '#driver/dvirs/rows/dvir_style_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  /**
   * A slot without a photo stays in the list with `image` undefined. The row is given one entry
   * for each slot, in this order, because the index is all that ties a photo to its slot: if empty
   * ones were filtered out, a photo could land in the wrong place.
   */
  readonly photos: readonly DvirWalkaroundSlot[];
  readonly photosAreRequired: boolean;
  readonly onPickPhoto: (index: number, image: PickedImage) => void;
  readonly onRemovePhoto: (index: number) => void;
}

function DriverDvirFormWalkaroundPhotos({ photos, photosAreRequired, onPickPhoto, onRemovePhoto, translate }: Props) {
  return (
    <>
      <GlobalSectionHeaderComponent required={photosAreRequired} title={translate('dvir-label-takeWalkaroundPhotos')} />
      <GlobalViewComponent style={driverDvirCommonStyles.photoRow} testID="driver-dvir-walkaround-photos">
        <GlobalMultiImageSelectRowComponent
          images={photos.map(({ id, image }) => ({ name: translate(id), image: image && { uri: image.uri } }))}
          onImageRemoved={onRemovePhoto}
          onImageReplaced={onPickPhoto}
        />
      </GlobalViewComponent>
    </>
  );
}

export const DriverDvirFormWalkaroundPhotosComponent = makeConnectedComponent({
  name: 'DriverDvirFormWalkaroundPhotos',
  component: withTranslate(DriverDvirFormWalkaroundPhotos),
  selectors: {
    photos: selectDriverDvirFormWalkaroundPhotos,
    photosAreRequired: selectDriverDvirWalkaroundPhotosAreRequired,
  },
  mapDispatchToProps: {
    // Only the uri of the picked image goes on. With the vehicle's default slots, index 2 is the
    // driver's side.
    onPickPhoto: (index: number, { uri }: PickedImage) =>
      driverDvirPickPhoto({ place: { kind: 'walkaround', index }, uri }),
    // Takes the place itself, where picking wraps it in an object beside the uri.
    onRemovePhoto: (index: number) => driverDvirDiscardPhoto({ kind: 'walkaround', index }),
  },
  mocks: {
    photos: [defaultDvirVehicleWalkaroundSlots, defaultDvirTrailerWalkaroundSlots],
    photosAreRequired: [false, true],
  },
});
