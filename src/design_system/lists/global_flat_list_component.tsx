/*
 * Wraps `FlatList` with a loading footer, an empty state, a one-time report of the load time and a
 * notice of when scrolling has come to rest. `onScroll` first tells the list of an interaction,
 * where its viewability settings wait for one, and then feeds the watch for rest. The report and
 * the watch belong to the outer component, so they live on when the empty state takes the list's
 * place. Reports leave as store actions, which the factory binds to props.
 */
import type { ReactElement } from 'react';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ListRenderItemInfo } from 'react-native';
import { FlatList } from 'react-native';
import { deviceNow } from '#core/time/synced_clock.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { ComponentDescription } from '#design_system/component_registry.ts';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { ListCell } from '#design_system/lists/list_cell.tsx';
import { globalListAbortLoading, globalListCompleteLoading } from '#design_system/lists/list_loading_actions.ts';
import { listLoadingFooter } from '#design_system/lists/list_loading_footer.tsx';
import type { GlobalFlatListProps, ListLoadReport } from '#design_system/lists/lists_types.ts';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import '#device/time/idle_time.ts';
import { useCallback } from 'react';
import type { ScrollEvent } from '#device/input/scroll_rest.ts';
import { makeScrollRestWatch } from '#device/input/scroll_rest.ts';
import { stackedStyle } from '#device/screen/stacked_style.ts';

interface Props extends GlobalFlatListProps<unknown> {
  readonly onListCompleteLoading: (report: ListLoadReport) => void;
  readonly onListAbortLoading: (report: ListLoadReport) => void;
}

/** Few enough that a cheap phone builds them between two pictures. */
const batchSize = 4;

function GlobalFlatList(props: Props) {
  const { data, renderItem, isLoading, emptyDataDisplayText, listRef, testID } = props;
  // The hooks come before the early return for the empty state: React needs the same hooks in each
  // render, and a list that loads to nothing is still reported.
  useLoadReport(props);
  const watchForRest = useMomentumScrollEnd(props.onMomentumScrollEnd);
  const list = useRef<FlatList<unknown>>(null);
  // One callback ref serves both this component and the caller. It is memoized because React
  // detaches and attaches a ref function whenever its identity changes, which would hand the
  // caller `null` and then the instance again after each render.
  const mount = useCallback(
    (instance: FlatList<unknown> | null) => {
      list.current = instance;
      if (typeof listRef === 'function') listRef(instance);
      else if (listRef) listRef.current = instance;
    },
    [listRef],
  );
  const onScroll = (event: ScrollEvent) => {
    // A browser doesn't tell when a drag begins, so a scroll counts as the interaction.
    if (props.viewabilityConfig?.waitForInteraction) list.current?.recordInteraction();
    watchForRest?.(event);
  };
  // An undefined `isLoading` counts as not loading, so an empty list shows its text at once. While
  // the text stands, no `FlatList` is mounted and a ref has nothing to scroll.
  if (!isLoading && emptyDataDisplayText && data.length === 0) {
    return <GlobalEmptyStateComponent label={emptyDataDisplayText} testID={testID} />;
  }
  return (
    <FlatList
      ref={mount}
      CellRendererComponent={ListCell}
      contentContainerStyle={props.style ?? stackedStyle}
      data={data}
      initialNumToRender={props.initialNumToRender}
      inverted={props.inverted}
      ItemSeparatorComponent={props.separatorComponent}
      keyboardShouldPersistTaps="handled"
      keyExtractor={props.keyExtractor}
      ListFooterComponent={isLoading ? listLoadingFooter : null}
      ListHeaderComponent={props.headerComponent}
      maxToRenderPerBatch={batchSize}
      onEndReached={props.onEndReached}
      onEndReachedThreshold={props.onEndReachedThreshold}
      onScroll={onScroll}
      onViewableItemsChanged={props.onViewableItemsChanged}
      renderItem={(info) => <ListItem {...info} renderItem={renderItem} />}
      style={flexOne}
      testID={testID}
      viewabilityConfig={props.viewabilityConfig}
      windowSize={props.windowSize}
    />
  );
}

/**
 * `renderItem` is among the props that `ListCell` compares by identity, so a caller that passes a
 * new function in each render makes the cells draw again, while a stable one spares them.
 */
interface ListItemProps extends ListRenderItemInfo<unknown> {
  readonly renderItem: Props['renderItem'];
}

/** An element of its own, by whose props a cell sees that it may stay as it is. */
function ListItem({ renderItem, ...info }: ListItemProps) {
  return renderItem(info);
}

/** Reports once how long it took until the list had its data, or until the user gave up on it. */
function useLoadReport(props: Props): void {
  const startedAtMs = useRef(0);
  const hasReported = useRef(false);
  // An effect event reads the props of the latest render, so the effects below don't have to run
  // again when a callback or the ID changes.
  const report = useEffectEvent((hasLoaded: boolean) => {
    const { perfMeasurementId, onListCompleteLoading, onListAbortLoading } = props;
    if (!perfMeasurementId || hasReported.current) return;
    // The mark stays set until unmount, so a list that loads twice sends the first duration alone.
    // A call without `perfMeasurementId` returns earlier and leaves it unset.
    hasReported.current = true;
    const send = hasLoaded ? onListCompleteLoading : onListAbortLoading;
    send({ loadDurationMs: deviceNow() - startedAtMs.current, measurementId: perfMeasurementId });
  });
  const leave = useEffectEvent(() => {
    if (props.isLoading) report(false);
  });

  // This effect has to stand above the one that reports, since effects run in the order of their
  // declaration: a list that has its data at mount then reports about 0 ms, not the whole clock
  // value. Its cleanup runs at unmount and sends the abort if `isLoading` is still true.
  useEffect(() => {
    startedAtMs.current = deviceNow();
    return () => leave();
  }, []);

  // A list that never says whether it loads is not measured.
  const hasLoaded = props.isLoading === false;
  useEffect(() => {
    if (hasLoaded) report(true);
  }, [hasLoaded]);
}

/**
 * Makes one watch per mounted list, so a render in the middle of a scroll doesn't start it anew.
 * The watch calls the handler through a ref that is brought up to date after each render;
 * otherwise it would keep the first one. Without a handler the result is undefined, and `onScroll`
 * skips the watch.
 */
function useMomentumScrollEnd(onEnd: Props['onMomentumScrollEnd']): ((event: ScrollEvent) => void) | undefined {
  const latest = useRef(onEnd);
  useEffect(() => {
    latest.current = onEnd;
  });
  const [watch] = useState(() => makeScrollRestWatch((event) => latest.current?.(event)));
  useEffect(() => watch.stop, [watch]);
  return onEnd && watch.onScroll;
}

/** The factory can't keep the type of the items. */
type FlatListComponent = ComponentDescription & (<Item>(props: GlobalFlatListProps<Item>) => ReactElement);

export const GlobalFlatListComponent = makeConnectedComponent({
  name: 'GlobalFlatList',
  component: GlobalFlatList,
  selectors: {},
  mapDispatchToProps: {
    onListCompleteLoading: globalListCompleteLoading,
    onListAbortLoading: globalListAbortLoading,
  },
  mocks: {
    data: [['Truck 1', 'Truck 2', 'Truck 3'], []],
    renderItem: [({ item }) => <GlobalRowComponent header={String(item)} />],
    keyExtractor: [String],
    isLoading: [undefined, true, false],
    emptyDataDisplayText: ['No trucks', undefined],
    separatorComponent: [undefined, GlobalHorizontalDividerComponent],
    testID: ['list'],
  },
}) as FlatListComponent;
