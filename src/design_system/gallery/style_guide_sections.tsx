/*
 * Builds the full list of gallery sections from the described components, grouped by tag behind
 * the tokens. Each component becomes an item whose Component draws its story. One with a Dumb
 * first gets a version that does without the store, made when the item is mounted and not while
 * the list is built.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { connectedComponentToDumbComponent } from '#design_system/component_factory.tsx';
import type { DescribedComponent } from '#design_system/component_registry.ts';
import { ComponentTag } from '#design_system/component_registry.ts';
import type { StyleGuideItem, StyleGuideSection } from '#design_system/gallery/gallery_types.ts';
import {
  GlobalStyleGuideStoryComponent,
  hasSamples,
} from '#design_system/gallery/global_style_guide_story_component.tsx';
import { tokenSections } from '#design_system/gallery/token_sections.tsx';
import { NoteForEmpty } from '#device/screen/note_for_empty.tsx';

/** Everything that the gallery shows: the tokens, then the components by tag. An item's address is its place in here. */
export function makeStyleGuideSections(components: readonly DescribedComponent[]): readonly StyleGuideSection[] {
  // The tokens have to stay in front: the page shows them by index before the components are
  // loaded, and a section put before them would shift their addresses.
  return [...tokenSections, ...makeComponentSections(components)];
}

function makeComponentSections(components: readonly DescribedComponent[]): readonly StyleGuideSection[] {
  // Seeds the map, which keeps the order of insertion, so the order of the sections doesn't hang
  // on which component comes first. A tag without components keeps its empty section and with it
  // the numbers of those that follow.
  const titles: readonly string[] = [...Object.values(ComponentTag), 'untagged'];
  const componentsByTag = new Map<string, DescribedComponent[]>(titles.map((title) => [title, []]));
  for (const component of components) {
    // A component with two tags stands in two sections, and one without tags still has a place.
    const tags: readonly string[] = component.tags.size ? [...component.tags] : ['untagged'];
    for (const tag of tags) {
      // A tag that isn't among the titles gets a new list, which ends up behind 'untagged'.
      const tagged = componentsByTag.get(tag) ?? [];
      tagged.push(component);
      componentsByTag.set(tag, tagged);
    }
  }
  // Runs on through all sections. An unnamed component with two tags is counted twice, for example
  // as unknown1 and unknown2.
  let unnamed = 0;
  const titleOf = ({ displayName }: DescribedComponent) => {
    if (displayName) return displayName;
    unnamed += 1;
    return `unknown${unnamed}`;
  };
  return [...componentsByTag].map(([title, tagged]) => ({
    title,
    data: tagged.map((component) => makeComponentItem(titleOf(component), component)),
  }));
}

function makeComponentItem(title: string, component: DescribedComponent): StyleGuideItem {
  // Each call makes a new component type, which React would mount afresh. The list must therefore
  // be built once and kept, not rebuilt in a render.
  const Component = component.Dumb
    ? () => <ConnectedStory component={component} />
    : () => <GlobalStyleGuideStoryComponent component={component} />;
  return { title, Component: Object.assign(Component, { displayName: title }) };
}

/** Shows a component that is bound to the store without the store. */
function ConnectedStory({ component }: { readonly component: DescribedComponent }) {
  // The initializer runs for the first render and its result is kept. Converting on each render
  // would hand the story another component each time, and the sample would lose its state.
  const [dumb] = useState(() => {
    const made = connectedComponentToDumbComponent(component, new Map());
    return hasSamples(made) ? made : Object.assign(made, { demo: WithoutSamples });
  });
  return <GlobalStyleGuideStoryComponent component={dumb} />;
}

/** Everything that such a component shows would come from the store. */
const WithoutSamples = () => <NoteForEmpty note="No samples" style={styles.withoutSamples} />;

const styles = StyleSheet.create({ withoutSamples: { flexGrow: 1 } });
