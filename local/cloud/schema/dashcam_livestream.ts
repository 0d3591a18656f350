/*
 * Starts a dashcam's livestream by answering a WebRTC offer, and tells clients what the dashcam
 * supports. A request passes the video right of the vehicle, then the livestream settings, and
 * only then the question whether the dashcam can be reached. A null answer therefore means that
 * the stream was allowed but the dashcam is out of reach, while a refusal is thrown.
 */
import { parseJsonOrNothing } from '#core/values/json_texts.ts';
import { allowedTracksOf } from '#fleet/livestream/livestream_settings.ts';
import { DashcamTrack } from '#fleet/livestream/protocol/hub_enumeration_constants.ts';
import type { Dashcam } from '../demo/dashcams.ts';
import { dashcamOf, getDashcam } from '../demo/dashcams.ts';
import { settingsOf } from '../demo/driver_app_setup.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';
import { assertMayForDevice } from '../rights.ts';

async function startDashcamLivestream(
  _: unknown,
  { deviceId, sdpOffer, dashcamTracks }: ArgsOf<'BrixFleetSafetyStartDashcamLivestream'>,
  asker: Asker,
): Promise<string | null> {
  const dashcam = getDashcam(deviceId);
  assertMayForDevice('readVideo', dashcam.vehicle, asker);
  // A single track and a list of tracks both become a flat list here.
  const tracks = [dashcamTracks].flat();
  assertMaySend(dashcam, tracks);
  if (dashcam.isUnreachable) return null;
  // WebRTC for Node takes a while to load, and few runs need it.
  const { answerOffer } = await import('../../dashcam/livestream/livestream_peer.ts');
  const sdp = await answerOffer({
    vehicleId: dashcam.vehicle.id,
    offerSdp: readSdp(sdpOffer),
    tracks,
    phone: asker.phone,
  });
  return JSON.stringify({ type: 'answer', sdp });
}

function assertMaySend({ vehicle, livestreamSettings }: Dashcam, tracks: readonly number[]): void {
  // Settings on the dashcam replace those of its organization as a whole; the two are not merged.
  const settings = livestreamSettings ?? settingsOf(vehicle.organizationId).settingsProto?.safety?.livestreamSettings;
  if (!settings?.enabled) throw new Refusal('The livestream of this dashcam is switched off', 'unauthorized');
  // The settings yield track names, which the enumeration turns into the numbers a request
  // carries. The control and metadata tracks are allowed whatever the settings choose.
  const allowed: readonly number[] = [
    ...allowedTracksOf(settings).map((track) => DashcamTrack[track]),
    DashcamTrack.CONTROL,
    DashcamTrack.METADATA,
  ];
  const refused = tracks.find((track) => !allowed.includes(track));
  // The comparison with undefined matters: a refused track numbered 0 would pass a plain truth
  // test.
  if (refused !== undefined) throw new Refusal(`This dashcam may not send track ${refused}`, 'unauthorized');
}

function readSdp(sdpOffer: string): string {
  // Object turns a missing parse result into an empty object, so bad JSON ends in the refusal
  // below and not in a TypeError.
  const { type, sdp } = Object(parseJsonOrNothing(sdpOffer));
  if (type !== 'offer' || typeof sdp !== 'string') throw new Refusal('That is no offer');
  return sdp;
}

export const resolvers = {
  Device: { dashcamGateway: dashcamOf },
  DashcamGateway: {
    supportsLivestream: () => true,
    deviceSettings: ({ livestreamSettings }: Dashcam) => livestreamSettings && { safety: { livestreamSettings } },
  },
  Mutation: { startDashcamLivestream },
} satisfies Resolvers;
