import { buildRecord } from '#device/system/build_record.ts';
import type { LanguageKey } from '#localization/language_constants.ts';
import { britishEnglish } from './british_english.ts';
import { canadianFrench } from './canadian_french.generated.ts';
import { dutch } from './dutch.generated.ts';
import type { TranslationKey } from './english.ts';
import { english } from './english.ts';
import { french } from './french.generated.ts';
import { german } from './german.generated.ts';
import { italian } from './italian.generated.ts';
import { latinAmericanSpanish } from './latin_american_spanish.generated.ts';
import { spanish } from './spanish.generated.ts';

/** A language's texts by translation key. A map, since keys can come from outside: it has no inherited entries. */
export type TranslationTable = ReadonlyMap<string, string>;

const keys = Object.keys(english);

const textsThatNameSupport: readonly TranslationKey[] = [
  'help-answer-roadsideInspection-7',
  'knowledgeBase-message-callUs',
];

/** The reference: a key exists if it has a text here. */
export const englishTable = makeTable(Object.entries(english));

/** A table is made when its language is first asked for: a phone shows one of them, seldom two. */
export const tableMakers = {
  en: () => englishTable,
  fr: () => unpackTable(french),
  'en-us': () => englishTable,
  'en-gb': () => makeTable(Object.entries({ ...english, ...britishEnglish })),
  'en-ca': () => englishTable,
  'fr-ca': () => unpackTable(canadianFrench),
  'fr-fr': () => unpackTable(french),
  'es-es': () => unpackTable(spanish),
  'es-us': () => unpackTable(latinAmericanSpanish),
  'nl-nl': () => unpackTable(dutch),
  'de-de': () => unpackTable(german),
  'it-it': () => unpackTable(italian),
} as const satisfies Record<LanguageKey, () => TranslationTable>;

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
