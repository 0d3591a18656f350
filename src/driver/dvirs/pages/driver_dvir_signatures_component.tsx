import { StyleSheet } from 'react-native';
import { GlobalSignatureComponent } from '#design_system/capture/global_signature_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { mockDvirListEntry } from '#driver/dvirs/model/dvir_mocks.ts';
import type { DvirListEntry } from '#driver/dvirs/model/dvir_report_types.ts';
import { prettyDate } from '#driver/dvirs/model/dvir_rules.ts';
import { DriverDvirFormHeader } from '#driver/dvirs/rows/driver_dvir_form_header_component.tsx';
import { driverDvirCommonStyles } from '#driver/dvirs/rows/dvir_style_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props {
  readonly dvir: DvirListEntry;
  readonly templateSchedule: string | undefined;
  readonly hasGbLocale: boolean;
  readonly hasCaLocale: boolean;
}

/** The author's, and the two that later reports add. Nothing is signed here. */
function DriverDvirSignatures({
  dvir,
  templateSchedule,
  hasGbLocale,
  hasCaLocale,
  ...look
}: Props & ThemedProps & TranslateProps) {
  const author = dvir.authorDriver?.name || dvir.authorUser?.email;
  const hasStatement = dvir.hasCaSignatureRow && templateSchedule;
  return (
    <GlobalViewComponent style={driverDvirCommonStyles.paddingBottom}>
      <SignatureField
        {...look}
        name={author}
        signedAtMs={author ? dvir.logAtMs : 0}
        statement={
          hasStatement
            ? look.translate('dvir-certifyAndSubmitMessage-ca', { templateName: templateSchedule })
            : undefined
        }
        testID="driver-dvir-signature-author"
        titleId={hasCaLocale ? 'dvir-label-authorSignatureCa-2' : 'dvir-label-authorSignature'}
      />
      <SignatureField
        {...look}
        name={dvir.nextSafeDvirDriver?.name || dvir.nextSafeDvirUser?.email}
        signedAtMs={dvir.nextSafeDvirSignedAtMs}
        testID="driver-dvir-signature-agent"
        titleId="dvir-label-mechanicSignature"
      />
      {!hasGbLocale && (
        <SignatureField
          {...look}
          name={dvir.nextDriver?.name}
          signedAtMs={dvir.nextDriverSignedAtMs}
          testID="driver-dvir-signature-next-driver"
          titleId="dvir-label-nextDriverSignature"
        />
      )}
    </GlobalViewComponent>
  );
}

interface FieldProps extends ThemedProps, TranslateProps {
  readonly titleId: string;
  readonly name: string | undefined;
  /** 0: not signed. */
  readonly signedAtMs: number;
  readonly statement?: string | undefined;
  readonly testID: string;
}

function SignatureField({ titleId, name = '', signedAtMs, statement, testID, theme, translate }: FieldProps) {
  return (
    <GlobalViewComponent testID={testID}>
      <DriverDvirFormHeader id={titleId} />
      <GlobalViewComponent style={[driverDvirCommonStyles.inset, styles.body]}>
        {statement && <GlobalTextComponent dangerouslyInjectUntranslatedText={statement} fontSize="small" />}
        {signedAtMs ? (
          <GlobalSignatureComponent
            signature={name}
            subheader={translate('dvir-label-signedAt', { formattedDate: prettyDate(signedAtMs) })}
          />
        ) : (
          <GlobalTextComponent fontColor={themedColors[theme].gray500} fontSize="regular" id="dvir-label-notSigned" />
        )}
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ body: { gap: distances.xs, marginTop: -distances.small } });

export const DriverDvirSignaturesComponent = makeDumbComponent<Props>({
  name: 'DriverDvirSignatures',
  component: withTranslate(withTheme(DriverDvirSignatures)),
  mocks: {
    dvir: [mockDvirListEntry, { ...mockDvirListEntry, hasCaSignatureRow: true }],
    templateSchedule: ['Schedule 1'],
    hasGbLocale: [false, true],
    hasCaLocale: [false, true],
  },
});
