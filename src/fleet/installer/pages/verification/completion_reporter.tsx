import type { RootState } from '#app/root_state.ts';
import { now } from '#core/time/synced_clock.ts';
import {
  selectFleetInstallerDashcamVerificationIsComplete,
  selectFleetInstallerDeviceIsInstalled,
} from '#fleet/installer/install_status_selectors.ts';
import type { Verification } from '#fleet/installer/installer_types.ts';
import { DeviceType } from '#fleet/installer/installer_types.ts';
import { useStoreChanges } from '#frame/store_binding.tsx';

export interface CompletionReportProps {
  readonly deviceType: DeviceType;
  readonly deviceId: number | undefined;
  readonly startVgVerifyFlowMs: number | null;
  readonly startCmVerifyFlowMs: number | null;
  readonly logVerification: (verification: Verification) => void;
}

const completionSelectors: Readonly<Record<DeviceType, (state: RootState) => boolean>> = {
  vg: selectFleetInstallerDeviceIsInstalled,
  dx5x: selectFleetInstallerDashcamVerificationIsComplete,
};

/** Reports the moment in which the device comes online before the installer's eyes. Draws nothing. */
export function CompletionReporter({ deviceType, deviceId, logVerification, ...starts }: CompletionReportProps) {
  useStoreChanges(completionSelectors[deviceType], (isComplete) => {
    if (!isComplete || !deviceId) return;
    const isGateway = deviceType === DeviceType.vg;
    logVerification({
      deviceId,
      vgStartTimestamp: isGateway ? starts.startVgVerifyFlowMs : null,
      cmStartTimestamp: isGateway ? null : starts.startCmVerifyFlowMs,
      verifiedTimestamp: now(),
      type: deviceType,
    });
  });
  return null;
}
