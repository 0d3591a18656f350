/*
 * Draws a pressable row for a coupled device, with its name, its kind and a divider below. The
 * tractor and trailer widgets share it and supply the icon, the kind's text key and the test id. A
 * press only reports the id, so navigation stays with the owner.
 */
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { VehicleRowIcon } from '#fleet/vehicle_details/rows/row_icon.tsx';
import type { NamedDevice } from '#fleet/vehicle_details/vehicle_show_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends NamedDevice, Pick<TranslateProps, 'translate'> {
  readonly icon: string;
  /** Says what the device is. */
  readonly kindKey: string;
  /**
   * Gets the id of the device named in the row, not of the vehicle whose page it stands on.
   */
  readonly onOpen: (id: number) => void;
  readonly testID: string;
}

/** Leads to the other end of a coupling. */
export const AttachedDeviceRow = withTranslate(({ device, icon, kindKey, onOpen, testID, translate }: Props) => (
  <>
    <GlobalNavRowComponent
      header={device.name}
      leftContent={<VehicleRowIcon name={icon} />}
      onPress={() => onOpen(device.id)}
      subheaders={[translate(kindKey)]}
      testID={testID}
    />
    <GlobalHorizontalDividerComponent inset />
  </>
));
