import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { deviceNow } from '#core/time/synced_clock.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalListItemSkeletonComponent } from '#design_system/pages/global_list_item_skeleton_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import type { Point } from '#device/input/pointers.ts';
import { mockWorkforceVideoActivities } from '#mocks/sites/site_samples_constants.ts';
import { GlobalWaitingComponent } from '#platform/waiting_pages/global_waiting_component.tsx';
import {
  workforceVideoClearActivityFilters,
  workforceVideoRequestNextActivityPage,
  workforceVideoSetActivityScrollOffset,
} from '#workforce_video/activity/activity_actions.ts';
import { ActivityList } from '#workforce_video/activity/activity_list.tsx';
import {
  selectWorkforceVideoActivities,
  selectWorkforceVideoActivitiesConnectionVariables,
  selectWorkforceVideoActivitiesPageInfo,
  selectWorkforceVideoActivityIsLoading,
  selectWorkforceVideoActivityScrollOffset,
} from '#workforce_video/activity/activity_selectors.ts';
import type { ActivityPageInfo, WorkforceVideoActivity } from '#workforce_video/activity/activity_types.ts';
import { WorkforceVideoActivityFilterCardComponent } from '#workforce_video/activity/cards/filter_card_component.tsx';
import { WorkforceVideoActivityFilterCardsComponent } from '#workforce_video/activity/filters/activity_filter_cards_component.tsx';
import { WorkforceVideoActivityFiltersComponent } from '#workforce_video/activity/filters/activity_filters_component.tsx';
import { workforceVideoTraceActivitiesRender } from '#workforce_video/audit_log/audit_log_actions.ts';
import type { RenderTrace } from '#workforce_video/audit_log/audit_log_types.ts';
import type { WorkforceVideoFeatures } from '#workforce_video/features/features_constants.ts';
import { workforceVideoFeaturesInitial } from '#workforce_video/features/features_constants.ts';
import { selectWorkforceVideoFeatures } from '#workforce_video/features/features_selectors.ts';
import { WorkforceVideoBottomNavComponent } from '#workforce_video/layout/bottom_nav_component.tsx';
import {
  WorkforceVideoContentComponent,
  WorkforceVideoFooterComponent,
  WorkforceVideoHeaderComponent,
} from '#workforce_video/layout/page_band_components.tsx';
import { WorkforceVideoSettingsButtonComponent } from '#workforce_video/layout/settings_button_component.tsx';

interface Props extends ThemedProps {
  readonly activities: readonly WorkforceVideoActivity[] | undefined;
  readonly pageInfo: ActivityPageInfo | undefined;
  readonly isLoading: boolean;
  readonly scrollOffset: Point | undefined;
  readonly connectionVariables: { readonly orgId: number } | null;
  readonly workforceVideoFeatures: WorkforceVideoFeatures;
  readonly requestNextPage: () => void;
  readonly clearFilters: () => void;
  readonly setScrollOffset: (offset: Point) => void;
  readonly traceActivitiesRender: (trace: RenderTrace & { readonly variables: object | null }) => void;
}

const placeholderKeys = [1, 2, 3, 4, 5];

/** What the organization's cameras have detected, the latest first. */
function WorkforceVideoActivityPage(props: Props) {
  useLoadTrace(props);
  return (
    <GlobalPageComponent orientationLock="portrait" testID="WorkforceVideoActivityPage">
      <WorkforceVideoHeaderComponent>
        <GlobalTextComponent fontSize="xxl" fontWeight="bold">
          Activity
        </GlobalTextComponent>
        <WorkforceVideoSettingsButtonComponent />
      </WorkforceVideoHeaderComponent>
      <WorkforceVideoContentComponent>
        {props.workforceVideoFeatures.hasActivityFilterCards ? (
          <WorkforceVideoActivityFilterCardsComponent />
        ) : (
          <WorkforceVideoActivityFiltersComponent />
        )}
        <Results {...props} />
      </WorkforceVideoContentComponent>
      <WorkforceVideoFooterComponent>
        <WorkforceVideoBottomNavComponent />
      </WorkforceVideoFooterComponent>
      <WorkforceVideoActivityFilterCardComponent />
    </GlobalPageComponent>
  );
}

