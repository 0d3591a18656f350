/*
 * Lets the driver pick a language from a list and saves the pick as a setting action. The stored
 * override is matched to a listed choice to preselect a row, and the pick goes through save to the
 * settings reducer. With no override in the store the page draws nothing.
 */
import { selectDriverLanguageOverride } from '#accounts/driver_settings_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalOptionSelectInputPageComponent } from '#driver/input_pages/global_option_select_input_page_component.tsx';
import type { InputOption } from '#driver/input_pages/input_pages_types.ts';
import { driverUpdateSettingLanguageOverride } from '#driver/settings/driver_settings_actions.ts';
import type { LanguageKey } from '#localization/language_constants.ts';
import { findLanguageChoice, languageOverrides } from '#localization/language_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly languageOverride: LanguageKey | null;
  readonly save: (language: LanguageKey) => void;
}

/** Each in its own language, so that a driver finds his from any other. */
const options = Object.entries(languageOverrides).map(([label, value]) => ({
  label,
  value,
  testID: `driver-language-${value}`,
}));

function DriverSettingsSelectLanguageOverridePage({ languageOverride, save, translate }: Props) {
  if (!languageOverride) return null;
  // Preselection and saving both compare with this and not with the raw override, which need not
  // be among the options.
  const choice = findLanguageChoice(languageOverride);
  return (
    <GlobalOptionSelectInputPageComponent
      inputProps={{
        options,
        initialSelectedOption: options.find(({ value }) => value === choice),
        selectButtonText: translate('reusable-verb-save'),
        // The stored override may be a variant that is listed under another key. Saving the
        // preselected row then keeps the variant: if 'en-ca' is shown under a choice with a
        // different key, it stays 'en-ca' instead of turning into that key.
        onComplete: ({ value }: InputOption<LanguageKey>) => save(value === choice ? languageOverride : value),
      }}
      navbarProps={{ title: translate('reusable-noun-language'), leftButton: '<' }}
      pageTestID="DriverSettingsSelectLanguageOverridePage"
    />
  );
}

export const DriverSettingsSelectLanguageOverridePageComponent = makeConnectedComponent({
  name: 'DriverSettingsSelectLanguageOverridePage',
  component: withTranslate(DriverSettingsSelectLanguageOverridePage),
  selectors: { languageOverride: selectDriverLanguageOverride },
  mapDispatchToProps: { save: driverUpdateSettingLanguageOverride },
  mocks: { languageOverride: ['de-de', 'en-ca'] },
});
