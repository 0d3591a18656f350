/**
 * Actions and state without sign-ins and the passwords of sensors' networks, for whatever shows them to people: a
 * debugger's history is saved, and sent on to others.
 */
const secretNames = /cookie|csrf|password|secret|token|networkConfig|configProtoBytes/i;
const HIDDEN = '[hidden]';

/** What is stored never changes in place, so an unchanged slice costs one look-up. */
const masked = new WeakMap<object, unknown>();

/** `name` is what the value is known by, such as an action's type. */
export function withoutSecrets(value: unknown, name = ''): unknown {
  return mask(value, secretNames.test(name));
}

function mask(value: unknown, isSecret: boolean): unknown {
  if (typeof value === 'string') return isSecret && value ? HIDDEN : value.replace(/(token=)[^&#]+/, `$1${HIDDEN}`);
  if (typeof value !== 'object' || value === null) return value;
  // An instance that doesn't say what it is written as is no data: the connection, with all its latest answers, is one.
  if (!isPlain(value)) return 'toJSON' in value ? value : HIDDEN;
  if (isSecret) return maskEntries(value, true);
  const result = masked.get(value) ?? maskEntries(value, false);
  masked.set(value, result);
  return result;
}

function maskEntries(value: object, isSecret: boolean): object {
  if (Array.isArray(value)) return value.map((entry) => mask(entry, isSecret));
  const entries = Object.entries(value).map(([key, inner]) => [key, mask(inner, isSecret || secretNames.test(key))]);
  return Object.fromEntries(entries);
}

function isPlain(value: object): boolean {
  const prototype: unknown = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === Array.prototype;
}
