/*
 * Shows the photo of a defect, or a grey box with a photo icon where there is none. The uri alone
 * decides between the two, and both are given the same size, so a row keeps its layout either way.
 * The theme supplies the colours of the box and its icon.
 */
import { StyleSheet } from 'react-native';
import { GlobalImagePickerComponent } from '#design_system/capture/global_image_picker_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import roadByDay from '#design_system/images/road_by_day.webp';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, iconSizes } from '#design_system/tokens/spacing_constants.ts';

interface Props {
  readonly uri?: string | undefined;
}

function DefectImage({ uri, theme }: Props & ThemedProps) {
  // An empty string counts as no photo, just like undefined. The picker is disabled because it
  // only displays the picture here.
  if (uri)
    return (
      <GlobalImagePickerComponent
        disabled
        imageSource={{ uri }}
        size={iconSizes.large}
        testID="driver-dvir-defect-image"
      />
    );
  return (
    <GlobalViewComponent style={styles[theme].placeholder} testID="driver-dvir-defect-no-image">
      <GlobalIconComponent
        color={themedColors[theme].gray500}
        name="insert-photo"
        set="MaterialIcon"
        size={iconSizes.medium}
      />
    </GlobalViewComponent>
  );
}

/**
 * The box is as wide and high as the size handed to the picker; change both together or the labels
 * beside them no longer line up.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    placeholder: {
      alignItems: 'center',
      backgroundColor: colors.gray100,
      borderRadius: borderRadii.medium,
      height: iconSizes.large,
      justifyContent: 'center',
      width: iconSizes.large,
    },
  }),
);

export const DriverDvirDefectImage = makeDumbComponent<Props>({
  name: 'DriverDvirDefectImage',
  component: withTheme(DefectImage),
  mocks: { uri: [undefined, roadByDay] },
});
