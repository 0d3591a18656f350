/*
 * Draws a row for a place, with a header and one line below it. Both are picked from the same
 * sources: the place's own name and address, the address given by the owner, the location's
 * formatted text and its time. A missing location still gives a row, headed Unknown.
 */
import { formatDateTime } from '#core/time/date_time.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { VehicleRowIcon } from '#fleet/vehicle_details/rows/row_icon.tsx';
import { mockFleetLocation } from '#fleet/vehicle_details/vehicle_show_mocks.ts';
import type { ShownLocation } from '#fleet/vehicle_details/vehicle_show_types.ts';

interface Props {
  readonly location?: ShownLocation | null | undefined;
  /** Shown in place of the location's own text. */
  readonly address?: string | null | undefined;
  readonly showTime?: boolean | undefined;
  /**
   * Only an explicit false hides the icon, as the default is true.
   */
  readonly showIcon?: boolean | undefined;
  readonly onPress?: (() => void) | undefined;
}

const UNKNOWN = 'Unknown';
const SEPARATOR = ', ';

function FleetVehicleShowLocationWidget({
  location,
  address,
  showTime,
  showIcon = true,
  onPress,
  theme,
}: Props & ThemedProps) {
  // The text is cut at its first separator: 'Lake Street, Gary, IN' gives 'Lake Street' for the
  // header, and the rest is joined again to 'Gary, IN'. Without any text the list is empty and the
  // default steps in.
  const [firstPart = UNKNOWN, ...otherParts] = (address || location?.formatted)?.split(SEPARATOR) ?? [];
  // A named place wins over all else. With showTime the text stays whole, so 'Gary, IN' is the
  // header and the time goes below.
  const header = location?.address?.name || (showTime ? (address ?? location?.formatted ?? UNKNOWN) : firstPart);
  // The time comes before the named place's address, and the cut-off rest of the text is used only
  // when neither applies.
  const subheader =
    showTime && location?.time ? (
      <GlobalTextComponent fontColor={themedColors[theme].gray500} fontSize="regular">
        {formatDateTime(location.time, 'LLL')}
      </GlobalTextComponent>
    ) : location?.address ? (
      location.address.address
    ) : (
      otherParts.join(SEPARATOR)
    );
  return (
    <GlobalNavRowComponent
      header={header}
      leftContent={showIcon ? <VehicleRowIcon name="location-on" /> : undefined}
      onPress={onPress}
      subheaders={[subheader]}
      testID="fleet-location-row"
    />
  );
}

export const FleetVehicleShowLocationWidgetComponent = makeDumbComponent<Props>({
  name: 'FleetVehicleShowLocationWidget',
  component: withTheme(FleetVehicleShowLocationWidget),
  mocks: {
    location: [
      mockFleetLocation,
      { ...mockFleetLocation, address: { name: 'Joliet depot', address: mockFleetLocation.formatted } },
      undefined,
    ],
    address: [undefined, '350 Lake Street, Gary, IN'],
    showTime: [true, false],
    showIcon: [true, false],
    onPress: [() => {}, undefined],
  },
});
