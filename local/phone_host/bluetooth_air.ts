/** The radio of a phone without one: the sensors that it meets are played by this program. */
import type { WebSocket } from 'ws';
import type {
  BluetoothMessage,
  BluetoothRequest,
  NumberedBluetoothRequest,
} from '#device/network/phone_host_protocol.ts';
import type { SensorStandIn } from '../vision_sensor/stand_ins.ts';
import { applySettings, sensorCharacteristics, sensorStandIns } from '../vision_sensor/stand_ins.ts';

const FIRST_FOUND_MS = 400;
const NEXT_FOUND_MS = 350;
const CONNECT_MS = 600;

/** Serves the socket until the page closes it. */
export function openBluetooth(page: WebSocket): void {
  /** From a sensor that is connected to what was written to it since. */
  const connected = new Map<SensorStandIn, string | undefined>();
  // Every wait is remembered, so that closing the page can cancel it. The promise of a cancelled
  // wait stays pending, and what follows it doesn't run.
  const timers = new Set<NodeJS.Timeout>();
  const send = (message: BluetoothMessage) => page.send(JSON.stringify(message));
  const wait = (ms: number) => new Promise<void>((resolve) => timers.add(setTimeout(resolve, ms)));

  function scan(seconds: number): void {
    // Sensors out of range are removed first and so take up no place in the timing.
    const inRange = sensorStandIns.filter(({ isInRange }) => isInRange);
    for (const [place, { id, name, rssi }] of inRange.entries()) {
      // The third sensor is found after 400 + 2 * 350 = 1100 ms, so a scan of one second reports
      // only two, at 400 and 750 ms. The times only grow, hence the return at the first one too
      // late. The scan itself is answered at once, before anything is found.
      const foundAfterMs = FIRST_FOUND_MS + place * NEXT_FOUND_MS;
      if (foundAfterMs > seconds * 1000) return;
      void wait(foundAfterMs).then(() => send({ type: 'found', peripheral: { id, name, rssi } }));
    }
  }

  function findConnected(peripheralId: string): SensorStandIn {
    for (const sensor of connected.keys()) if (sensor.id === peripheralId) return sensor;
    throw new Error('The device is not connected');
  }

  // What was written takes effect only here. Undefined means that nothing was written, so the
  // sensor keeps its settings.
  function disconnect(sensor: SensorStandIn): void {
    const settings = connected.get(sensor);
    connected.delete(sensor);
    if (settings !== undefined) applySettings(sensor, settings);
  }

  async function answer(request: BluetoothRequest): Promise<unknown> {
    switch (request.do) {
      case 'scan':
        return scan(request.seconds);
      case 'connect': {
        const sensor = sensorStandIns.find(({ id }) => id === request.peripheralId);
        // Nobody answers from out there: the caller decides how long it waits.
        if (!sensor?.isInRange) return new Promise(() => undefined);
        await wait(CONNECT_MS);
        if (sensor.fault === 'refuses to connect') throw new Error('The device refused the connection');
        // Connecting again must not wipe what was already written over the open connection.
        if (!connected.has(sensor)) connected.set(sensor, undefined);
        return undefined;
      }
      case 'isConnected':
        return [...connected.keys()].some(({ id }) => id === request.peripheralId);
      case 'listCharacteristics':
        findConnected(request.peripheralId);
        return sensorCharacteristics;
      case 'write': {
        const sensor = findConnected(request.peripheralId);
        const target = sensorCharacteristics.find(
          ({ service, characteristic }) => service === request.service && characteristic === request.characteristic,
        );
        if (sensor.fault === 'refuses to be written' || !target?.properties.includes('Write')) {
          throw new Error('Writing is not permitted');
        }
        // One character per byte. A later write replaces an earlier one, so only the last is
        // applied on disconnecting.
        connected.set(sensor, String.fromCharCode(...request.bytes));
        return undefined;
      }
      case 'disconnect':
        return disconnect(findConnected(request.peripheralId));
    }
  }

  page.on('message', async (data) => {
    // Only the page's own code gets this far, and it is typed by the same record.
    const { number, request } = JSON.parse(String(data)) as NumberedBluetoothRequest;
    // Requests are answered independently and may finish out of order; the number tells the page
    // which one is meant. Thrown errors become "failed" messages, while connecting to a sensor out
    // of range gets neither reply.
    try {
      send({ type: 'done', number, result: await answer(request) });
    } catch (error) {
      send({ type: 'failed', number, message: error instanceof Error ? error.message : String(error) });
    }
  });
  page.on('close', () => {
    // Timers go first: a connection still waiting would otherwise add its sensor after the loop
    // below. Sensors left connected are then disconnected in the usual way, so their written
    // settings are applied too.
    for (const timer of timers) clearTimeout(timer);
    for (const sensor of [...connected.keys()]) disconnect(sensor);
  });
}
