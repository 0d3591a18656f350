/*
 * Lets the driver pick a theme from a list and saves the pick as a setting action. The options are
 * built from the ThemePreference values, in their order there, with translated texts. The stored
 * preference selects the initial row, and the settings reducer takes in the saved one.
 */
import { useMemo } from 'react';
import { selectDriverThemePreference } from '#accounts/driver_settings_selectors.ts';
import { ThemePreference, ThemePreferenceTranslateKey } from '#accounts/driver_settings_types.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalOptionSelectInputPageComponent } from '#driver/input_pages/global_option_select_input_page_component.tsx';
import type { InputOption } from '#driver/input_pages/input_pages_types.ts';
import { driverUpdateSettingThemePreference } from '#driver/settings/driver_settings_actions.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly themePreference: ThemePreference | null;
  readonly save: (preference: ThemePreference) => void;
}

/**
 * A preference without an entry gets no sublabel, so a new one needs a text here only if it is to
 * be explained.
 */
const descriptionKeys: { readonly [P in ThemePreference]?: string } = {
  auto: 'theme-type-auto-description',
  device: 'theme-type-device-description',
};

function DriverSettingsSelectThemePage({ themePreference, save, translate }: Props) {
  // The list knows its selected row by identity.
  const options = useMemo(
    () =>
      Object.values(ThemePreference).map((value) => {
        const descriptionKey = descriptionKeys[value];
        const label = translate(ThemePreferenceTranslateKey[value]);
        // An absent key short-circuits to undefined, so translate is never called without one. The
        // value 'auto' gives the test ID driver-theme-auto.
        return { value, label, sublabel: descriptionKey && translate(descriptionKey), testID: `driver-theme-${value}` };
      }),
    [translate],
  );
  // Must stay below useMemo: returning before it would change the number of hooks once the
  // preference arrives, which React does not allow.
  if (!themePreference) return null;
  return (
    <GlobalOptionSelectInputPageComponent
      inputProps={{
        options,
        initialSelectedOption: options.find(({ value }) => value === themePreference),
        selectButtonText: translate('reusable-verb-save'),
        onComplete: ({ value }: InputOption<ThemePreference>) => save(value),
      }}
      navbarProps={{ title: translate('reusable-noun-theme'), leftButton: '<' }}
      pageTestID="DriverSettingsSelectThemePage"
    />
  );
}

export const DriverSettingsSelectThemePageComponent = makeConnectedComponent({
  name: 'DriverSettingsSelectThemePage',
  component: withTranslate(DriverSettingsSelectThemePage),
  selectors: { themePreference: selectDriverThemePreference },
  mapDispatchToProps: { save: driverUpdateSettingThemePreference },
  mocks: { themePreference: Object.values(ThemePreference) },
});
