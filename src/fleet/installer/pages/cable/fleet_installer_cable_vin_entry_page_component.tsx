/*
 * Takes a VIN by typing or scanning and submits it to look up cables. The VIN lives in the store,
 * while the page keeps one local flag that tells whether the latest change came from the scanner.
 * That flag drives the "detected" feedback and travels with the submit, whereas the VIN itself
 * does not, since the submit passes only the flag.
 */
import { useState } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import {
  fleetInstallerExperienceSetVin,
  fleetInstallerExperienceVinContinue,
} from '#fleet/installer/installer_actions.ts';
import {
  selectFleetInstallerCableRecsAreLoading,
  selectFleetInstallerVin,
} from '#fleet/installer/installer_selectors.ts';
import { ScanPage } from '#fleet/installer/pages/frame/scan_page.tsx';
import { vinReader } from '#fleet/installer/scanned_codes.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly vin: string;
  readonly isLoading: boolean;
  readonly onChangeVin: (vin: string) => void;
  readonly onSubmit: (isScan: boolean) => void;
  readonly onGoBack: () => void;
}

function FleetInstallerCableVinEntryPage({ translate, ...props }: Props) {
  // Starts as false on each mount, so a VIN already in the store counts as not scanned until the
  // reader reports a new one.
  const [isScan, setIsScan] = useState(false);
  return (
    <ScanPage
      description={translate('fleet-installer-vinEntryEnterOrScanVIN')}
      fieldTestID="fleet-installer-vin-entry"
      header={translate('fleet-installer-euCableConfirmNavbarConfirmCable')}
      isLoading={props.isLoading}
      onChange={(vin, isScanned) => {
        // Updated on each change, not just on scans: editing a scanned VIN by hand reports false,
        // which removes the feedback and makes the submit count as typed.
        setIsScan(isScanned);
        props.onChangeVin(vin);
      }}
      onGoBack={props.onGoBack}
      onSubmit={() => props.onSubmit(isScan)}
      pageTestID="fleet-installer-vin-entry-page"
      placeholder={translate('fleet-installer-vinEntryEnterVIN17Digits')}
      reader={vinReader}
      scanFeedback={isScan ? translate('fleet-installer-vinEntryVINDetected') : undefined}
      theme={props.theme}
      value={props.vin}
    />
  );
}

export const FleetInstallerCableVinEntryPageComponent = makeConnectedComponent({
  name: 'FleetInstallerCableVinEntryPage',
  component: withTranslate(withTheme(FleetInstallerCableVinEntryPage)),
  selectors: { vin: selectFleetInstallerVin, isLoading: selectFleetInstallerCableRecsAreLoading },
  mapDispatchToProps: {
    onChangeVin: fleetInstallerExperienceSetVin,
    // The page calls this with a bare boolean, and the wrapper turns it into the object that the
    // action takes.
    onSubmit: (isScanResult: boolean) => fleetInstallerExperienceVinContinue({ isScanResult }),
    onGoBack: popNavigationCallback,
  },
  mocks: { vin: ['1KVAHHDR4RL552234', ''], isLoading: [false, true] },
});
