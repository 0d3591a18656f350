/*
 * Draws the root box of a screen and tells the phone which way up it may be held. The box comes
 * from the render, with the theme's background under the caller's. The orientation is set in an
 * effect, and only for those pairs of app and system that the build table marks for locking by
 * page. The lock belongs to the phone and outlives the page that set it.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { appsAndPlatformsWithPerScreenOrientationLocking, bundleId, isKnownApp } from '#core/build/app_identity.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';
import type { GlobalPageProps } from '#design_system/pages/pages_types.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { SafeAreaView } from '#device/screen/safe_area.tsx';
import { deviceIdentity } from '#device/system/identity.ts';
import { orientationLock } from '#device/system/orientation_lock.ts';

/** The frame of every screen. */
export function GlobalPage(props: GlobalPageProps & ThemedProps) {
  // The prop is renamed here because the imported `orientationLock`, which carries out the order,
  // has the same name.
  const { testID, children, backgroundColor, safeView = true, orientationLock: orientation, theme } = props;

  // The phone stays as the last page has set it, so a page that doesn't care sets it free.
  useEffect(() => {
    // Without this check, a page with no orientation of its own would call `unlockAll` even in
    // apps where pages have no say in it.
    if (!isOrientationSetByPages()) return;
    if (orientation) orientationLock.current.lockTo(orientation);
    else orientationLock.current.unlockAll();
  }, [orientation]);

  // Both frames take the same props, so only the safe-area padding depends on this choice.
  const Frame = safeView ? SafeAreaView : GlobalViewComponent;
  // The caller's color comes second and wins; when it is undefined, the theme's color remains.
  return (
    <Frame accessibilityLabel={testID} style={[pageStyles[theme].page, backgroundColor && { backgroundColor }]}>
      {children}
    </Frame>
  );
}

/**
 * An unknown bundle id ends at the first operand with false. The table is indexed only with ids
 * that `isKnownApp` has accepted, since looking up the system in a missing row would throw.
 */
function isOrientationSetByPages(): boolean {
  const app = bundleId();
  return (
    isKnownApp(app) && appsAndPlatformsWithPerScreenOrientationLocking[app][deviceIdentity.current.operatingSystem]
  );
}

/**
 * `flex: 1` lets the page fill its parent, so the background covers the screen even when the
 * content is short.
 */
const pageStyles = createThemedObject((colors) =>
  StyleSheet.create({ page: { flex: 1, flexDirection: 'column', backgroundColor: colors.white } }),
);

const sampleStyles = StyleSheet.create({ content: { flex: 1, padding: distances.xl } });

export const GlobalPageComponent = makeDumbComponent<GlobalPageProps>({
  name: 'GlobalPage',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: withTheme(GlobalPage),
  mocks: {
    children: [
      <GlobalViewComponent key="content" style={sampleStyles.content}>
        <GlobalPlaceholderComponent description="content" />
      </GlobalViewComponent>,
    ],
    backgroundColor: [undefined, 'lightblue'],
    safeView: [true, false],
  },
});
