import { globalMutate } from '#connection/mutations/mutation_actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { deviceRandom } from '#device/system/random.ts';

/** The app changes its language when the user's record comes back with the new one. */
export function fleetLanguageSwitcherChangeLanguageCreateCommand(languageOverride: string) {
  return makeCommand('fleetLanguageSwitcherChangeLanguageCreateCommand', async (_getState, dispatch) =>
    dispatch(globalMutate('BrixFleetUpdateUserLanguageOverride', { languageOverride }, deviceRandom.current.uuid())),
  );
}
