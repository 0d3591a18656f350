/*
 * Shows the page of an organization's views, each as a row that can open the view or one of its
 * streams. The content depends on `views` alone: skeletons while it is undefined, a hint when it
 * is empty, else the list. Beside that, the page measures how long the user waited for the first
 * views, and reports it once through `traceRender`. The wait starts at the first render and ends
 * in an effect, after the rows were handed to React.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { deviceNow } from '#core/time/synced_clock.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalListItemSkeletonComponent } from '#design_system/pages/global_list_item_skeleton_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import {
  navigateToWorkforceVideoStreamPage,
  navigateToWorkforceVideoViewPage,
} from '#navigation/navigate_to_workforce_video_actions.ts';
import { selectWorkforceVideoCurrentOrgId } from '#organizations/organizations_selectors.ts';
import { GlobalWaitingComponent } from '#platform/waiting_pages/global_waiting_component.tsx';
import { workforceVideoTraceViewsRender } from '#workforce_video/audit_log/audit_log_actions.ts';
import type { RenderTrace } from '#workforce_video/audit_log/audit_log_types.ts';
import { WorkforceVideoBottomNavComponent } from '#workforce_video/layout/bottom_nav_component.tsx';
import {
  WorkforceVideoContentComponent,
  WorkforceVideoFooterComponent,
  WorkforceVideoHeaderComponent,
} from '#workforce_video/layout/page_band_components.tsx';
import { WorkforceVideoSettingsButtonComponent } from '#workforce_video/layout/settings_button_component.tsx';
import { STILL_LIST_SCREENS } from '#workforce_video/streams/streams_constants.ts';
import { selectWorkforceVideoViewsWithStreams } from '#workforce_video/streams/views_selectors.ts';
import type { WorkforceVideoViewWithStreams } from '#workforce_video/streams/views_types.ts';
import { mockViewWithStreams } from '#workforce_video/views/view_mocks_constants.ts';
import { WorkforceVideoViewRowComponent } from '#workforce_video/views/view_row_component.tsx';

interface Props extends ThemedProps {
  /**
   * Undefined means that the views are not known yet, an empty array that there are none. The two
   * must stay apart, as one shows skeletons and the other the hint.
   */
  readonly views: readonly WorkforceVideoViewWithStreams[] | undefined;
  /**
   * Only goes into the trace, null included; it doesn't filter the views here.
   */
  readonly orgId: number | null;
  readonly onOpenView: (view: { readonly viewUuid: string }) => void;
  readonly onOpenStream: (stream: { readonly streamId: number }) => void;
  readonly traceRender: (trace: RenderTrace) => void;
}

/**
 * The values serve only as React keys; their count is the number of skeleton rows.
 */
const placeholderRows = [1, 2, 3, 4, 5];

function WorkforceVideoViewsList({ views, orgId, onOpenView, onOpenStream, traceRender, theme }: Props) {
  // Holds the start of a wait that is still to be reported. Only the value from the first render
  // is kept, so views that are there at once, even an empty array, leave it undefined and nothing
  // is traced.
  const waitStartMs = useRef(views ? undefined : deviceNow());
  useEffect(() => {
    // An empty list doesn't end the wait: if views go from undefined to [] and later to two
    // entries, the trace runs until those two appear.
    if (waitStartMs.current === undefined || !views?.length) return;
    traceRender({ orgId, startMs: waitStartMs.current, endMs: deviceNow() });
    // Cleared so that later changes of the views send no second trace. Mounted at 1000 with views
    // at 1800, the page reports 1000 to 1800 once, and stays silent until it is mounted anew.
    waitStartMs.current = undefined;
  }, [views, orgId, traceRender]);

  function renderContent() {
    // Comes before the length check, which would throw on undefined.
    if (!views) {
      return (
        <GlobalWaitingComponent>
          <GlobalViewComponent style={workforceVideoViewsListStyles.placeholders}>
            {placeholderRows.map((row) => (
              <GlobalListItemSkeletonComponent key={row} />
            ))}
          </GlobalViewComponent>
        </GlobalWaitingComponent>
      );
    }
    if (views.length === 0) {
      return (
        <GlobalViewComponent style={workforceVideoViewsListStyles.empty}>
          <GlobalTextComponent fontColor={themedColors[theme].gray800} fontSize="regular" textAlign="center">
            Your organization doesn't seem to have any views. An administrator can configure views from the web
            dashboard.
          </GlobalTextComponent>
        </GlobalViewComponent>
      );
    }
    // The uuid ties a row to its view across updates, so it must be unique within the list.
    return (
      <GlobalFlatListComponent
        data={views}
        keyExtractor={({ uuid }) => uuid}
        renderItem={({ item }) => (
          <WorkforceVideoViewRowComponent onOpenStream={onOpenStream} onOpenView={onOpenView} view={item} />
        )}
        windowSize={STILL_LIST_SCREENS}
      />
    );
  }

  // Header and footer stand outside `renderContent`, so the settings button and the bottom
  // navigation stay in place while the views load or when there are none.
  return (
    <GlobalPageComponent orientationLock="portrait" testID="WorkforceVideoViewsList">
      <WorkforceVideoHeaderComponent>
        <GlobalTextComponent fontSize="xxl" fontWeight="bold">
          Views
        </GlobalTextComponent>
        <WorkforceVideoSettingsButtonComponent />
      </WorkforceVideoHeaderComponent>
      <WorkforceVideoContentComponent>{renderContent()}</WorkforceVideoContentComponent>
      <WorkforceVideoFooterComponent>
        <WorkforceVideoBottomNavComponent />
      </WorkforceVideoFooterComponent>
    </GlobalPageComponent>
  );
}

/**
 * The placeholders fill the content area, and skeletons that don't fit are cut off.
 */
export const workforceVideoViewsListStyles = StyleSheet.create({
  placeholders: { flex: 1, overflow: 'hidden' },
  empty: { margin: distances.xl },
});

/**
 * `withTheme` wraps the inner component and supplies `theme`, which is why no selector does. The
 * mocks of `views` cover the three branches: filled, empty and waiting.
 */
export const WorkforceVideoViewsListComponent = makeConnectedComponent({
  name: 'WorkforceVideoViewsList',
  component: withTheme(WorkforceVideoViewsList),
  selectors: { views: selectWorkforceVideoViewsWithStreams, orgId: selectWorkforceVideoCurrentOrgId },
  mapDispatchToProps: {
    onOpenView: navigateToWorkforceVideoViewPage,
    onOpenStream: navigateToWorkforceVideoStreamPage,
    traceRender: workforceVideoTraceViewsRender,
  },
  mocks: { views: [[mockViewWithStreams], [], undefined], orgId: [1] },
});
