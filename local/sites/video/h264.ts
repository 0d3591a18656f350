/**
 * H.264 (Baseline) without an encoder: a macroblock is either sent uncompressed (I_PCM), or skipped because the frame before
 * has it. The comments name the fields of the standard's clause 7.3.
 */
import { PICTURE_HEIGHT, PICTURE_WIDTH } from '../picture/picture_format.ts';
import type { Frame, Plane } from './frames.ts';
import { CODED_HEIGHT, MACROBLOCK_SIZE } from './frames.ts';

const BASELINE_PROFILE = 66;
const CONSTRAINED = 0xc0;
const LEVEL = 30;
const FRAME_NUMBER_BITS = 8;

/** First bytes of the units: their importance and their type. */
const unitHeads = { sequence: 0x67, picture: 0x68, keyFrame: 0x65, frame: 0x41 } as const;
const sliceTypes = { keyFrame: 7, frame: 5 } as const;
const uncompressedTypes = { keyFrame: 25, frame: 30 } as const;

const COLUMNS = PICTURE_WIDTH / MACROBLOCK_SIZE;
const ROWS = CODED_HEIGHT / MACROBLOCK_SIZE;
/** Samples and head of a macroblock, generously. */
const MACROBLOCK_BYTES = 400;
const LENGTH_BYTES = 4;

/** What a decoder needs before the first frame. */
export function describeH264() {
  const parameterSet = (unit: Uint8Array) => [unit.length >> 8, unit.length & 0xff, ...unit];
  return {
    codec: `avc1.${Buffer.of(BASELINE_PROFILE, CONSTRAINED, LEVEL).toString('hex')}`,
    codedWidth: PICTURE_WIDTH,
    codedHeight: PICTURE_HEIGHT,
    // An AVCDecoderConfigurationRecord with lengths of four bytes, and one set of each kind.
    description: Uint8Array.from([
      ...[1, BASELINE_PROFILE, CONSTRAINED, LEVEL, 0xff],
      ...[0xe1, ...parameterSet(sequenceParameters())],
      ...[1, ...parameterSet(pictureParameters())],
    ]),
  };
}

function sequenceParameters(): Uint8Array {
  const bits = new UnitWriter(unitHeads.sequence);
  for (const byte of [BASELINE_PROFILE, CONSTRAINED, LEVEL]) bits.fixed(byte, 8);
  // seq_parameter_set_id, log2_max_frame_num_minus4, pic_order_cnt_type (as decoded), max_num_ref_frames
  bits.numbers(0, FRAME_NUMBER_BITS - 4, 2, 1);
  bits.flags(0); // gaps_in_frame_num_value_allowed_flag
  bits.numbers(COLUMNS - 1, ROWS - 1);
  bits.flags(1, 1, 1); // frame_mbs_only_flag, direct_8x8_inference_flag, frame_cropping_flag
  bits.numbers(0, 0, 0, (CODED_HEIGHT - PICTURE_HEIGHT) / 2);
  // Of the VUI only the restrictions: they let a decoder show each frame at once.
  bits.flags(1, 0, 0, 0, 0, 0, 0, 0, 0, 1, 1);
  // No limits of size, the longest motion vectors, max_num_reorder_frames, max_dec_frame_buffering
  bits.numbers(0, 0, 15, 15, 0, 1);
  return bits.finish();
}

function pictureParameters(): Uint8Array {
  const bits = new UnitWriter(unitHeads.picture);
  bits.numbers(0, 0); // pic_parameter_set_id, seq_parameter_set_id
  bits.flags(0, 0); // entropy_coding_mode_flag, bottom_field_pic_order_in_frame_present_flag
  bits.numbers(0, 0, 0); // one slice group, one reference in each list
  bits.flags(0, 0, 0); // no weighted prediction
  bits.numbers(0, 0, 0); // the quantizers, which nothing uses
  bits.flags(1, 0, 0); // deblocking_filter_control_present_flag, constrained_intra_pred_flag, redundant_pic_cnt_present_flag
  return bits.finish();
}

