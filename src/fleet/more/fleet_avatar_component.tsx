/*
 * Shows the current user's initials in a small round badge, with the initials taken from the store
 * and the circle's colour from the theme.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii } from '#design_system/tokens/spacing_constants.ts';
import { selectGlobalCurrentUserNameInitials } from '#organizations/current_user_selectors.ts';

function FleetAvatar({ userInitials, theme }: { readonly userInitials: string | null } & ThemedProps) {
  // Only null hides the badge. Empty initials pass this check and give a circle without letters,
  // which is why the mocks include them.
  if (userInitials === null) return null;
  return (
    <GlobalViewComponent style={styles[theme].circle}>
      <GlobalTextComponent fontColor={colors.white} fontSize="small" numberOfLines={1}>
        {userInitials}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
}

/**
 * There is one style sheet per theme, so a style is reached through the theme's name first. Height
 * and width must stay equal, or the round corners no longer make a circle.
 */
const styles = createThemedObject((themed) =>
  StyleSheet.create({
    circle: {
      alignItems: 'center',
      backgroundColor: themed.blue,
      borderRadius: borderRadii.round,
      height: 35,
      justifyContent: 'center',
      width: 35,
    },
  }),
);

export const FleetAvatarComponent = makeConnectedComponent({
  name: 'FleetAvatar',
  component: withTheme(FleetAvatar),
  selectors: { userInitials: selectGlobalCurrentUserNameInitials },
  mapDispatchToProps: {},
  mocks: { userInitials: ['IC', ''] },
});
