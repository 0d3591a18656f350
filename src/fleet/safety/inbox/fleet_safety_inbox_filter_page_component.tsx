/*
 * Shows the page on which the inbox is filtered by tags, event labels and safety managers. Ticks
 * are kept in local state and reach the store only through Apply, so going back drops them. Tags
 * are chosen on another page and live in the store. Because opening that page would lose the local
 * ticks, they are stashed in the store beforehand and picked up again when this page mounts.
 * Searching narrows the labels and managers on display but leaves the ticks alone.
 */
import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { searchItems } from '#core/texts/search_items.ts';
import { groupBy } from '#core/values/lists.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { fleetClearSelectedTagIds } from '#fleet/map/search/overview_search_actions.ts';
import { selectFleetSelectedTags } from '#fleet/map/search/tag_list_selectors.ts';
import {
  fleetKeepUnappliedSafetyFilterKeys,
  fleetUpdateSafetyFilterKeys,
} from '#fleet/safety/inbox/safety_inbox_actions.ts';
import {
  selectFleetSafetyInboxFilterKeys,
  selectFleetSafetyInboxUnappliedFilterKeys,
  selectFleetSafetyManagers,
} from '#fleet/safety/inbox/safety_inbox_selectors.ts';
import type { KeySet } from '#fleet/safety/inbox/safety_inbox_state.ts';
import type { FleetFeatures } from '#frame/feature_flags/fleet_features_constants.ts';
import { selectFleetAllFeatures } from '#frame/feature_flags/fleet_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToFleetTagSelect } from '#navigation/navigate_to_fleet_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { mobileLabelGroupTranslationKeys } from '#safety_events/labels/label_types.ts';
import { getLabelConfigsForFleetFeatures } from '#safety_events/labels/offered_labels.ts';

interface Props extends ThemedProps, TranslateProps {
  /**
   * Only the number of tags is used here, hence the element type `unknown`.
   */
  readonly selectedTags: readonly unknown[];
  readonly features: Partial<FleetFeatures>;
  /**
   * The filter that is in force. It is the starting point for the ticks when nothing was stashed.
   */
  readonly filterKeys: KeySet;
  /** What was ticked on this page before the tags took its place. */
  readonly unappliedFilterKeys: KeySet | undefined;
  readonly safetyManagers: readonly { readonly id: number; readonly name: string; readonly email: string }[];
  readonly onOpenTags: () => void;
  /**
   * Called with the ticks to stash them and with undefined to drop the stash.
   */
  readonly onKeepUnapplied: (filterKeys: KeySet | undefined) => void;
  readonly onClearTags: () => void;
  /**
   * Replaces the whole set, so it has to receive all ticks and not only the changed ones.
   */
  readonly onApply: (filterKeys: KeySet) => void;
  readonly onGoBack: () => void;
}

/**
 * `key` is what gets stored in the filter and `text` is already translated, whereas `titleKey` is
 * translated when the section is drawn.
 */
interface FilterSection {
  readonly titleKey: string;
  readonly options: readonly { readonly key: string; readonly text: string }[];
}

function FleetSafetyInboxFilterPage(props: Props) {
  const { selectedTags, onGoBack, onKeepUnapplied, translate, theme } = props;
  // Belongs to the page alone and is not stashed, so the search starts empty each time the page
  // mounts.
  const [searchText, setSearchText] = useState('');
  // The stash wins over the filter in force, since it holds the newer ticks. `??` matters here: an
  // empty stash means that everything was unticked and must not fall back to `filterKeys`. The
  // initial value is read only on the first render, so later changes of the two properties do not
  // overwrite what the viewer ticks.
  const [chosen, setChosen] = useState(props.unappliedFilterKeys ?? props.filterKeys);
  // Drops the stash as soon as it has been taken over. If it stayed, a later visit would start
  // with old ticks instead of the filter in force. The ticks themselves survive, as `chosen` has
  // copied the reference by then.
  useEffect(() => {
    onKeepUnapplied(undefined);
  }, [onKeepUnapplied]);
  // A ticked key has the value null and an unticked one is absent, so the destructured `mark` is
  // null or undefined. With { Braking: null }, toggling 'Braking' gives {}, and toggling it again
  // brings it back. The function form works on the latest state, and a new object is made because
  // `chosen` may be the very object held in the store.
  const toggle = (key: string) =>
    setChosen(({ [key]: mark, ...others }) => (mark === null ? others : { ...others, [key]: null }));
  // The two halves act at different times: the tags are cleared by a dispatch at once, the ticks
  // only on this page until Apply is pressed.
  const clear = () => {
    props.onClearTags();
    setChosen({});
  };
  // Hands over the ticks before leaving, because they are lost with the page.
  const apply = () => {
    props.onApply(chosen);
    onGoBack();
  };
  // The stash has to be written before the navigation, while this page still holds its ticks.
  const openTags = () => {
    onKeepUnapplied(chosen);
    props.onOpenTags();
  };
  // The tags row shows this number, or the text for no selection when it is 0. The row itself is
  // hidden during a search, which covers labels and managers only.
  const quantity = selectedTags.length;
  return (
    <GlobalPageComponent backgroundColor={themedColors[theme].gray100} testID="SafetyInboxFilterPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onGoBack}
        noborder
        rightButton={translate('reusable-verb-clear')}
        rightButtonOnPress={clear}
        title={translate('reusable-label-filter')}
      />
      <GlobalSearchBarComponent
        hasBorders
        onChangeSearch={setSearchText}
        onClearSearch={() => setSearchText('')}
        placeholder={{ id: 'safety-label-filterSearchPlaceholder' }}
        searchQuery={searchText}
        testID="fleet-safety-filters-search-bar"
      />
      <ScrollView keyboardShouldPersistTaps="handled">
        {searchText === '' && (
          <GlobalSectionComponent>
            <GlobalNavRowComponent
              header={translate('reusable-label-tags')}
              onPress={openTags}
              subheaders={[
                quantity > 0
                  ? translate('reusable-phrase-quantitySelected', { quantity })
                  : translate('reusable-phrase-noneSelected'),
              ]}
              testID="fleet-safety-filters-tags"
            />
          </GlobalSectionComponent>
        )}
        {makeSections(props, searchText).map(({ titleKey, options }) => (
          <GlobalSectionComponent key={titleKey}>
            <GlobalSectionHeaderComponent title={translate(titleKey)} />
            {options.map(({ key, text }) => (
              <GlobalSelectableRowComponent
                key={key}
                header={text}
                onPress={() => toggle(key)}
                selectState={Object.hasOwn(chosen, key) ? 'selected' : 'unselected'}
                style="check"
                testID={`fleet-safety-filter-${key}`}
              />
            ))}
          </GlobalSectionComponent>
        ))}
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-verb-apply' },
          color: 'primary',
          style: 'medium',
          onPress: apply,
          testID: 'fleet-safety-filters-apply-button',
        }}
      />
    </GlobalPageComponent>
  );
}

