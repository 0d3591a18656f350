import type { StyleProp, TextProps, TextStyle } from 'react-native';
import type { SvgProps } from 'react-native-svg';
import type { IconSize } from '#design_system/tokens/spacing_constants.ts';

export type IconSet =
  | 'FontAwesome'
  | 'FontAwesome5'
  | 'EvilIcon'
  | 'Entypo'
  | 'IonIcons'
  | 'MaterialIcon'
  | 'MaterialCommunityIcons'
  | 'OctIcon';

export interface GlobalIconProps {
  readonly set: IconSet;
  /** The glyph's name in that set. */
  readonly name: string;
  readonly size?: number | undefined;
  readonly color?: string | undefined;
  readonly style?: StyleProp<TextStyle>;
  readonly onPress?: TextProps['onPress'];
}

/** What rows take for an icon at their edge: a glyph of the "MaterialIcon" set. */
export interface IconProps {
  readonly name: string;
  readonly size: IconSize;
  readonly color: string;
}

/** A picture drawn from shapes. Other props go to the drawing surface. */
export interface SvgGlyphProps extends Omit<SvgProps, 'width' | 'height' | 'color'> {
  /** The size of a glyph without `width` and `height`, which win over it. Without any of them a glyph is 20 by 20. */
  readonly size?: IconSize | undefined;
  readonly width?: number | undefined;
  readonly height?: number | undefined;
  /** Only for glyphs drawn in one color. */
  readonly color?: string | undefined;
}
