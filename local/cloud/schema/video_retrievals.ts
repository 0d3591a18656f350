/*
 * Lets an asker request, follow and cancel recordings from a vehicle's cameras. A mutation checks
 * the right on the vehicle and hands the request to the retrieval store; the Device resolvers then
 * find retrievals of that vehicle, and the HistoricalVideoRequest resolvers take a stored
 * retrieval as their parent and derive state, trip and footage from it. Footage appears only once
 * the state is completed, either as a dashcam event or as a recorder's camera asset.
 */
import { worldNowMs } from '../../world_clock.ts';
import { users } from '../demo/users.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { vehicles } from '../demo/vehicles.ts';
import { CLIP_MS } from '../footage/clip_motion.ts';
import { dashcamFootageOf, recorderFootageOf } from '../footage/footage.ts';
import { findVehicleOfRecorder } from '../footage/recorders.ts';
import type { Retrieval } from '../footage/retrievals.ts';
import {
  endRetrieval,
  findStandingRetrieval,
  requestRetrieval,
  retrievals,
  stateOf,
  tripAt,
  validityOf,
} from '../footage/retrievals.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { lastHeardMs } from '../map/reports.ts';
import { Refusal } from '../records.ts';
import { assertMayForDevice, mayForDevice } from '../rights.ts';

interface Question {
  readonly timeMs: number;
  readonly isHyperlapse: boolean;
}

function tripEntryAt(device: Vehicle, atMs: number) {
  const trip = tripAt(device, atMs);
  return trip && { ...trip, device };
}

/**
 * A hyperlapse plays for CLIP_MS however long its range is; other footage plays as long as it was
 * recorded.
 */
function playsMsOf({ startMs, endMs, isHyperlapse }: Retrieval): number {
  return isHyperlapse ? CLIP_MS : endMs - startMs;
}

function isUploaded(retrieval: Retrieval): boolean {
  return stateOf(retrieval) === 'videoRequestStateCompleted';
}

function requestHistoricalVideo(_: unknown, args: ArgsOf<'BrixFleetSafetyVideoRetrievalRequest'>, asker: Asker) {
  const { deviceId, startMs, endMs, isTimelapse, isMulticam } = args;
  // With `isMulticam` the id is that of a recorder, so its vehicle has to be found first: rights
  // and retrievals both go by the vehicle.
  const vehicle = isMulticam ? findVehicleOfRecorder(deviceId) : vehicles.find(deviceId);
  if (!vehicle) throw new Refusal(`There is no device ${deviceId}`, 'not found');
  const user = assertMayForDevice('retrieveVideo', vehicle, asker);
  // Wrapping and flattening accepts one camera as well as a list of them.
  const cameraIds = [args.cameraInfo].flat().map(({ cameraId }) => cameraId);
  // Both mismatches are refused: a recorder without cameras, and cameras without a recorder. The
  // resolvers for footage later tell the two kinds apart by whether `cameraIds` is empty.
  if (isMulticam !== cameraIds.length > 0) throw new Refusal('Cameras are named for a recorder, and only for one');
  return requestRetrieval(vehicle, { startMs, endMs, isHyperlapse: isTimelapse, cameraIds }, user.id);
}

export const resolvers = {
  Device: {
    isPrimaryVG: ({ kind }: Vehicle) => kind === 'vehicle',
    lastConnectedAtMs: (device: Vehicle) => lastHeardMs(device, worldNowMs()),
    viewerCanVideoRetrievalWrite: (device: Vehicle, _: unknown, asker: Asker) =>
      mayForDevice('retrieveVideo', device, asker),
    trip(device: Vehicle, { atMs }: { atMs: number }, asker: Asker) {
      assertMayForDevice('readDevices', device, asker);
      return tripEntryAt(device, atMs);
    },
    historicalVideoRequests(device: Vehicle, { duration }: { duration: number }, asker: Asker) {
      const own = retrievals
        .all()
        .filter(({ vehicleId, requestedAtMs }) => vehicleId === device.id && requestedAtMs > worldNowMs() - duration);
      // Without the right to read video the list is simply empty, whereas `trip` above refuses
      // with an error.
      const mayRead = own.length > 0 && mayForDevice('readVideo', device, asker);
      return mayRead ? own.map((request) => ({ eventId: request.id, request })) : [];
    },
    historicalVideoRequest(device: Vehicle, { eventId }: { eventId: number }, asker: Asker) {
      const retrieval = retrievals.find(eventId);
      // An unknown id, a retrieval of another vehicle and a missing right all give the same null.
      return retrieval?.vehicleId === device.id && mayForDevice('readVideo', device, asker) ? retrieval : null;
    },
    historicalVideoRequestAt(device: Vehicle, { timeMs, isHyperlapse }: Question, asker: Asker) {
      assertMayForDevice('retrieveVideo', device, asker);
      return findStandingRetrieval(device, timeMs, isHyperlapse);
    },
    videoRetrievalRequestValidity(device: Vehicle, question: Question, asker: Asker) {
      assertMayForDevice('retrieveVideo', device, asker);
      return { ...question, reason: validityOf(device, question.timeMs) };
    },
  },
  HistoricalVideoRequest: {
    eventId: ({ id }: Retrieval) => id,
    state: stateOf,
    // How many times faster than life the footage plays: 1 for ordinary footage, and 20 for a
    // hyperlapse whose range is 20 times CLIP_MS.
    timeScale: (retrieval: Retrieval) => (retrieval.endMs - retrieval.startMs) / playsMsOf(retrieval),
    requestedByUser: ({ requestedById }: Retrieval) => users.find(requestedById),
    trip: ({ vehicleId, startMs }: Retrieval) => tripEntryAt(vehicles.get(vehicleId), startMs),
    dashcamEvent(retrieval: Retrieval) {
      const { vehicleId, startMs, endMs, cameraIds } = retrieval;
      // This condition and the one in `cameraAsset` exclude each other, so a completed retrieval
      // has footage in just one of the two fields.
      if (!isUploaded(retrieval) || cameraIds.length > 0) return null;
      const retrieved = { endMs, playsMs: playsMsOf(retrieval) };
      return dashcamFootageOf(vehicles.get(vehicleId), { startMs, retrieved, triggerReason: 'RECALL' });
    },
    cameraAsset(retrieval: Retrieval) {
      const { vehicleId, startMs, cameraIds } = retrieval;
      if (!isUploaded(retrieval) || cameraIds.length === 0) return null;
      return recorderFootageOf(vehicles.get(vehicleId), startMs, { cameraIds, playsMs: playsMsOf(retrieval) });
    },
  },
  Mutation: {
    requestHistoricalVideo,
    cancelHistoricalVideoRequest(_: unknown, { id }: ArgsOf<'BrixFleetCancelVideoRetrieval'>, asker: Asker) {
      // The mutation names only the retrieval, so the right is checked on the vehicle it belongs
      // to, before anything is ended.
      assertMayForDevice('retrieveVideo', vehicles.get(retrievals.get(id).vehicleId), asker);
      return endRetrieval(id, 'videoRequestStateCancelled');
    },
  },
} satisfies Resolvers;
