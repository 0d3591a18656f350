/** What the details of an event and those of a retrieved video share. */

import { StyleSheet } from 'react-native';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import type { FontSize } from '#design_system/tokens/type_constants.ts';
import { callDriver } from '#fleet/vehicle_details/outside_links.ts';

export const DetailsTitle = withTheme(
  ({ name, fontSize, theme }: { readonly name: string | undefined; readonly fontSize: FontSize } & ThemedProps) => (
    <GlobalViewComponent style={safetyEventReviewDetailStyles[theme].title}>
      <GlobalTextComponent
        ellipsizeMode="middle"
        fontSize={fontSize}
        fontWeight="medium"
        numberOfLines={1}
        testID="fleet-safety-event-details-modal-device-name"
      >
        {name ?? ''}
      </GlobalTextComponent>
    </GlobalViewComponent>
  ),
);

interface CallProps extends ThemedProps {
  readonly phone: string | null | undefined;
  readonly hasDriverReadPermissions: boolean;
}

export const CallDriverButton = withTheme(({ phone, hasDriverReadPermissions, theme }: CallProps) => (
  <GlobalViewComponent style={safetyEventReviewDetailStyles[theme].button}>
    <GlobalButtonComponent
      IconLeft={
        <GlobalIconComponent color={themedColors[theme].blue} name="phone" set="MaterialIcon" size={iconSizes.medium} />
      }
      isDisabled={!phone || !hasDriverReadPermissions}
      label={{ id: 'fleet-safety-callDriver' }}
      onPress={callDriver(phone)}
      testID="fleet-safety-event-details-call-driver-button"
    />
  </GlobalViewComponent>
));

export const safetyEventReviewDetailStyles = createThemedObject(() =>
  StyleSheet.create({
    title: { paddingBottom: distances.xs, paddingHorizontal: distances.xl, paddingTop: distances.xl },
    button: { paddingHorizontal: distances.xl, paddingVertical: distances.xs },
  }),
);
