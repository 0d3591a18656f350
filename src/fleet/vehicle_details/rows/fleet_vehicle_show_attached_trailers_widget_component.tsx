/*
 * Shows one row for each trailer attached to a vehicle, in the order of the list. Each row comes
 * from AttachedDeviceRow and passes its own trailer's id to navigateToVehicleShow.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { AttachedDeviceRow } from '#fleet/vehicle_details/rows/attached_device_row.tsx';
import { mockFleetDevice } from '#fleet/vehicle_details/vehicle_show_mocks.ts';
import type { NamedDevice } from '#fleet/vehicle_details/vehicle_show_types.ts';

interface Props {
  readonly attachedTrailers?: { readonly trailers: readonly NamedDevice[] } | null | undefined;
  readonly navigateToVehicleShow: (id: number) => void;
}

function FleetVehicleShowAttachedTrailersWidget({ attachedTrailers, navigateToVehicleShow }: Props) {
  // Without attachments this gives undefined, and for an empty list an empty array; no row is
  // drawn either way. The device id serves as the key, so a trailer may appear only once in the
  // list.
  return attachedTrailers?.trailers.map(({ device }) => (
    <AttachedDeviceRow
      key={device.id}
      device={device}
      icon="link"
      kindKey="reusable-noun-trailer"
      onOpen={navigateToVehicleShow}
      testID={`fleet-vehicle-show-trailer-row-${device.id}`}
    />
  ));
}

export const FleetVehicleShowAttachedTrailersWidgetComponent = makeDumbComponent<Props>({
  name: 'FleetVehicleShowAttachedTrailersWidget',
  component: FleetVehicleShowAttachedTrailersWidget,
  mocks: {
    attachedTrailers: [
      { trailers: [{ device: mockFleetDevice }, { device: { id: 202, name: 'Trailer 202' } }] },
      undefined,
    ],
    navigateToVehicleShow: [() => {}],
  },
});
