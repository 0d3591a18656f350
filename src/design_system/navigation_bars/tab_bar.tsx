/*
 * Draws the row of tabs and the line under the current one, and scrolls the row so that the
 * current tab is near the middle. It holds no choice of its own: presses go to the owner, and the
 * new index comes back as a prop. The line lies inside the scrolled content, so it moves along
 * with the tabs, but its place is set from outside through the ref; here it only gets its width
 * and starts at the left.
 */
import type { Ref } from 'react';
import { useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { isQa } from '#core/build/build_info.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { distances, hairlineWidth, heights } from '#design_system/tokens/spacing_constants.ts';

/**
 * `index` marks the selected tab and is the one the row scrolls to. `isScrollable` decides both
 * whether the user can scroll and whether the row may become wider than the screen.
 */
interface TabBarProps extends ThemedProps {
  readonly titles: readonly string[];
  readonly index: number;
  readonly onPressTab: (index: number) => void;
  readonly isScrollable: boolean;
  /** The line under the current tab; whoever moves the pages moves it along. */
  readonly indicatorRef: Ref<View>;
}

/** The least width of a tab in a bar that scrolls, in percent of the screen's. */
const leastTabWidth = 40;

export function TabBar({ titles, index, onPressTab, isScrollable, indicatorRef, theme }: TabBarProps) {
  const bar = useRef<ScrollView>(null);
  // Zero until the first layout. The effect then computes 0 and leaves the row at its start, and
  // it runs again once the width is known.
  const [barWidth, setBarWidth] = useState(0);
  const count = titles.length;
  // Percent of the bar's width. Four scrollable tabs give 160; two would give 80, but are raised
  // to 100 so that they fill the bar.
  const contentWidth = isScrollable ? Math.max(100, count * leastTabWidth) : 100;

  useEffect(() => {
    // A bar 400 wide with four tabs has 640 of content, so each tab is 160 wide.
    const tabWidth = (barWidth * contentWidth) / 100 / count;
    // Puts the middle of the tab in the middle of the bar: for index 2 that is 2.5 * 160 - 200 =
    // 200. Index 0 would give -120 and is held at 0.
    bar.current?.scrollTo({ x: Math.max(0, (index + 0.5) * tabWidth - barWidth / 2) });
  }, [index, count, contentWidth, barWidth]);

  const { blue, gray500 } = themedColors[theme];
  return (
    <ScrollView
      ref={bar}
      horizontal
      contentContainerStyle={{ width: `${contentWidth}%` }}
      onLayout={(event) => setBarWidth(event.nativeEvent.layout.width)}
      role="tablist"
      scrollEnabled={isScrollable}
      showsHorizontalScrollIndicator={false}
      style={barStyles[theme].bar}
    >
      {titles.map((title, i) => {
        // Also the test ID that tests press. As an accessibility label it is set in QA builds
        // only; elsewhere the tab's own title is left to name it.
        const id = `global-tab-view-tab-bar-tab-${i}`;
        return (
          <Pressable
            key={id}
            accessibilityLabel={isQa ? id : undefined}
            aria-selected={i === index}
            onPress={() => onPressTab(i)}
            role="tab"
            style={styles.tab}
            testID={id}
          >
            <GlobalTextComponent
              fontColor={i === index ? blue : gray500}
              fontSize="small"
              fontWeight="medium"
              numberOfLines={2}
              styleOverrideDesignSystemWithDesignerApproval={styles.label}
              textAlign="center"
            >
              {title}
            </GlobalTextComponent>
          </Pressable>
        );
      })}
      <GlobalViewComponent
        forwardRef={indicatorRef}
        pointerEvents="none"
        style={[styles.indicator, { width: `${100 / count}%`, backgroundColor: blue }]}
      />
    </ScrollView>
  );
}

/**
 * Equal `flex` makes all tabs equally wide, which the scroll position and the line's width of `100
 * / count` percent both rely on. The line is positioned absolutely so that it takes no share of
 * the row.
 */
const styles = StyleSheet.create({
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: heights.medium,
    paddingHorizontal: distances.xs,
  },
  label: { textTransform: 'capitalize' },
  indicator: { position: 'absolute', left: 0, bottom: 0, height: 2 },
});

/**
 * Neither grows nor shrinks, so the bar keeps the height of its tabs and the pages get the rest.
 */
const barStyles = createThemedObject(({ white, gray200 }) =>
  StyleSheet.create({
    bar: {
      flexGrow: 0,
      flexShrink: 0,
      backgroundColor: white,
      borderBottomColor: gray200,
      borderBottomWidth: hairlineWidth,
    },
  }),
);
