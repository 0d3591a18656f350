import type { ReactNode } from 'react';
import { createContext, useMemo } from 'react';
import { useStoreValue } from '#design_system/store_binding.tsx';
import { selectGlobalCurrentLocale } from '#localization/current_locale_selectors.ts';
import type { Locale } from '#localization/locale_constants.ts';
import { defaultLocale } from '#localization/locale_constants.ts';
import type { Localizers } from '#localization/localizers.ts';
import { getLocalizers } from '#localization/localizers.ts';
import type { TranslatableText, TranslationVariables } from '#localization/translate.ts';
import { translate, translatedProp } from '#localization/translate.ts';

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
  const locale = useStoreValue(selectGlobalCurrentLocale);
  const localization = useMemo(() => makeLocalization(locale), [locale]);
  return <LocalizationContext value={localization}>{props.children}</LocalizationContext>;
}
