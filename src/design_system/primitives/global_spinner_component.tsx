/*
 * Draws a turning SVG inside a box of fixed size. One pair of measures serves both the box and the
 * drawing, so they can't drift apart, and the color falls back to the theme's black.
 */
import { memo } from 'react';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { GlobalSpinnerProps } from '#design_system/primitives/primitives_types.ts';
import { SvgSpinner } from '#design_system/primitives/svg_spinner.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { turningStyle } from '#device/screen/turning_style.ts';

export const spinnerDimensions = { height: 28, width: 28 } as const;

function GlobalSpinner({ size, fill, theme }: GlobalSpinnerProps & ThemedProps) {
  // Compared with undefined so that a size of 0 is kept and not replaced by 28. A size of 16 gives
  // a box of 16 by 16.
  const box = size === undefined ? spinnerDimensions : { height: size, width: size };
  // Only the inner view turns. The outer one stays still and holds the size and the test id.
  return (
    <GlobalViewComponent style={box} testID="global-spinner-icon-container">
      <GlobalViewComponent style={turningStyle}>
        <SvgSpinner {...box} fill={fill ?? themedColors[theme].black} />
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/**
 * `memo` is outermost, so a parent that draws again with the same size and fill leaves the spinner
 * alone.
 */
export const GlobalSpinnerComponent = makeDumbComponent<GlobalSpinnerProps>({
  name: 'GlobalSpinner',
  figmaId: 'Spinner',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: memo(withTheme(GlobalSpinner)),
  mocks: { size: [undefined, 16], fill: [undefined, colors.blue] },
});
