/*
 * Holds the translation tables to their rules in two ways. The first group reads the real tables:
 * the English keys and placeholders, the British differences, and each language's JSON file, whose
 * packed form must equal the generated file on disk. The second group tries the rules themselves
 * on a made-up table that is derived from the English one, changing a text or two at a time and
 * looking at the faults that this adds. It also sends a text through packing and unpacking to see
 * that it comes back unchanged.
 */
import { readFileSync } from 'node:fs';
import { describe, expect, test } from 'vitest';
import { britishEnglish } from '#localization/translations/british_english.ts';
import { english } from '#localization/translations/english.ts';
import { unpackTable } from '#localization/translations/tables.ts';
import {
  findFaults,
  findFaultsInDifferences,
  findOtherTerms,
  packTable,
  pathOf,
  placeholdersOf,
  readTexts,
  translatedLanguages,
} from './translation_tables.ts';

describe('the tables', () => {
  test('English has a text for every key, in alphabetical order', () => {
    const keys = Object.keys(english);
    expect(keys.filter((key) => english[key as keyof typeof english].trim() === '')).toEqual([]);
    // Case counts only between keys that are otherwise equal, where the capital comes first.
    const inOrder = keys.toSorted((a, b) => compare(a.toLowerCase(), b.toLowerCase()) || compare(a, b));
    expect(keys).toEqual(inOrder);
  });

  test('every placeholder is a name in braces', () => {
    // A text without placeholders gives an empty name, which the filter below passes over. A name
    // with a blank, such as "{first name}", falls into two pieces that both fail the pattern.
    const names = new Set(Object.values(english).flatMap((text) => placeholdersOf(text).split(' ')));
    expect([...names].filter((name) => name && !/^\{[A-Za-z\d]+\}$/.test(name))).toEqual([]);
  });

  test('British English holds differences alone', () => expect(findFaultsInDifferences(britishEnglish)).toEqual([]));

  test.each(translatedLanguages)('%s has every text, as the program loads it', (language) => {
    const texts = readTexts(`${language}.json`);
    expect(findFaults(texts, readTexts(`${language}_glossary.json`))).toEqual([]);
    const generated = readFileSync(pathOf(`${language}.generated.ts`), 'utf8');
    // Comparing first keeps a failure down to the command to run, instead of a diff of two whole
    // tables.
    expect(generated === packTable(language, texts), 'run npx tsx tools/generate/build_translations.ts').toBe(true);
  });
});

describe('the rules for a translated text', () => {
  // Every other text is filled with its own placeholders, so that one fault alone is left.
  const soundTexts = Object.fromEntries(
    Object.entries(english).map(([key, text]) => [key, `Übersetzt ${placeholdersOf(text)}`]),
  );
  // These remain because the made-up table also fills the keys that must stay empty. `faultsOf`
  // takes them away, so that only the faults of a change are seen.
  const soundFaults = findFaults(soundTexts, {});
  // A change to `undefined` removes the key altogether, which is how a missing text is tried.
  const faultsOf = (changes: Record<string, string | undefined>, glossary = {}) =>
    findFaults(
      Object.fromEntries(
        Object.entries({ ...soundTexts, ...changes }).filter(([, text]) => text !== undefined),
      ) as Record<string, string>,
      glossary,
    ).filter((fault) => !soundFaults.includes(fault));

  test('a text that no page shows stays empty', () => {
    // One for each entry of `untranslatedKeys`, so the number changes with that set. Faults come
    // in the order of the English keys.
    expect(soundFaults).toHaveLength(12);
    expect(soundFaults[0]).toBe('auth-label-signIn-okta: no page shows it, leave it empty');
  });

  test.each([
    ['a missing text', { 'hos-label-endTime': undefined }, ['hos-label-endTime: missing']],
    ['an empty text', { 'hos-label-endTime': ' ' }, ['hos-label-endTime: empty']],
    ['a key of no English text', { 'hos-label-end': 'Ende' }, ['hos-label-end: the English table has no such key']],
    [
      'an English text',
      { 'hos-label-endTime': 'End time' },
      ['hos-label-endTime: equal to the English text "End time"'],
    ],
    [
      'a translated placeholder',
      { 'reusable-prompt-removeItem': '{Ding} entfernen?' },
      ['reusable-prompt-removeItem: has the placeholders {Ding} instead of {item}'],
    ],
    [
      'a brace left open',
      { 'reusable-prompt-removeItem': '{item entfernen?' },
      ['reusable-prompt-removeItem: has the placeholders {item entfernen? instead of {item}'],
    ],
    ['a placeholder in another place, twice', { 'reusable-prompt-removeItem': 'Ist {item} weg? {item}!' }, []],
    ['a name and an abbreviation', { 'reusable-noun-appStore': 'App Store', 'dispatch-routes-eta': 'ETA: {eta}' }, []],
  ])('%s', (_, changes, faults) => expect(faultsOf(changes)).toEqual(faults));

  test('the program reads what was written, whatever signs are in it', () => {
    // Holds each sign that `packTable` escapes: backtick, "${", backslash, line break and tab.
    const text = `\`\${a}\` \\ "b"\n\tc`;
    // The export becomes a `return`, so that the source can run as a function body and JavaScript
    // itself undoes the escapes. The pattern needs its `m` flag because a comment line comes
    // first.
    const source = packTable('latin_american_spanish', { 'hos-label-endTime': text }).replace(
      /^export const \w+ = /m,
      'return ',
    );
    const table = unpackTable(new Function(source)() as string);
    expect([table.get('hos-label-endTime'), table.get('hos-label-engineEvents')]).toEqual([text, '']);
    // `packTable` cuts off the empty texts at the end, and they must be there again after
    // unpacking.
    expect(table.size).toBe(Object.keys(english).length);
  });

  test('a word that is the same in both languages stands in the glossary', () => {
    const changes = { 'reusable-noun-status': 'Status' };
    expect(faultsOf(changes)).toHaveLength(1);
    expect(faultsOf(changes, { Status: 'Status' })).toEqual([]);
  });

  test('a second reader is shown the texts that use another term', () => {
    const glossary = { 'Sleeper Berth': 'Schlafkabine', Log: 'Protokoll' };
    const texts = {
      'reusable-verb-log': 'Logbuch',
      'reusable-label-full-hos-duty-status-sleeper-berth': 'Schlafkabinen',
    };
    // Only the start of a term is looked for: "Schlafkabine" is cut to "schlafkabi", which
    // "Schlafkabinen" contains, while "protoko" is not in "logbuch".
    expect(findOtherTerms(texts, glossary)).toEqual(['reusable-verb-log: "Log" is "Protokoll", not in "Logbuch"']);
  });
});

/**
 * Compares by character codes, so the order is the same whatever the machine's language.
 */
function compare(a: string, b: string): number {
  if (a === b) return 0;
  return a < b ? -1 : 1;
}
