import { memo } from 'react';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import type { InstallableVehicle } from '#fleet/installer/installer_types.ts';
import { formatSerial, isSameSerial, normalizeSerial } from '#fleet/installer/serials.ts';

interface Props extends ThemedProps {
  readonly vehicle: InstallableVehicle;
  readonly isChosen: boolean;
  readonly onChoose: (id: number) => void;
}

/** Memoized, so that a choice draws only two rows again, however many there are. */
export const VehicleChoiceRow = memo(function VehicleChoiceRow({ vehicle, isChosen, onChoose, theme }: Props) {
  const { id, name, serial } = vehicle;
  const { gray800 } = themedColors[theme];
  const model = [vehicle.vehicleMake, vehicle.vehicleYear, vehicle.vehicleModel].filter(Boolean).join(' ');
  // A vehicle that nobody has named yet is called by its serial.
  const showsSerial = serial !== '' && !isSameSerial(name, serial);
  return (
    <GlobalSelectableRowComponent
      header={name}
      onPress={() => onChoose(id)}
      selectState={isChosen ? 'selected' : 'unselected'}
      style="radio"
      subheaders={[
        showsSerial && (
          <GlobalTextComponent
            fontColor={gray800}
            fontSize="regular"
            key="serial"
            testID="fleet-installer-select-vehicle-row-subheader-0"
          >
            {formatSerial(normalizeSerial(serial))}
          </GlobalTextComponent>
        ),
        model && (
          <GlobalTextComponent
            ellipsizeMode="tail"
            fontColor={gray800}
            fontSize="small"
            key="model"
            numberOfLines={1}
            testID="fleet-installer-select-vehicle-row-subheader-1"
          >
            {model}
          </GlobalTextComponent>
        ),
      ]}
      testID={`fleet-installer-select-vehicle-row-${id}`}
    />
  );
});
