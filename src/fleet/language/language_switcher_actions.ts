/*
 * Declares the actions of the language page: search text and pick are stored by the reducer, apply
 * starts the mutation with the language in its payload, and reset carries no payload and restores
 * the initial state.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

export const fleetLanguageSwitcherSetSearchQuery = makeSimpleActionCreator<string>(
  'FLEET_LANGUAGE_SWITCHER_SET_SEARCH_QUERY',
  { search: 'fran' },
);

export const fleetLanguageSwitcherChangeSelectedOverrideValue = makeSimpleActionCreator<string>(
  'FLEET_LANGUAGE_SWITCHER_CHANGE_SELECTED_OVERRIDE_VALUE',
  { german: 'de-de' },
);

export const fleetLanguageSwitcherApplyLanguageChange = makeSimpleActionCreator<string>(
  'FLEET_LANGUAGE_SWITCHER_APPLY_LANGUAGE_CHANGE',
  { german: 'de-de' },
);

export const fleetLanguageSwitcherResetState = makePayloadlessActionCreator('FLEET_LANGUAGE_SWITCHER_RESET_STATE');
