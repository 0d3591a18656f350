import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { Action, Dispatch } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { bluetoothCentral } from '#device/network/bluetooth.ts';
import { androidPermissions } from '#device/system/android_permissions.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { defaultBleScanDurationSeconds, sensorNamePrefix } from '#industrial/vision/bluetooth_values.ts';
import {
  industrialVisionReportBluetoothScanningResult,
  industrialVisionRescanBluetoothSuccess,
} from '#industrial/vision/vision_list_actions.ts';
import type { VisionBluetoothScanResult } from '#industrial/vision/vision_types.ts';

type ReportSensor = (sensor: VisionBluetoothScanResult) => Action;

export const industrialVisionStartBluetoothScanningCommand = makeCommand(
  'industrialVisionStartBluetoothScanningCommand',
  async (_getState, dispatch) => {
    await bluetoothCentral.current.start({ showAlert: false, forceLegacy: false });
    if (deviceIdentity.current.operatingSystem === 'android') {
      await bluetoothCentral.current.enable();
      await askForPermission(dispatch);
    }
    reportSensors(dispatch, industrialVisionReportBluetoothScanningResult);
    await scanForSensors();
  },
);

/** Relies on the command above to have prepared the phone. */
export const industrialVisionRescanBluetoothCommand = makeCommand(
  'industrialVisionRescanBluetoothCommand',
  async (_getState, dispatch) => {
    reportSensors(dispatch, industrialVisionRescanBluetoothSuccess);
    await scanForSensors();
  },
);

/** Done once the scan has started. */
export function scanForSensors(): Promise<void> {
  return bluetoothCentral.current.scan([], {
    seconds: defaultBleScanDurationSeconds,
    allowDuplicates: false,
    matchMode: 2,
  });
}

/** To Android, whoever sees what is near knows where the phone is. */
async function askForPermission(dispatch: Dispatch): Promise<void> {
  const { apiLevel, check, request } = androidPermissions.current;
  if (apiLevel < 23 || (await check('ACCESS_COARSE_LOCATION'))) return;
  if (await request('ACCESS_COARSE_LOCATION')) return;
  const message = 'User refused Bluetooth permissions';
  // The list alone would say that every sensor is out of range.
  dispatch(globalCreateToastMessage({ icon: 'error', title: message }));
  throw new Error(message);
}

/** Which reports each store gets already: one listener serves all scans of the app's run. */
const reports = new WeakMap<Dispatch, Set<ReportSensor>>();

function reportSensors(dispatch: Dispatch, report: ReportSensor): void {
  const attached = reports.get(dispatch) ?? new Set();
  reports.set(dispatch, attached);
  if (attached.has(report)) return;
  attached.add(report);
  bluetoothCentral.current.onDiscover((peripheral) => {
    if (peripheral.name?.startsWith(sensorNamePrefix)) dispatch(report(peripheral));
  });
}
