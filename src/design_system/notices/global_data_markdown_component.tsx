/*
 * Draws a markdown string by handing it to `Markdown` with a set of styles chosen by theme. The
 * styles are built through `createThemedObject`, outside the component, so drawing a text only
 * looks them up.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { MarkdownStyles } from '#design_system/notices/markdown.tsx';
import { Markdown } from '#design_system/notices/markdown.tsx';
import type { GlobalDataMarkdownProps } from '#design_system/notices/notices_types.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { fontSizes, fontWeights } from '#design_system/tokens/type_constants.ts';

/** A markdown text with the headings of the design system. */
function GlobalDataMarkdown({ children, theme }: GlobalDataMarkdownProps & ThemedProps) {
  // The text goes through as it is; only the styles are added here.
  return <Markdown styles={styles[theme]}>{children}</Markdown>;
}

const { large, small, xxs } = distances;
/**
 * Sizes fall from `heading1` to `heading4`. The last is as small as the running text and stands
 * out by its medium weight and the wider gap above it. The side margins are the same throughout,
 * so headings and text share one left edge.
 */
const styles = createThemedObject(
  (colors): MarkdownStyles =>
    StyleSheet.create({
      heading1: { ...fontWeights.bold, fontSize: fontSizes.xl, marginHorizontal: large, marginTop: large },
      heading2: { ...fontWeights.bold, fontSize: fontSizes.large, marginHorizontal: large, marginTop: large },
      heading3: { ...fontWeights.medium, fontSize: fontSizes.regular, marginHorizontal: large, marginTop: large },
      heading4: { ...fontWeights.medium, fontSize: fontSizes.small, marginHorizontal: large, marginTop: small },
      text: {
        ...fontWeights.normal,
        color: colors.black,
        fontSize: fontSizes.small,
        marginHorizontal: large,
        marginTop: xxs,
      },
    }),
);

/**
 * Holds four heading levels, bold and slanted words, a bare link, a nested list, a numbered list
 * and a quote, so that one sample shows how they look together. The two spaces before "with one
 * press" make it a child of the item above.
 */
const sample = `
# Version 12
## New
### Messages
#### On the road
Messages are **read aloud** while you *drive*. More at https://example.com/messages

- Answer by voice
- Send your location
  - with one press

1. Open the menu
2. Press "Messages"

> Drive first, read later.
`;

export const GlobalDataMarkdownComponent = makeDumbComponent<GlobalDataMarkdownProps>({
  name: 'GlobalDataMarkdown',
  component: withTheme(GlobalDataMarkdown),
  mocks: { children: [sample] },
});
