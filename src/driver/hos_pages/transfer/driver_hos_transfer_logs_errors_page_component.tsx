/*
 * Shows the errors found in the logs as a bulleted list of translated sentences. The selector
 * supplies numeric reason codes, a table maps each to a translation key, and a code without an
 * entry gets a general text. The page changes nothing itself: the arrow and the OK button both
 * just go back.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { selectDriverHosTransferLogsVettedErrors } from '#driver/hos/transfer/driver_hos_transfer_logs_selectors.ts';
import { DatafileTransferValidationReasonCode } from '#hos_rules/log_transfer_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { TranslationKey } from '#localization/translations/english.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  /**
   * Null means there is no result to show, which differs from an empty array, a result without
   * errors.
   */
  readonly vettedErrors: readonly number[] | null;
  readonly onGoBack: () => void;
}

/**
 * A short name for the enum, used for the table's keys and the mocks.
 */
const Reason = DatafileTransferValidationReasonCode;

/**
 * Keyed by plain number because the codes arrive as numbers and need not be among these. A lookup
 * that finds nothing gives undefined at run time, which is what the fallback text is for. A new
 * reason needs an entry here to get a sentence of its own.
 */
const textsByReason: Readonly<Record<number, TranslationKey>> = {
  [Reason.CarrierDotNumberMissing]: 'hos-transfer-logs-carrierDotNumberMissing',
  [Reason.CarrierDotNumberOutOfRange]: 'hos-transfer-logs-carrierDotNumberOutOfRange',
  [Reason.CarrierNameMissing]: 'hos-transfer-logs-carrierNameMissing',
  [Reason.CarrierTimezoneOutOfRange]: 'hos-transfer-logs-carrierTimezoneOutOfRange',
  [Reason.DriverDotNumberOutOfRange]: 'hos-transfer-logs-driverDotNumberOutOfRange',
  [Reason.VehicleActivityMissing]: 'hos-transfer-logs-vehicleActivityMissing',
  [Reason.DriverLicenseStateMissing]: 'hos-transfer-logs-driverLicenseStateMissing',
  [Reason.DriverLicenseStateInvalid]: 'hos-transfer-logs-driverLicenseStateInvalid',
  [Reason.DriverLicenseNumberMissing]: 'hos-transfer-logs-driverLicenseNumberMissing',
  [Reason.DriverLicenseNumberInvalid]: 'hos-transfer-logs-driverLicenseNumberInvalid',
  [Reason.DriverTimezoneOutOfRange]: 'hos-transfer-logs-driverTimezoneOutOfRange',
};

/** What the office has to put right before an authority accepts the logs. */
function DriverHosTransferLogsErrorsPage({ vettedErrors, onGoBack, translate }: Props) {
  // Null draws nothing at all, not even the navigation bar. An empty array is truthy and passes,
  // giving the heading without any bullets.
  if (!vettedErrors) return null;
  // Codes are shown in the order received and are not merged, so a code that comes twice gets two
  // bullets. The index is the key for that reason: the code itself would then give two siblings
  // the same key.
  return (
    <GlobalPageComponent testID="driver-hos-transfer-logs-errors-page">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onGoBack}
        title={translate('hos-transfer-logs-errors-title')}
      />
      <ScrollView contentContainerStyle={styles.list}>
        <GlobalTextComponent
          fontSize="regular"
          fontWeight="medium"
          id="hos-transfer-logs-errors-subtitle"
          lineHeight="regular"
        />
        {vettedErrors.map((code, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a code may come twice, and the list never changes its order
          <GlobalViewComponent key={i} style={styles.row}>
            <GlobalTextComponent fontSize="regular" lineHeight="regular">
              •
            </GlobalTextComponent>
            <GlobalTextComponent
              fontSize="regular"
              id={textsByReason[code] ?? 'hos-transfer-logs-unknown-error'}
              lineHeight="regular"
              styleOverrideDesignSystemWithDesignerApproval={styles.text}
            />
          </GlobalViewComponent>
        ))}
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-interjection-okSentenceCase' },
          onPress: onGoBack,
          testID: 'driver-hos-transfer-logs-errors-okButton',
        }}
      />
    </GlobalPageComponent>
  );
}

/**
 * `flex: 1` gives the sentence the width left beside the bullet, so a long one wraps there instead
 * of running past the edge of the row.
 */
const styles = StyleSheet.create({
  list: { gap: distances.regular, padding: distances.xl },
  row: { flexDirection: 'row', gap: distances.xs },
  text: { flex: 1 },
});

/**
 * The codes come from the same selector that the transfer options alert uses, so the list here
 * matches the errors that alert reacts to. The mocks include null, for which the page draws
 * nothing.
 */
export const DriverHosTransferLogsErrorsPageComponent = makeConnectedComponent({
  name: 'DriverHosTransferLogsErrorsPage',
  component: withTranslate(DriverHosTransferLogsErrorsPage),
  selectors: { vettedErrors: selectDriverHosTransferLogsVettedErrors },
  mapDispatchToProps: { onGoBack: popNavigationCallback },
  mocks: { vettedErrors: [[Reason.CarrierDotNumberMissing, Reason.DriverLicenseStateInvalid, 99], null] },
});
