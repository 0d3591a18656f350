/*
 * Derives what the language page shows: the pick, the language to mark, and the options left by
 * the search.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { searchItems } from '#core/texts/search_items.ts';
import { selectGlobalCurrentUserLocale } from '#localization/current_locale_selectors.ts';
import { languageOverrides } from '#localization/language_constants.ts';

export interface LanguageOption {
  /** In the language itself. */
  readonly label: string;
  readonly value: string;
}

/**
 * Built once when the module loads, in the order of `languageOverrides`, whose keys are the
 * labels.
 */
const languageOptions: readonly LanguageOption[] = Object.entries(languageOverrides).map(([label, value]) => ({
  label,
  value,
}));

export const selectFleetLanguageSelectedOverrideValue = createSelector(
  'selectFleetLanguageSelectedOverrideValue',
  selectState,
  ({ fleetLanguageSwitcher }) => fleetLanguageSwitcher.languageSelectedOverrideValue,
);

/**
 * A pick wins over the locale: with locale 'de-de' and a pick of 'it-it' this gives 'it-it', and
 * after a reset 'de-de' again.
 */
export const selectFleetLanguageCurrentlySelectedOverride = createSelector(
  'selectFleetLanguageCurrentlySelectedOverride',
  selectFleetLanguageSelectedOverrideValue,
  selectGlobalCurrentUserLocale,
  (picked, { language }) => picked ?? language,
);

export const selectFleetLanguageSwitcherSearchQuery = createSelector(
  'selectFleetLanguageSwitcherSearchQuery',
  selectState,
  ({ fleetLanguageSwitcher }) => fleetLanguageSwitcher.languageSearchQuery,
);

/**
 * Only the label is offered to the search, so typed text is compared with 'Deutsch' and not with
 * 'de-de'.
 */
export const selectFleetLanguageSwitcherOptions = createSelector(
  'selectFleetLanguageSwitcherOptions',
  selectFleetLanguageSwitcherSearchQuery,
  (query) => searchItems(languageOptions, query, ({ label }) => [label]),
);
