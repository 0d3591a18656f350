/*
 * Draws the tab bar at the foot of the list pages and marks the tab whose path is the current one.
 * The current path and the features come from the store, and a press dispatches the navigation
 * action bound to that tab. The bar holds no state of its own: after navigation the path in the
 * store changes and the marking follows from it.
 */
import type { ComponentType } from 'react';
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { SvgGlyphProps } from '#design_system/icons/icons_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import {
  navigateToWorkforceVideoActivityPage,
  navigateToWorkforceVideoCamerasListPage,
  navigateToWorkforceVideoViewsListPage,
} from '#navigation/navigate_to_workforce_video_actions.ts';
import { KorvaneWorkforceVideoPaths } from '#navigation/workforce_video_paths_constants.ts';
import type { WorkforceVideoFeatures } from '#workforce_video/features/features_constants.ts';
import { workforceVideoFeaturesInitial } from '#workforce_video/features/features_constants.ts';
import { selectWorkforceVideoFeatures } from '#workforce_video/features/features_selectors.ts';
import {
  SvgWorkforceVideoActivity,
  SvgWorkforceVideoCameras,
  SvgWorkforceVideoLibrary,
  SvgWorkforceVideoSites,
  SvgWorkforceVideoViews,
} from '#workforce_video/layout/sites_glyphs.tsx';
import { selectWorkforceVideoCurrentPath } from '#workforce_video/routes/route_selectors.ts';

/**
 * The keys name the tabs in code and in test ids, while the values are the labels the user reads,
 * so a label can change without touching the keys.
 */
export const WorkforceVideoBottomNavItem = {
  Views: 'Views',
  Cameras: 'Cameras',
  Library: 'Library',
  Activity: 'Activity',
  Sites: 'Sites',
} as const;
/**
 * Shares its name with the constant above, so one import serves both as type and as value.
 */
export type WorkforceVideoBottomNavItem = keyof typeof WorkforceVideoBottomNavItem;

/**
 * The record type demands a glyph for every key, so a new item without one doesn't compile. An
 * entry here doesn't put a tab in the bar; the calls of renderTab do.
 */
const icons: Readonly<Record<WorkforceVideoBottomNavItem, ComponentType<SvgGlyphProps>>> = {
  Views: SvgWorkforceVideoViews,
  Cameras: SvgWorkforceVideoCameras,
  Library: SvgWorkforceVideoLibrary,
  Activity: SvgWorkforceVideoActivity,
  Sites: SvgWorkforceVideoSites,
};

interface Props extends ThemedProps {
  readonly currentPath: string;
  readonly features: WorkforceVideoFeatures;
  readonly openViews: () => void;
  readonly openActivity: () => void;
  readonly openCameras: () => void;
}

function WorkforceVideoBottomNav({ currentPath, features, openViews, openActivity, openCameras, theme }: Props) {
  // Called as a plain function, not used as a component: a component declared inside another would
  // be a new type on each render, and React would mount its tabs afresh.
  function renderTab(item: WorkforceVideoBottomNavItem, path: string, onPress: () => void) {
    const Icon = icons[item];
    // The paths must be equal as a whole. On a page whose path belongs to no tab, such as the
    // not-found page, all tabs stay gray.
    const isCurrent = path === currentPath;
    const color = themedColors[theme][isCurrent ? 'black' : 'gray500'];
    return (
      <GlobalTouchableComponent
        aria-current={isCurrent}
        onPress={onPress}
        style={styles.tab}
        testID={`sites-tab-${item}`}
      >
        <Icon fill={color} size="large" />
        <GlobalTextComponent fontColor={color} fontSize="xxs">
          {WorkforceVideoBottomNavItem[item]}
        </GlobalTextComponent>
      </GlobalTouchableComponent>
    );
  }
  // Without the activity page the middle child is false, which draws nothing but keeps its place
  // among the children, so React doesn't mistake Cameras for Activity when the feature arrives.
  // Since every tab has flex 1, three tabs take a third of the bar each and two take half.
  return (
    <GlobalViewComponent style={styles.bar}>
      {renderTab('Views', KorvaneWorkforceVideoPaths.viewsList, openViews)}
      {features.hasActivityPage && renderTab('Activity', KorvaneWorkforceVideoPaths.activity, openActivity)}
      {renderTab('Cameras', KorvaneWorkforceVideoPaths.camerasList, openCameras)}
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  bar: { flex: 1, flexDirection: 'row' },
  tab: { alignItems: 'center', flex: 1, justifyContent: 'center' },
});

/**
 * The first selector moves the marking, the second adds or removes Activity.
 */
export const WorkforceVideoBottomNavComponent = makeConnectedComponent({
  name: 'WorkforceVideoBottomNav',
  component: withTheme(WorkforceVideoBottomNav),
  selectors: { currentPath: selectWorkforceVideoCurrentPath, features: selectWorkforceVideoFeatures },
  mapDispatchToProps: {
    openViews: navigateToWorkforceVideoViewsListPage,
    openActivity: navigateToWorkforceVideoActivityPage,
    openCameras: navigateToWorkforceVideoCamerasListPage,
  },
  mocks: {
    currentPath: [KorvaneWorkforceVideoPaths.viewsList, KorvaneWorkforceVideoPaths.camerasList],
    features: [workforceVideoFeaturesInitial, { ...workforceVideoFeaturesInitial, hasActivityPage: false }],
  },
});