/** One sample of an MP4 file. Without a former frame it is a key frame. */
export function encodeFrame(frame: Frame, former: Frame | undefined, framesSinceKey: number): Uint8Array {
  const kind = former ? 'frame' : 'keyFrame';
  const changed = findChangedMacroblocks(frame, former);
  const bits = new UnitWriter(unitHeads[kind], changed.length * MACROBLOCK_BYTES);
  bits.numbers(0, sliceTypes[kind], 0); // first_mb_in_slice, slice_type, pic_parameter_set_id
  bits.fixed(framesSinceKey, FRAME_NUMBER_BITS);
  if (former) {
    bits.flags(0, 0, 0); // the references are used and marked as usual
  } else {
    bits.numbers(0); // idr_pic_id
    bits.flags(0, 0); // no_output_of_prior_pics_flag, long_term_reference_flag
  }
  bits.numbers(0, 1); // slice_qp_delta, disable_deblocking_filter_idc

  let next = 0;
  for (const macroblock of changed) {
    if (former) bits.numbers(macroblock - next); // mb_skip_run
    bits.numbers(uncompressedTypes[kind]);
    bits.align();
    for (const plane of frame) writeMacroblock(bits, plane, macroblock);
    next = macroblock + 1;
  }
  if (next < COLUMNS * ROWS) bits.numbers(COLUMNS * ROWS - next);

  const unit = bits.finish();
  const sample = Buffer.alloc(LENGTH_BYTES + unit.length);
  sample.writeUInt32BE(unit.length);
  sample.set(unit, LENGTH_BYTES);
  return sample;
}

function findChangedMacroblocks(frame: Frame, former: Frame | undefined): number[] {
  const isChanged = new Array<boolean>(COLUMNS * ROWS).fill(!former);
  former?.forEach(({ width, samples }, at) => {
    const size = width / COLUMNS;
    // Four samples at a time: an hour has 18,000 frames.
    const before = new Int32Array(samples.buffer);
    const after = new Int32Array((frame[at] as Plane).samples.buffer);
    for (let word = 0; word < before.length; word += 1) {
      if (before[word] === after[word]) continue;
      const sample = word * Int32Array.BYTES_PER_ELEMENT;
      isChanged[Math.floor(sample / width / size) * COLUMNS + Math.floor((sample % width) / size)] = true;
    }
  });
  return [...isChanged.keys()].filter((macroblock) => isChanged[macroblock]);
}

function writeMacroblock(bits: UnitWriter, { width, samples }: Plane, macroblock: number): void {
  const size = width / COLUMNS;
  const corner = Math.floor(macroblock / COLUMNS) * size * width + (macroblock % COLUMNS) * size;
  for (let row = 0; row < size; row += 1) {
    for (let column = 0; column < size; column += 1) bits.byte(samples[corner + row * width + column] as number);
  }
}

/** Writes one NAL unit. */
class UnitWriter {
  private readonly bytes: Uint8Array;
  private length = 0;
  private pending = 0;
  private pendingBits = 0;

  constructor(head: number, payloadBytes = 0) {
    this.bytes = new Uint8Array(MACROBLOCK_BYTES + payloadBytes);
    this.byte(head);
  }

  flags(...flags: readonly number[]): void {
    for (const flag of flags) {
      this.pending = (this.pending << 1) | flag;
      this.pendingBits += 1;
      if (this.pendingBits < 8) continue;
      this.byte(this.pending);
      this.pending = 0;
      this.pendingBits = 0;
    }
  }

  fixed(value: number, bits: number): void {
    for (let bit = bits - 1; bit >= 0; bit -= 1) this.flags((value >> bit) & 1);
  }

  /** Exp-Golomb codes. A signed zero is written like an unsigned one. */
  numbers(...values: readonly number[]): void {
    for (const value of values) this.fixed(value + 1, 2 * Math.floor(Math.log2(value + 1)) + 1);
  }

  align(): void {
    while (this.pendingBits > 0) this.flags(0);
  }

  /** Only where aligned. What would look like the start of another unit is escaped. */
  byte(value: number): void {
    const { bytes } = this;
    if (value <= 3 && bytes[this.length - 1] === 0 && bytes[this.length - 2] === 0) bytes[this.length++] = 3;
    bytes[this.length++] = value;
  }

  finish(): Uint8Array {
    this.flags(1);
    this.align();
    return this.bytes.subarray(0, this.length);
  }
}
