import { globalMutate } from '#connection/mutations/mutation_actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { deviceRandom } from '#device/system/random.ts';

/** The app changes over when the user's record comes back with it. */
export function fleetLanguageSwitcherChangeLanguageCreateCommand(languageOverride: string) {
  return makeCommand('fleetLanguageSwitcherChangeLanguageCreateCommand', async (_getState, dispatch) =>
    dispatch(globalMutate('BrixFleetUpdateUserLanguageOverride', { languageOverride }, deviceRandom.current.uuid())),
  );
}
