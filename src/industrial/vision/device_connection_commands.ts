import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { messageOf } from '#core/texts/error_messages.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import type { Characteristic } from '#device/network/bluetooth.ts';
import { bluetoothCentral } from '#device/network/bluetooth.ts';
import { convertString } from '#industrial/vision/bluetooth_values.ts';
import {
  industrialVisionConnectBluetoothToDevice,
  industrialVisionFailedToSyncDevice,
} from '#industrial/vision/device_connection_actions.ts';
import { scanForSensors } from '#industrial/vision/vision_list_commands.ts';
import type { DeviceInfoToSendConfig, VisionBluetoothScanResult } from '#industrial/vision/vision_types.ts';

const CONNECTION_ATTEMPTS = 3;
const PAUSE_AFTER_ATTEMPT_MS = 100;
/** Sensors answer nothing right after they have been connected, and take no writing right after they have answered. */
const PAUSE_BEFORE_SERVICES_MS = 900;
const PAUSE_BEFORE_WRITE_MS = 500;
/** A sensor needs the connection for as long as it takes the settings over. */
const SYNC_MS = 35 * MILLISECONDS_IN_SECOND;

export const industrialVisionStartConnectBluetoothToDeviceCommand = makeCommand(
  'industrialVisionStartConnectBluetoothToDeviceCommand',
  (getState, dispatch) =>
    takeStep(getState, dispatch, async ({ deviceId, configProtoBytes }, stopWhenInterrupted) => {
      const findNewId = followSensor(getState, deviceId);
      try {
        await industrialVisionConnectWithRetries(deviceId, () => findNewId() !== undefined);
      } catch (error) {
        stopWhenInterrupted();
        const newId = findNewId();
        if (newId === undefined) throw error;
        dispatch(industrialVisionConnectBluetoothToDevice({ deviceId: newId, configProtoBytes }));
      }
    }),
);

/** Ends once the sensor has confirmed the settings, and had its time to take them over. */
export const industrialVisionSendConfigToConnectedDeviceCommand = makeCommand(
  'industrialVisionSendConfigToConnectedDeviceCommand',
  (getState, dispatch) =>
    takeStep(getState, dispatch, async ({ deviceId, configProtoBytes }, stopWhenInterrupted) => {
      if (!configProtoBytes) throw new Error('There are no network settings for this device');
      const bytes = convertString.stringToBytesOuter(configProtoBytes);
      if (!(await bluetoothCentral.current.isConnected(deviceId, []))) {
        await industrialVisionConnectWithRetries(deviceId);
      }
      const syncTime = timeout(SYNC_MS);
      await timeout(PAUSE_BEFORE_SERVICES_MS);
      const { service, characteristic } = await findWritableCharacteristic(deviceId);
      await timeout(PAUSE_BEFORE_WRITE_MS);
      stopWhenInterrupted();
      await bluetoothCentral.current.write(deviceId, service, characteristic, bytes).catch((cause: unknown) => {
        throw new Error('Could not write config to device', { cause });
      });
      await syncTime;
    }),
);

export const industrialVisionDisconnectDeviceCommand = makeCommand(
  'industrialVisionDisconnectDeviceCommand',
  async (getState) => disconnect(getState().industrialVisionDeviceBluetoothConnection.deviceId),
);

/** Sensors often refuse the first attempt. A sensor that is known to be gone isn't called again. */
export async function industrialVisionConnectWithRetries(deviceId: string, isGone = () => false): Promise<void> {
  await scanForSensors();
  for (let attempt = 1; attempt <= CONNECTION_ATTEMPTS && !isGone(); attempt += 1) {
    const isConnected = await bluetoothCentral.current.connect(deviceId).then(
      () => true,
      () => false,
    );
    await timeout(PAUSE_AFTER_ATTEMPT_MS);
    if (isConnected) return;
  }
  throw new Error('Could not establish connection with device.');
}

/**
 * Tells under which other id a sensor has been found since. The radio's ids are addresses, which sensors change, and
 * the list that was tapped may be hours old. The scan before each call finds the sensor at its new address.
 */
function followSensor(getState: GetState, deviceId: string): () => string | undefined {
  const find = (isWanted: (sensor: VisionBluetoothScanResult) => boolean) =>
    getState().visionList.bluetoothScanResults.find(isWanted);
  const isSame = ({ id }: VisionBluetoothScanResult) => id === deviceId;
  const name = find(isSame)?.name;
  return () => (find(isSame) ? undefined : find((sensor) => sensor.name === name)?.id);
}

/** No id of a service is agreed on: the first characteristic that confirms what is written to it takes the settings. */
async function findWritableCharacteristic(deviceId: string): Promise<Characteristic> {
  const characteristics = await bluetoothCentral.current.retrieveServices(deviceId).catch(() => []);
  const writable = characteristics.find(({ properties }) => properties.includes('Write'));
  if (!writable) throw new Error('Could not connect to device');
  return writable;
}

type Step = (info: DeviceInfoToSendConfig, stopWhenInterrupted: () => void) => Promise<void>;

/**
 * Takes a step of the exchange that the store holds. A tap on a sensor, even on the same one, or a sign-out interrupts
 * the exchange. Where the step fails, the sensor is disconnected, the operator is told, and another exchange can begin.
 */
async function takeStep(getState: GetState, dispatch: Dispatch, step: Step): Promise<DeviceInfoToSendConfig> {
  const readSlot = () => getState().industrialVisionDeviceBluetoothConnection;
  const slot = readSlot();
  const { deviceId, configProtoBytes } = slot;
  const isInterrupted = () => readSlot() !== slot;
  const stopWhenInterrupted = () => {
    if (isInterrupted()) throw new Error('Sync was interrupted');
  };
  try {
    await step({ deviceId, configProtoBytes }, stopWhenInterrupted);
    stopWhenInterrupted();
    return { deviceId, configProtoBytes };
  } catch (error) {
    // The sensor stays connected if the next exchange is with it too.
    if (!isInterrupted() || readSlot().deviceId !== deviceId) void disconnect(deviceId);
    if (!isInterrupted()) {
      dispatch(globalCreateToastMessage({ icon: 'error', title: messageOf(error) }));
      dispatch(industrialVisionFailedToSyncDevice());
    }
    throw error;
  }
}

/** A sensor that is gone already counts as disconnected. */
function disconnect(deviceId: string): Promise<void> {
  return bluetoothCentral.current.disconnect(deviceId).catch(() => undefined);
}
