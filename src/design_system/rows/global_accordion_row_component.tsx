/*
 * Draws a titled header that opens and closes the content below it. The row owns the open state: a
 * press on the header flips it, and the new value goes down to the header's arrow and to the style
 * of the content box. The header keeps no state of its own, so another owner can drive it as well.
 * Children are rendered in both states, and closing only changes the style around them. Whether
 * there is any content is decided anew on each render, and a row without content shows an empty
 * state or nothing.
 */
import type { ReactNode } from 'react';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { GlobalAccordionRowProps } from '#design_system/rows/rows_types.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

function GlobalAccordionRow(props: GlobalAccordionRowProps & ThemedProps) {
  const { title, rightSubtitle, children, showEmptyState = true, emptyStateLabel, theme } = props;
  // `initialOpened` counts for the first render only. Changing it later neither opens nor closes a
  // mounted row.
  const [isOpen, setIsOpen] = useState(props.initialOpened ?? false);
  const isEmpty = !hasContent(children);
  // This return has to stay below `useState`: content can come and go between renders, and React
  // needs the same hooks in the same order each time. The open state also outlives a spell without
  // content, since the row itself stays mounted.
  if (isEmpty && !showEmptyState) return null;
  return (
    <>
      <AccordionHeader
        isOpen={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        rightSubtitle={rightSubtitle}
        theme={theme}
        title={title}
      />
      <GlobalViewComponent style={isOpen ? styles.content : styles.closedContent}>
        {isEmpty ? <GlobalEmptyStateComponent label={emptyStateLabel} /> : children}
      </GlobalViewComponent>
    </>
  );
}

interface AccordionHeaderProps extends Pick<GlobalAccordionRowProps, 'title' | 'rightSubtitle'>, ThemedProps {
  readonly isOpen: boolean;
  readonly onPress: () => void;
}

/** Also used by itself, in a virtual list, whose rows can't be the children of anything. */
export function AccordionHeader({ title, rightSubtitle, isOpen, onPress, theme }: AccordionHeaderProps) {
  // Whoever renders the header must hold `isOpen`, change it in `onPress`, and pass the theme,
  // because the header isn't wrapped in `withTheme`. `aria-expanded` tells assistive technology
  // what the arrow shows to the eye.
  return (
    <GlobalTouchableComponent aria-expanded={isOpen} onPress={onPress} style={headerStyles[theme].header}>
      <GlobalViewComponent style={styles.title}>
        <GlobalTextComponent fontSize="regular" fontWeight="medium">
          {title}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalViewComponent style={styles.subtitle}>
        <GlobalTextComponent fontSize="regular">{rightSubtitle}</GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalIconComponent
        set="MaterialIcon"
        name={isOpen ? 'keyboard-arrow-up' : 'keyboard-arrow-down'}
        size={24}
        color={themedColors[theme].black}
      />
    </GlobalTouchableComponent>
  );
}

/** A list counts even if all of its entries are empty: a screen that lists its rows has rows to come. */
function hasContent(children: ReactNode): boolean {
  // Outside of lists, null, undefined, false, 0 and an empty text are no content. A single element
  // is content even if it draws nothing, for only the element object is looked at. So `[]` is
  // empty, while `[null, false]` has length 2 and is not.
  return Array.isArray(children) ? children.length > 0 : Boolean(children);
}

/**
 * The title takes the width that is left over, which pushes the subtitle and the arrow to the
 * right edge.
 */
const styles = StyleSheet.create({
  title: { flex: 1 },
  subtitle: { marginRight: distances.regular },
  content: { flexShrink: 1, overflow: 'hidden' },
  // Takes no room and no focus, but stays mounted: what was typed into it is there when it opens again.
  closedContent: { display: 'none' },
});

/**
 * Built once for the module and looked up by theme, so that a render creates no new style objects.
 */
const headerStyles = createThemedObject(({ gray100 }) =>
  StyleSheet.create({
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingVertical: distances.regular,
      paddingHorizontal: distances.large,
      backgroundColor: gray100,
    },
  }),
);

/**
 * The empty list among the children is what brings `showEmptyState` and `emptyStateLabel` into
 * play; with rows inside, neither changes the picture.
 */
export const GlobalAccordionRowComponent = makeDumbComponent<GlobalAccordionRowProps>({
  name: 'GlobalAccordionRow',
  component: withTheme(GlobalAccordionRow),
  mocks: {
    title: ['Title', 'A title that is so long that it has to go on in the next line'],
    rightSubtitle: ['3 items', undefined],
    children: [[<GlobalRowComponent key="a" header="First" />, <GlobalRowComponent key="b" header="Second" />], []],
    showEmptyState: [true, false],
    emptyStateLabel: [undefined, 'Nothing here'],
    initialOpened: [false, true],
  },
});
