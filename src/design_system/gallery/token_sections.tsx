/*
 * Sorts the token demos into titled sections and wraps each demo as a gallery item. The result is
 * built once on load, and both the page's first list and the full list begin with it.
 */
import { borderRadiiDemo, borderWidthsDemo, colorsDemo } from '#design_system/gallery/border_and_color_demos.tsx';
import type { AtomDemo, StyleGuideItem, StyleGuideSection } from '#design_system/gallery/gallery_types.ts';
import { GlobalStyleGuideAtomDemoComponent } from '#design_system/gallery/global_style_guide_atom_demo_component.tsx';
import { distancesDemo, heightsDemo, hitSlopDemo, iconSizesDemo } from '#design_system/gallery/spacing_demos.tsx';
import {
  ellipsizeModeDemo,
  horizontalAlignmentsDemo,
  typeSizeDemo,
  typeSpacingDemo,
  typeWeightDemo,
} from '#design_system/gallery/text_demos.tsx';

/**
 * The order here sets the addresses. Spacing is the fourth key and iconSizesDemo its third entry,
 * which makes 3/2. A new section or demo keeps the existing token addresses only at the end.
 */
const tokenDemos: Readonly<Record<string, readonly AtomDemo[]>> = {
  Alignment: [horizontalAlignmentsDemo],
  Border: [borderWidthsDemo, borderRadiiDemo],
  Color: [colorsDemo],
  Spacing: [distancesDemo, heightsDemo, iconSizesDemo, hitSlopDemo],
  'Text Styles': [ellipsizeModeDemo],
  Type: [typeSizeDemo, typeWeightDemo, typeSpacingDemo],
};

export const tokenSections: readonly StyleGuideSection[] = Object.entries(tokenDemos).map(([title, demos]) => ({
  title,
  data: demos.map(makeTokenItem),
}));

function makeTokenItem(atom: AtomDemo): StyleGuideItem {
  // Made once for each demo, so its identity is stable and a new render of the page doesn't mount
  // it again.
  const Component = () => <GlobalStyleGuideAtomDemoComponent atom={atom} />;
  return { title: atom.title, Component: Object.assign(Component, { displayName: atom.title }) };
}
