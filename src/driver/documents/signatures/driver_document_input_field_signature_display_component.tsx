import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { signaturePaperColor } from '#device/input/signature_pad_view.tsx';
import { FieldFrame } from '#driver/documents/fields/field_parts.tsx';
import type { SignatureField } from '#driver/documents/model/document_types.ts';
import { mockDocumentFields } from '#driver/documents/model/sample_documents.ts';
import { DriverDocumentViewSignatureComponent } from '#driver/documents/signatures/driver_document_view_signature_component.tsx';

function DriverDocumentInputFieldSignatureDisplay({ field, theme }: { readonly field: SignatureField } & ThemedProps) {
  return (
    <FieldFrame details={field.details}>
      <GlobalTextComponent fontSize="regular" numberOfLines={1}>
        {field.value.name}
      </GlobalTextComponent>
      <GlobalViewComponent style={[signatureBoxStyles[theme].box, styles.box]}>
        <DriverDocumentViewSignatureComponent error={field.error} signatureImageBase64={field.signatureBase64} />
      </GlobalViewComponent>
      <GlobalViewComponent style={styles.consent}>
        <GlobalIconComponent
          set="MaterialIcon"
          name="check-circle"
          color={themedColors[theme].green}
          size={iconSizes.medium}
        />
        <GlobalViewComponent style={flexOne}>
          <GlobalTextComponent fontSize="xs" id="driverDocuments-signatureField-defaultLegalText" />
        </GlobalViewComponent>
      </GlobalViewComponent>
    </FieldFrame>
  );
}

export const signatureBoxStyles = createThemedObject((themed) =>
  StyleSheet.create({
    box: {
      backgroundColor: signaturePaperColor,
      borderColor: themed.gray300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.small,
      overflow: 'hidden',
    },
  }),
);

const styles = StyleSheet.create({ box: { height: 240 }, consent: { flexDirection: 'row', gap: distances.xs } });

export const DriverDocumentInputFieldSignatureDisplayComponent = makeDumbComponent({
  name: 'DriverDocumentInputFieldSignatureDisplay',
  component: withTheme(DriverDocumentInputFieldSignatureDisplay),
  mocks: { field: [mockDocumentFields.signature, { ...mockDocumentFields.signature, error: true }] },
});
