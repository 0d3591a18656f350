/*
 * Section for searching, switching and resetting feature flag overrides. The caller passes the
 * lists, and each list brings its keys, its selector and the creators of its override and reset
 * actions, so the component knows no particular flag. The search text is local state, while the
 * flags are read from the store and changed by dispatching to it.
 */
import { useState } from 'react';
import type { Dispatch } from '#core/store/actions.ts';
import { globalOk } from '#core/store/global_actions.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalAccordionRowComponent } from '#design_system/rows/global_accordion_row_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import type { FeatureFlagList } from '#frame/feature_flags/feature_flag_list_types.ts';
import { useStore, useStoreValue } from '#frame/store_binding.tsx';
import { DevtoolsInset, selectStateOf } from '#internal/devtools/devtools_frames.tsx';

interface Props {
  readonly lists: readonly FeatureFlagList[];
  readonly resetOverrides: () => void;
}

function FeatureFlagToggles({ lists, resetOverrides }: Props) {
  const [search, setSearch] = useState('');
  // Finds any part of a key in any case: "MESS" finds hasMessages. The empty search matches each
  // key. Titles are not searched, and a list without a match keeps its accordion row.
  const isFound = (key: string) => key.toLowerCase().includes(search.toLowerCase());
  return (
    <GlobalSectionComponent>
      <GlobalSectionHeaderComponent title="Flag Overrides" />
      <GlobalSearchBarComponent
        hasBorders
        onChangeSearch={setSearch}
        onClearSearch={() => setSearch('')}
        placeholder="Search features"
        searchQuery={search}
        testID="devtools-flag-search"
      />
      {lists.map((list) => (
        <GlobalAccordionRowComponent key={list.title} initialOpened title={list.title}>
          {list.keys.filter(isFound).map((flag) => (
            <FlagRow key={flag} flag={flag} list={list} />
          ))}
        </GlobalAccordionRowComponent>
      ))}
      <DevtoolsInset>
        <GlobalButtonComponent
          color="danger"
          label="Reset overrides"
          onPress={resetOverrides}
          testID="devtools-flag-reset"
        />
      </DevtoolsInset>
    </GlobalSectionComponent>
  );
}

/**
 * A component of its own because it calls hooks: the number of flags changes with the search, and
 * hooks called inside the parent's map would change in number between renders.
 */
function FlagRow({ list, flag }: { readonly list: FeatureFlagList; readonly flag: string }) {
  const { dispatch } = useStore();
  // A flag that the selector does not return counts as off, as hasRoutes does in the sample list
  // below. A press then overrides it with true.
  const isOn = useStoreValue((state) => Boolean(list.selectFlags(state)[flag]));
  return (
    <GlobalSelectableRowComponent
      onPress={() => dispatch(list.override({ [flag]: !isOn }))}
      selectState={selectStateOf(isOn)}
      style="switch"
      subheaders={[flag]}
      testID={`devtools-flag-${flag}`}
    />
  );
}

/**
 * Its two keys cover both looks of the switch, since selectFlags returns only hasMessages.
 */
const sampleList: FeatureFlagList = {
  title: 'Sample Features',
  keys: ['hasMessages', 'hasRoutes'],
  selectFlags: () => ({ hasMessages: true }),
  override: globalOk,
  resetOverrides: () => globalOk(undefined),
};

export const GlobalFeatureFlagTogglesComponent = makeConnectedComponent({
  name: 'GlobalFeatureFlagToggles',
  component: FeatureFlagToggles,
  selectors: {},
  // The function form is needed to reach the lists in the props. Each list has a reset action of
  // its own, so one press dispatches as many actions as there are lists, which a plain action
  // creator could not do.
  mapDispatchToProps: (dispatch: Dispatch, { lists }: Props) => ({
    resetOverrides: () => {
      for (const list of lists) dispatch(list.resetOverrides());
    },
  }),
  mocks: { lists: [[sampleList]] },
});