/** The labels' groups, then the managers. Empty sections are left out. */
function makeSections({ features, safetyManagers, translate }: Props, searchText: string): readonly FilterSection[] {
  // All labels are mapped to one flat list first, each carrying the title of its group. This lets
  // the search and the sorting run over all of them before they are split into sections. Which
  // labels exist at all depends on the fleet's features.
  const labels = getLabelConfigsForFleetFeatures(features).map(({ filterKey, mobileTranslationKey, labelGroup }) => ({
    key: filterKey,
    text: translate(mobileTranslationKey),
    titleKey: mobileLabelGroupTranslationKeys[labelGroup],
  }));
  // Managers are found by name or email, yet only one of them is displayed. A search for part of
  // an address can therefore show a row whose name does not contain the text. Their IDs become
  // strings because they share one key set with the labels.
  const managers = searchItems(safetyManagers, searchText, ({ name, email }) => [name, email]).map(
    ({ id, name, email }) => ({
      key: String(id),
      text: name || email,
      titleKey: 'safety-label-safetyManager',
    }),
  );
  // Labels are searched by their translated text and sorted by it without regard to case, so the
  // order follows the viewer's language. `toSorted` makes a new array and leaves the search result
  // untouched. The managers are not sorted here and keep the order in which the search returns
  // them.
  const sorted = searchItems(labels, searchText, ({ text }) => [text]).toSorted((a, b) =>
    a.text.toLowerCase().localeCompare(b.text.toLowerCase()),
  );
  // Grouping comes last and takes its order from the list, so a label group stands where its first
  // label stands. With Braking and Speeding in one group and Cornering in another, the first group
  // comes first and holds both. Managers are appended after the sorted labels so that their
  // section follows.
  return [...groupBy([...sorted, ...managers], ({ titleKey }) => titleKey)].map(([titleKey, options]) => ({
    titleKey,
    options,
  }));
}

/**
 * Tags, features, managers and both key sets come from the store, while the search text and the
 * current ticks do not. `navigateToFleetTagSelect` is called once here, and its result serves as
 * the callback. The mocks leave out the stash, so the page starts from `filterKeys` there.
 */
export const FleetSafetyInboxFilterPageComponent = makeConnectedComponent({
  name: 'FleetSafetyInboxFilterPage',
  component: withTranslate(withTheme(FleetSafetyInboxFilterPage)),
  selectors: {
    selectedTags: selectFleetSelectedTags,
    features: selectFleetAllFeatures,
    filterKeys: selectFleetSafetyInboxFilterKeys,
    unappliedFilterKeys: selectFleetSafetyInboxUnappliedFilterKeys,
    safetyManagers: selectFleetSafetyManagers,
  },
  mapDispatchToProps: {
    onOpenTags: navigateToFleetTagSelect(),
    onKeepUnapplied: fleetKeepUnappliedSafetyFilterKeys,
    onClearTags: fleetClearSelectedTagIds,
    onApply: fleetUpdateSafetyFilterKeys,
    onGoBack: popNavigationCallback,
  },
  mocks: {
    selectedTags: [[]],
    features: [{}, { hasShowTailgatingLabels: true }],
    filterKeys: [{ Braking: null }, {}],
    safetyManagers: [[{ id: 7001, name: 'Ines Carter', email: 'ines@demo.example' }], []],
  },
});
