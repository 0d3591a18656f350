import { makeCommand } from '#core/store/commands.ts';
import { updateMomentLocale } from '#core/time/date_time.ts';
import { selectGlobalCurrentLanguage } from '#localization/current_locale_selectors.ts';

/** Dates are written in one language for the whole process; texts follow the current language by themselves. */
export const globalUpdateMomentLocaleCommand = makeCommand('globalUpdateMomentLocaleCommand', async (getState) => {
  updateMomentLocale(selectGlobalCurrentLanguage(getState()));
});
