/*
 * Passes its props on to a native view, with two additions: test ids become accessibility labels
 * in QA builds, and a debugging switch tints each box. A custom comparison of props decides
 * whether a box is drawn again at all, and the tint makes those draws visible. The mocks show
 * boxes around texts of several lengths.
 */
import type { RefObject } from 'react';
import { createRef, memo } from 'react';
import { View } from 'react-native';
import { isQa } from '#core/build/build_info.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { GlobalViewProps } from '#design_system/primitives/primitives_types.ts';
import { haveEqualProps } from '#design_system/primitives/props_equality.ts';
import { getIsDebuggingPerf } from '#device/diagnostics/performance_timers.ts';

/** The box that every layout is made of. */
function GlobalView({ forwardRef, accessibilityLabel, style, ...viewProps }: GlobalViewProps) {
  // The other props are spread first, so that the ref, label and style worked out here win over
  // them. Outside QA builds the label is undefined even if the caller gives one. The tint is last
  // in the style list and covers the box's own background.
  return (
    <View
      {...viewProps}
      ref={forwardRef}
      accessibilityLabel={isQa ? (accessibilityLabel ?? viewProps.testID) : undefined}
      style={getIsDebuggingPerf() ? [style, { backgroundColor: randomTint() }] : style}
    />
  );
}

/** Another color for each render, which shows a developer what draws again. */
function randomTint(): string {
  // The hue is a whole number from 0 to 359; a draw of 0.5 gives 180. The high lightness keeps
  // dark text readable on it.
  return `hsl(${Math.floor(Math.random() * 360)}, 50%, 90%)`;
}

/**
 * Plain `memo` would compare style arrays by identity, and an array written inline is new at every
 * render. `haveEqualProps` looks at the elements of the array instead.
 */
export const GlobalViewComponent = makeDumbComponent<GlobalViewProps>({
  name: 'GlobalView',
  component: memo(GlobalView, haveEqualProps),
  mocks: {
    children: [
      <GlobalTextComponent key="line" fontSize="large">
        A line
      </GlobalTextComponent>,
      <View key="placeholder" style={{ width: 50, height: 50, borderWidth: 1 }} />,
      <GlobalTextComponent key="lines" fontSize="large">
        {'Several\nlines'}
      </GlobalTextComponent>,
      <GlobalTextComponent key="long" fontSize="large">
        A line that is so long that it has to go on in the next one
      </GlobalTextComponent>,
      <GlobalTextComponent key="empty" fontSize="large">
        {''}
      </GlobalTextComponent>,
    ],
    style: [undefined, { backgroundColor: 'lightblue' }, { width: 100, height: 100 }, { position: 'absolute' }],
    pointerEvents: [undefined, 'none', 'box-none'],
  },
});

/** For `forwardRef`. */
export function globalViewCreateRef(): RefObject<View | null> {
  // Each call makes a new ref, so a function component has to keep the result between renders or
  // the ref is attached anew each time.
  return createRef<View>();
}
