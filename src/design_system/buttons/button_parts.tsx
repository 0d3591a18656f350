import type { ReactElement } from 'react';
import { cloneElement } from 'react';
import { StyleSheet } from 'react-native';
import type { GlobalButtonProps } from '#design_system/buttons/buttons_types.ts';
import type { LoggerProps } from '#design_system/buttons/with_logger.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { stylesheetFragments } from '#design_system/tokens/style_fragments_constants.ts';

/** What the plain and the time button have in common. */

type PressProps = Pick<
  GlobalButtonProps,
  'isDisabled' | 'isLoading' | 'onPress' | 'onPressWhileDisabled' | 'logEventProps'
>;

/** The touchable's handler. Undefined gives a button without any press feedback. */
export function pressHandlerOf(props: PressProps & LoggerProps): (() => void) | undefined {
  const { isDisabled, isLoading, onPress, onPressWhileDisabled, logEventProps, logEvent } = props;
  if (isDisabled) return onPressWhileDisabled;
  if (isLoading) return undefined;
  return () => {
    onPress?.();
    if (logEventProps) logEvent(logEventProps.eventType, logEventProps.params);
  };
}

interface LeftIconProps {
  readonly icon: ReactElement;
  readonly color: string;
  /** Where the label stands, seen from the icon. */
  readonly label: 'none' | 'beside' | 'below';
}

export function ButtonLeftIcon({ icon, color, label }: LeftIconProps) {
  const size = stylesheetFragments.day.icon.sizeDefault;
  return (
    <GlobalViewComponent style={iconStyles[label]}>
      {cloneElement(icon as ReactElement<{ size?: number; color?: string }>, { size, color })}
    </GlobalViewComponent>
  );
}

const iconStyles = StyleSheet.create({
  none: {},
  beside: { marginRight: distances.xs, marginLeft: -distances.xs },
  below: { marginBottom: distances.xs },
});

/** A long label goes on in the next line instead of leaving the button. */
export const buttonLabelStyle = StyleSheet.create({ label: { flexShrink: 1 } }).label;
