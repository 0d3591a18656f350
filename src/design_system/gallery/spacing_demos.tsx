/*
 * Pairs four tables of spacing tokens with small components that each draw one value, and makes a
 * demo of each pair. Distances appear as gaps, heights and icon sizes as boxes. A hit slop can't
 * be seen, so its demo answers a press with a dialog. The token sections take the finished demos
 * from here.
 */
import { StyleSheet } from 'react-native';
import { makeAtomDemo } from '#design_system/gallery/gallery_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import {
  borderRadii,
  distances,
  hairlineWidth,
  heights,
  hitSlops,
  iconSizes,
} from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { alertDialogs } from '#device/screen/alert_dialog.ts';

/**
 * The demos here need only the number of a token and not its name.
 */
interface NumberProps {
  readonly value: number;
}

/**
 * Uses the value for the gaps and leaves the squares at one size, so only the spacing differs
 * between tokens. Each gap has a margin from one side only. A value of 8 gives 8 between the
 * squares, 8 before the word beside them and 8 from each line to the next, not 16.
 */
export const DistancesDemoComponent = ({ value }: NumberProps) => (
  <>
    <GlobalViewComponent style={[styles.row, { marginVertical: value }]}>
      <GlobalViewComponent style={[styles.box, styles.distanceSquare, { marginRight: value }]} />
      <GlobalViewComponent style={[styles.box, styles.distanceSquare, { marginRight: value }]} />
      <GlobalTextComponent>Text</GlobalTextComponent>
    </GlobalViewComponent>
    <GlobalViewComponent style={{ marginBottom: value }}>
      <GlobalTextComponent>Text</GlobalTextComponent>
    </GlobalViewComponent>
    <GlobalViewComponent style={{ marginBottom: value }}>
      <GlobalTextComponent>Text</GlobalTextComponent>
    </GlobalViewComponent>
  </>
);

export const distancesDemo = makeAtomDemo({ title: 'Distances', values: distances, demo: DistancesDemoComponent });

/**
 * Sets no width and leaves that to the layout around it. React Native counts the border as part of
 * the height, so the box is exactly as high as the token says.
 */
export const HeightsDemoComponent = ({ value }: NumberProps) => (
  <GlobalViewComponent style={[styles.box, { height: value }]} />
);

export const heightsDemo = makeAtomDemo({ title: 'Heights', values: heights, demo: HeightsDemoComponent });

export const IconSizesDemoComponent = ({ value }: NumberProps) => (
  <GlobalViewComponent style={[styles.box, { height: value, width: value }]} />
);

export const iconSizesDemo = makeAtomDemo({
  title: 'Icon heights',
  values: iconSizes,
  demo: IconSizesDemoComponent,
});

/**
 * Reads alertDialogs.current at the time of the press, so the dialog goes through whatever is
 * current then and not through what was there when the module loaded.
 */
const sayYay = () =>
  alertDialogs.current.show({ title: 'You pressed the button', message: 'yay', buttons: [{ text: 'OK' }] });

/**
 * The square stays the same for each value, and a press just outside it shows the difference: with
 * 10 it may land up to 10 beyond an edge. The row keeps the touchable as narrow as the square. In
 * a column it could be stretched, and presses beside the square would count without any slop.
 */
export const HitSlopDemoComponent = ({ value }: NumberProps) => (
  <GlobalViewComponent style={styles.row}>
    <GlobalTouchableComponent
      hitSlop={{ top: value, bottom: value, left: value, right: value }}
      onPress={sayYay}
      spokenName={String(value)}
    >
      <GlobalViewComponent style={[styles.box, styles.hitSlopSquare]} />
    </GlobalTouchableComponent>
  </GlobalViewComponent>
);

export const hitSlopDemo = makeAtomDemo({
  title: 'Hit slop constants',
  values: hitSlops,
  demo: HitSlopDemoComponent,
});

/**
 * The box has no size of its own, so each demo adds one. Its colors come straight from the
 * constants and don't follow the theme.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row' },
  box: {
    backgroundColor: colors.white,
    borderColor: colors.black,
    borderRadius: borderRadii.small,
    borderWidth: hairlineWidth,
  },
  distanceSquare: { height: distances.xl, width: distances.xl },
  hitSlopSquare: { height: iconSizes.large, width: iconSizes.large },
});
