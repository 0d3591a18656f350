import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';

/** At the left of each row about a vehicle. */
export const VehicleRowIcon = withTheme(({ name, theme }: { readonly name: string } & ThemedProps) => (
  <GlobalIconComponent set="MaterialIcon" name={name} size={iconSizes.medium} color={themedColors[theme].gray800} />
));
