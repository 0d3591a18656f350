/*
 * Draws one vehicle of the list: its name, an optional link icon, a status line and, on the
 * current vehicle, a button to leave it. The list passes the vehicle, its marks and the pick
 * callback, while the store adds the icon, the suggestion label and whether leaving is offered. A
 * tap on a disabled row is not swallowed but opens a prompt about that vehicle instead of picking
 * it. The status line gets the same props as the row and shows either the mark of the current
 * vehicle or the suggestion label.
 */
import { StyleSheet } from 'react-native';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hairlineWidth, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { screenKeyboard } from '#device/input/keyboard.ts';
import { vgDirectConnectionIconTestIdPrefix } from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import { DriverVgDirectConnectionIconComponent } from '#driver/gateway_link/driver_vg_direct_connection_icon_component.tsx';
import type { VgIconName } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import {
  selectLinkIconOfVehicle,
  selectSuggestionLabelOfVehicle,
} from '#driver/vehicle_picker/vehicle_picker_selectors.ts';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import { mangoTeaVehicle } from '#driver/vehicles/mock_vehicles.ts';
import { selectDriverVehicleListShowLeaveVehicleButton } from '#driver/vehicles/vehicle_list_selectors.ts';
import { driverShowVehicleCannotBeSelectedPrompt } from '#driver/vehicles/vehicle_selection_actions.ts';
import { selectDriverhasSuggestedVehiclesListPhase1 } from '#frame/feature_flags/driver_features_selectors.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

interface Props extends ThemedProps {
  readonly vehicle: DriverVehicle;
  readonly isCurrent: boolean;
  /** Too far away, where only near vehicles may be picked. */
  readonly isDisabled: boolean;
  readonly onPick: (vehicleId: number) => void;
  /**
   * Undefined draws no icon, which is also what the row gets whenever the suggestions feature is
   * on.
   */
  readonly linkIcon?: VgIconName | undefined;
  readonly suggestionLabel?: TranslationKey | undefined;
  /**
   * Not enough by itself: the value does not depend on the vehicle, so the row also asks for
   * isCurrent before it shows the button.
   */
  readonly mayLeave: boolean;
  readonly onLeave: () => void;
  readonly onPressDisabled: (vehicle: DriverVehicle) => void;
}

function DriverVehicleListVehicleItem(props: Props) {
  const { vehicle, isCurrent, isDisabled, linkIcon, theme } = props;
  const colors = themedColors[theme];
  // Uses || and not ??, so an empty name falls back as well as a missing one. The fallback also
  // enters the accessibility label, which then reads "driverVehicleListVehicleItem_Unknown_label".
  const name = vehicle.name || 'Unknown';
  // The keyboard is dismissed by hand because the list keeps it open on taps. The touchable is not
  // told that the row is disabled, as it would then have no press with which to explain why the
  // vehicle cannot be picked.
  const press = () => {
    screenKeyboard.current.dismiss();
    if (isDisabled) props.onPressDisabled(vehicle);
    else props.onPick(vehicle.id);
  };
  // The leave button is a sibling of the touchable and not inside it, so pressing it does not also
  // pick the vehicle. The style array may contain false for a row that is not current, which React
  // Native ignores.
  return (
    <GlobalViewComponent style={[rowStyles[theme].row, isCurrent && rowStyles[theme].current]}>
      <GlobalTouchableComponent
        onPress={press}
        style={styles.texts}
        testID={`driver-vehicle-list-select-vehicle-${vehicle.id}`}
      >
        <GlobalViewComponent style={styles.line}>
          <GlobalTextComponent
            accessibilityLabel={`driverVehicleListVehicleItem_${name}_label`}
            dangerouslyInjectUntranslatedText={name}
            fontColor={isDisabled ? colors.gray500 : colors.black}
            fontSize="regular"
            fontWeight="medium"
            styleOverrideDesignSystemWithDesignerApproval={styles.text}
          />
          {linkIcon && (
            <DriverVgDirectConnectionIconComponent
              name={linkIcon}
              testID={`${vgDirectConnectionIconTestIdPrefix}${linkIcon}`}
            />
          )}
        </GlobalViewComponent>
        <Status {...props} />
      </GlobalTouchableComponent>
      {isCurrent && props.mayLeave && (
        <GlobalViewComponent style={styles.leave}>
          <GlobalButtonComponent
            label={{ id: 'reusable-verb-leave' }}
            onPress={props.onLeave}
            style="small"
            testID="driver-vehicle-list-leave"
          />
        </GlobalViewComponent>
      )}
    </GlobalViewComponent>
  );
}

