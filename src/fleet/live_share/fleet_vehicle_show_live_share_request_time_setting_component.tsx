import { StyleSheet } from 'react-native';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import { datePattern, formatDateTime } from '#core/time/date_time.ts';
import { now } from '#core/time/synced_clock.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, heights, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { screenKeyboard } from '#device/input/keyboard.ts';
import { fleetLiveShareSetExpirationAtMs } from '#fleet/live_share/live_share_actions.ts';
import { selectFleetLiveShareCurrentExpirationAtMs } from '#fleet/live_share/live_share_selectors.ts';
import { mockFleetLiveShareState } from '#fleet/live_share/live_share_state.ts';

interface Props extends ThemedProps {
  readonly expirationAtMs: number | undefined;
  readonly onOpenPicker: (options: DateTimePickerOptions) => void;
  readonly onChange: (expirationAtMs: number) => void;
}

function FleetVehicleShowLiveShareRequestTimeSetting({ expirationAtMs, onOpenPicker, onChange, theme }: Props) {
  function openPicker() {
    screenKeyboard.current.dismiss();
    onOpenPicker({
      mode: 'datetime',
      is24Hour: false,
      selectedMs: expirationAtMs || now(),
      onConfirm: (pickedMs) => onChange(floorMinutes(pickedMs)),
    });
  }

  return (
    <GlobalTouchableComponent onPress={openPicker} style={styles[theme].box} testID="fleet-live-share-expiration">
      <GlobalTextComponent fontSize="regular" id="reusable-verb-select">
        {expirationAtMs ? formatDateTime(expirationAtMs, `${datePattern('moment')} `) : undefined}
      </GlobalTextComponent>
      <GlobalIconComponent
        set="MaterialIcon"
        name="keyboard-arrow-down"
        size={iconSizes.medium}
        color={themedColors[theme].gray800}
      />
    </GlobalTouchableComponent>
  );
}

const styles = createThemedObject(({ gray100 }) =>
  StyleSheet.create({
    box: {
      alignItems: 'center',
      backgroundColor: gray100,
      borderRadius: borderRadii.medium,
      flexDirection: 'row',
      justifyContent: 'space-between',
      minHeight: heights.medium,
      // The setting's text begins where that of a text field does.
      paddingLeft: distances.regular + distances.xs,
      paddingRight: distances.regular,
    },
  }),
);

export const FleetVehicleShowLiveShareRequestTimeSettingComponent = makeConnectedComponent({
  name: 'FleetVehicleShowLiveShareRequestTimeSetting',
  component: withTheme(FleetVehicleShowLiveShareRequestTimeSetting),
  selectors: { expirationAtMs: selectFleetLiveShareCurrentExpirationAtMs },
  mapDispatchToProps: {
    onOpenPicker: globalShowDateTimePicker,
    onChange: (expirationAtMs: number) => fleetLiveShareSetExpirationAtMs({ expirationAtMs }),
  },
  mocks: { expirationAtMs: [mockFleetLiveShareState.expirationAtMs, undefined] },
});
