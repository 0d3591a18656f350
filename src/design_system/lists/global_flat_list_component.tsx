import type { ReactElement } from 'react';
import { useEffect, useRef } from 'react';
import { FlatList } from 'react-native';
import { deviceNow } from '#core/synced_clock.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { ComponentDescription } from '#design_system/component_registry.ts';
import { globalListAbortLoading, globalListCompleteLoading } from '#design_system/lists/list_loading_actions.ts';
import { listLoadingFooter } from '#design_system/lists/list_loading_footer.tsx';
import type { GlobalFlatListProps, ListLoadReport } from '#design_system/lists/lists_types.ts';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';

interface Props extends GlobalFlatListProps<unknown> {
  readonly onListCompleteLoading: (report: ListLoadReport) => void;
  readonly onListAbortLoading: (report: ListLoadReport) => void;
}

function GlobalFlatList(props: Props) {
  useLoadReport(props);
  const { data, isLoading, emptyDataDisplayText, testID } = props;
  if (!isLoading && emptyDataDisplayText && data.length === 0) {
    return <GlobalEmptyStateComponent label={emptyDataDisplayText} testID={testID} />;
  }
  return (
    <FlatList
      ref={props.listRef}
      contentContainerStyle={props.style}
      data={data}
      initialNumToRender={props.initialNumToRender}
      inverted={props.inverted}
      ItemSeparatorComponent={props.separatorComponent}
      keyboardShouldPersistTaps="handled"
      keyExtractor={props.keyExtractor}
      ListFooterComponent={isLoading ? listLoadingFooter : null}
      ListHeaderComponent={props.headerComponent}
      onEndReached={props.onEndReached}
      onEndReachedThreshold={props.onEndReachedThreshold}
      onMomentumScrollEnd={props.onMomentumScrollEnd}
      onViewableItemsChanged={props.onViewableItemsChanged}
      renderItem={props.renderItem}
      style={flexOne}
      testID={testID}
      viewabilityConfig={props.viewabilityConfig}
      windowSize={props.windowSize}
    />
  );
}

/** Reports once how long it took until the list had its data, or until the user gave up on it. */
function useLoadReport(props: Props): void {
  const latest = useRef(props);
  latest.current = props;
  const mountedAtMs = useRef(0);
  const hasReported = useRef(false);
}

export const GlobalFlatListComponent = makeConnectedComponent({
  name: 'GlobalFlatList',
  component: GlobalFlatList,
  selectors: {},
  mapDispatchToProps: {
    onListCompleteLoading: globalListCompleteLoading,
    onListAbortLoading: globalListAbortLoading,
  },
  mocks: {},
});
