/**
 * Makes a protocol-buffer message type from its table of fields. The package's own generated types don't do: either an unknown
 * number of an enumeration decodes as 0, or it passes verification, and a newer dashcam's must do neither.
 */
import type { Long } from 'protobufjs/minimal.js';
import { Reader, util, Writer } from 'protobufjs/minimal.js';

const VARINT = 0;
const LENGTH_DELIMITED = 2;
/**
 * A record's key is the field's number shifted left by these bits, with the wire type in the freed
 * low bits.
 */
const WIRE_TYPE_BITS = 3;

const isInteger = (value: unknown) => Number.isInteger(value);
/**
 * Accepts a plain integer or an object with integer `low` and `high`. `Object(value)` turns null
 * and undefined into an empty object, so the property reads don't throw.
 */
const isLong = (value: unknown) => isInteger(value) || (isInteger(Object(value).low) && isInteger(Object(value).high));

/** By the name under which the reader and the writer know each. */
const scalars = {
  int32: { holds: isInteger, expected: 'integer' },
  uint32: { holds: isInteger, expected: 'integer' },
  sint32: { holds: isInteger, expected: 'integer' },
  int64: { holds: isLong, expected: 'integer|Long' },
  uint64: { holds: isLong, expected: 'integer|Long' },
  sint64: { holds: isLong, expected: 'integer|Long' },
  bool: { holds: (value: unknown) => typeof value === 'boolean', expected: 'boolean' },
  string: { holds: (value: unknown) => typeof value === 'string', expected: 'string' },
} as const;

type Scalar = keyof typeof scalars;
type Enumeration = Readonly<Record<string, number>>;
type FieldType = Scalar | Enumeration | AnyMessageType;

/** The field's number, its type, and whether it is repeated or of which oneof it is a member. */
type Field = readonly [number, FieldType, ('repeated' | { readonly oneof: string })?];
type Fields = Readonly<Record<string, Field>>;

/**
 * The 64-bit scalars allow a Long as well as a number, since a number can't hold each of their
 * values exactly.
 */
type ScalarValue<T> = T extends 'string'
  ? string
  : T extends 'bool'
    ? boolean
    : T extends `${string}64`
      ? Long | number
      : number;
type OneofsOf<F extends Fields> = Extract<F[keyof F][2], { readonly oneof: string }>['oneof'];

/** A field that is set is an own property. One that isn't reads as its default, and a oneof as the name of its set member. */
type Message<F extends Fields> = {
  [K in keyof F]: F[K][1] extends { readonly fields: infer Nested extends Fields }
    ? F[K][2] extends 'repeated'
      ? Message<Nested>[]
      : Message<Nested> | null
    : ScalarValue<F[K][1]>;
} & { readonly [Oneof in OneofsOf<F>]: keyof F | undefined };

export type Properties<F extends Fields> = {
  readonly [K in keyof F]?:
    | (F[K][1] extends { readonly fields: infer Nested extends Fields }
        ? F[K][2] extends 'repeated'
          ? readonly Properties<Nested>[]
          : Properties<Nested>
        : ScalarValue<F[K][1]>)
    | null
    | undefined;
};

/**
 * What nested fields need of a message type, whatever its fields. `encode` takes `never` so that
 * types with differing message parameters all fit.
 */
interface AnyMessageType {
  readonly fields: Fields;
  encode(message: never, writer?: Writer): Writer;
  decode(input: Reader | Uint8Array, length?: number): unknown;
  verify(message: unknown): string | null;
}

export interface MessageType<F extends Fields> {
  new (properties?: Properties<F>): Message<F>;
  readonly fields: F;
  create(properties?: Properties<F>): Message<F>;
  /** Appends to the writer, or to a new one; its `finish` gives the bytes. */
  encode(message: Properties<F>, writer?: Writer): Writer;
  /** Throws where the bytes are no message. */
  decode(input: Reader | Uint8Array, length?: number): Message<F>;
  /** The text of the first error; null where there is none. */
  verify(message: unknown): string | null;
}

type Values = Record<string, unknown>;

/**
 * The returned class keeps its table as `fields`, and encoding, decoding and verifying all walk
 * that table. Nested types are called through the same three methods, so messages nest to any
 * depth.
 */
export function makeMessageType<const F extends Fields>(fields: F): MessageType<F> {
  class Type {
    constructor(properties: Values = {}) {
      // Only names in the table are copied. A repeated field gets an array of its own in each
      // instance, because `read` pushes into it and a shared default would mix messages.
      for (const [name, [, , kind]] of Object.entries(fields)) {
        const value = setValueOf(properties, name) ?? (kind === 'repeated' ? [] : undefined);
        if (value !== undefined) (this as Values)[name] = value;
      }
    }
    static readonly fields = fields;
    static create = (properties?: Values) => new Type(properties);
    static encode = (message: Values, writer = Writer.create()) => write(fields, message, writer);
    /**
     * Bytes get a new reader. A nested message is passed its parent's reader instead, with its own
     * length, and moves that reader forward.
     */
    static decode = (input: Reader | Uint8Array, length?: number) =>
      read(fields, new Type() as Values, input instanceof Reader ? input : Reader.create(input), length);
    static verify = (message: unknown) => findError(fields, message);
  }
  addDefaults(fields, Type.prototype);
  return Type as unknown as MessageType<F>;
}

/**
 * Gives responses a key that matches the plain numbers under which requests were stored. The value
 * is taken as signed, and is exact only up to 2 ** 53 in magnitude.
 */
export function longToNumber(value: Long | number): number {
  return util.LongBits.from(value).toNumber();
}

