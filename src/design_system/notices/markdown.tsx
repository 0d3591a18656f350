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
import { deviceLinks } from '#device/links.ts';

type Heading = 'heading1' | 'heading2' | 'heading3' | 'heading4';

/** By kind of element; `text` is for all that is no heading. */
export type MarkdownStyles = Readonly<Partial<Record<Heading | 'text', TextStyle>>>;

interface MarkdownProps {
  readonly children: string;
  readonly styles: MarkdownStyles;
}

interface BlocksProps extends ThemedProps {
  readonly nodes: readonly MarkdownNode[];
  readonly styles: MarkdownStyles;
}
