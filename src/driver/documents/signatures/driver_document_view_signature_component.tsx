import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';

interface Props {
  /** A data URL or a file; empty while it is being fetched. */
  readonly signatureImageBase64: string;
  readonly error?: boolean | undefined;
}

/** Lies on white paper in both themes. */
function DriverDocumentViewSignature({ signatureImageBase64, error }: Props) {
  if (signatureImageBase64 && !error) {
    return (
      <GlobalImageComponent
        height="100%"
        resizeMode="contain"
        testID="driver-document-signature"
        uri={signatureImageBase64}
        width="100%"
      />
    );
  }
  return (
    <GlobalViewComponent style={centerContents}>
      {error ? (
        <GlobalTextComponent
          fontColor={colors.gray800}
          fontSize="small"
          id="driverDocuments-signatureField-cannotBeDisplayed"
          textAlign="center"
        />
      ) : (
        <GlobalSpinnerComponent fill={colors.blue} />
      )}
    </GlobalViewComponent>
  );
}

export const DriverDocumentViewSignatureComponent = makeDumbComponent({
  name: 'DriverDocumentViewSignature',
  component: DriverDocumentViewSignature,
  mocks: { signatureImageBase64: [''], error: [false, true] },
});