function isMessageType(type: FieldType): type is AnyMessageType {
  return typeof type === 'function';
}

/**
 * Enumerations travel as `int32`, so a number the table doesn't know passes through decoding
 * unchanged.
 */
function scalarOf(type: Scalar | Enumeration): Scalar {
  return typeof type === 'string' ? type : 'int32';
}

/**
 * A `sint64` with number 1 gives 1 << 3 | 0 = 8; a nested message with number 2 gives 2 << 3 | 2 =
 * 18.
 */
function keyOf([number, type]: Field): number {
  return (number << WIRE_TYPE_BITS) | (type === 'string' || isMessageType(type) ? LENGTH_DELIMITED : VARINT);
}

/**
 * Looks past the defaults on the prototype and treats null as unset. 0, false and an empty string
 * count as set, so they are written.
 */
function setValueOf(message: Values, name: string): unknown {
  return Object.hasOwn(message, name) ? (message[name] ?? undefined) : undefined;
}

/**
 * Defaults sit on the prototype so that they can be read without becoming own properties. The
 * single 0 byte reads as 0, as false, or as a string of length 0.
 */
function addDefaults(fields: Fields, prototype: object): void {
  for (const [name, [, type, kind]] of Object.entries(fields)) {
    // One byte of 0 is the default of every scalar.
    (prototype as Values)[name] = isMessageType(type) ? null : Reader.create(Uint8Array.of(0))[scalarOf(type)]();
    // The first member of a oneof defines its getter. For later members the name is already on the
    // prototype, and defining it again would throw.
    if (typeof kind !== 'object' || kind.oneof in prototype) continue;
    const members = Object.keys(fields).filter((member) => oneofOf(fields[member]) === kind.oneof);
    Object.defineProperty(prototype, kind.oneof, {
      get(this: Values) {
        return members.findLast((member) => setValueOf(this, member) !== undefined);
      },
    });
  }
}

function oneofOf(field: Field | undefined): string | undefined {
  return typeof field?.[2] === 'object' ? field[2].oneof : undefined;
}

function write(fields: Fields, message: Values, writer: Writer): Writer {
  for (const [name, field] of Object.entries(fields)) {
    const [, type, kind] = field;
    const value = setValueOf(message, name);
    if (value === undefined) continue;
    // Each element of a repeated field is written as a record with its own key, and an empty array
    // writes nothing. For a nested message, `fork` and `ldelim` put the length before its bytes.
    for (const element of (kind === 'repeated' ? value : [value]) as never[]) {
      writer.uint32(keyOf(field));
      if (isMessageType(type)) type.encode(element, writer.fork()).ldelim();
      else writer[scalarOf(type)](element);
    }
  }
  return writer;
}

/**
 * Without a length, the message takes the rest of the reader. For a nested one the length read
 * just before sets the end.
 */
function read(fields: Fields, message: Values, reader: Reader, length = reader.len - reader.pos): Values {
  const end = reader.pos + length;
  while (reader.pos < end) {
    const key = reader.uint32();
    // The whole key is compared, wire type included. A known number that arrives with another wire
    // type is thus skipped, not misread.
    const [name, field] = Object.entries(fields).find(([, known]) => keyOf(known) === key) ?? [];
    if (!name || !field) {
      // Splits the key again: 18 gives wire type 18 % 8 = 2 and number 18 >>> 3 = 2. Skipping lets
      // messages with newer fields still be read.
      reader.skipType(key % 2 ** WIRE_TYPE_BITS, 0, key >>> WIRE_TYPE_BITS);
      continue;
    }
    const [, type, kind] = field;
    const value = isMessageType(type) ? type.decode(reader, reader.uint32()) : reader[scalarOf(type)]();
    // A field that isn't repeated but occurs twice keeps the last value; nested messages are
    // replaced, not merged.
    if (kind === 'repeated') (message[name] as unknown[]).push(value);
    else message[name] = value;
  }
  // The reader guards only the end of the whole buffer. This catches a nested record that runs on
  // into its parent's bytes.
  if (reader.pos > end) throw new RangeError('A record goes beyond the end of its message');
  return message;
}

/**
 * Checks only the set fields of the table, in its order, and stops at the first error. Properties
 * that the table doesn't name go unnoticed.
 */
function findError(fields: Fields, message: unknown): string | null {
  if (typeof message !== 'object' || message === null) return 'object expected';
  const setOneofs = new Set<string>();
  for (const [name, field] of Object.entries(fields)) {
    const [, type, kind] = field;
    const value = setValueOf(message as Values, name);
    if (value === undefined) continue;
    const oneof = oneofOf(field);
    if (oneof && setOneofs.has(oneof)) return `${oneof}: multiple values`;
    if (oneof) setOneofs.add(oneof);
    // A single value is wrapped so that one loop serves both cases. For a repeated field, anything
    // but an array is refused before the loop.
    const elements = kind === 'repeated' ? value : [value];
    if (!Array.isArray(elements)) return `${name}: array expected`;
    for (const element of elements) {
      const error = findErrorOfValue(name, type, element);
      if (error) return error;
    }
  }
  return null;
}

function findErrorOfValue(name: string, type: FieldType, value: unknown): string | null {
  if (typeof type === 'string')
    return scalars[type].holds(value) ? null : `${name}: ${scalars[type].expected} expected`;
  if (!isMessageType(type))
    return Object.values(type).some((known) => known === value) ? null : `${name}: enum value expected`;
  // Each level puts its field's name in front, so a wrong track is reported as
  // `requests.pauseStream.track: enum value expected`. A null from the nested check passes through
  // as null.
  const error = type.verify(value);
  return error && `${name}.${error}`;
}
