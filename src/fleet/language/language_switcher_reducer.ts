/*
 * Keeps the search text and the unapplied pick of the language page, and turns an apply action
 * into the mutation command. Applying stores nothing here; a failed mutation comes back as an
 * action and becomes an error toast.
 */
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { guardMutationFailure } from '#connection/mutations/mutation_actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { mutations } from '#documents/operations.ts';
import {
  fleetLanguageSwitcherApplyLanguageChange,
  fleetLanguageSwitcherChangeSelectedOverrideValue,
  fleetLanguageSwitcherResetState,
  fleetLanguageSwitcherSetSearchQuery,
} from '#fleet/language/language_switcher_actions.ts';
import { fleetLanguageSwitcherChangeLanguageCreateCommand } from '#fleet/language/language_switcher_commands.ts';
import type { FleetLanguageSwitcherState } from '#fleet/language/language_switcher_state.ts';
import { initialFleetLanguageSwitcherState } from '#fleet/language/language_switcher_state.ts';

export const fleetLanguageSwitcherReducer: Reducer<FleetLanguageSwitcherState> = (state, action) => {
  // Sign-out clears the page as well, so one user's pick does not carry over to the next. The
  // initial state has no override value, so the pick becomes undefined.
  if (globalResetStateOnSignout.guard(action) || fleetLanguageSwitcherResetState.guard(action))
    return initialFleetLanguageSwitcherState;
  if (fleetLanguageSwitcherSetSearchQuery.guard(action)) return { ...state, languageSearchQuery: action.payload };
  if (fleetLanguageSwitcherChangeSelectedOverrideValue.guard(action))
    return { ...state, languageSelectedOverrideValue: action.payload };
  if (fleetLanguageSwitcherApplyLanguageChange.guard(action)) {
    // The state stays as it is: the pick is neither cleared nor marked as applied while the
    // mutation runs.
    return withSilentSideEffect(state, fleetLanguageSwitcherChangeLanguageCreateCommand(action.payload));
  }
  // Matches failures of this one mutation only; other failures fall through to the unchanged
  // state.
  if (guardMutationFailure(mutations.BrixFleetUpdateUserLanguageOverride, action)) {
    return withActions(
      state,
      globalCreateToastMessage({
        icon: 'error',
        title: { id: 'language-error-switchFailed' },
        message: { id: 'reusable-prompt-pleaseTryAgain' },
      }),
    );
  }
  return state;
};