/**
 * Being current wins over a suggestion: a current vehicle that is also nearby shows just the
 * selected mark. Without a label the function returns undefined, and nothing is drawn under the
 * name.
 */
function Status({ isCurrent, suggestionLabel, theme }: Props) {
  const { blue, gray800 } = themedColors[theme];
  if (!isCurrent)
    return suggestionLabel && <GlobalTextComponent fontColor={gray800} fontSize="small" id={suggestionLabel} />;
  return (
    <GlobalViewComponent style={styles.line}>
      <GlobalIconComponent color={blue} name="check" set="MaterialIcon" size={iconSizes.small} />
      <GlobalTextComponent
        fontColor={blue}
        fontSize="xs"
        fontWeight="bold"
        id="vehiclePicker-label-currentlySelected"
        styleOverrideDesignSystemWithDesignerApproval={styles.text}
      />
    </GlobalViewComponent>
  );
}

/**
 * The touchable takes the width that the leave button does not need. Text may shrink inside its
 * line, so a long name gives way to the icon beside it instead of pushing it out.
 */
const styles = StyleSheet.create({
  texts: { flex: 1, gap: distances.xxs, paddingHorizontal: distances.xl, paddingVertical: distances.regular },
  line: { flexDirection: 'row', alignItems: 'center', gap: distances.xxs },
  text: { flexShrink: 1 },
  leave: { marginRight: distances.regular },
});

/**
 * The style sheets are made per theme outside the component, so a row looks its own up by theme
 * and does not build one on each render.
 */
const rowStyles = createThemedObject((colors) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      borderBottomColor: colors.lightGrayBorder,
      borderBottomWidth: hairlineWidth,
    },
    current: { backgroundColor: colors.blue100 },
  }),
);

export const DriverVehicleListVehicleItemComponent = makeConnectedComponent({
  name: 'DriverVehicleListVehicleItem',
  component: withTheme(DriverVehicleListVehicleItem),
  selectors: { mayLeave: selectDriverVehicleListShowLeaveVehicleButton },
  // These two values depend on the vehicle of the row, so they are read with its id from the row's
  // own props, whereas mayLeave needs nothing but the state.
  mapStateToProps: (state, { vehicle }) => ({
    // With suggestions the label tells of the link.
    linkIcon: selectDriverhasSuggestedVehiclesListPhase1(state)
      ? undefined
      : selectLinkIconOfVehicle(state, vehicle.id),
    suggestionLabel: selectSuggestionLabelOfVehicle(state, vehicle.id),
  }),
  mapDispatchToProps: {
    // The wrapper drops whatever the button hands to its press callback, so the action is created
    // without arguments.
    onLeave: () => driverLeaveVehicle(),
    // The row calls this with the bare vehicle, and the action takes it as a named field.
    onPressDisabled: (vehicle: DriverVehicle) => driverShowVehicleCannotBeSelectedPrompt({ vehicle }),
  },
  mocks: {
    vehicle: [mangoTeaVehicle, { ...mangoTeaVehicle, name: '' }],
    isCurrent: [false, true],
    isDisabled: [false, true],
    onPick: [() => {}],
    linkIcon: [undefined, 'wifi', 'usb'],
    suggestionLabel: [undefined, 'reusable-adj-nearby', 'vehiclePicker-label-last-selected'],
    mayLeave: [true, false],
  },
});
