import { timeout } from '#core/time/waits.ts';
import { readStartHint } from '#device/storage/start_hints.ts';
import { deviceLocale } from '#device/system/locale.ts';
import { LanguageKeys } from '#localization/language_constants.ts';
import { loadLanguage } from '#localization/translations/tables.ts';

const PATIENCE_MS = 3000;

/**
 * Fetches the texts that the first screen may be in: those of the last run's language and of the phone's own. Where
 * that fails or takes long, the app starts in English, and changes over once they have come.
 */
export async function loadFirstLanguages(): Promise<void> {
  const ofPhone = deviceLocale.current.preferredLocales()[0]?.languageTag.slice(0, 2).toLowerCase();
  const ofLastRun = readStartHint('language');
  const wanted = LanguageKeys.filter((key) => key === ofLastRun || key.slice(0, 2) === ofPhone);
  await Promise.race([Promise.allSettled(wanted.map(loadLanguage)), timeout(PATIENCE_MS)]);
}
