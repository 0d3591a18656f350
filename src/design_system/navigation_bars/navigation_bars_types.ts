import type { ReactElement } from 'react';
import type { ImageSourcePropType, StatusBarStyle } from 'react-native';
import type { EllipsizeMode } from '#design_system/tokens/type_constants.ts';

export interface GlobalNavbarProps {
  readonly title?: string | undefined;
  readonly subtitle?: string | undefined;
  readonly titleEllipsizeMode?: EllipsizeMode | undefined;
  readonly iconSrc?: ImageSourcePropType | undefined;
  /** The button's text; "x", "<", ">" and "..." stand for icons. Empty shows no button. */
  readonly leftButton?: string | undefined;
  /** "icon" takes the text as a glyph name of the "MaterialIcon" set. */
  readonly leftButtonType?: 'string' | 'icon' | undefined;
  readonly leftButtonOnPress?: (() => void) | undefined;
  readonly leftButtonDisabled?: boolean | undefined;
  readonly rightButton?: string | undefined;
  readonly rightButtonType?: 'string' | 'icon' | undefined;
  readonly rightButtonOnPress?: (() => void) | undefined;
  readonly rightButtonDisabled?: boolean | undefined;
  readonly noborder?: boolean | undefined;
  readonly color?: 'primary' | undefined;
  readonly statusBarStyle?: StatusBarStyle | undefined;
}

export interface GlobalArrowNavBarProps {
  readonly title?: string | undefined;
  readonly onPressLeft?: (() => void) | undefined;
  readonly onPressRight?: (() => void) | undefined;
  readonly disabled?: boolean | undefined;
  readonly disableLeftArrow?: boolean | undefined;
  readonly disableRightArrow?: boolean | undefined;
}

export interface Tab {
  readonly title: string;
  readonly element: ReactElement;
}

export interface GlobalTabViewProps {
  readonly tabs: readonly Tab[];
  /** As read from the route; -1 while the page's route is not the current one. */
  readonly currentTabIdx: number;
  /** The path of the page with the given tab. */
  readonly genTabRoute: (index: number) => string | null | undefined;
  readonly onChangeTab?: ((index: number) => void) | undefined;
  readonly scrollEnabled?: boolean | undefined;
}
