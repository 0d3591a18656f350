import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { SvgWorkforceVideoMulticam } from '#workforce_video/layout/sites_glyphs.tsx';

interface Props {
  readonly active?: boolean;
  readonly style?: StyleProp<ViewStyle>;
  /** The pill's icon. */
  readonly children?: ReactNode;
  readonly onPress: () => void;
  readonly testID?: string;
  /** The filter's name in English, which is this app's only language. */
  readonly name?: string;
  /** For a filter that is in force or not. The other pills always show their filter's value. */
  readonly role?: 'checkbox';
}

/** The pill is raised while its filter is in force. */
function WorkforceVideoFilterPill({
  active = false,
  style,
  children,
  onPress,
  testID,
  name,
  role,
  theme,
}: Props & ThemedProps) {
  const styles = themedStyles[theme];
  return (
    <GlobalTouchableComponent
      aria-checked={role && active}
      onPress={onPress}
      role={role}
      spokenName={name}
      style={[styles.pill, active && styles.active, style]}
      testID={testID}
    >
      {children}
    </GlobalTouchableComponent>
  );
}

const themedStyles = createThemedObject(({ neutral200, white }) =>
  StyleSheet.create({
    pill: {
      alignItems: 'center',
      backgroundColor: neutral200,
      borderRadius: borderRadii.round,
      height: 2 * distances.xl,
      justifyContent: 'center',
      width: 2 * distances.xl,
    },
    active: { backgroundColor: white, boxShadow: '0 2px 3px rgba(0, 0, 0, 0.25), 0 0 1px rgba(0, 0, 0, 0.25)' },
  }),
);

export const WorkforceVideoFilterPillComponent = makeDumbComponent<Props>({
  name: 'WorkforceVideoFilterPill',
  component: withTheme(WorkforceVideoFilterPill),
  mocks: {
    name: ['Cameras'],
    active: [false, true],
    children: [<SvgWorkforceVideoMulticam key="icon" />],
    onPress: [() => {}],
  },
});
