// Checks the translated tables against the English one and writes them as the program loads them.
//
//   npx tsx tools/generate/build_translations.ts                  every language
//   npx tsx tools/generate/build_translations.ts german           one of them
//   npx tsx tools/generate/build_translations.ts german --terms   and lists texts that don't use the terms of its glossary
import { writeFileSync } from 'node:fs';
import { britishEnglish } from '#localization/translations/british_english.ts';
import {
  findFaults,
  findFaultsInDifferences,
  findOtherTerms,
  packTable,
  pathOf,
  readTexts,
  translatedLanguages,
} from './translation_tables.ts';

const words = process.argv.slice(2);
const named = words.filter((word) => !word.startsWith('--'));
const wrong = named.filter((name) => !translatedLanguages.some((language) => language === name));
if (wrong.length > 0)
  throw new Error(`No such language: ${wrong.join(', ')}. There are ${translatedLanguages.join(', ')}`);

function report(language: string, faults: readonly string[]): void {
  for (const fault of faults) console.error(`${language}  ${fault}`);
  if (faults.length > 0) process.exitCode = 1;
}

report('british_english', findFaultsInDifferences(britishEnglish));
for (const language of translatedLanguages) {
  if (named.length > 0 && !named.includes(language)) continue;
  const texts = readTexts(`${language}.json`);
  const glossary = readTexts(`${language}_glossary.json`);
  const faults = findFaults(texts, glossary);
  report(language, faults);
  if (words.includes('--terms')) for (const line of findOtherTerms(texts, glossary)) console.log(line);
  console.log(`${language}: ${faults.length} faults`);
  if (faults.length === 0) writeFileSync(pathOf(`${language}.generated.ts`), packTable(language, texts));
}
