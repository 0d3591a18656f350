import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { pickPhoto } from '#design_system/capture/pick_photo.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { getUriFromImagePickerResponse } from '#design_system/images/media_uris.ts';
import type { AddedPicture, RemovedPicture } from '#driver/documents/fields/document_field_actions.ts';
import {
  driverHandleMediaUploadFieldAddImage,
  driverHandleMediaUploadFieldRemoveImage,
} from '#driver/documents/fields/document_field_actions.ts';
import { FieldFrame } from '#driver/documents/fields/field_parts.tsx';
import type { MediaUploadField } from '#driver/documents/model/document_types.ts';
import { mockDocumentFields } from '#driver/documents/model/sample_documents.ts';
import { DriverDocumentPictureGridComponent } from '#driver/documents/pictures/driver_document_picture_grid_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly field: MediaUploadField;
  readonly multiStepIndex: number;
  readonly onAddImage: (picture: AddedPicture) => void;
  readonly onRemoveImage: (picture: RemovedPicture) => void;
}

const photoLimits = { maxWidth: 2000, maxHeight: 2000, quality: 0.7 };

function DriverDocumentInputFieldMediaUpload({ field, multiStepIndex, onAddImage, onRemoveImage, translate }: Props) {
  const addPhoto = async () => {
    const photo = await pickPhoto(translate, { ...photoLimits, title: translate('imagePicker-label-selectPhoto') });
    const imageUri = photo && getUriFromImagePickerResponse(photo).uri;
    if (imageUri) onAddImage({ multiStepIndex, imageUri });
  };
  return (
    <FieldFrame details={field.details}>
      <GlobalButtonComponent
        label={{ id: 'driverDocuments-photoField-addPhotos' }}
        onPress={() => void addPhoto()}
        testID="driver-document-add-photos"
      />
      <DriverDocumentPictureGridComponent
        onRemove={(imgIndex) => onRemoveImage({ multiStepIndex, imgIndex })}
        pictures={field.value.values}
      />
    </FieldFrame>
  );
}

export const DriverDocumentInputFieldMediaUploadComponent = makeConnectedComponent({
  name: 'DriverDocumentInputFieldMediaUpload',
  component: withTranslate(DriverDocumentInputFieldMediaUpload),
  selectors: {},
  mapDispatchToProps: {
    onAddImage: driverHandleMediaUploadFieldAddImage,
    onRemoveImage: driverHandleMediaUploadFieldRemoveImage,
  },
  mocks: { field: [mockDocumentFields.mediaUpload], multiStepIndex: [0] },
});
