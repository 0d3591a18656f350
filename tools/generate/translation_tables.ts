// What holds the translated tables to the English one. A language is two files in src/localization/translations/:
// NAME.json has its texts by key, NAME_glossary.json the terms that they are written with.
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { english } from '#localization/translations/english.ts';

export const translatedLanguages = [
  'canadian_french',
  'dutch',
  'french',
  'german',
  'italian',
  'latin_american_spanish',
  'spanish',
] as const;
export type TranslatedLanguage = (typeof translatedLanguages)[number];

/** Texts by key, or the one translation of each English term. */
export type Texts = Readonly<Record<string, string>>;

/** No page shows these yet. */
const untranslatedKeys: ReadonlySet<string> = new Set([
  'auth-label-signIn-okta',
  'driver-resetPassword-confirmCode',
  'driver-resetPassword-confirmNumber',
  'driver-resetPassword-enterCode',
  'driver-resetPassword-setNewPassword',
  'driver-resetPassword-setNewPasswordInfo',
  'driver-resetPassword-verifyCodeInfo',
  'driver-vehicle-select-anyways',
  'driver-vehicle-select-anyways_copy',
  'driver-vehicle-select-anyways_copy_copy',
  'drivingSegments-label-automaticallyRecordedDriveTimeSegment',
  'drivingSegments-label-driveTimeCannotBeEdited',
]);

/** What may stay as it is in any language. */
const namesAndAbbreviations = [
  ...['Korvane Driver', 'Korvane', 'App Store', 'Play Store', 'Apple Maps', 'Google Maps'],
  ...['Fiat / Citroen / Renault / Peugeot', 'Mercedes', 'VW / Audi / Skoda / Seat', 'Volvo', 'AdBlue', 'Okta'],
  ...['CMV', 'DEF', 'DOT', 'DVIR', 'ELD', 'ETA', 'FMCSA', 'GPS', 'ID', 'OK', 'Ok', 'PIN', 'QR', 'RPM', 'SKU', 'SSO'],
  ...['URL', 'USB', 'VIN', 'Wi-Fi', 'WiFi', 'MB', 'km', 'h'],
];
const nameOrAbbreviation = new RegExp(`(?<!\\p{L})(${namesAndAbbreviations.join('|')})(?!\\p{L})`, 'gu');

export function pathOf(file: string): string {
  return fileURLToPath(new URL(`../../src/localization/translations/${file}`, import.meta.url));
}

export function readTexts(file: string): Texts {
  return JSON.parse(readFileSync(pathOf(file), 'utf8')) as Texts;
}

/** What keeps a translated table from being built: one line for each text, empty when all is well. */
export function findFaults(texts: Texts, glossary: Texts): readonly string[] {
  const unknown = Object.keys(texts).filter((key) => !Object.hasOwn(english, key));
  return [
    ...unknown.map((key) => `${key}: the English table has no such key`),
    ...Object.entries(english).flatMap(([key, source]) => {
      const fault = findFault(key, source, texts[key], glossary);
      return fault ? [`${key}: ${fault}`] : [];
    }),
  ];
}

/** The same for a table that holds only what differs from the English one. */
export function findFaultsInDifferences(texts: Texts): readonly string[] {
  return Object.entries(texts).flatMap(([key, text]) => {
    const source = (english as Texts)[key];
    if (source === undefined) return [`${key}: the English table has no such key`];
    if (source === text) return [`${key}: equal to the English text, take it out`];
    const fault = findPlaceholderFault(source, text);
    return fault ? [`${key}: ${fault}`] : [];
  });
}

function findFault(key: string, source: string, text: string | undefined, glossary: Texts): string | undefined {
  if (text === undefined) return 'missing';
  if (untranslatedKeys.has(key)) return text === '' ? undefined : 'no page shows it, leave it empty';
  if (text.trim() === '') return 'empty';
  if (text === source && !isSameInBothLanguages(text, glossary)) return `equal to the English text "${source}"`;
  return findPlaceholderFault(source, text);
}

function findPlaceholderFault(source: string, text: string): string | undefined {
  const expected = placeholdersOf(source);
  const found = placeholdersOf(text);
  if (expected === found) return undefined;
  return `has the placeholders ${found || 'none'} instead of ${expected || 'none'}`;
}

/** Any pair of braces counts, so that a name with a blank or an accent is found too. */
export function placeholdersOf(text: string): string {
  return [...new Set(text.match(/\{[^}]*\}?|\}/g))].sort().join(' ');
}

function isSameInBothLanguages(text: string, glossary: Texts): boolean {
  const rest = text
    .replace(/\{\w+\}/g, ' ')
    .replace(nameOrAbbreviation, ' ')
    .trim();
  const words = rest.match(/\p{L}+/gu) ?? [];
  return glossary[rest] === rest || words.every((word) => glossary[word] === word);
}

/**
 * Texts that a second reader should look at: the English one has a term of the glossary, the translated one doesn't.
 * Endings may differ, and a longer term goes before a shorter one within it.
 */
export function findOtherTerms(texts: Texts, glossary: Texts): readonly string[] {
  const terms = Object.entries(glossary).sort(([a], [b]) => b.length - a.length);
  return Object.entries(english).flatMap(([key, source]) => {
    const text = texts[key]?.toLowerCase();
    if (!text) return [];
    let rest = source.replace(/\{\w+\}/g, ' ').toLowerCase();
    return terms.flatMap(([term, translation]) => {
      const words = term.toLowerCase().replace(/[^\p{L}\d ]/gu, '..');
      const pattern = new RegExp(`(?<!\\p{L})${words}(?!\\p{L})`, 'gu');
      const without = rest.replace(pattern, '|');
      if (without === rest) return [];
      rest = without;
      const stem = translation.toLowerCase().slice(0, Math.max(4, translation.length - 2));
      return text.includes(stem) ? [] : [`${key}: "${term}" is "${translation}", not in "${texts[key]}"`];
    });
  });
}

/** The table as the program loads it: the texts alone, in the order of the English keys. See `unpackTable` in tables.ts. */
export function packTable(language: TranslatedLanguage, texts: Texts): string {
  const lines = Object.keys(english).map((key) =>
    (texts[key] ?? '')
      .replace(/\\|`|\$(?=\{)/g, '\\$&')
      .replaceAll('\n', '\\r')
      .replaceAll('\t', '\\t'),
  );
  const name = language.replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());
  return [
    `// Made from ${language}.json: npx tsx tools/generate/build_translations.ts`,
    `export const ${name} = \`${lines.join('\n').replace(/\n+$/, '')}\`;`,
    '',
  ].join('\n');
}
