/*
 * Holds the look that the add-cameras forms share: one sheet of layout styles and one table of
 * text presets. The forms stack a header, a content area and a footer, and the flex values here
 * decide how those divide the height. The text presets are spread as props onto the text
 * component, so they carry prop names rather than style names.
 */
import { StyleSheet } from 'react-native';
import type { GlobalTextProps } from '#design_system/primitives/primitives_types.ts';
import {
  BLUE_100,
  BLUE_500,
  NEUTRAL_200,
  NEUTRAL_300,
  NEUTRAL_400,
  NEUTRAL_500,
  NEUTRAL_900,
  RED_500,
  WHITE,
} from '#design_system/tokens/palette_constants.ts';
import {
  baseDistance,
  borderRadii,
  borderWidths,
  distances,
  hairlineWidth,
  heights,
} from '#design_system/tokens/spacing_constants.ts';

/**
 * Spread first in the styles that use it, so that a key written after it can still override the
 * border.
 */
const outline = { borderWidth: borderWidths.small, borderColor: NEUTRAL_200 } as const;

/**
 * The content grows by 8 and the footer by 1, both from a basis of 0, so of 900 points left under
 * the header they get 800 and 100, unless the footer's minimum height asks for more. The divider's
 * negative right margin cancels the list's right padding, so its line runs on to the edge; change
 * both together.
 */
export const workforceVideoAddCamerasStyles = StyleSheet.create({
  header: { padding: distances.regular, paddingTop: distances.xl, gap: distances.xxs },
  content: { flexGrow: 8, flexShrink: 1, flexBasis: 0 },
  /** Of what scrolls inside the content. */
  list: { padding: distances.regular, paddingTop: distances.xs, gap: distances.small },
  footer: {
    flex: 1,
    minHeight: heights.large,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: distances.regular,
    borderTopWidth: borderWidths.small,
    borderTopColor: NEUTRAL_200,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: distances.small },
  backwardButton: { ...outline, width: 24 * baseDistance },
  forwardButton: { backgroundColor: NEUTRAL_900, minWidth: 35 * baseDistance },
  wideButton: { backgroundColor: NEUTRAL_900, flex: 1 },
  row: {
    ...outline,
    flexDirection: 'row',
    alignItems: 'center',
    gap: distances.small,
    padding: distances.regular,
    borderRadius: borderRadii.medium,
  },
  selectedRow: { borderColor: BLUE_500, backgroundColor: BLUE_100 },
  rowContent: { flex: 1 },
  divider: { borderTopWidth: hairlineWidth, borderTopColor: NEUTRAL_300, marginRight: -distances.regular },
  field: { borderWidth: 0, backgroundColor: WHITE },
});

/**
 * The `disabled` preset sets just a colour, so it has to be spread after another preset, whose
 * size it leaves alone.
 */
export const workforceVideoAddCamerasTexts = {
  title: { fontSize: 'xxl', fontWeight: 'bold', fontColor: NEUTRAL_900 },
  subtitle: { fontSize: 'large', fontWeight: 'normal', fontColor: NEUTRAL_400 },
  sectionTitle: { fontSize: 'regular', fontWeight: 'bold', fontColor: NEUTRAL_900 },
  rowTitle: { fontSize: 'regular', fontColor: NEUTRAL_900 },
  rowDetails: { fontSize: 'small', fontColor: NEUTRAL_500 },
  disabled: { fontColor: NEUTRAL_500 },
  error: { fontSize: 'small', fontColor: RED_500 },
} as const satisfies Record<string, GlobalTextProps>;
