/**
 * Fills the shape of an answer with arbitrary values. A value follows from its field's name and place alone: the place
 * is the position in a list, or else the name of the field that holds the record. So equal fields agree across all
 * answers.
 */

type Leaf<Value> = (place: string, field: string) => Value;

/** A list is written as its one element. */
export type Shape = Leaf<unknown> | readonly [Shape] | { readonly [field: string]: Shape };

export type Sample<S> =
  S extends Leaf<infer Value>
    ? Value
    : S extends readonly [infer Element]
      ? readonly Sample<Element>[]
      : { readonly [Field in keyof S]: Sample<S[Field]> };

const firstNames = ['Ada', 'Bruno', 'Celia', 'Dr. Dario', 'Edith', 'Farid', 'Greta', 'Hugo', 'Ines', 'Jonas', 'Kaia'];
const lastNames = [
  'Abbott',
  'Berg',
  'Costa',
  'Dunn',
  'Eze',
  'Fox Jr.',
  'Gray',
  'Holt',
  'Ito',
  'Juma',
  'Klein',
  'Lund',
  'Moss',
];

/** FNV-1a. */
function hash(text: string): number {
  let value = 0x811c9dc5;
  for (const character of text) value = Math.imul(value ^ character.charCodeAt(0), 0x01000193);
  return value >>> 0;
}

const int32: Leaf<number> = (place, field) => hash(`${place}.${field}`);
const number: Leaf<number> = (place, field) => (int32(field, place) >>> 11) * 2 ** 32 + int32(place, field);
const flag: Leaf<boolean> = (place, field) => int32(place, field) >= 2 ** 31;
/** A person's name, whatever the field means. */
const text: Leaf<string> = (place, field) => {
  const drawn = int32(place, field);
  return `${firstNames[drawn % firstNames.length]} ${lastNames[drawn % lastNames.length]}`;
};

export const sampleLeaves = {
  text,
  number,
  int32,
  flag,
  member:
    <const Value extends string>(value: Value): Leaf<Value> =>
    () =>
      value,
  /** Another name for a field of the schema, which has that field's value. */
  aliasOf:
    <Value>(field: string, leaf: Leaf<Value>): Leaf<Value> =>
    (place) =>
      leaf(place, field),
  /** Several fields of one kind. */
  each: <const Field extends string, S extends Shape>(shape: S, ...fields: Field[]) =>
    Object.fromEntries(fields.map((field) => [field, shape])) as Record<Field, S>,
};

export function makeSample<const S extends Shape>(shape: S): Sample<S> {
  return fill(shape, '', '') as Sample<S>;
}

function fill(shape: Shape, place: string, field: string): unknown {
  if (typeof shape === 'function') return shape(place, field);
  if (isList(shape)) return ['first', 'second'].map((position) => fill(shape[0], position, position));
  return Object.fromEntries(Object.entries(shape).map(([name, inner]) => [name, fill(inner, field, name)]));
}

function isList(shape: Shape): shape is readonly [Shape] {
  return Array.isArray(shape);
}
