/*
 * Fills the shared scan page for a gateway's serial and connects it to the store. Each scan or
 * keystroke dispatches two actions, one for where the serial came from and one for the serial
 * itself. The selectors bring both back as props, so the field and the note under it follow the
 * store. Submitting takes no serial from the page.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import {
  fleetInstallerExperienceSetIsScannedSerial,
  fleetInstallerExperienceSetSerial,
  fleetInstallerSubmitSerialForActivation,
} from '#fleet/installer/installer_actions.ts';
import {
  selectFleetInstallerIsActivateLoading,
  selectFleetInstallerIsScannedSerial,
  selectFleetInstallerSerial,
} from '#fleet/installer/installer_selectors.ts';
import { ScanPage } from '#fleet/installer/pages/frame/scan_page.tsx';
import { serialReader } from '#fleet/installer/scanned_codes.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly serial: string;
  readonly isLoading: boolean;
  /**
   * Tells whether the stored serial came from a scan; it chooses between a feedback text and
   * undefined.
   */
  readonly showScanFeedback: boolean;
  readonly setSerial: (serial: string) => void;
  readonly setShowScanFeedback: (isScanned: boolean) => void;
  readonly onGoBack: () => void;
  readonly onSubmit: () => void;
}

function FleetInstallerActivateGatewayPage({ translate, ...props }: Props) {
  return (
    <ScanPage
      description={translate('fleet-installer-activatePageSubheader')}
      fieldTestID="fleet-installer-serial-number-entry"
      header={translate('fleet-installer-expeditedFormIdentifyGateway')}
      isLoading={props.isLoading}
      onChange={(serial, isScanned) => {
        // Sent on typing too, and not just on a scan: without the false, the note about a detected
        // serial would stay under one that was typed over it.
        props.setShowScanFeedback(isScanned);
        props.setSerial(serial);
      }}
      onGoBack={props.onGoBack}
      onSubmit={props.onSubmit}
      pageTestID="fleet-installer-activate-gateway-page"
      placeholder={translate('fleet-installer-enterSerial')}
      reader={serialReader}
      scanFeedback={props.showScanFeedback ? translate('fleet-installer-serialDetected') : undefined}
      theme={props.theme}
      value={props.serial}
    />
  );
}

/**
 * The wrappers supply theme and translate, and the selectors and the dispatch map supply the other
 * props. Among the mocked serials, '' gives the state in which the done button is disabled.
 */
export const FleetInstallerActivateGatewayPageComponent = makeConnectedComponent({
  name: 'FleetInstallerActivateGatewayPage',
  component: withTranslate(withTheme(FleetInstallerActivateGatewayPage)),
  selectors: {
    serial: selectFleetInstallerSerial,
    isLoading: selectFleetInstallerIsActivateLoading,
    showScanFeedback: selectFleetInstallerIsScannedSerial,
  },
  mapDispatchToProps: {
    setSerial: fleetInstallerExperienceSetSerial,
    setShowScanFeedback: fleetInstallerExperienceSetIsScannedSerial,
    onGoBack: popNavigationCallback,
    onSubmit: fleetInstallerSubmitSerialForActivation,
  },
  mocks: { serial: ['GTRN-249-AAA', ''], isLoading: [false, true], showScanFeedback: [true, false] },
});
