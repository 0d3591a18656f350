/**
 * The HLS playlists of a stream. A piece is named by its stream's origin (the instant of media time 0) and its number from
 * there, so the server remembers nothing about its players.
 */
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { Recording } from './recordings.ts';
import { stretchAt } from './recordings.ts';

const PIECE_MS = 2 * MILLISECONDS_IN_SECOND;
const LIVE_PIECES = 8;
const LONGEST_PLAYBACK_MS = 2 * MILLISECONDS_IN_HOUR;
/** Every player of a live stream gets the same pieces. */
const LIVE_ORIGIN_MS = 0;

/** Undefined while the camera isn't being recorded. */
export function makeLivePlaylist(recording: Recording): string | undefined {
  const stretch = stretchAt(recording, recording.nowMs);
  if (!stretch) return undefined;
  const last = Math.floor(recording.nowMs / PIECE_MS);
  const first = Math.max(last - LIVE_PIECES + 1, Math.ceil(stretch.startMs / PIECE_MS));
  return writePlaylist([], LIVE_ORIGIN_MS, first, (last + 1) * PIECE_MS, []);
}

/**
 * A playlist that begins at exactly this instant, and grows with the recording. Undefined where there is no footage.
 */
export function makeRecordedPlaylist(recording: Recording, seekTimeMs: number): string | undefined {
  const stretch = stretchAt(recording, seekTimeMs);
  if (!stretch) return undefined;
  const endMs = Math.min(stretch.endMs, seekTimeMs + LONGEST_PLAYBACK_MS);
  // Without the offset a player takes a growing list for a live one, and jumps to its newest piece.
  const head = ['#EXT-X-PLAYLIST-TYPE:EVENT', '#EXT-X-START:TIME-OFFSET=0'];
  if (endMs < recording.nowMs) return writePlaylist(head, seekTimeMs, 0, endMs, ['#EXT-X-ENDLIST']);
  const begunPieces = Math.floor((endMs - seekTimeMs) / PIECE_MS) + 1;
  return writePlaylist(head, seekTimeMs, 0, seekTimeMs + begunPieces * PIECE_MS, []);
}

/** The time that a piece shows. It can be had as soon as it has begun, which keeps a live player close to the present. */
export function findPiece(recording: Recording, originMs: number, index: number): TimeRange | undefined {
  const startMs = originMs + index * PIECE_MS;
  const stretch = stretchAt(recording, startMs);
  if (!stretch) return undefined;
  const endMs = startMs + PIECE_MS;
  return { startMs, endMs: stretch.endMs < recording.nowMs ? Math.min(endMs, stretch.endMs) : endMs };
}

function writePlaylist(head: string[], originMs: number, first: number, endMs: number, foot: string[]): string {
  const lines = [
    '#EXTM3U',
    '#EXT-X-VERSION:7',
    `#EXT-X-TARGETDURATION:${PIECE_MS / MILLISECONDS_IN_SECOND}`,
    `#EXT-X-MEDIA-SEQUENCE:${first}`,
    ...head,
    '#EXT-X-MAP:URI="head.mp4"',
    `#EXT-X-PROGRAM-DATE-TIME:${new Date(originMs + first * PIECE_MS).toISOString()}`,
  ];
  for (let index = first; originMs + index * PIECE_MS < endMs; index += 1) {
    const durationMs = Math.min(PIECE_MS, endMs - originMs - index * PIECE_MS);
    lines.push(`#EXTINF:${durationMs / MILLISECONDS_IN_SECOND},`, `pieces/${originMs}-${index}.m4s`);
  }
  return [...lines, ...foot, ''].join('\n');
}
