/*
 * Shows which modules of the program are loaded and which still wait. The page reads
 * bundleIntrospection once when it is first drawn and keeps that record in its state, so modules
 * loaded later show up only after a tap on the top row, which reads again. Where introspection
 * isn't available, a single row with a hint takes the place of the list.
 */
import { useState } from 'react';
import { FlatList } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import type { ModuleLoadingRecord } from '#device/diagnostics/bundle_introspection.ts';
import { bundleIntrospection } from '#device/diagnostics/bundle_introspection.ts';
import { DevtoolsPageFrame, selectStateOf } from '#internal/devtools/devtools_frames.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

function RambundleInfoPage({ goBack }: { readonly goBack: () => void }) {
  // Passed as a function so that the read runs for the first render only, not for each one.
  const [record, setRecord] = useState(() => bundleIntrospection.current.read());
  return (
    <DevtoolsPageFrame goBack={goBack} testID="InternalRambundleInfoPage" title="Rambundle Info">
      {record.hasRambundleIntrospection ? (
        <ModuleList onReload={() => setRecord(bundleIntrospection.current.read())} record={record} />
      ) : (
        <GlobalRowComponent header="must run dev server" />
      )}
    </DevtoolsPageFrame>
  );
}

/**
 * Defined outside the component so that it stays the same component type between renders; an
 * inline one would make React mount the separators anew each time.
 */
const InsetDivider = () => <GlobalHorizontalDividerComponent inset />;

/**
 * Waiting modules come first in the list, so the index alone tells the groups apart. With 3
 * waiting and 5 loaded, items 0 to 2 are unchecked and 3 to 7 checked. Whoever reorders the data
 * must change that comparison too. Names serve as keys, so one may not occur twice across both
 * groups.
 */
function ModuleList({ record, onReload }: { readonly record: ModuleLoadingRecord; readonly onReload: () => void }) {
  const { loadedPercent, loadedModules, waitingModules, allModules } = record;
  const lines = [
    `${loadedModules.length} modules loaded`,
    `${waitingModules.length} modules waiting`,
    `${allModules.length} modules total`,
    '[tap to reload]',
  ];
  return (
    <>
      <GlobalRowComponent header={`${loadedPercent}% loaded`} onPress={onReload} subheaders={lines} />
      <GlobalHorizontalDividerComponent />
      <FlatList
        data={[...waitingModules, ...loadedModules]}
        ItemSeparatorComponent={InsetDivider}
        keyExtractor={(name) => name}
        renderItem={({ item, index }) => (
          <GlobalSelectableRowComponent
            header={item}
            selectState={selectStateOf(index >= waitingModules.length)}
            style="check"
          />
        )}
      />
    </>
  );
}

/** Which of the program's files have been loaded so far. */
export const InternalRambundleInfoPageComponent = makeConnectedComponent({
  name: 'InternalRambundleInfoPage',
  component: RambundleInfoPage,
  selectors: {},
  mapDispatchToProps: { goBack: popNavigationCallback },
  mocks: { goBack: [() => {}] },
});
