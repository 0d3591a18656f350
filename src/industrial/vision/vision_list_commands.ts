import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { Action, Dispatch } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { messageOf } from '#core/texts/error_messages.ts';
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
  (_getState, dispatch) =>
    tellFailure(dispatch, async () => {
      await bluetoothCentral.current.start({ showAlert: false, forceLegacy: false });
      if (deviceIdentity.current.operatingSystem === 'android') {
        await bluetoothCentral.current.enable();
        await askForPermission();
      }
      reportSensors(dispatch, industrialVisionReportBluetoothScanningResult);
      await scanForSensors();
    }),
);

/** Relies on the command above to have prepared the phone. */
export const industrialVisionRescanBluetoothCommand = makeCommand(
  'industrialVisionRescanBluetoothCommand',
  (_getState, dispatch) =>
    tellFailure(dispatch, async () => {
      reportSensors(dispatch, industrialVisionRescanBluetoothSuccess);
      await scanForSensors();
    }),
);

/**
 * Tells the operator why a scan failed: mostly, Bluetooth is off. The list alone would say that every sensor is out of
 * range.
 */
async function tellFailure(dispatch: Dispatch, scan: () => Promise<void>): Promise<void> {
  try {
    await scan();
  } catch (error) {
    dispatch(globalCreateToastMessage({ icon: 'error', title: messageOf(error) }));
    throw error;
  }
}

/** Ends once the scan has started. */
export function scanForSensors(): Promise<void> {
  return bluetoothCentral.current.scan([], {
    seconds: defaultBleScanDurationSeconds,
    allowDuplicates: false,
    matchMode: 2,
  });
}

/** Android allows scans only with the right to know the phone's place: an app that sees what is near can tell it. */
async function askForPermission(): Promise<void> {
  const { apiLevel, check, request } = androidPermissions.current;
  if (apiLevel < 23 || (await check('ACCESS_COARSE_LOCATION'))) return;
  if (!(await request('ACCESS_COARSE_LOCATION'))) throw new Error('User refused Bluetooth permissions');
}

/** Which reports each store gets already. One listener serves all scans until the app ends. */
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
