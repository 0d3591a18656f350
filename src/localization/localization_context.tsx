import type { ReactNode } from 'react';
import { createContext, useEffect, useMemo, useState } from 'react';
import { bundleId, isTranslatedApp } from '#core/build/app_identity.ts';
import type { Locale } from '#core/texts/locale_constants.ts';
import { defaultLocale } from '#core/texts/locale_constants.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { pageLanguage } from '#device/screen/page_language.ts';
import { leaveStartHint } from '#device/storage/start_hints.ts';
import { deviceClock } from '#device/time/clock.ts';
import { useStoreValue } from '#frame/store_binding.tsx';
import { selectGlobalCurrentLocale } from '#localization/current_locale_selectors.ts';
import type { Localizers } from '#localization/localizers.ts';
import { getLocalizers } from '#localization/localizers.ts';
import type { TranslatableText, TranslationVariables } from '#localization/translate.ts';
import { translate, translatedProp } from '#localization/translate.ts';
import { isLanguageLoaded, loadLanguage } from '#localization/translations/tables.ts';

export interface TranslateProps {
  readonly language: string;
  readonly translate: (key: string, variables?: TranslationVariables, fallback?: string) => string;
  readonly translateProp: (text: TranslatableText) => string;
}

export interface LocalizersProps {
  readonly locale: Locale;
  /** From a stored unit to the one that the user reads. */
  readonly localizers: Localizers;
  /** From what the user typed to the stored unit. */
  readonly delocalizers: Localizers;
}

interface Localization {
  readonly texts: TranslateProps;
  readonly units: LocalizersProps;
}

function makeLocalization(locale: Locale): Localization {
  const { language } = locale;
  return {
    texts: {
      language,
      translate: (key, variables, fallback) => translate(language, key, variables, fallback),
      translateProp: (text) => translatedProp(language, text),
    },
    units: { locale, localizers: getLocalizers(locale), delocalizers: getLocalizers(locale, true) },
  };
}

export const LocalizationContext = createContext<Localization>(makeLocalization(defaultLocale));

/**
 * The current language and units for everything below it. They are read from the store in one place, near the root: a
 * subscription in every text would run the selector hundreds of times for each dispatch.
 */
export function LocalizationProvider(props: { readonly children?: ReactNode }) {
  const locale = useLocaleWithTexts(useStoreValue(selectGlobalCurrentLocale));
  const localization = useMemo(() => makeLocalization(locale), [locale]);
  const pageIsIn = isTranslatedApp(bundleId()) ? locale.language : defaultLocale.language;
  useEffect(() => pageLanguage.current.write(pageIsIn), [pageIsIn]);
  return <LocalizationContext value={localization}>{props.children}</LocalizationContext>;
}

const RETRY_PAUSE_MS = 5 * MILLISECONDS_IN_SECOND;

/** The wanted locale; in the former language for as long as its own texts are on their way. */
function useLocaleWithTexts(wanted: Locale): Locale {
  const [lastLoaded, setLastLoaded] = useState(defaultLocale.language);
  useEffect(() => {
    leaveStartHint('language', wanted.language);
    let isWanted = true;
    let timer: number | undefined;
    const fetchTexts = () =>
      loadLanguage(wanted.language).then(
        () => isWanted && setLastLoaded(wanted.language),
        () => {
          if (isWanted) timer = deviceClock.current.setTimeout(fetchTexts, RETRY_PAUSE_MS);
        },
      );
    if (isLanguageLoaded(wanted.language)) setLastLoaded(wanted.language);
    else void fetchTexts();
    return () => {
      isWanted = false;
      deviceClock.current.clearTimeout(timer);
    };
  }, [wanted.language]);
  const language = isLanguageLoaded(wanted.language) ? wanted.language : lastLoaded;
  return useMemo(() => (language === wanted.language ? wanted : { ...wanted, language }), [wanted, language]);
}
