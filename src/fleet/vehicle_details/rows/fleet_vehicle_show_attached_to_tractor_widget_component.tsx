/*
 * Shows the tractor that a vehicle is attached to as one row, and nothing when there is none. The
 * row itself comes from AttachedDeviceRow, and a press passes the tractor's id to
 * navigateToVehicleShow.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { AttachedDeviceRow } from '#fleet/vehicle_details/rows/attached_device_row.tsx';
import { mockFleetTruck } from '#fleet/vehicle_details/vehicle_show_mocks.ts';
import type { NamedDevice } from '#fleet/vehicle_details/vehicle_show_types.ts';

interface Props {
  readonly attachedToTractors?: { readonly tractors: readonly NamedDevice[] } | null | undefined;
  readonly navigateToVehicleShow: (id: number) => void;
}

function FleetVehicleShowAttachedToTractorWidget({ attachedToTractors, navigateToVehicleShow }: Props) {
  // Only the first tractor is shown, even if the list holds more. A missing attachment and an
  // empty list both end in undefined here, so one check covers them.
  const device = attachedToTractors?.tractors[0]?.device;
  if (!device) return null;
  return (
    <AttachedDeviceRow
      device={device}
      icon="drive-eta"
      kindKey="reusable-noun-vehicle"
      onOpen={navigateToVehicleShow}
      testID={`fleet-vehicle-show-tractor-row-${device.id}`}
    />
  );
}

export const FleetVehicleShowAttachedToTractorWidgetComponent = makeDumbComponent<Props>({
  name: 'FleetVehicleShowAttachedToTractorWidget',
  component: FleetVehicleShowAttachedToTractorWidget,
  mocks: {
    attachedToTractors: [{ tractors: [{ device: mockFleetTruck }] }, undefined],
    navigateToVehicleShow: [() => {}],
  },
});
