/*
 * Shows a row of tabs above pages that can be swiped. A press on a tab and a swipe both end in the
 * same handler, which tells the owner and replaces the route; the current tab changes only when
 * the new index comes back through the props. While pages move, the pager reports its position and
 * the line under the tabs is placed directly through a ref, without a render. Pages are built on
 * their first visit and kept from then on.
 */
import { Fragment, memo, useRef, useState } from 'react';
import type { View } from 'react-native';
import { Easing } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { GlobalTabViewProps } from '#design_system/navigation_bars/navigation_bars_types.ts';
import { TabBar } from '#design_system/navigation_bars/tab_bar.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { SwipePager } from '#device/input/swipe_pager.tsx';
import { viewMotion } from '#device/screen/view_motion.ts';
import { globalReplaceNavigation } from '#navigation/navigation_actions.ts';

/**
 * `replaceNav` comes from the store binding at the end, not from the page that uses the tabs.
 */
interface Props extends GlobalTabViewProps, ThemedProps {
  readonly replaceNav: (path: string) => void;
}

/** Tabs whose current one lives in the route: it changes when the route does, so going back leaves all of them. */
function GlobalTabView(props: Props) {
  const { tabs, currentTabIdx, genTabRoute, onChangeTab, scrollEnabled = false, replaceNav, theme } = props;
  // An index without a tab falls back to the first one: with two tabs, both 5 and -1 give 0.
  const index = currentTabIdx in tabs ? currentTabIdx : 0;
  // The tabs shown so far. Nothing is ever taken out, so a page keeps its state when the user
  // moves to another tab.
  const [visited, setVisited] = useState<ReadonlySet<number>>(new Set([index]));
  // Set during the render, so React renders again at once and the new tab does not first appear as
  // an empty page. The check is what ends this: without it each render would ask for another.
  if (!visited.has(index)) setVisited(new Set([...visited, index]));
  const indicator = useRef<View>(null);

  // Does not touch `index` itself. If `genTabRoute` gives no path, only `onChangeTab` hears of the
  // change and the current tab stays until the owner passes another index.
  const changeTab = (next: number) => {
    if (next === index) return;
    onChangeTab?.(next);
    const path = genTabRoute(next);
    if (path) replaceNav(path);
  };

  return (
    <GlobalViewComponent style={flexOne}>
      <TabBar
        index={index}
        indicatorRef={indicator}
        isScrollable={scrollEnabled}
        onPressTab={changeTab}
        theme={theme}
        titles={tabs.map(({ title }) => title)}
      />
      <SwipePager index={index} onMove={(position) => placeIndicator(indicator.current, position)} onSwipe={changeTab}>
        {tabs.map(({ element }, i) => {
          // The position serves as key, so a tab keeps its page as long as its place in `tabs`
          // stays the same.
          const key = `tab-${i}`;
          return <Fragment key={key}>{visited.has(i) ? element : <GlobalEmptyStateComponent />}</Fragment>;
        })}
      </SwipePager>
    </GlobalViewComponent>
  );
}

const atOnce = { durationMs: 0, easing: Easing.linear };

/**
 * `position` counts in pages and the line is one tab wide, so 1 moves it by 100 % of its width, to
 * the second tab, and 0.5 halfway there. Start and end are the same pose with no duration, so the
 * line follows the finger without lagging behind.
 */
function placeIndicator(view: View | null, position: number): void {
  if (!view) return;
  const pose = { x: `${position * 100}%` } as const;
  viewMotion.current.move([{ view, from: pose, to: pose }], atOnce, () => {});
}

/** While another page shows, the route has no tab of this one, which stays as it was. */
function isOfAnotherPage(_: Props, { currentTabIdx }: Props): boolean {
  // True tells `memo` to skip the render, so at -1 all other changed props wait too. Without this,
  // -1 would fall back to the first tab. A first render is not held back by it.
  return currentTabIdx === -1;
}

export const GlobalTabViewComponent = makeConnectedComponent({
  name: 'GlobalTabView',
  component: withTheme(memo(GlobalTabView, isOfAnotherPage)),
  selectors: {},
  mapDispatchToProps: { replaceNav: globalReplaceNavigation },
  mocks: {
    tabs: [
      ['First tab', 'Second tab', 'Third tab'].map((title) => ({
        title,
        element: <GlobalPlaceholderComponent description={title} />,
      })),
    ],
    currentTabIdx: [0, 1, 2],
    genTabRoute: [() => undefined],
    onChangeTab: [undefined, () => {}],
    scrollEnabled: [false, true],
  },
});
