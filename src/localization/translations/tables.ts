import { buildRecord } from '#device/system/build_record.ts';
import type { LanguageKey } from '#localization/language_constants.ts';
import { LanguageKeys } from '#localization/language_constants.ts';
import { britishEnglish } from './british_english.ts';
import type { TranslationKey } from './english.ts';
import { english } from './english.ts';

/** A language's texts by translation key. A map, since keys can come from outside: it has no inherited entries. */
export type TranslationTable = ReadonlyMap<string, string>;

const keys = Object.keys(english);

const textsThatNameSupport: readonly TranslationKey[] = [
  'help-answer-roadsideInspection-7',
  'knowledgeBase-message-callUs',
];

/** The reference: a key exists if it has a text here. */
export const englishTable = makeTable(Object.entries(english));

/** Seven of the nine tables. A phone shows one of them, seldom two, so none comes with the program's start. */
const packedLoaders = {
  canadianFrench: async () => (await import('./canadian_french.generated.ts')).canadianFrench,
  dutch: async () => (await import('./dutch.generated.ts')).dutch,
  french: async () => (await import('./french.generated.ts')).french,
  german: async () => (await import('./german.generated.ts')).german,
  italian: async () => (await import('./italian.generated.ts')).italian,
  latinAmericanSpanish: async () => (await import('./latin_american_spanish.generated.ts')).latinAmericanSpanish,
  spanish: async () => (await import('./spanish.generated.ts')).spanish,
};
type PackedName = keyof typeof packedLoaders;

const sources: Readonly<Record<LanguageKey, PackedName | (() => TranslationTable)>> = {
  en: () => englishTable,
  fr: 'french',
  'en-us': () => englishTable,
  'en-gb': () => makeTable(Object.entries({ ...english, ...britishEnglish })),
  'en-ca': () => englishTable,
  'fr-ca': 'canadianFrench',
  'fr-fr': 'french',
  'es-es': 'spanish',
  'es-us': 'latinAmericanSpanish',
  'nl-nl': 'dutch',
  'de-de': 'german',
  'it-it': 'italian',
};

const packedTables = new Map<PackedName, string>();

export function isLanguageKey(language: string): language is LanguageKey {
  return Object.hasOwn(sources, language);
}

/** Undefined while the language's texts have not been fetched. */
export function makeLanguageTable(language: LanguageKey): TranslationTable | undefined {
  const source = sources[language];
  if (typeof source === 'function') return source();
  const packed = packedTables.get(source);
  return packed === undefined ? undefined : unpackTable(packed);
}

function missingTableOf(language: string): PackedName | undefined {
  const source = isLanguageKey(language) ? sources[language] : undefined;
  return typeof source === 'string' && !packedTables.has(source) ? source : undefined;
}

/** True for a language without texts of its own, too: it has the English ones. */
export function isLanguageLoaded(language: string): boolean {
  return missingTableOf(language) === undefined;
}

export async function loadLanguage(language: string): Promise<void> {
  const name = missingTableOf(language);
  if (name) packedTables.set(name, await packedLoaders[name]());
}

/** So that a language can be chosen without a network. */
export async function loadEveryLanguage(): Promise<void> {
  await Promise.all(LanguageKeys.map(loadLanguage));
}

/** The generated tables hold one text a line, in the order of the English keys; a line break within one is "\r". */
export function unpackTable(lines: string): TranslationTable {
  const texts = lines.split('\n');
  return makeTable(keys.map((key, i) => [key, (texts[i] ?? '').replaceAll('\r', '\n')]));
}

function makeTable(entries: readonly (readonly [key: string, text: string])[]): TranslationTable {
  const table = new Map(entries);
  const { supportPhoneNumber, supportEmail } = buildRecord.current;
  for (const key of textsThatNameSupport) {
    const text = table.get(key) ?? '';
    table.set(
      key,
      text.replace('{supportPhoneNumber}', () => supportPhoneNumber).replace('{supportEmail}', () => supportEmail),
    );
  }
  return table;
}
