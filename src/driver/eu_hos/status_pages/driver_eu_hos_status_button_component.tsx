/*
 * Draws one square duty status tile that behaves as a radio button and reports its status id when
 * tapped. It holds no selection of its own: the parent says through isPressed whether it is
 * chosen. The symbol, the label and its font all scale with the tile's size, and below a limit the
 * label is left out while the spoken name stays.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { EuDutyStatusEntry } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { EuDutyStatuses } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { DriverEuHosStatusIconComponent } from '#driver/eu_hos/status_pages/driver_eu_hos_status_icon_component.tsx';

interface ButtonProps {
  readonly dutyStatusEntry: EuDutyStatusEntry;
  /**
   * Whether this is the chosen status, not whether a finger is on the tile.
   */
  readonly isPressed: boolean;
  /**
   * Side of the square. The default is the smallest size that still shows a label.
   */
  readonly size?: number | undefined;
  readonly onPress: (id: number) => void;
}

/** A smaller tile shows its symbol alone. */
const MIN_SIZE_WITH_LABEL = 100;
/**
 * The symbol takes a quarter of the tile but no less than this. At 150 it is 37.5; at 70 a quarter
 * would be 17.5, so 24 is used.
 */
const MIN_ICON_SIZE = 24;

/** One tile of the picker. */
function DriverEuHosStatusButton({
  dutyStatusEntry,
  isPressed,
  size = MIN_SIZE_WITH_LABEL,
  onPress,
  theme,
}: ButtonProps & ThemedProps) {
  const { Id, Color, Abbreviation, LabelId } = dutyStatusEntry;
  const themed = styles[theme];
  // A chosen tile is filled with the status's own colour, which is the same in each theme, so its
  // ink is the day theme's white. An unchosen tile has the theme's background and takes the
  // theme's black. The symbol and the label share this ink. The label's font is a tenth of the
  // tile, 15 at a size of 150, and ignores the system's font scaling so that it keeps to the tile.
  const ink = isPressed ? themedColors.day.white : themedColors[theme].black;
  return (
    <GlobalViewComponent
      style={themed.place}
      testID={`driverEuHosStatus_${Abbreviation}_${isPressed ? 'selected' : 'unselected'}`}
    >
      <GlobalTouchableComponent
        activeOpacity={0.6}
        aria-checked={isPressed}
        onPress={() => onPress(Id)}
        role="radio"
        spokenId={LabelId}
        style={[
          themed.tile,
          { width: size, height: size },
          isPressed && { backgroundColor: Color, borderColor: Color },
        ]}
        testID={`driver-eu-hos-status-button-${Abbreviation}`}
      >
        <DriverEuHosStatusIconComponent
          color={ink}
          dutyStatusEntry={dutyStatusEntry}
          size={Math.max(0.25 * size, MIN_ICON_SIZE)}
        />
        {size >= MIN_SIZE_WITH_LABEL && (
          <GlobalViewComponent style={themed.label}>
            <GlobalTextComponent
              allowFontScaling={false}
              fontColor={ink}
              fontWeight="medium"
              id={LabelId}
              styleOverrideDesignSystemWithDesignerApproval={{ fontSize: 0.1 * size }}
              textAlign="center"
            />
          </GlobalViewComponent>
        )}
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  );
}

/**
 * The label is positioned absolutely and takes no room in the layout, so the tile's bottom padding
 * is what lifts the symbol clear of it. Half the distance on each side of a tile adds up to one
 * full distance between neighbours.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    place: { alignSelf: 'flex-start', margin: distances.small / 2 },
    tile: {
      alignItems: 'center',
      justifyContent: 'center',
      paddingBottom: distances.large,
      backgroundColor: colors.white,
      borderColor: colors.gray300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.large,
    },
    label: { position: 'absolute', bottom: distances.regular, left: 0, right: 0 },
  }),
);

/**
 * The two mocked sizes lie on either side of the limit of 100, one with a label and one without.
 */
export const DriverEuHosStatusButtonComponent = makeDumbComponent<ButtonProps>({
  name: 'DriverEuHosStatusButton',
  component: memo(withTheme(DriverEuHosStatusButton)),
  mocks: {
    dutyStatusEntry: Object.values(EuDutyStatuses),
    isPressed: [false, true],
    size: [150, 70],
    onPress: [() => {}],
  },
});
