/** What the verification page says of each device. */

export interface DeviceFlags {
  readonly deviceIsInstalled: boolean;
  readonly dashcamIsConnectedOrRebooting: boolean;
  readonly dashcamConfigIsComplete: boolean;
  readonly dashcamIsReadyToRecord: boolean;
}

export interface StatusRow {
  readonly name: { readonly id: string };
  readonly succeeded: boolean;
}

interface VerificationProgress {
  readonly titleKey: string;
  readonly subtitleKey: string;
  readonly rows: readonly StatusRow[];
  readonly isDone: boolean;
}

/** The backend has one status for all four checks. */
const gatewayCheckKeys = [
  'fleet-installer-verifyInstallStatusesConnectedToPower',
  'fleet-installer-verifyInstallStatusesGettingDataConnection',
  'fleet-installer-verifyInstallStatusesGettingGPSSignal',
  'fleet-installer-verifyInstallStatusesConfiguringForYourOrg',
];

export function describeGatewayProgress({ deviceIsInstalled: isDone }: DeviceFlags): VerificationProgress {
  return {
    titleKey: isDone
      ? 'fleet-installer-verifyInstallPageInstallVerified'
      : 'fleet-installer-verifyInstallPageVerifyInstall',
    subtitleKey: isDone ? 'fleet-installer-verifyInstallAllChecksPassed' : 'fleet-installer-verifyInstallUpTo10Minutes',
    rows: gatewayCheckKeys.map((id) => ({ name: { id }, succeeded: isDone })),
    isDone,
  };
}

export function describeCameraProgress(flags: DeviceFlags): VerificationProgress {
  const { dashcamIsConnectedOrRebooting: isDetected, dashcamIsReadyToRecord: isDone } = flags;
  return {
    titleKey: isDone
      ? 'fleet-installer-verifyInstallConnectionConfirmed'
      : 'fleet-installer-verifyInstallConfirmingConnection',
    subtitleKey: isDone ? 'fleet-installer-verifyInstallReadyToCalibrate' : 'fleet-installer-verifyInstallEst3Minutes',
    rows: [
      { name: { id: 'fleet-installer-verifyInstallStatusesCameraDetected' }, succeeded: isDetected },
      {
        name: { id: 'fleet-installer-verifyInstallStatusesPairedWithVG' },
        succeeded: isDetected && flags.dashcamConfigIsComplete,
      },
      { name: { id: 'fleet-installer-verifyInstallStatusesConfiguredForYourOrg' }, succeeded: isDone },
    ],
    isDone,
  };
}
