/**
 * The size of a camera's video, and the strip of blocks at its foot that spells the stream and the second. A test reads from
 * the strip what a player really shows; to the eye it is a part of the floor.
 */

export const PICTURE_WIDTH = 320;
export const PICTURE_HEIGHT = 180;
export const FRAMES_PER_SECOND = 5;
export const FRAME_MS = 1000 / FRAMES_PER_SECOND;

export const STRIP_BLOCK = { width: 10, height: 4 } as const;
/**
 * The color of a block that is set. It makes the even ground under the strip a little brighter, whatever color that
 * has.
 */
export const STRIP_TINT = '#ffffff14';
const STRIP_ROWS = 2;
export const STRIP_TOP = PICTURE_HEIGHT - STRIP_ROWS * STRIP_BLOCK.height;

export interface StripReading {
  readonly streamId: number;
  /** A whole second. */
  readonly timeMs: number;
  readonly showsPerson: boolean;
}

/** In the order of their bits. What changes from one second to the next lies together, which keeps the video small. */
const fieldBits = [8, 34, 21, 1] as const;

/** The block of each bit. */
export function stripBlocks(): { x: number; y: number }[] {
  return Array.from({ length: fieldBits.reduce<number>((sum, bits) => sum + bits, 0) }, (_, bit) => ({
    x: Math.floor(bit / STRIP_ROWS) * STRIP_BLOCK.width,
    y: STRIP_TOP + (bit % STRIP_ROWS) * STRIP_BLOCK.height,
  }));
}

/** Where a picture is read: in the middle of each block. */
export function stripPoints(): { x: number; y: number }[] {
  return stripBlocks().map(({ x, y }) => ({ x: x + STRIP_BLOCK.width / 2, y: y + STRIP_BLOCK.height / 2 }));
}

export function spellStrip({ streamId, timeMs, showsPerson }: StripReading): boolean[] {
  const second = Math.floor(timeMs / 1000);
  const fields = [checkOf(second, streamId), second, streamId, Number(showsPerson)];
  return fieldBits.flatMap((bits, field) =>
    Array.from({ length: bits }, (_, bit) => Math.floor((fields[field] ?? 0) / 2 ** bit) % 2 === 1),
  );
}

/**
 * Reads the strip from the brightness at each of those points. Undefined where they show no strip, as in a player that
 * is still black.
 */
export function readStrip(brightness: readonly number[]): StripReading | undefined {
  // A check is never all ones or all zeros, so there are blocks of both kinds.
  const middle = (Math.min(...brightness) + Math.max(...brightness)) / 2;
  const rest = brightness.map((value) => value > middle);
  const [check, second = 0, streamId = 0, person] = fieldBits.map((bits) =>
    rest.splice(0, bits).reduce((sum, isOne, bit) => sum + Number(isOne) * 2 ** bit, 0),
  );
  return check === checkOf(second, streamId)
    ? { streamId, timeMs: second * 1000, showsPerson: person === 1 }
    : undefined;
}

function checkOf(second: number, streamId: number): number {
  return 1 + ((second + streamId) % 251);
}
