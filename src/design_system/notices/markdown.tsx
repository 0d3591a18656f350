/*
 * Renders a markdown string as React Native views and texts. `Markdown` parses the string into a
 * tree, `Blocks` goes through a list of nodes, and `Block` draws one of them. Lists and quotes go
 * back through `Blocks` for what they hold, while headings and paragraphs hand their children to
 * `drawSpans`, which calls itself for marks within marks. The theme's looks come before the
 * caller's `styles`, so the caller's win.
 */
import type { ReactNode } from 'react';
import { useMemo } from 'react';
import type { TextStyle } from 'react-native';
import { StyleSheet, Text, View } from 'react-native';
import type { MarkdownNode } from '#design_system/notices/markdown_tree.ts';
import { parseMarkdown } from '#design_system/notices/markdown_tree.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { fontSizes, fontWeights } from '#design_system/tokens/type_constants.ts';
import { pressableText } from '#device/input/pressable_text.ts';
import { deviceLinks } from '#device/system/links.ts';

/**
 * `Heading` is derived from this list, and `Block` looks up a node's kind in it. A heading of
 * level five or six isn't in it and is drawn like a paragraph.
 */
const headings = ['heading1', 'heading2', 'heading3', 'heading4'] as const;
type Heading = (typeof headings)[number];

/** `text` is for everything but headings. What is left out looks as this renderer has it. */
export type MarkdownStyles = Readonly<Partial<Record<Heading | 'text', TextStyle>>>;

interface MarkdownProps {
  readonly children: string;
  readonly styles: MarkdownStyles;
}

/** Draws a markdown text by the toolkit's own means. */
export const Markdown = withTheme(({ children, styles, theme }: MarkdownProps & ThemedProps) => {
  // Only a new string is parsed again; a change of theme or styles reuses the tree.
  const nodes = useMemo(() => parseMarkdown(children), [children]);
  return <Blocks nodes={nodes} styles={styles} theme={theme} />;
});

interface BlocksProps extends ThemedProps {
  readonly nodes: readonly MarkdownNode[];
  readonly styles: MarkdownStyles;
  /** Inside a list or a quote, which keeps the distance to the sides. */
  readonly isNested?: boolean;
}

function Blocks({ nodes, ...props }: BlocksProps) {
  return nodes.map((node) => <Block {...props} key={node.key} node={node} />);
}

function Block({ node, ...props }: Omit<BlocksProps, 'nodes'> & { readonly node: MarkdownNode }) {
  const { styles, theme, isNested } = props;
  const looks = themedLooks[theme];
  // Later entries win. `nested` comes last to set the side margin back to 0, as the caller's
  // margin would otherwise be added again inside a list or a quote.
  const textStyle = [looks.text, styles.text, isNested && looks.nested];
  // Views don't take text styles, so of the caller's `text` only the side margin is used, and only
  // at the top level.
  const frameStyle = !isNested && { marginHorizontal: styles.text?.marginHorizontal };
  const content = <Blocks {...props} isNested nodes={node.children} />;
  switch (node.kind) {
    case 'bullet_list':
    case 'ordered_list':
      // Items are drawn here and not by `Blocks`, because the number needs their index. A list
      // with a `start` of 3 shows "3." and "4."; without a `start` it counts from 1. The marker
      // gets `looks.nested` even at the top level, where the frame has the margin already.
      return (
        <View style={frameStyle}>
          {node.children.map((item, index) => (
            <View key={item.key} style={looks.listItem}>
              <Text style={[textStyle, looks.nested, looks.marker]}>
                {node.kind === 'bullet_list' ? '•' : `${Number(node.attributes.start ?? 1) + index}.`}
              </Text>
              <View style={looks.listItemContent}>
                <Blocks {...props} isNested nodes={item.children} />
              </View>
            </View>
          ))}
        </View>
      );
    case 'blockquote':
      return <View style={[frameStyle, looks.quote]}>{content}</View>;
    case 'hr':
      return <View style={[frameStyle, looks.line]} />;
    case 'code_block':
    case 'fence':
      // The content of a code block ends with a line break, which would show as an empty last line
      // without `trimEnd`. The caller's `text` style isn't applied to code.
      return (
        <View style={[frameStyle, looks.codeBlock]}>
          <Text style={[looks.text, looks.code]}>{node.content.trimEnd()}</Text>
        </View>
      );
    default: {
      // `find` gives the kind back as a `Heading`, which can index the styles. For a paragraph it
      // gives `undefined`, so `headingStyle` is `undefined` too and `textStyle` is used.
      const heading = headings.find((name) => name === node.kind);
      // The caller's `text` style is left out, so a side margin for headings has to be given under
      // each heading's own name.
      const headingStyle = heading && [looks.text, looks[heading], styles[heading], isNested && looks.nested];
      return <Text style={headingStyle ?? textStyle}>{drawSpans(node.children, looks)}</Text>;
    }
  }
}

