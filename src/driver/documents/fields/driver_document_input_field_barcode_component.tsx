import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { GlobalCameraBarcodeScannerComponent } from '#design_system/capture/global_camera_barcode_scanner_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { deviceIdentity } from '#device/system/identity.ts';
import type { AddedBarcode, EditedBarcode, RemovedBarcode } from '#driver/documents/fields/document_field_actions.ts';
import {
  driverHandleBarcodeFieldAddBarcode,
  driverHandleBarcodeFieldEditBarcode,
  driverHandleBarcodeFieldRemoveBarcode,
} from '#driver/documents/fields/document_field_actions.ts';
import { CameraLayer, ClearableInput, FieldFrame } from '#driver/documents/fields/field_parts.tsx';
import type { BarcodeField, DocumentBarcode } from '#driver/documents/model/document_types.ts';
import { mockDocumentFields } from '#driver/documents/model/sample_documents.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  readonly field: BarcodeField;
  readonly multiStepIndex: number;
  readonly onAddBarcode: (barcode: AddedBarcode) => void;
  readonly onEditBarcode: (barcode: EditedBarcode) => void;
  readonly onRemoveBarcode: (barcode: RemovedBarcode) => void;
}

function DriverDocumentInputFieldBarcode(props: Props) {
  const { field, multiStepIndex, theme } = props;
  const [isScanning, setIsScanning] = useState(false);
  if (isScanning) return <Scanner {...props} onClose={() => setIsScanning(false)} />;
  return (
    <FieldFrame details={field.details}>
      <GlobalButtonComponent
        label={{ id: 'driverDocuments-barcodeField-scanBarcode' }}
        onPress={() => setIsScanning(true)}
        testID="driver-document-scan-barcode"
      />
      {field.value.barcodes.map(({ barcodeValue }, barcodeIndex) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the text changes while it is typed, and may stand there twice
        <GlobalViewComponent key={barcodeIndex} style={styles.entry}>
          <GlobalViewComponent style={flexOne}>
            <ClearableInput
              autoCapitalize="none"
              autoCorrect={false}
              onChangeText={(typed) => props.onEditBarcode({ multiStepIndex, barcodeIndex, barcodeValue: typed })}
              testID={`driver-document-barcode-${barcodeIndex}`}
              value={barcodeValue}
            />
          </GlobalViewComponent>
          <GlobalTouchableComponent
            onPress={() => props.onRemoveBarcode({ multiStepIndex, barcodeIndex })}
            style={styles.remove}
            testID={`driver-document-remove-barcode-${barcodeIndex}`}
          >
            <GlobalIconComponent
              set="MaterialIcon"
              name="cancel"
              color={readableColors[theme].red}
              size={iconSizes.medium}
            />
          </GlobalTouchableComponent>
        </GlobalViewComponent>
      ))}
    </FieldFrame>
  );
}

function Scanner({ multiStepIndex, onAddBarcode, onClose, translate }: Props & { readonly onClose: () => void }) {
  const [read, setRead] = useState<DocumentBarcode>();
  const accept = () => {
    if (read) onAddBarcode({ multiStepIndex, ...read });
    onClose();
  };
  return (
    <CameraLayer onDismiss={onClose}>
      <GlobalCameraBarcodeScannerComponent
        buttonLabel={translate('reusable-verb-accept')}
        displayBarcodeBorderOverlay={false}
        onChange={({ data, type }) => setRead({ barcodeValue: data, barcodeType: type })}
        onDismiss={onClose}
        // iOS starts the app anew when a permission changes; on Android the driver returns to the field.
        onPermissionSettingsNavigation={deviceIdentity.current.operatingSystem === 'android' ? onClose : undefined}
        onSubmit={accept}
        prompt={translate('driverDocuments-barcodeField-pointCameraAtBarcode')}
        value={read?.barcodeValue}
      />
    </CameraLayer>
  );
}

const styles = StyleSheet.create({
  entry: { alignItems: 'center', flexDirection: 'row' },
  remove: { marginRight: -distances.small, padding: distances.small },
});

export const DriverDocumentInputFieldBarcodeComponent = makeConnectedComponent({
  name: 'DriverDocumentInputFieldBarcode',
  component: withTranslate(withTheme(DriverDocumentInputFieldBarcode)),
  selectors: {},
  mapDispatchToProps: {
    onAddBarcode: driverHandleBarcodeFieldAddBarcode,
    onEditBarcode: driverHandleBarcodeFieldEditBarcode,
    onRemoveBarcode: driverHandleBarcodeFieldRemoveBarcode,
  },
  mocks: { field: [mockDocumentFields.barcode], multiStepIndex: [0] },
});
