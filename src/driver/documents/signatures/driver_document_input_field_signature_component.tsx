import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { SignaturePadView } from '#device/input/signature_pad_view.tsx';
import { orientationLock } from '#device/system/orientation_lock.ts';
import { selectDriverDocumentsCurrentDocument } from '#driver/documents/driver_documents_selectors.ts';
import {
  driverDocumentSignatureUpdateSignature,
  driverDocumentsSignatureFieldNameUpdate,
} from '#driver/documents/fields/document_field_actions.ts';
import { RequiredMark } from '#driver/documents/fields/driver_document_input_field_header_component.tsx';
import type { SignatureField } from '#driver/documents/model/document_types.ts';
import { SignatureSubField } from '#driver/documents/model/document_types.ts';
import { mockDocumentFields } from '#driver/documents/model/sample_documents.ts';
import {
  DriverDocumentInputFieldSignatureDisplayComponent,
  signatureBoxStyles,
} from '#driver/documents/signatures/driver_document_input_field_signature_display_component.tsx';
import { DriverDocumentInputFieldSignatureNameComponent } from '#driver/documents/signatures/driver_document_input_field_signature_name_component.tsx';
import { hasUnacceptedDrawing } from '#driver/documents/steps/document_step_selectors.ts';
import { selectDriverDocumentsCurrentFieldSubIndex } from '#driver/routes/driver_route_params_selectors.ts';
import { useStore } from '#frame/store_binding.tsx';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  readonly field: SignatureField;
  readonly multiStepIndex: number;
  readonly fieldSubIndex: number;
  readonly handleSignatureInput: (drawing: {
    readonly signatureBase64: string;
    readonly multiStepIndex: number;
  }) => void;
  readonly handleNameInput: (text: string) => void;
}

/** Asks first for the signer's name, then for his signature. An accepted signature is only shown. */
function DriverDocumentInputFieldSignature(props: Props) {
  const { field, fieldSubIndex, handleNameInput } = props;
  if (field.value.uuid) return <DriverDocumentInputFieldSignatureDisplayComponent field={field} />;
  if (fieldSubIndex === SignatureSubField.name)
    return <DriverDocumentInputFieldSignatureNameComponent field={field} handleNameInput={handleNameInput} />;
  return <Pad {...props} />;
}

function Pad({ field, multiStepIndex, handleSignatureInput, translate, theme }: Props) {
  const [padKey, setPadKey] = useState(0);
  usePadVisit(multiStepIndex);
  const draw = (signatureBase64: string) => handleSignatureInput({ signatureBase64, multiStepIndex });
  const clear = () => {
    draw('');
    setPadKey(1 - padKey);
  };
  return (
    <GlobalViewComponent style={styles.pad}>
      <GlobalViewComponent style={styles.titles}>
        <GlobalViewComponent style={flexOne}>
          <GlobalTextComponent fontSize="regular" numberOfLines={1}>
            {field.value.name}
          </GlobalTextComponent>
        </GlobalViewComponent>
        <GlobalViewComponent style={styles.label}>
          <GlobalTextComponent fontSize="large" fontWeight="bold" numberOfLines={1}>
            {field.details.label}
            {field.details.isARequiredField && <RequiredMark theme={theme} />}
          </GlobalTextComponent>
        </GlobalViewComponent>
        <GlobalTouchableComponent onPress={clear} style={styles.clear} testID="driver-document-clear-signature">
          <GlobalTextComponent fontColor={themedColors[theme].blue} fontSize="regular" id="reusable-verb-clear" />
        </GlobalTouchableComponent>
      </GlobalViewComponent>
      <GlobalViewComponent style={[signatureBoxStyles[theme].box, flexOne]}>
        <SignaturePadView
          key={padKey}
          onChange={draw}
          signerName={field.value.name}
          spokenName={translate('driverDocuments-signatureField-SignHere')}
          testID="driver-document-signature-pad"
        />
      </GlobalViewComponent>
      <GlobalTextComponent fontSize="xxs" id="driverDocuments-signatureField-defaultLegalText" />
    </GlobalViewComponent>
  );
}

/**
 * The screen stays in landscape while the pad shows, and a drawing that was not accepted goes with the pad. By then the
 * signature may be stored, or the document gone: so the store decides, not the last props.
 */
function usePadVisit(multiStepIndex: number): void {
  const store = useStore();
  useEffect(() => {
    const discardDrawing = () => {
      const field = selectDriverDocumentsCurrentDocument(store.getState())?.fields[multiStepIndex];
      if (hasUnacceptedDrawing(field))
        store.dispatch(driverDocumentSignatureUpdateSignature({ signatureBase64: '', multiStepIndex }));
    };
    // A restart brings back the drawing, but not onto the pad: nobody may accept what he can't see.
    discardDrawing();
    orientationLock.current.lockTo('landscape');
    return () => {
      discardDrawing();
      orientationLock.current.unlockAll();
    };
  }, [store, multiStepIndex]);
}

const styles = StyleSheet.create({
  pad: { flex: 1, gap: distances.xs, paddingHorizontal: distances.xl, paddingBottom: distances.xs },
  titles: { alignItems: 'center', flexDirection: 'row', gap: distances.xs, marginBottom: -distances.xs },
  label: { maxWidth: '50%' },
  clear: { alignItems: 'flex-end', flex: 1, paddingVertical: distances.small },
});

export const DriverDocumentInputFieldSignatureComponent = makeConnectedComponent({
  name: 'DriverDocumentInputFieldSignature',
  component: withTranslate(withTheme(DriverDocumentInputFieldSignature)),
  selectors: { fieldSubIndex: selectDriverDocumentsCurrentFieldSubIndex },
  mapDispatchToProps: {
    handleSignatureInput: driverDocumentSignatureUpdateSignature,
    handleNameInput: driverDocumentsSignatureFieldNameUpdate,
  },
  mocks: {
    field: [
      { ...mockDocumentFields.signature, value: { name: 'Pat Kim', uuid: null, signedAtMs: null } },
      mockDocumentFields.signature,
    ],
    multiStepIndex: [0],
    fieldSubIndex: Object.values(SignatureSubField),
  },
});
