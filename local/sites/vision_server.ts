/** A site gateway's vision server: makes the video and the stills of any instant when they are asked for. */
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangeDuration, timeRangeEquals } from '#core/time/time_ranges.ts';
import type { CloudAnswer } from '../cloud/server.ts';
import { layersOf } from './picture/layers.ts';
import { FRAME_MS } from './picture/picture_format.ts';
import { paintSiteStill } from './picture/stills.ts';
import { findPiece, makeLivePlaylist, makeRecordedPlaylist } from './playlists.ts';
import type { Recording } from './recordings.ts';
import { closestStillMs, footageIn, SEGMENT_STILL_PERIOD_MS, stillsSegmentsIn, stretchAt } from './recordings.ts';
import type { StandInCamera } from './stand_in_cameras.ts';
import { getStandInCamera } from './stand_in_cameras.ts';
import type { Film } from './video/mp4_files.ts';
import { packFile, packPiece } from './video/mp4_files.ts';

/**
 * A range of exactly this length is still accepted.
 */
const LONGEST_DOWNLOAD_MS = MILLISECONDS_IN_HOUR;
const KEPT_FOR_A_WHILE = 'private, max-age=600';
const noFootage: CloudAnswer = { status: 404, body: 'There is no footage of that time' };

/**
 * Without a time to seek, the playlist is the live one.
 */
export function answerPlaylist(recording: Recording, seekTimeMs: number | undefined): CloudAnswer {
  const body = seekTimeMs === undefined ? makeLivePlaylist(recording) : makeRecordedPlaylist(recording, seekTimeMs);
  return body ? answerWith('application/vnd.apple.mpegurl', body) : noFootage;
}

/**
 * One frame is filmed only to get a file whose head can be cut out. The instant doesn't matter,
 * because the description of the video is made of constants and so fits every piece.
 */
export async function answerStreamHead(recording: Recording): Promise<CloudAnswer> {
  const { head } = await packPiece(filmOf(recording, { startMs: 0, endMs: FRAME_MS }), 0);
  return answerWith('video/mp4', head);
}

export async function answerPiece(recording: Recording, originMs: number, index: number): Promise<CloudAnswer> {
  const range = findPiece(recording, originMs, index);
  if (!range) return noFootage;
  // The place in the stream is counted in frames from the origin: with frames of 200 ms, a piece
  // that starts 12 seconds after it begins at frame 60. The start has to be a whole number of
  // frames away.
  const { piece } = await packPiece(filmOf(recording, range), (range.startMs - originMs) / FRAME_MS);
  return answerWith('video/iso.segment', piece);
}

/** The still next to an instant, if it is no further away than the limit. */
export async function answerStill(recording: Recording, targetMs: number, limitMs = Infinity): Promise<CloudAnswer> {
  const atMs = closestStillMs(recording, targetMs);
  // No time comes back when the camera has no footage at all. A still exactly at the limit is
  // accepted.
  if (atMs === undefined || Math.abs(atMs - targetMs) > limitMs) return noFootage;
  return answerWith('image/jpeg', await paintSiteStill(getStandInCamera(recording.cameraId), atMs), KEPT_FOR_A_WHILE);
}

/**
 * Needs no recording, so a camera without footage has a present still too.
 */
export async function answerPresentStill(camera: StandInCamera, nowMs: number): Promise<CloudAnswer> {
  return answerWith('image/jpeg', await paintSiteStill(camera, nowMs), 'private, max-age=10');
}

export async function answerStillsSegment(recording: Recording, range: TimeRange): Promise<CloudAnswer> {
  const [segment] = stillsSegmentsIn(recording, range);
  // Only a range that is itself one segment is answered. With footage from 10:20:30 to 12:00,
  // 10:21 to 11:00 is one; 10:10 to 11:00 starts before the first whole minute, and 10:21 to 11:30
  // crosses an hour.
  if (!segment || !timeRangeEquals(segment, range)) return noFootage;
  // One frame for each minute, played at the usual rate: 10:21 to 11:00 becomes 39 frames.
  return answerWith('video/mp4', await packFile(filmOf(recording, range, SEGMENT_STILL_PERIOD_MS)), KEPT_FOR_A_WHILE);
}

/** A gap inside the range is black, so that the file keeps its length. */
export async function answerDownload(recording: Recording, range: TimeRange): Promise<CloudAnswer> {
  const durationMs = timeRangeDuration(range);
  if (durationMs <= 0) return { status: 400, body: 'The range is empty' };
  if (durationMs > LONGEST_DOWNLOAD_MS) return { status: 400, body: 'A download is at most an hour long' };
  if (range.endMs > recording.nowMs) return { status: 400, body: 'The range reaches into the future' };
  // Some footage is enough; only a range that is one whole gap is refused.
  if (footageIn(recording, range).length === 0) return noFootage;
  return answerWith('video/mp4', await packFile(filmOf(recording, range)));
}

/**
 * Nothing is painted here: the layers of a frame are worked out when the packer asks for them. A
 * last step that is cut short still gets its frame, so 450 ms in steps of 200 make 3.
 */
function filmOf(recording: Recording, range: TimeRange, stepMs = FRAME_MS): Film {
  const camera = getStandInCamera(recording.cameraId);
  return {
    frameCount: Math.ceil(timeRangeDuration(range) / stepMs),
    layersOfFrame(index) {
      const atMs = range.startMs + index * stepMs;
      // Instants after now are looked up as now. So the end of a piece that runs ahead of the
      // recording counts as footage while the camera is being recorded, though its picture is
      // still that of `atMs`.
      return layersOf(camera, atMs, stretchAt(recording, Math.min(atMs, recording.nowMs)) !== undefined);
    },
  };
}

/**
 * The length is in bytes, which for a text can be more than its characters. Unless told otherwise,
 * nobody may store the answer.
 */
function answerWith(contentType: string, body: string | Uint8Array, cacheControl = 'no-store'): CloudAnswer {
  return {
    headers: { 'content-type': contentType, 'content-length': Buffer.byteLength(body), 'cache-control': cacheControl },
    body,
  };
}
