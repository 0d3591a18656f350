/*
 * Shows a searchable radio list of languages and lets the user apply one. Pressing a row only
 * stores the pick; the apply button dispatches the change and then closes the page, while the x
 * closes it without applying. The query and the pick live in the store, not in the component, so
 * the page hands a reset to `useWhenLeft` to clear them. Options arrive already filtered by the
 * selectors.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import {
  fleetLanguageSwitcherApplyLanguageChange,
  fleetLanguageSwitcherChangeSelectedOverrideValue,
  fleetLanguageSwitcherResetState,
  fleetLanguageSwitcherSetSearchQuery,
} from '#fleet/language/language_switcher_actions.ts';
import type { LanguageOption } from '#fleet/language/language_switcher_selectors.ts';
import {
  selectFleetLanguageCurrentlySelectedOverride,
  selectFleetLanguageSelectedOverrideValue,
  selectFleetLanguageSwitcherOptions,
  selectFleetLanguageSwitcherSearchQuery,
} from '#fleet/language/language_switcher_selectors.ts';
import { useWhenLeft } from '#fleet/navigation/use_when_left.tsx';
import { findLanguageChoice } from '#localization/language_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly options: readonly LanguageOption[];
  readonly searchQuery: string;
  /**
   * The pick if there is one, otherwise the language of the user's current locale.
   */
  readonly shownLanguage: string;
  /**
   * Undefined until a row is pressed, which is how `apply` tells a real choice from the language
   * merely being shown.
   */
  readonly pickedLanguage: string | undefined;
  readonly search: (text: string) => void;
  readonly pick: (language: string) => void;
  readonly applyLanguage: (language: string) => void;
  readonly reset: () => void;
  readonly goBack: () => void;
}

function FleetLanguageSwitcherPage(props: Props) {
  const { shownLanguage, pickedLanguage, search, pick, reset, goBack, translate } = props;
  // Without this reset, an abandoned pick would still be in the store on the next visit, shown as
  // selected and ready to be applied.
  useWhenLeft(KorvaneFleetPaths.languageSwitcher, reset);
  // With nothing picked this only closes the page, so pressing apply on an untouched list sends no
  // mutation.
  const apply = () => {
    // Dispatched before `goBack`, since leaving the page is what resets the pick.
    if (pickedLanguage) props.applyLanguage(pickedLanguage);
    goBack();
  };
  // The two comparisons differ. The radio mark goes through `findLanguageChoice`, while the press
  // handler compares the raw value. If the shown language is not itself an option value but maps
  // to one, that row is marked and can still be pressed, which turns it into an explicit pick.
  const renderOption = ({ label, value }: LanguageOption) => (
    <GlobalSelectableRowComponent
      header={label}
      onPress={value === shownLanguage ? undefined : () => pick(value)}
      selectState={value === findLanguageChoice(shownLanguage) ? 'selected' : 'unselected'}
      style="radio"
      testID={`fleet-language-${value}`}
    />
  );
  // The casts to `LanguageOption` hold because `options` is the list's only data. Row keys come
  // from `value`, so two options must not share one.
  return (
    <GlobalPageComponent testID="LanguageSwitcherPage">
      <GlobalNavbarComponent
        leftButton="x"
        leftButtonOnPress={goBack}
        noborder
        rightButton={translate('reusable-verb-apply')}
        rightButtonOnPress={apply}
        title={translate('settings-label-userLanguage')}
      />
      <GlobalKeyboardAvoidingViewComponent>
        <GlobalSearchBarComponent
          hasBorders
          onChangeSearch={search}
          onClearSearch={() => search('')}
          placeholder={{ id: 'reusable-verb-search' }}
          searchQuery={props.searchQuery}
        />
        <GlobalFlatListComponent
          data={props.options}
          keyExtractor={(option) => `language-${(option as LanguageOption).value}`}
          perfMeasurementId="FleetLanguageSwitcher"
          renderItem={({ item }) => renderOption(item as LanguageOption)}
        />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * Binds the store to the page. The mocks depict the page before a pick: `pickedLanguage` is
 * undefined, so the shown 'de-de' stands for the locale's language.
 */
export const FleetLanguageSwitcherPageComponent = makeConnectedComponent({
  name: 'FleetLanguageSwitcherPage',
  component: withTranslate(FleetLanguageSwitcherPage),
  selectors: {
    options: selectFleetLanguageSwitcherOptions,
    searchQuery: selectFleetLanguageSwitcherSearchQuery,
    shownLanguage: selectFleetLanguageCurrentlySelectedOverride,
    pickedLanguage: selectFleetLanguageSelectedOverrideValue,
  },
  mapDispatchToProps: {
    search: fleetLanguageSwitcherSetSearchQuery,
    pick: fleetLanguageSwitcherChangeSelectedOverrideValue,
    applyLanguage: fleetLanguageSwitcherApplyLanguageChange,
    reset: fleetLanguageSwitcherResetState,
    goBack: popNavigationCallback,
  },
  mocks: {
    options: [
      [
        { label: 'Deutsch', value: 'de-de' },
        { label: 'Italiano', value: 'it-it' },
      ],
    ],
    searchQuery: [''],
    shownLanguage: ['de-de'],
    pickedLanguage: [undefined],
  },
});
