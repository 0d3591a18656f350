/*
 * Shows one component of the gallery with values chosen for its props, and tells whether a
 * component has such values at all. The selection is the state that ties it together: a
 * SamplePicker writes the index of a prop's sample into it, and Sample reads the same index to
 * build the props it draws with. A component with a demo shows that demo in place of the sample,
 * while its pickers depend only on whether it has samples. The sample store comes from the context
 * and not through props.
 */
import type { ComponentType } from 'react';
import { useContext, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { DescribedComponent, MockTable } from '#design_system/component_registry.ts';
import { breakableName } from '#design_system/gallery/breakable_name.ts';
import { FailureNotice } from '#design_system/gallery/failure_notice.tsx';
import { SamplePicker } from '#design_system/gallery/sample_picker.tsx';
import { SampleStoreContext } from '#design_system/gallery/sample_store_context.ts';
import { GlobalDataMarkdownComponent } from '#design_system/notices/global_data_markdown_component.tsx';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hairlineWidth } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { NoteForEmpty } from '#device/screen/note_for_empty.tsx';
import { IsSampleContext } from '#device/screen/sample_context.ts';
import { StoreProvider } from '#frame/store_binding.tsx';

interface GlobalStyleGuideStoryProps {
  readonly component: DescribedComponent;
}

/**
 * Maps a prop's name to the index of its selected sample. A prop that nobody has changed has no
 * entry and counts as 0, so the empty object stands for the first sample of each prop.
 */
type Selection = Readonly<Record<string, number>>;

/** A component as it looks with the selected samples, and what there is to select. */
function GlobalStyleGuideStory({ component, theme }: GlobalStyleGuideStoryProps & ThemedProps) {
  const { displayName, figmaId, doc, demo: Demo, mocks, storybookMocks } = component;
  // The JSON of this object is the key of the FailureNotice around the sample. Another selection
  // therefore mounts the sample anew, and any state that it held is lost.
  const [selection, setSelection] = useState<Selection>({});
  // A list in storybookMocks replaces the one of the same name in mocks, the two aren't joined: {
  // a: [1, 2] } and { a: [3] } give { a: [3] }. Spreading undefined adds nothing, so either table
  // may be absent.
  const samples: MockTable = { ...mocks, ...storybookMocks };
  // The names come from storybookMocks alone if it is there, and from mocks otherwise. Sorting
  // gives the pickers an order that doesn't depend on how the tables were written.
  const props = Object.keys(storybookMocks ?? mocks ?? {}).sort();

  return (
    <GlobalViewComponent style={styles[theme].story}>
      <ScrollView contentContainerStyle={fixedStyles.content} stickyHeaderIndices={headingOnly} style={flexOne}>
        <GlobalViewComponent style={styles[theme].heading}>
          <GlobalRowComponent
            header={displayName && breakableName(displayName)}
            subheaders={figmaId ? [`figma: ${figmaId}`] : undefined}
            testID="style-guide-title"
          />
        </GlobalViewComponent>
        {!Demo && (
          <GlobalViewComponent style={[fixedStyles.sample, !doc && fixedStyles.content]} testID="style-guide-sample">
            {/* A sample that failed gets another chance with each other selection. */}
            <NoteForEmpty note="Draws nothing" style={fixedStyles.content}>
              <FailureNotice key={JSON.stringify(selection)}>
                <Sample component={component} props={props} samples={samples} selection={selection} />
              </FailureNotice>
            </NoteForEmpty>
          </GlobalViewComponent>
        )}
        {doc && (
          <GlobalViewComponent style={fixedStyles.doc}>
            <GlobalDataMarkdownComponent>{doc}</GlobalDataMarkdownComponent>
          </GlobalViewComponent>
        )}
        {Demo && (
          <NoteForEmpty note="Draws nothing" style={fixedStyles.content} testID="style-guide-sample">
            <FailureNotice>
              <Demo />
            </FailureNotice>
          </NoteForEmpty>
        )}
      </ScrollView>
      {hasSamples(component) && (
        <ScrollView style={[flexOne, styles[theme].pickers]}>
          {props.map((prop) => (
            <SamplePicker
              key={prop}
              index={selection[prop] ?? 0}
              onSelect={(index) => setSelection({ ...selection, [prop]: index })}
              prop={prop}
              samples={samples[prop] ?? []}
            />
          ))}
        </ScrollView>
      )}
    </GlobalViewComponent>
  );
}

/**
 * Merges the two tables as the story does, then looks for one list that isn't empty: { a: [], b:
 * undefined } gives false. The story shows its pickers by this, and ConnectedStory decides by it
 * whether to put a note in place of the sample.
 */
export function hasSamples({ mocks, storybookMocks }: DescribedComponent): boolean {
  return Object.values({ ...mocks, ...storybookMocks }).some((list) => list && list.length > 0);
}

interface SampleProps {
  readonly component: ComponentType<Readonly<Record<string, unknown>>>;
  readonly props: readonly string[];
  readonly samples: MockTable;
  readonly selection: Selection;
}

/**
 * A component of its own because an error boundary catches only what is thrown below it. The same
 * work in the story's render would fail outside the FailureNotice.
 */
function Sample({ component: Shown, props, samples, selection }: SampleProps) {
  // Undefined until the page has loaded its store. When the store arrives, the added provider
  // changes the tree, and React mounts the sample anew.
  const store = useContext(SampleStoreContext);
  // Makes pairs for Object.fromEntries. With samples { label: ['x'], size: [10, 20, 30] } and the
  // selection { size: 2 }, they are ['label', 'x'] and ['size', 30].
  const selected = props.map((prop) => {
    const list = samples[prop];
    // Only the length is tested, so undefined as an entry of a list is a sample like the others.
    // An empty list would otherwise pass undefined without a word.
    if (!list?.length) throw new Error(`not enough mocks for ${prop}`);
    return [prop, list[selection[prop] ?? 0]];
  });
  const sample = <Shown {...Object.fromEntries(selected)} />;
  return (
    <IsSampleContext value>{store ? <StoreProvider store={store}>{sample}</StoreProvider> : sample}</IsSampleContext>
  );
}

// Only the heading stays in view during a scroll. It keeps the rest from passing under the menu icon.
const headingOnly = [0];

const fixedStyles = StyleSheet.create({
  // A whole page has a place to spread out in.
  content: { flexGrow: 1 },
  // On one line with the heading, together with the margins of the texts.
  doc: { marginBottom: distances.xl, paddingHorizontal: distances.xl - distances.large },
  sample: { margin: distances.xl, minHeight: 3 * distances.xxl },
});

/**
 * The heading needs a background of its own, since the content passes beneath it once it sticks.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    story: { backgroundColor: colors.white, flex: 1 },
    // Beside the gallery's menu icon.
    heading: { backgroundColor: colors.white, justifyContent: 'center', minHeight: 64, paddingRight: 64 },
    pickers: { backgroundColor: colors.background, borderTopColor: colors.black, borderTopWidth: hairlineWidth },
  }),
);

export const GlobalStyleGuideStoryComponent = makeDumbComponent<GlobalStyleGuideStoryProps>({
  name: 'GlobalStyleGuideStory',
  component: withTheme(GlobalStyleGuideStory),
  mocks: { component: [GlobalPlaceholderComponent] },
});