function Results(props: Props) {
  const { activities, pageInfo } = props;
  if (activities?.length === 0) {
    return (
      <GlobalViewComponent style={[centerContents, styles.empty]}>
        <GlobalTextComponent fontColor={themedColors[props.theme].gray800} fontSize="large">
          No matching activity found
        </GlobalTextComponent>
        <GlobalButtonComponent
          label="Clear all filters"
          onPress={props.clearFilters}
          style="small"
          testID="activity-clear-filters"
        />
      </GlobalViewComponent>
    );
  }
  if (!activities || !pageInfo) {
    return (
      <GlobalWaitingComponent>
        <GlobalViewComponent style={styles.placeholders} testID="activity-placeholders">
          {placeholderKeys.map((key) => (
            <GlobalListItemSkeletonComponent key={key} />
          ))}
        </GlobalViewComponent>
      </GlobalWaitingComponent>
    );
  }
  const loadMore = (
    <GlobalViewComponent style={styles.loadMore}>
      <GlobalButtonComponent
        isLoading={props.isLoading}
        label="Load more"
        onPress={props.requestNextPage}
        testID="activity-load-more"
      />
    </GlobalViewComponent>
  );
  return (
    <ActivityList
      activities={activities}
      footer={pageInfo.hasNextPage ? loadMore : null}
      onRest={props.setScrollOffset}
      startOffset={props.scrollOffset}
    />
  );
}

/** Tells analytics how long each page was waited for. */
function useLoadTrace({ isLoading, connectionVariables: variables, traceActivitiesRender }: Props): void {
  const loadStartMs = useRef<number>(undefined);
  const finish = useEffectEvent(() => {
    const startMs = loadStartMs.current;
    loadStartMs.current = undefined;
    if (startMs === undefined) return;
    traceActivitiesRender({ orgId: variables?.orgId ?? null, startMs, endMs: deviceNow(), variables });
  });
  useEffect(() => {
    if (isLoading) loadStartMs.current ??= deviceNow();
    else finish();
  }, [isLoading]);
}

const styles = StyleSheet.create({
  empty: { gap: distances.regular },
  placeholders: { flex: 1, overflow: 'hidden' },
  loadMore: { paddingBottom: distances.regular, paddingHorizontal: distances.regular },
});

export const WorkforceVideoActivityPageComponent = makeConnectedComponent({
  name: 'WorkforceVideoActivityPage',
  component: withTheme(WorkforceVideoActivityPage),
  selectors: {
    activities: selectWorkforceVideoActivities,
    pageInfo: selectWorkforceVideoActivitiesPageInfo,
    isLoading: selectWorkforceVideoActivityIsLoading,
    scrollOffset: selectWorkforceVideoActivityScrollOffset,
    connectionVariables: selectWorkforceVideoActivitiesConnectionVariables,
    workforceVideoFeatures: selectWorkforceVideoFeatures,
  },
  mapDispatchToProps: {
    requestNextPage: () => workforceVideoRequestNextActivityPage(),
    clearFilters: () => workforceVideoClearActivityFilters(),
    setScrollOffset: workforceVideoSetActivityScrollOffset,
    traceActivitiesRender: workforceVideoTraceActivitiesRender,
  },
  mocks: {
    activities: [mockWorkforceVideoActivities, [], undefined],
    pageInfo: [{ endCursor: 'next', hasNextPage: true }],
    isLoading: [false, true],
    scrollOffset: [undefined],
    connectionVariables: [null],
    workforceVideoFeatures: [workforceVideoFeaturesInitial],
  },
});
