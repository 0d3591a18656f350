/** From 15 October 1582, where these ids count from, to 1970. */
const EPOCH_OFFSET_MS = 12_219_292_800_000n;
const TICKS_IN_MILLISECOND = 10_000n;

/** A UUID of version 1 (RFC 9562, 5.1). A phone tells no network address: clock sequence and node are those of a random UUID. */
export function makeTimeBasedUuid(nowMs: number, randomUuid: string): string {
  const ticks = ((BigInt(Math.floor(nowMs)) + EPOCH_OFFSET_MS) * TICKS_IN_MILLISECOND).toString(16).padStart(15, '0');
  const [, , , clockSequence, node = ''] = randomUuid.split('-');
  // The lowest bit of its first byte marks a node that is no real address.
  const markedNode = `${node[0]}${(Number.parseInt(node[1] ?? '0', 16) | 1).toString(16)}${node.slice(2)}`;
  return [ticks.slice(7), ticks.slice(3, 7), `1${ticks.slice(0, 3)}`, clockSequence, markedNode].join('-');
}
