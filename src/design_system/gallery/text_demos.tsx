/*
 * Makes demos for five kinds of text tokens, each by setting one prop of GlobalTextComponent.
 * Alignment and ellipsize mode are passed on by the token's value, but size, weight and letter
 * spacing by its name, because those props take the name. Size and weight share the same long
 * text, so their tokens can be compared on whole paragraphs.
 */
import { StyleSheet } from 'react-native';
import { makeAtomDemo } from '#design_system/gallery/gallery_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type {
  EllipsizeMode,
  FontSize,
  FontWeight,
  HorizontalAlignment,
  LetterSpacing,
} from '#design_system/tokens/type_constants.ts';
import {
  ellipsizeModes,
  fontSizes,
  fontWeights,
  horizontalAlignments,
  letterSpacings,
} from '#design_system/tokens/type_constants.ts';

/** From 49 CFR 395.28, which every driver's log is held to. */
const rule = {
  heading: '§ 395.28 Special driving categories; other driving statuses.',
  options:
    'A motor carrier may configure an ELD to authorize a driver to indicate that the driver is operating a commercial ' +
    'motor vehicle under any of the following special driving categories: (i) Authorized personal use; and (ii) Yard moves.',
  selection:
    'A driver operating a commercial motor vehicle under one of the authorized categories must select on the ELD the ' +
    'applicable special driving category before commencing operation.',
};

/**
 * A single short word leaves most of a line free, and that space is what makes the alignment
 * visible.
 */
export const HorizontalAlignmentDemoComponent = ({ value }: { readonly value: HorizontalAlignment }) => (
  <GlobalTextComponent textAlign={value}>Text</GlobalTextComponent>
);

export const horizontalAlignmentsDemo = makeAtomDemo({
  title: 'HorizontalAlignment',
  values: horizontalAlignments,
  demo: HorizontalAlignmentDemoComponent,
});

/**
 * The mode has an effect only on text that is cut, hence the limit of one line and a sentence too
 * long for it. The value stands near the start, where a cut at the end leaves it readable. A mode
 * that cuts the start, as React Native's head does, takes it out of sight.
 */
export const EllipsizeModeDemoComponent = ({ value }: { readonly value: EllipsizeMode }) => (
  <GlobalTextComponent ellipsizeMode={value} numberOfLines={1}>
    {`With "${value}" a line that is too long for its place, as this one is on every phone and on every tablet that ` +
      'anybody has ever taken into a truck, is cut where the name of the mode says.'}
  </GlobalTextComponent>
);

export const ellipsizeModeDemo = makeAtomDemo({
  title: 'EllipsizeMode',
  values: ellipsizeModes,
  demo: EllipsizeModeDemoComponent,
});

/**
 * One text holds all three parts, so the empty lines between them are lines of the same font and
 * grow with its size.
 */
export const TypeSizeDemoComponent = ({ name }: { readonly name: FontSize }) => (
  <GlobalTextComponent fontSize={name}>{`${rule.heading}\n\n${rule.options}\n\n${rule.selection}`}</GlobalTextComponent>
);

export const typeSizeDemo = makeAtomDemo({
  title: 'Type scale',
  doc: "Our type scale defines a set of values for TextComponent's fontSize prop.",
  values: fontSizes,
  demo: TypeSizeDemoComponent,
});

/**
 * Shows a weight at two sizes, xl for the heading and the default for both paragraphs. The parts
 * are separate texts, so their distance comes from the gap of the view and stays the same for each
 * weight.
 */
export const TypeWeightDemoComponent = ({ name }: { readonly name: FontWeight }) => (
  <GlobalViewComponent style={styles.lines}>
    <GlobalTextComponent fontSize="xl" fontWeight={name}>
      {rule.heading}
    </GlobalTextComponent>
    <GlobalTextComponent fontWeight={name}>{rule.options}</GlobalTextComponent>
    <GlobalTextComponent fontWeight={name}>{rule.selection}</GlobalTextComponent>
  </GlobalViewComponent>
);

export const typeWeightDemo = makeAtomDemo({
  title: 'Type weights',
  values: fontWeights,
  demo: TypeWeightDemoComponent,
});

/**
 * The sentence is the same for each token and mixes letters with digits, so a wider spacing shows
 * in the length of the line.
 */
export const TypeSpacingDemoComponent = ({ name }: { readonly name: LetterSpacing }) => (
  <GlobalTextComponent letterSpacing={name}>3 harsh events in the last 7 days</GlobalTextComponent>
);

export const typeSpacingDemo = makeAtomDemo({
  title: 'Type Spacing',
  values: letterSpacings,
  demo: TypeSpacingDemoComponent,
});

/**
 * A gap lies only between children: the three texts get two, with nothing above the first or below
 * the last.
 */
const styles = StyleSheet.create({ lines: { gap: distances.xs } });
