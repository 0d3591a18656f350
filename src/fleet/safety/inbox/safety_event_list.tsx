import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { FlatList, ViewToken } from 'react-native';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalFloatingContentNotificationButtonComponent } from '#design_system/notices/global_floating_content_notification_button_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { idOfInboxEvent } from '#fleet/safety/inbox/event_lists.ts';
import { FleetSafetyInboxListItemComponent } from '#fleet/safety/inbox/fleet_safety_inbox_list_item_component.tsx';
import type { ActiveCursorChange } from '#fleet/safety/inbox/safety_inbox_actions.ts';
import { safetyInboxStyles } from '#fleet/safety/inbox/safety_inbox_styles.ts';
import type { SafetyInboxBucket, SafetyInboxEvent } from '#fleet/safety/inbox/safety_inbox_types.ts';
import { safetyInboxPageSize } from '#fleet/safety/inbox/safety_inbox_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { SafetyTab } from '#navigation/fleet_paths_constants.ts';
import { safetyEventKey } from '#safety_events/safety_event_types.ts';

export interface SafetyEventListProps {
  readonly tab: SafetyTab.NeedsReview | SafetyTab.Investigated;
  readonly searchQuery: string;
  readonly isSearch: boolean;
  readonly events: readonly SafetyInboxEvent[];
  readonly incomingCount: number;
  readonly isLoadingNextPage: boolean;
  readonly isLoadingFirstPage: boolean;
  readonly totalCount: number;
  readonly numFilters: number;
  readonly mayReadCoaching: boolean;
  readonly onViewIncoming: (bucket: SafetyInboxBucket) => void;
  readonly onNextPage: (bucket: SafetyInboxBucket) => void;
  readonly onSetActiveCursor: (change: ActiveCursorChange) => void;
}

/** Rows that the manager only scrolls past start no query. */
const viewabilityConfig = { viewAreaCoveragePercentThreshold: 10, waitForInteraction: true, minimumViewTime: 1000 };

/** A list that bounces reports an end that is nearer than this. A jump to the end reports 0, and only once. */
const BOUNCE_DISTANCE = 10;

/** One tab's events, with the banner of those that are held back. */
export function SafetyEventList(props: SafetyEventListProps & ThemedProps & TranslateProps) {
  const { tab, isSearch, events, incomingCount, isLoadingFirstPage, translate, theme } = props;
  const bucket = tab === SafetyTab.NeedsReview ? 'needsReview' : 'investigated';
  const list = useRef<FlatList<SafetyInboxEvent>>(null);
  const onViewableItemsChanged = useFirstViewableRow((index) => {
    const cursor = events[Math.max(0, index - 1)]?.cursor;
    if (cursor) props.onSetActiveCursor({ cursor, bucket });
  });
  const displayCoachingState = tab === SafetyTab.Investigated && props.mayReadCoaching;
  const drawEvent = useCallback(
    ({ item }: { readonly item: SafetyInboxEvent }) => (
      <FleetSafetyInboxListItemComponent {...item} displayCoachingState={displayCoachingState} />
    ),
    [displayCoachingState],
  );
  const viewIncoming = () => {
    list.current?.scrollToOffset({ offset: 0 });
    props.onViewIncoming(bucket);
  };
  const askForNextPage = ({ distanceFromEnd }: { readonly distanceFromEnd: number }) => {
    const isBounce = distanceFromEnd !== 0 && distanceFromEnd <= BOUNCE_DISTANCE;
    if (!isBounce && events.length >= safetyInboxPageSize) props.onNextPage(bucket);
  };
  const isAsking = !isSearch || props.searchQuery !== '';
  const header = (
    <GlobalViewComponent style={safetyInboxStyles[theme].itemHeader}>
      <GlobalTextComponent
        fontColor={themedColors[theme].gray800}
        fontSize="small"
        id={isLoadingFirstPage ? 'reusable-verb-loading' : headerKeyOf(props)}
        testID="fleet-safety-inbox-subheader"
        textAlign="center"
        variables={{ num: props.totalCount }}
      />
    </GlobalViewComponent>
  );
  return (
    <GlobalViewComponent style={safetyInboxStyles[theme].pageContainer}>
      {incomingCount > 0 && (
        <GlobalFloatingContentNotificationButtonComponent
          label={translate(incomingCount === 1 ? 'safety-inbox-newEventSingular' : 'safety-inbox-newEventPlural', {
            num: incomingCount,
          })}
          materialIcon="arrow-upward"
          onPress={viewIncoming}
        />
      )}
      <GlobalFlatListComponent
        data={events}
        emptyDataDisplayText={isAsking ? translate('reusable-label-noEventsPastWeek') : ''}
        headerComponent={isSearch ? null : header}
        isLoading={props.isLoadingNextPage || (isLoadingFirstPage && isAsking)}
        keyExtractor={keyOf}
        listRef={list}
        onEndReached={askForNextPage}
        onEndReachedThreshold={1}
        onViewableItemsChanged={onViewableItemsChanged}
        perfMeasurementId={`FleetSafetyInboxTab-${tab}`}
        renderItem={drawEvent}
        testID={`fleet-safety-inbox-list-${bucket}`}
        viewabilityConfig={viewabilityConfig}
      />
    </GlobalViewComponent>
  );
}

/** Tells when another row than before is the first in view. The list refuses a callback that changes. */
function useFirstViewableRow(onChange: (index: number) => void) {
  const [firstIndex, setFirstIndex] = useState(-1);
  const tell = useEffectEvent(onChange);
  useEffect(() => {
    if (firstIndex !== -1) tell(firstIndex);
  }, [firstIndex]);
  return useCallback(({ viewableItems }: { readonly viewableItems: readonly ViewToken[] }) => {
    setFirstIndex((former) => viewableItems[0]?.index ?? former);
  }, []);
}

function headerKeyOf({ numFilters, totalCount }: SafetyEventListProps): string {
  if (numFilters === 0) return totalCount === 1 ? 'safety-inbox-headerSingular' : 'safety-inbox-headerPlural';
  return totalCount === 1 ? 'safety-inboxSearch-headerSingular' : 'safety-inboxSearch-headerPlural';
}

function keyOf(event: SafetyInboxEvent): string {
  return safetyEventKey(idOfInboxEvent(event));
}
