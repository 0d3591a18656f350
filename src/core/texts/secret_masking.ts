/**
 * Actions and state without sign-ins, PINs, the passwords of cameras and of sensors' networks, and a dashcam's stills,
 * for whatever shows them to people: a debugger's history, the remote log, a snapshot for the support.
 */
import { parseJsonOrNothing } from '#core/values/json_texts.ts';

const secretNames =
  /cookie|csrf|presigned|password|secret|token|networkConfig|configProtoBytes|FacingImageData|^changeViewingDriver$|(^|_)pin$/i;
const secretParameters = /((?:token|signature|session|password|pwd)=)[^&#]+/gi;
/** As in "rtsp://admin:secret@10.0.0.5/main". Cameras escape nothing there, so a password may hold an "@" itself. */
const passwordsInAddresses = /(:\/\/[^\s:/"]*:)[^\s/"]+(?=@)/g;

/** `name` is what the value is known by, such as an action's type. */
type Masker = (value: unknown, name?: string) => unknown;

export const withoutSecrets = makeMasker('[hidden]');
/** The same value with empty texts in place of its secrets. */
export const withBlankedSecrets = makeMasker('');

/** A value as the device's storage holds it. A damaged text can't be taken apart, and goes whole if it names a secret. */
export function blankSecretsInStoredText(text: string, key: string): string {
  const stored = parseJsonOrNothing(text);
  if (stored !== undefined) return JSON.stringify(withBlankedSecrets(stored, key));
  return secretNames.test(text) ? '' : String(withBlankedSecrets(text, key));
}

function makeMasker(placeholder: string): Masker {
  /** What is stored never changes in place, so an unchanged slice costs one look-up. */
  const masked = new WeakMap<object, unknown>();

  function mask(value: unknown, isSecret: boolean, parents: readonly object[]): unknown {
    if (typeof value === 'string') return isSecret && value ? placeholder : maskText(value);
    if (typeof value !== 'object' || value === null) return value;
    // An instance that doesn't say what it is written as is no data: the connection, with all its latest answers, is one.
    if (!isPlain(value)) return 'toJSON' in value && !isSecret ? value : placeholder;
    if (parents.includes(value)) return undefined;
    if (isSecret) return maskEntries(value, true, parents);
    const result = masked.get(value) ?? maskEntries(value, false, parents);
    masked.set(value, result);
    return result;
  }

  /** A text may be the JSON of a record, with secrets of its own. */
  function maskText(text: string): string {
    const mayHoldSecrets = /^\s*[[{]/.test(text) && (secretNames.test(text) || text.search(secretParameters) >= 0);
    const inner = mayHoldSecrets ? parseJsonOrNothing(text) : undefined;
    const result = inner ? JSON.stringify(mask(inner, false, [])) : text.replace(secretParameters, `$1${placeholder}`);
    return result.replace(passwordsInAddresses, `$1${placeholder}`);
  }

  function maskEntries(value: object, isSecret: boolean, parents: readonly object[]): object {
    const path = [...parents, value];
    if (Array.isArray(value)) return value.map((entry) => mask(entry, isSecret, path));
    return Object.fromEntries(
      Object.entries(value).map(([key, inner]) => [key, mask(inner, isSecret || secretNames.test(key), path)]),
    );
  }

  return (value, name = '') => mask(value, secretNames.test(name), []);
}

function isPlain(value: object): boolean {
  const prototype: unknown = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === Array.prototype;
}
