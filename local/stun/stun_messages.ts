/** The binding messages of STUN (RFC 5389) with the attributes of RFC 5780, for IPv4. */
import type { NatDependence, UdpAddress } from '#device/network/nat_protocol.ts';

export interface BindingMessage {
  readonly kind: keyof typeof messageTypes;
  /** Twelve bytes, in hexadecimal. */
  readonly transactionId: string;
  /** In a request: the answer is to come from the server's other host, or its other port. */
  readonly change?: NatDependence | undefined;
  /** In an answer: where the request came from, as the server saw it. */
  readonly mapped?: UdpAddress | undefined;
  readonly other?: UdpAddress | undefined;
}

const messageTypes = { request: 0x0001, success: 0x0101, error: 0x0111 } as const;
const attributeTypes = { mappedAddress: 0x0001, changeRequest: 0x0003, xorMappedAddress: 0x0020, otherAddress: 0x802c };
const MAGIC_COOKIE = 0x2112a442;
const HEADER_BYTES = 20;
const IPV4 = 1;
const CHANGE_HOST = 4;
const CHANGE_PORT = 2;

export function encodeBinding({ kind, transactionId, change, mapped, other }: BindingMessage): Buffer {
  const changeFlags = (change?.host ? CHANGE_HOST : 0) | (change?.port ? CHANGE_PORT : 0);
  const attributes = Buffer.concat([
    ...(changeFlags ? [attribute(attributeTypes.changeRequest, Buffer.of(0, 0, 0, changeFlags))] : []),
    ...(mapped ? [attribute(attributeTypes.xorMappedAddress, encodeAddress(mapped, MAGIC_COOKIE))] : []),
    ...(other ? [attribute(attributeTypes.otherAddress, encodeAddress(other, 0))] : []),
  ]);
  const header = Buffer.alloc(HEADER_BYTES);
  header.writeUInt16BE(messageTypes[kind], 0);
  header.writeUInt16BE(attributes.length, 2);
  header.writeUInt32BE(MAGIC_COOKIE, 4);
  header.write(transactionId, 8, 'hex');
  return Buffer.concat([header, attributes]);
}

/** Undefined for a datagram that is no binding message: anybody can send one. */
export function decodeBinding(bytes: Buffer): BindingMessage | undefined {
  if (bytes.length < HEADER_BYTES || bytes.readUInt32BE(4) !== MAGIC_COOKIE) return undefined;
  const kind = (['request', 'success', 'error'] as const).find((name) => messageTypes[name] === bytes.readUInt16BE(0));
  if (!kind) return undefined;
  const values = readAttributes(bytes.subarray(HEADER_BYTES));
  const changeFlags = values.get(attributeTypes.changeRequest)?.[3] ?? 0;
  return {
    kind,
    transactionId: bytes.toString('hex', 8, HEADER_BYTES),
    change: { host: Boolean(changeFlags & CHANGE_HOST), port: Boolean(changeFlags & CHANGE_PORT) },
    mapped:
      decodeAddress(values.get(attributeTypes.xorMappedAddress), MAGIC_COOKIE) ??
      decodeAddress(values.get(attributeTypes.mappedAddress), 0),
    other: decodeAddress(values.get(attributeTypes.otherAddress), 0),
  };
}

function attribute(type: number, value: Buffer): Buffer {
  const head = Buffer.alloc(4);
  head.writeUInt16BE(type, 0);
  head.writeUInt16BE(value.length, 2);
  return Buffer.concat([head, value]);
}

function readAttributes(bytes: Buffer): ReadonlyMap<number, Buffer> {
  const values = new Map<number, Buffer>();
  for (let at = 0; at + 4 <= bytes.length; ) {
    const length = bytes.readUInt16BE(at + 2);
    values.set(bytes.readUInt16BE(at), bytes.subarray(at + 4, at + 4 + length));
    // Each is padded to four bytes.
    at += 4 + Math.ceil(length / 4) * 4;
  }
  return values;
}

/** The mask hides the address from routers that would rewrite it. */
function encodeAddress({ host, port }: UdpAddress, mask: number): Buffer {
  const value = Buffer.of(0, IPV4, 0, 0, ...host.split('.').map(Number));
  value.writeUInt16BE(port ^ (mask >>> 16), 2);
  value.writeInt32BE(value.readInt32BE(4) ^ mask, 4);
  return value;
}

function decodeAddress(value: Buffer | undefined, mask: number): UdpAddress | undefined {
  if (value?.length !== 8 || value[1] !== IPV4) return undefined;
  const host = Buffer.alloc(4);
  host.writeInt32BE(value.readInt32BE(4) ^ mask);
  return { host: host.join('.'), port: value.readUInt16BE(2) ^ (mask >>> 16) };
}
