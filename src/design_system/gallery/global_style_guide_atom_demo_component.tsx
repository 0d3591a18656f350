/*
 * Draws one page of the gallery: a heading with the title and an optional text, then a scrolling
 * list with a row for each token. A row prints the token's name and formatted value and, below
 * them, renders the table's own demo with that name and value. The Markdown renderer is loaded
 * only once a table with a text is shown.
 */
import { lazy, Suspense } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { borderRadiiDemo } from '#design_system/gallery/border_and_color_demos.tsx';
import type { AtomDemo } from '#design_system/gallery/gallery_types.ts';
import { formatValue } from '#design_system/gallery/value_text.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hairlineWidth } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';

// The gallery's first screen is one of these tables, and has no such text.
const Markdown = lazy(async () => ({ default: (await import('#design_system/notices/markdown.tsx')).Markdown }));

interface GlobalStyleGuideAtomDemoProps {
  readonly atom: AtomDemo;
}

/** A table of tokens, each with its value and what it looks like. */
function GlobalStyleGuideAtomDemo({ atom, theme }: GlobalStyleGuideAtomDemoProps & ThemedProps) {
  // Demo needs its capital letter, since JSX takes a lowercase tag for a built-in element. Used as
  // a tag, it is a component of its own for each token instead of a plain function call.
  const { title, doc, values, demo: Demo } = atom;
  // The heading stands outside the ScrollView and stays in place while the tokens scroll. Without
  // a doc, Suspense and Markdown aren't rendered at all; with one, Suspense has no fallback, so
  // the title and the tokens show while the text is still loading. An empty table leaves the
  // heading alone.
  return (
    <GlobalViewComponent style={styles[theme].page}>
      <GlobalViewComponent style={styles[theme].heading}>
        <GlobalTextComponent fontSize="large" fontWeight="bold" testID="style-guide-title">
          {title}
        </GlobalTextComponent>
        {doc && (
          <Suspense>
            <Markdown styles={{ text: styles[theme].doc }}>{doc}</Markdown>
          </Suspense>
        )}
      </GlobalViewComponent>
      <ScrollView testID="style-guide-tokens" style={flexOne}>
        {Object.entries(values).map(([name, value]) => (
          <GlobalViewComponent key={name} style={styles[theme].token}>
            <GlobalViewComponent style={styles[theme].value}>
              <GlobalTextComponent fontSize="small" fontWeight="medium">{`${name}: `}</GlobalTextComponent>
              <GlobalTextComponent fontColor={themedColors[theme].gray800} fontSize="small" monospace>
                {formatValue(value)}
              </GlobalTextComponent>
            </GlobalViewComponent>
            <Demo name={name} value={value} />
          </GlobalViewComponent>
        ))}
      </ScrollView>
    </GlobalViewComponent>
  );
}

/**
 * Holds a set of styles for each theme, which the component picks with styles[theme]. The colors
 * here are the parameter, so each set gets those of its own theme.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    page: { backgroundColor: colors.background, flex: 1 },
    // Beside the gallery's menu icon.
    heading: { minHeight: 64, paddingLeft: distances.xl, paddingRight: 64, paddingTop: distances.large },
    doc: { color: colors.black, marginBottom: distances.large, marginTop: distances.xxs },
    token: {
      borderTopColor: colors.black,
      borderTopWidth: hairlineWidth,
      paddingHorizontal: distances.xl,
      paddingVertical: distances.regular,
    },
    value: { flexDirection: 'row', flexWrap: 'wrap', marginBottom: distances.small },
  }),
);

/**
 * The theme comes from withTheme, so callers pass only the atom. The sample is a real table of
 * tokens, which lets the gallery show this component with actual content.
 */
export const GlobalStyleGuideAtomDemoComponent = makeDumbComponent<GlobalStyleGuideAtomDemoProps>({
  name: 'GlobalStyleGuideAtomDemo',
  component: withTheme(GlobalStyleGuideAtomDemo),
  mocks: { atom: [borderRadiiDemo] },
});
