/** The files behind the footage's addresses: the clips and stills that `tools/generate/build_dashcam_clips.ts` has recorded. */

import { existsSync, readFileSync } from 'node:fs';
import type { ObjectPlace } from '../storage/objects.ts';
import { signLastingQuery } from '../storage/objects.ts';
import { placeOfStill } from '../vehicle_details/dashcam_stills.ts';
import { CLIP_MS, CLIP_SECONDS } from './clip_motion.ts';

/** A player tells videos apart by what stands before ".mp4", so all that names one is in the path. */
export const clipFilePath = '/footage/:footage/:playsMs/:file';

export function addressOfClipFile(deviceId: number, startMs: number, playsMs: number, file: string): string {
  const place = placeOfClipFile(`/footage/${deviceId}_${startMs}/${playsMs}/${file}`);
  return `https://${place.hostname}${place.key}?${signLastingQuery(place)}`;
}

/** They lie on the host of the stills. */
export function placeOfClipFile(path: string): ObjectPlace {
  return placeOfStill(path);
}

/** A video that is to play longer than its clip shows that over and over. */
export async function readClipFile(file: string, playsMs = CLIP_MS): Promise<Uint8Array | undefined> {
  const path = `${import.meta.dirname}/clips/${file}`;
  if (!/^\w+\.(mp4|jpg)$/.test(file) || !existsSync(path)) return undefined;
  const bytes = readFileSync(path);
  return file.endsWith('.mp4') && playsMs > CLIP_MS ? repeatClip(bytes, Math.ceil(playsMs / CLIP_MS)) : bytes;
}

/** Copies the encoded frames; nothing is encoded anew. */
async function repeatClip(clip: Uint8Array, times: number): Promise<Uint8Array> {
  const media = await import('mediabunny');
  const input = new media.Input({ source: new media.BufferSource(clip), formats: [media.MP4] });
  const track = await input.getPrimaryVideoTrack();
  const decoderConfig = await track?.getDecoderConfig();
  if (!track || !decoderConfig) throw new Error('The clip has no video');
  const target = new media.BufferTarget();
  const output = new media.Output({ format: new media.Mp4OutputFormat({ fastStart: 'in-memory' }), target });
  const frames = new media.EncodedVideoPacketSource('avc');
  output.addVideoTrack(frames);
  await output.start();
  for (let round = 0; round < times; round += 1) {
    for await (const packet of new media.EncodedPacketSink(track).packets()) {
      await frames.add(packet.clone({ timestamp: packet.timestamp + round * CLIP_SECONDS }), { decoderConfig });
    }
  }
  await output.finalize();
  return new Uint8Array(target.buffer ?? new ArrayBuffer(0));
}
