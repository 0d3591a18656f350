import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { ColorScheme } from '#device/system/appearance.ts';

export const globalUpdateAppearance = makeSimpleActionCreator<ColorScheme>('GLOBAL_UPDATE_APPEARANCE', {
  light: 'light',
  dark: 'dark',
});
