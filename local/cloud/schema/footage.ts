/*
 * Tells which cameras a device has and whether the asker may download their video. A dashcam is a
 * mark on the vehicle itself, while a multi-camera recorder is looked up for it.
 */
import { dashcamProductIdOf } from '../demo/dashcams.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import type { Recorder } from '../footage/recorders.ts';
import { recorderOf } from '../footage/recorders.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { mayForDevice } from '../rights.ts';

export const resolvers = {
  Device: {
    hasDashcam: ({ hasDashcam = false }: Vehicle) => hasDashcam,
    // True for either kind of camera, so a vehicle with a recorder but no dashcam counts too.
    hasCamera: (device: Vehicle) => Boolean(device.hasDashcam || recorderOf(device)),
    cameraProductId: dashcamProductIdOf,
    multicamDevice: recorderOf,
    // Undefined for a device without a recorder.
    multicamStreamInfo: (device: Vehicle) => recorderOf(device)?.cameras,
    viewerCanDownloadSafetyEventVideo: (device: Vehicle, _: unknown, asker: Asker) =>
      mayForDevice('readVideo', device, asker),
  },
  MulticamDevice: { multicamUserConfig: ({ cameras }: Recorder) => ({ streamInfo: cameras }) },
} satisfies Resolvers;
