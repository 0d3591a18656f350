/*
 * Draws a bubble with a caret at its lower edge, placed by the caller's distances from the bottom
 * and the right, and reports the presses that should take it away. `placeCaret` turns the wanted
 * side into a style for the caret and, for the two sides, a margin for the bubble. A press on the
 * bubble, a press on the surface in the modal layer and that layer's close request all end in the
 * same `onDismiss`.
 */
import type { ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import type { GlobalTooltipProps } from '#design_system/notices/notices_types.ts';
import { SvgTooltipCaret } from '#design_system/notices/svg_tooltip_caret.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import type { HorizontalAlignment } from '#design_system/tokens/type_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { ModalLayer } from '#device/screen/modal_layer.tsx';

/** A bubble that points down at a control. It asks its owner to be taken away, and never hides itself. */
function GlobalTooltip(props: GlobalTooltipProps & ThemedProps) {
  // `visible` governs only the modal layer. With `false` the bubble is still drawn, but the screen
  // around it stays in use.
  const { onDismiss, tooltipWidth = 230, tooltipCaretRight = 'right', visible = true, theme } = props;
  // Needs the width with its default already filled in, because a centred caret is computed from
  // it.
  const { bubble, caret } = placeCaret(tooltipCaretRight, tooltipWidth);
  // The distances and the height fall back by `??`, so a 0 from the caller is kept and doesn't
  // turn into the default.
  return (
    <>
      <GlobalViewComponent
        style={[
          styles[theme].bubble,
          {
            bottom: props.tooltipBottom ?? 68,
            height: props.tooltipHeight ?? 64,
            right: props.tooltipRight ?? 0,
            width: tooltipWidth,
          },
          bubble,
        ]}
      >
        <GlobalTouchableComponent autoUseGestureTouchable onPress={onDismiss} testID={props.testID} withoutFeedback>
          <GlobalTextComponent
            allowFontScaling={false}
            fontColor={props.fontColor ?? 'white'}
            textAlign={props.textAlign ?? 'left'}
          >
            {props.copy}
          </GlobalTextComponent>
        </GlobalTouchableComponent>
        <GlobalViewComponent style={[styles[theme].caret, caret]}>
          <SvgTooltipCaret height={caretHeight} width={caretWidth} />
        </GlobalViewComponent>
      </GlobalViewComponent>
      <ModalLayer isVisible={visible} onRequestClose={onDismiss}>
        <GlobalTouchableComponent
          onPress={onDismiss}
          style={flexOne}
          testID="global-tooltip-surroundings"
          withoutFeedback
        />
      </ModalLayer>
    </>
  );
}

const caretWidth = 14;
const caretHeight = 8;
/**
 * Space between the bubble's side and the near side of the caret. The tip lies half a caret
 * further in, 17 + 7 = 24 from the bubble's side, which makes `sideMargin` -24.
 */
const caretInset = 17;
/** Brings the caret's tip to the edge that the bubble is placed by. */
const sideMargin = -(caretInset + caretWidth / 2);

function placeCaret(
  side: HorizontalAlignment,
  width: number,
): { readonly bubble?: ViewStyle; readonly caret: ViewStyle } {
  if (side === 'left') return { bubble: { marginLeft: sideMargin }, caret: { left: caretInset } };
  // The bubble needs no margin here. A width of 230 leaves (230 - 14) / 2 = 108 on either side of
  // the caret.
  if (side === 'center') return { caret: { right: (width - caretWidth) / 2 } };
  // With `tooltipRight` at 24, the margin of -24 moves the bubble's right side to the container's
  // edge, and the tip ends up 24 inside it, just where `tooltipRight` points.
  return { bubble: { marginRight: sideMargin }, caret: { right: caretInset } };
}

/**
 * The caret is a child of the bubble, so its `bottom` of -8 hangs it by its full height below the
 * bubble's lower edge.
 */
const styles = createThemedObject((colors, day) =>
  StyleSheet.create({
    bubble: {
      alignItems: 'center',
      backgroundColor: colors.blue,
      borderRadius: borderRadii.medium,
      elevation: 2,
      justifyContent: 'center',
      paddingHorizontal: distances.small,
      position: 'absolute',
      shadowColor: day.black,
      shadowOffset: { width: 0, height: 2 },
      shadowOpacity: 0.25,
      shadowRadius: 2,
      zIndex: 0,
    },
    caret: { bottom: -caretHeight, position: 'absolute' },
  }),
);

/**
 * `undefined` among the mocks stands for a prop left out and brings in the default. `tooltipRight`
 * has a number and a percentage, as its type takes both.
 */
export const GlobalTooltipComponent = makeDumbComponent<GlobalTooltipProps>({
  name: 'GlobalTooltip',
  figmaId: 'Tooltip',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: withTheme(GlobalTooltip),
  mocks: {
    copy: ['Tap for trip history', 'Everything that you can do with this vehicle is behind this button now'],
    onDismiss: [() => {}],
    tooltipCaretRight: ['right', 'center', 'left'],
    tooltipWidth: [undefined, 151],
    tooltipHeight: [undefined, 40],
    tooltipRight: [24, '50%'],
    tooltipBottom: [undefined, 20],
    fontColor: [undefined, 'black'],
    textAlign: [undefined, 'center'],
    visible: [false, true],
    testID: ['global-tooltip'],
  },
});
