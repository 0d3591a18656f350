import { useState } from 'react';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { AddedPicture, RemovedPicture } from '#driver/documents/fields/document_field_actions.ts';
import {
  driverHandleScannedDocumentFieldAddImage,
  driverHandleScannedDocumentFieldRemoveImage,
} from '#driver/documents/fields/document_field_actions.ts';
import { CameraLayer, FieldFrame } from '#driver/documents/fields/field_parts.tsx';
import type { ScannedDocumentField } from '#driver/documents/model/document_types.ts';
import { mockDocumentFields } from '#driver/documents/model/sample_documents.ts';
import { DriverDocumentDocumentScanningCameraComponent } from '#driver/documents/pictures/driver_document_document_scanning_camera_component.tsx';
import { DriverDocumentPictureGridComponent } from '#driver/documents/pictures/driver_document_picture_grid_component.tsx';

interface Props {
  readonly field: ScannedDocumentField;
  readonly multiStepIndex: number;
  readonly onAddDriverDocumentImage: (picture: AddedPicture) => void;
  readonly onRemoveDriverDocumentImage: (picture: RemovedPicture) => void;
}

function DriverDocumentInputFieldScannedDocument({
  field,
  multiStepIndex,
  onAddDriverDocumentImage,
  onRemoveDriverDocumentImage,
}: Props) {
  const [isCameraOpen, setIsCameraOpen] = useState(false);
  const closeCamera = () => setIsCameraOpen(false);
  if (isCameraOpen) {
    return (
      <CameraLayer onDismiss={closeCamera}>
        <DriverDocumentDocumentScanningCameraComponent
          onDismiss={closeCamera}
          onSubmit={(imageUri) => onAddDriverDocumentImage({ multiStepIndex, imageUri })}
        />
      </CameraLayer>
    );
  }
  return (
    <FieldFrame details={field.details}>
      <GlobalButtonComponent
        label={{ id: 'mediaUpload-label-addPage' }}
        onPress={() => setIsCameraOpen(true)}
        testID="driver-document-add-page"
      />
      <DriverDocumentPictureGridComponent
        onRemove={(imgIndex) => onRemoveDriverDocumentImage({ multiStepIndex, imgIndex })}
        pictures={field.value.values}
      />
    </FieldFrame>
  );
}

export const DriverDocumentInputFieldScannedDocumentComponent = makeConnectedComponent({
  name: 'DriverDocumentInputFieldScannedDocument',
  component: DriverDocumentInputFieldScannedDocument,
  selectors: {},
  mapDispatchToProps: {
    onAddDriverDocumentImage: driverHandleScannedDocumentFieldAddImage,
    onRemoveDriverDocumentImage: driverHandleScannedDocumentFieldRemoveImage,
  },
  mocks: { field: [mockDocumentFields.scannedDocument], multiStepIndex: [0] },
});
