/*
 * Offers the ways to transfer logs as buttons of a blocking alert. Buttons to an authority pass
 * through `checked`, which shows loading during the check and leads to the errors page once errors
 * are found. The mail to a recipient of the driver's choice skips that step. Without errors, a
 * transfer button opens the transfer page with its own request type.
 */
import type { BigButtonAlertButton } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { GlobalBigButtonAlertComponent } from '#alerts/blocking_alerts/global_big_button_alert_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import {
  selectDriverHosTransferLogsVettedErrors,
  selectDriverHosTransferLogsVettedErrorsIsPending,
} from '#driver/hos/transfer/driver_hos_transfer_logs_selectors.ts';
import { DatafileTransferValidationReasonCode } from '#hos_rules/log_transfer_constants.ts';
import type { TranslationKey } from '#localization/translations/english.ts';
import { DriverTransferLogsRequestType, KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToTransferLogs } from '#navigation/navigate_to_driver_actions.ts';
import { opens } from '#navigation/navigation_actions.ts';

interface Props {
  /**
   * Neither this nor the id comes from the selectors or actions below, so whoever renders the
   * alert has to pass both.
   */
  readonly dismiss: (blockingAlertId: string) => void;
  readonly blockingAlertId: string;
  readonly isLoadingVettedErrors: boolean;
  /**
   * Null and an empty array both count as no errors here; `isLoadingVettedErrors` tells whether
   * the check is still running.
   */
  readonly vettedErrors: readonly number[] | null;
  readonly hasCanadaEld: boolean;
  readonly navigateToTransferLogsPage: (requestType: DriverTransferLogsRequestType) => void;
  readonly navigateToTransferLogsErrorsPage: () => void;
}

/** The ways to an authority wait for the backend's check of the data; a mail to any address never does. */
function DriverHosTransferLogsOptionsAlert(props: Props) {
  // Null and an empty array give false, one code or more gives true.
  const hasErrors = Boolean(props.vettedErrors?.length);
  // The translation key doubles as the testID, so changing the key changes both.
  const option = (id: TranslationKey, requestType: DriverTransferLogsRequestType): BigButtonAlertButton => ({
    label: { id },
    onPress: () => props.navigateToTransferLogsPage(requestType),
    testID: id,
  });
  // The overrides follow the spread of the button so that they win: with errors, `danger` replaces
  // `primary` and the errors page replaces the transfer page. Without errors, spreading `false`
  // adds nothing and the button keeps its own values.
  const checked = (button: BigButtonAlertButton): BigButtonAlertButton => ({
    ...button,
    isLoading: props.isLoadingVettedErrors,
    ...(hasErrors && { color: 'danger', onPress: props.navigateToTransferLogsErrorsPage }),
  });

  // With errors the Canadian button is disabled, so it needs `onPressWhileDisabled` to reach the
  // errors page. The other two stay enabled and get there through the `onPress` that `checked`
  // replaces.
  const toAuthority: readonly BigButtonAlertButton[] = props.hasCanadaEld
    ? [
        {
          ...option('hos-prompt-emailToTransportCanada', DriverTransferLogsRequestType.emailToTransportCanada),
          color: 'primary',
          isDisabled: hasErrors,
          onPressWhileDisabled: props.navigateToTransferLogsErrorsPage,
        },
      ]
    : [
        {
          ...option('reusable-noun-wirelessWebServices-2', DriverTransferLogsRequestType.wirelessWebServices),
          color: 'primary',
        },
        option('hos-prompt-emailToDot', DriverTransferLogsRequestType.emailToDot),
      ];

  // Only the authority buttons are mapped through `checked`, so errors or a running check leave
  // the custom mail and the cancel button as they are. Cancel has a label and no action of its
  // own.
  return (
    <GlobalBigButtonAlertComponent
      blockingAlertId={props.blockingAlertId}
      content={{
        title: { id: 'reusable-prompt-transferLogs' },
        subtitle: { id: 'hos-prompt-dataTransferOption' },
        buttons: [
          ...toAuthority.map(checked),
          option('hos-prompt-emailToSelf', DriverTransferLogsRequestType.emailToCustomRecipient),
          { label: { id: 'reusable-verb-cancel' } },
        ],
      }}
      dismiss={props.dismiss}
    />
  );
}

/**
 * `navigateToTransferLogs` is connected directly and receives the request type as its argument,
 * while the path of the errors page is already bound.
 */
export const DriverHosTransferLogsOptionsAlertComponent = makeConnectedComponent({
  name: 'DriverHosTransferLogsOptionsAlert',
  component: DriverHosTransferLogsOptionsAlert,
  selectors: {
    isLoadingVettedErrors: selectDriverHosTransferLogsVettedErrorsIsPending,
    vettedErrors: selectDriverHosTransferLogsVettedErrors,
    hasCanadaEld: selectDriverHosFeatureCanadaEldEnabled,
  },
  mapDispatchToProps: {
    navigateToTransferLogsPage: navigateToTransferLogs,
    navigateToTransferLogsErrorsPage: opens(KorvaneDriverPaths.hosTransferLogsErrors),
  },
  mocks: {
    dismiss: [() => {}],
    blockingAlertId: ['blocking-alert-0'],
    isLoadingVettedErrors: [false, true],
    vettedErrors: [[], [DatafileTransferValidationReasonCode.CarrierDotNumberMissing]],
    hasCanadaEld: [false, true],
  },
});
