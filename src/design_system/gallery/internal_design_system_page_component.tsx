/*
 * Draws the design system page: a drawer that lists the items, around the one item that the index
 * from the store points at. The list begins as the token sections and is replaced by the full one
 * when the components have been loaded, together with a store that reaches the samples through
 * SampleStoreContext. An item is found by its position, so both lists have to begin with the same
 * sections. The menu icon doesn't open the drawer itself but sets a toggle in the store, which the
 * drawer reads.
 */
import type { ReactNode } from 'react';
import { Component, Fragment, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { Store } from '#core/store/store.ts';
import { GlobalCornerIconComponent } from '#design_system/buttons/global_corner_icon_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { FailureNotice } from '#design_system/gallery/failure_notice.tsx';
import type { StyleGuideIndex } from '#design_system/gallery/gallery_selectors.ts';
import { selectDesignSystemCurrentStyleGuide } from '#design_system/gallery/gallery_selectors.ts';
import type { StyleGuideMenuSection, StyleGuideSection } from '#design_system/gallery/gallery_types.ts';
import { InternalStyleGuideDrawerComponent } from '#design_system/gallery/internal_style_guide_drawer_component.tsx';
import { SampleStoreContext } from '#design_system/gallery/sample_store_context.ts';
import { tokenSections } from '#design_system/gallery/token_sections.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { SafeAreaView } from '#device/screen/safe_area.tsx';
import { fetchOfflineNeeds } from '#frame/offline_needs.ts';
import { globalToggle, globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { selectInternalIsPersistingNavigation } from '#frame/toggles/toggles_selectors.ts';

interface InternalDesignSystemPageProps {
  readonly index: StyleGuideIndex;
  readonly stickyNav: boolean | undefined;
  readonly onHamburgerOpen: () => void;
}

/**
 * Both parts sit in one state value, so no render sees the sections of the components without
 * their store.
 */
interface Everything {
  readonly sections: readonly StyleGuideSection[];
  readonly store: Store | undefined;
}

/**
 * The dynamic imports let the page draw before these modules are evaluated, and both are requested
 * at once. If one fails, the promise rejects before the state is set, and the page keeps the
 * tokens.
 */
async function loadEverything(): Promise<Everything> {
  const [{ makeStyleGuideSections }, { findEveryComponent, makeSampleStore }] = await Promise.all([
    import('#design_system/gallery/style_guide_sections.tsx'),
    import('#design_system/gallery/every_component.ts'),
  ]);
  return { sections: makeStyleGuideSections(findEveryComponent()), store: makeSampleStore() };
}

const PAUSE_MS = 200;

/** The tokens at once; the components, which are the whole program, follow them. No item changes its place by that. */
function useEverything(): Everything {
  const [everything, setEverything] = useState<Everything>({ sections: tokenSections, store: undefined });
  // The empty dependency list starts the load on mount and not on later renders. What
  // fetchOfflineNeeds returns is handed to React as the cleanup of the effect.
  useEffect(() => fetchOfflineNeeds([async () => setEverything(await loadEverything())], PAUSE_MS), []);
  return everything;
}

/**
 * The key on FailureNotice holds the address, so another item starts with a fresh mount and
 * inherits neither state nor failure. LeavingGuard has to stand outside that key: it stays mounted
 * during the change and can catch what the old item throws on its way out.
 */
function InternalDesignSystemPage(props: InternalDesignSystemPageProps & ThemedProps) {
  const { index, stickyNav, onHamburgerOpen, theme } = props;
  const { sections, store } = useEverything();
  // The address can point past the end of the list. The tokens fill sections 0 to 5, so 6/0 finds
  // nothing until the components are there, and the page shows only its menu icon meanwhile.
  // Comparing with undefined keeps item 0 valid, which a test for truth would drop.
  const item = index.item === undefined ? undefined : sections[index.section]?.data[index.item];
  return (
    <SafeAreaView style={styles[theme].page}>
      <InternalStyleGuideDrawerComponent items={sections} menu={makeMenu(stickyNav)}>
        <GlobalViewComponent style={flexOne}>
          <GlobalCornerIconComponent icon="menu" onPress={onHamburgerOpen} onTheRight testID="style-guide-menu" />
          {item && (
            <LeavingGuard>
              <FailureNotice key={`${index.section}/${index.item}`}>
                <SampleStoreContext value={store}>
                  <item.Component />
                </SampleStoreContext>
              </FailureNotice>
            </LeavingGuard>
          )}
        </GlobalViewComponent>
      </InternalStyleGuideDrawerComponent>
    </SafeAreaView>
  );
}

/** An item that fails while it leaves must not take the next one with it. What fails while it shows says so itself. */
class LeavingGuard extends Component<{ readonly children: ReactNode }, { readonly failures: number }> {
  override state = { failures: 0 };

  /**
   * The updater form counts right even if two failures land in one batch: 0 becomes 2 and not 1.
   */
  override componentDidCatch() {
    this.setState(({ failures }) => ({ failures: failures + 1 }));
  }

  /**
   * A changed key makes React discard the old subtree and mount the current children, which by
   * then are the next item. Without it the guard would have nothing new to recover with.
   */
  override render() {
    return <Fragment key={this.state.failures}>{this.props.children}</Fragment>;
  }
}

/**
 * An undefined stickyNav takes the default and reads as off.
 */
function makeMenu(stickyNav = false): readonly StyleGuideMenuSection[] {
  return [
    {
      title: 'Menu',
      data: [
        { title: 'Toggle Perf debug mode', action: globalToggle('isDebuggingPerf') },
        { title: `Toggle sticky nav (${stickyNav ? 'on' : 'off'})`, action: globalToggle('isPersistingNavigation') },
        { title: 'Toggle night mode', action: globalToggle('isNightModeOverrideEnabled') },
      ],
    },
  ];
}

const styles = createThemedObject((colors) => StyleSheet.create({ page: { backgroundColor: colors.white, flex: 1 } }));

/**
 * The selectors feed index and stickyNav, so an action from the menu that changes either one comes
 * back to the page as a new prop.
 */
export const InternalDesignSystemPageComponent = makeConnectedComponent({
  name: 'InternalDesignSystemPage',
  component: withTheme(InternalDesignSystemPage),
  selectors: { index: selectDesignSystemCurrentStyleGuide, stickyNav: selectInternalIsPersistingNavigation },
  mapDispatchToProps: { onHamburgerOpen: () => globalToggleOn('isShowingHamburgerMenuContent') },
  mocks: {},
});
