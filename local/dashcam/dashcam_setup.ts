/**
 * A dashcam while it is being installed. Nobody here has hands, so it counts as plugged in when an installer first looks
 * for it on a gateway that is online. It then connects, pairs and stands still, until it is asked to record.
 */
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { DashcamState } from '#fleet/installer/device_state_constants.ts';
import type { Vehicle } from '../cloud/demo/vehicles.ts';
import { vehicles } from '../cloud/demo/vehicles.ts';
import { lastHeardMs } from '../cloud/map/reports.ts';
import { makeTable, Refusal } from '../cloud/records.ts';
import { isGatewayOnline } from '../gateway/new_gateway.ts';
import { firstStartMs } from '../world_clock.ts';

const steps = ['plugged', 'connected', 'paired', 'ready'] as const;
export type DashcamStep = (typeof steps)[number];

const stepDurationsMs: Readonly<Record<DashcamStep, number>> = {
  plugged: 10 * MILLISECONDS_IN_SECOND,
  connected: 5 * MILLISECONDS_IN_SECOND,
  paired: 5 * MILLISECONDS_IN_SECOND,
  ready: Infinity,
};

interface DashcamSetup {
  /** The vehicle's. */
  readonly id: number;
  readonly step: DashcamStep;
  /** When the step began. */
  readonly sinceMs: number;
  readonly connectedAtMs?: number;
  readonly recordsUntilMs?: number;
}

const setups = makeTable<DashcamSetup>('set-up of a dashcam');

function setupOf({ id, hasDashcam }: Vehicle): DashcamSetup | undefined {
  const installed = { id, step: 'ready', sinceMs: firstStartMs(), connectedAtMs: firstStartMs() } as const;
  return setups.find(id) ?? (hasDashcam ? installed : undefined);
}

/** Takes the steps that are due, and answers since when it is connected. */
export function watchDashcam(vehicle: Vehicle, nowMs: number): number | undefined {
  if (!isGatewayOnline(vehicle, nowMs)) return undefined;
  let setup = setupOf(vehicle) ?? advanceDashcam(vehicle, nowMs);
  while (setup.sinceMs + stepDurationsMs[setup.step] <= nowMs) {
    setup = advanceDashcam(vehicle, setup.sinceMs + stepDurationsMs[setup.step]);
  }
  return setup.connectedAtMs;
}

/** Takes the steps up to this one, without waiting until they are due. */
export function bringDashcamTo(vehicle: Vehicle, step: DashcamStep, atMs: number): void {
  let setup = setupOf(vehicle);
  while (!setup || steps.indexOf(setup.step) < steps.indexOf(step)) setup = advanceDashcam(vehicle, atMs);
}

function advanceDashcam(vehicle: Vehicle, atMs: number): DashcamSetup {
  const setup = setupOf(vehicle);
  if (!setup) return setups.put({ id: vehicle.id, step: 'plugged', sinceMs: atMs });
  const step = steps[steps.indexOf(setup.step) + 1];
  if (!step) return setup;
  if (step === 'paired') vehicles.change(vehicle.id, { hasDashcam: true });
  return setups.put({ ...setup, step, sinceMs: atMs, connectedAtMs: setup.connectedAtMs ?? atMs });
}

/** The dashcam's latest report, which it renews every minute. Undefined until the dashcam is ready. */
export function stateOfDashcam(
  vehicle: Vehicle,
  nowMs: number,
): { readonly timeMs: number; readonly cameraState: DashcamState } | undefined {
  const setup = setupOf(vehicle);
  const heardMs = lastHeardMs(vehicle, nowMs);
  if (setup?.step !== 'ready' || heardMs === undefined) return undefined;
  return {
    timeMs: heardMs - (heardMs % MILLISECONDS_IN_MINUTE),
    cameraState: nowMs < (setup.recordsUntilMs ?? 0) ? DashcamState.CAMERA_RECORDING : DashcamState.CAMERA_STOPPED,
  };
}

export function startRecording(vehicle: Vehicle, durationMs: number, nowMs: number): void {
  const setup = setupOf(vehicle);
  if (setup?.step !== 'ready') throw new Refusal('No dashcam is ready in this vehicle', 'not found');
  setups.put({ ...setup, recordsUntilMs: nowMs + durationMs });
}
