import type { ReactElement } from 'react';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { FlatList } from 'react-native';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import type { Point } from '#device/input/pointers.ts';
import type { ScrollEvent } from '#device/input/scroll_rest.ts';
import { makeScrollRestWatch } from '#device/input/scroll_rest.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import { useStore, useStoreValue } from '#frame/store_binding.tsx';
import { selectWorkforceVideoActivitiesPageInfo } from '#workforce_video/activity/activity_selectors.ts';
import {
  measureActivityTileHeight,
  WorkforceVideoActivityTileComponent,
} from '#workforce_video/activity/activity_tile_component.tsx';
import type { WorkforceVideoActivity } from '#workforce_video/activity/activity_types.ts';
import { STILL_LIST_SCREENS } from '#workforce_video/streams/streams_constants.ts';

interface Props {
  readonly activities: readonly WorkforceVideoActivity[];
  /** Read once, when the list is mounted. */
  readonly startOffset: Point | undefined;
  readonly footer: ReactElement | null;
  readonly onRest: (offset: Point) => void;
}

const keyOfActivity = ({ key }: WorkforceVideoActivity) => key;
const renderActivity = ({ item }: { readonly item: WorkforceVideoActivity }) => (
  <WorkforceVideoActivityTileComponent activity={item} />
);

/** Only the tiles near the screen are drawn, and ask for their stills. */
export function ActivityList({ activities, startOffset, footer, onRest }: Props) {
  const tileHeight = measureActivityTileHeight(useStoreValue(selectGlobalAppLayout).width);
  const list = useRef<FlatList<WorkforceVideoActivity>>(null);
  const [startY] = useState(startOffset?.y ?? 0);
  useLayoutEffect(() => list.current?.scrollToOffset({ offset: startY, animated: false }), [startY]);
  return (
    <FlatList
      ref={list}
      data={activities}
      getItemLayout={(_, index) => ({ length: tileHeight, offset: tileHeight * index, index })}
      initialNumToRender={STILL_LIST_SCREENS}
      keyExtractor={keyOfActivity}
      ListFooterComponent={footer}
      onScroll={useRestReport(onRest)}
      renderItem={renderActivity}
      style={flexOne}
      testID="activity-list"
      windowSize={STILL_LIST_SCREENS}
    />
  );
}

/**
 * Reports where the list comes to rest. A list that is left sooner reports its place too, as when a tile is tapped
 * right after a scroll.
 */
function useRestReport(onRest: Props['onRest']): (event: ScrollEvent) => void {
  const { getState } = useStore();
  const untold = useRef<Point>(undefined);
  const report = useEffectEvent(() => {
    // A list without pages has been left for another search, which starts at the top.
    if (untold.current && selectWorkforceVideoActivitiesPageInfo(getState())) onRest(untold.current);
    untold.current = undefined;
  });
  const watch = useRef<ReturnType<typeof makeScrollRestWatch>>(undefined);
  useEffect(() => {
    watch.current = makeScrollRestWatch(() => report());
    return () => {
      watch.current?.stop();
      report();
    };
  }, []);
  return (event) => {
    const { x, y } = event.nativeEvent.contentOffset;
    untold.current = { x, y };
    watch.current?.onScroll(event);
  };
}