/** The parts of a paragraph take over how the text around them looks. */
function drawSpans(nodes: readonly MarkdownNode[], looks: Looks): ReactNode {
  return nodes.map((node) => {
    const { kind, key, content, children } = node;
    switch (kind) {
      // Holds the whole line of a paragraph or heading and has no look of its own, so its children
      // take its place.
      case 'inline':
        return drawSpans(children, looks);
      case 'softbreak':
        return ' ';
      case 'hardbreak':
        return '\n';
      // These kinds are also the names of their styles. Marks add up, since a nested `Text`
      // inherits from the one around it: `em` within `strong` is bold and italic.
      case 'strong':
      case 'em':
      case 's':
        return (
          <Text key={key} style={looks[kind]}>
            {drawSpans(children, looks)}
          </Text>
        );
      case 'code_inline':
        return (
          <Text key={key} style={looks.code}>
            {content}
          </Text>
        );
      // The parser's `validateLink` has settled by now which kinds of address become links; the
      // others stay text. `String` is there because an attribute may be a number by its type.
      case 'link':
        return (
          <Text
            key={key}
            {...pressableText(() => void deviceLinks.current.open(String(node.attributes.href)), 'link')}
            style={looks.link}
          >
            {drawSpans(children, looks)}
          </Text>
        );
      // Plain text ends here as well, as a bare string that takes the look of the `Text` around
      // it.
      default:
        // Of a picture only its description is shown: a text must not load things from elsewhere.
        return content;
    }
  });
}

/**
 * `heading4` sets only a weight and keeps the size of `text`, which `Block` puts before it.
 */
const themedLooks = createThemedObject((colors) =>
  StyleSheet.create({
    text: { ...fontWeights.normal, color: colors.black, fontSize: fontSizes.small },
    heading1: { ...fontWeights.bold, fontSize: fontSizes.xl },
    heading2: { ...fontWeights.bold, fontSize: fontSizes.large },
    heading3: { ...fontWeights.medium, fontSize: fontSizes.regular },
    heading4: fontWeights.medium,
    nested: { marginHorizontal: 0 },
    strong: fontWeights.bold,
    em: { fontStyle: 'italic' },
    s: { textDecorationLine: 'line-through' },
    code: { fontFamily: 'monospace' },
    link: { color: colors.blue, textDecorationLine: 'underline' },
    listItem: { flexDirection: 'row' },
    listItemContent: { flex: 1 },
    marker: { minWidth: distances.large },
    quote: {
      borderLeftColor: colors.gray300,
      borderLeftWidth: distances.xxs,
      marginTop: distances.xs,
      paddingLeft: distances.small,
    },
    line: { backgroundColor: colors.gray300, height: 1, marginVertical: distances.small },
    codeBlock: {
      backgroundColor: colors.gray100,
      borderRadius: borderRadii.medium,
      marginTop: distances.xs,
      padding: distances.small,
    },
  }),
);

/**
 * One theme's looks serve as the type for both, as the same function makes them.
 */
type Looks = (typeof themedLooks)['day'];
