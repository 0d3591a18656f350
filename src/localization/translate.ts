import { logAction_SPECIAL_USECASE_ONLY } from '#core/build/remote_log_reference.ts';
import { globalWarning } from '#core/store/global_actions.ts';
import type { TranslationTable } from '#localization/translations/tables.ts';
import { englishTable, isLanguageKey, makeLanguageTable } from '#localization/translations/tables.ts';

/** An absent value leaves the placeholder's place empty. */
export type TranslationVariables = Readonly<Record<string, string | number | null | undefined>>;

/** A final text, shown as it is, or a key that is translated where it is shown. */
export type TranslatableText = string | { readonly id: string; readonly variables?: TranslationVariables | undefined };

export const defaultTranslations = englishTable;

const tables = new Map<string, TranslationTable>();

/**
 * The text of a key in a language, else in English; for a key that English doesn't have, the fallback or the key itself.
 *
 * Nothing is remembered here: without variables the answer is two map reads, and a countdown's variables never repeat.
 */
export function translate(language: string, key: string, variables?: TranslationVariables, fallback?: string): string {
  const englishText = defaultTranslations.get(key);
  if (!englishText) return fallback ?? key;
  const text = getCopy(language, key) || englishText;
  return variables ? parseVariables(text, variables) : text;
}

export function translatedProp(language: string, text: TranslatableText): string {
  return typeof text === 'string' ? text : translate(language, text.id, text.variables);
}

/** The language's own text, without a fallback to English. */
export function getCopy(language: string, key: string): string | undefined {
  return getLanguage(language).get(key);
}

/** The texts of a language; those of English for a language that has none, or whose own are still being fetched. */
export function getLanguage(language: string): TranslationTable {
  let table = tables.get(language);
  if (!table) {
    if (!isLanguageKey(language)) warnOfMissingLanguage(language);
    table = isLanguageKey(language) ? makeLanguageTable(language) : englishTable;
    if (!table) return englishTable;
    tables.set(language, table);
  }
  return table;
}

/** Fills "{name}" by the variable of that name in any letter case, one variable after the other. */
export function parseVariables(text: string, variables: TranslationVariables): string {
  let filled = text;
  for (const [name, value] of Object.entries(variables)) {
    if (!filled.includes('{')) return filled;
    // A function, since "$&" and the like in a replacement text would be read as patterns.
    filled = filled.replace(new RegExp(`\\{${name}\\}`, 'gi'), () => String(value ?? ''));
  }
  return filled;
}

function warnOfMissingLanguage(language: string): void {
  logAction_SPECIAL_USECASE_ONLY(
    globalWarning({
      module: 'utils/translations/index',
      type: 'getLanguage',
      message: `Translations not found for language with key: ${language}`,
    }),
  );
}
