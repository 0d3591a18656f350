/*
 * Draws one driver in the fleet's list: a duty status badge, the name, and lines for the most
 * urgent clock, an exemption or Canada note, and the vehicle. Everything about the driver comes in
 * through the driver prop, and the row selects nothing from the store. Two flags on the driver,
 * the ELD exemption and the last location in Canada, settle which lines appear. A tap is routed by
 * makeOnPress to one of three navigation actions, or to none.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { DriverHosDutyStatusBadgeComponent } from '#design_system/duty_status/driver_hos_duty_status_badge_component.tsx';
import { dutyStatusEntryForDutyStatusId } from '#design_system/duty_status/duty_status_entries.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import {
  fleetHosNavigateToDriverHosDetailsPage,
  fleetHosNavigateToVehicleShowDriverPage,
} from '#fleet/driver_hours/fleet_hos_actions.ts';
import type { FleetListedDriver } from '#fleet/driver_hours/fleet_hos_types.ts';
import { mockFleetDrivers } from '#fleet/drivers/fleet_hos_mocks.ts';
import { violationStatusOf } from '#fleet/drivers/hos_violations.ts';
import { formatUrgentClock, formatWhereabouts, mostUrgentClockOf } from '#fleet/drivers/list/driver_rows.ts';
import { violationColors } from '#fleet/drivers/violation_colors_constants.ts';
import { fleetNavigateToVehicleShow } from '#fleet/map/map_actions.ts';
import { NO_DATA_ID } from '#hos_rules/duty_status_constants.ts';
import { ViolationStatus } from '#hos_rules/violation_status.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  readonly driver: FleetListedDriver;
  readonly onOpenVehicle: (vehicleId: number) => void;
  readonly onOpenDriverInVehicle: (driverId: number, vehicleId: number) => void;
  readonly onOpenDriver: (driverId: number) => void;
}

function FleetDriverRow(props: Props) {
  const { driver, translate } = props;
  const { id, name, eldExempt, lastLocationInCanada } = driver;
  const colors = themedColors[props.theme];
  // Governs both the clock line and the badge, so an exempt driver or one in Canada shows neither,
  // even if a summary has been sent.
  const showsHours = !eldExempt && !lastLocationInCanada;
  // A driver without a summary gets the no-data id, which further down makes the badge invisible.
  const statusId = driver.hosLogsSummary?.currentDutyStatusCode ?? NO_DATA_ID;
  const clock = showsHours ? mostUrgentClockOf(driver) : undefined;
  // The colour follows the driver's violation status and not the time on the clock. A driver
  // without a summary has no status and falls back to black, but then there is no clock line to
  // colour either.
  const clockColor = colors[violationColors[violationStatusOf(driver) ?? ViolationStatus.NotAtRisk]];
  // Gray unless a colour is passed, which the clock line alone does.
  const line = (text: string, testID: string, fontColor = colors.gray800) => (
    <GlobalTextComponent fontColor={fontColor} fontSize="regular" testID={testID}>
      {text}
    </GlobalTextComponent>
  );
  // The exemption goes before Canada: an exempt driver last seen there reads "ELD Exempt" and not
  // the Canada note. The whereabouts line is always present, with the translated "unassigned"
  // label when there is no named vehicle.
  return (
    <GlobalNavRowComponent
      header={name}
      leftContent={
        // The badge takes its room even where there is no status, so that all names begin in one line.
        <GlobalViewComponent style={(!showsHours || statusId === NO_DATA_ID) && styles.invisible}>
          <DriverHosDutyStatusBadgeComponent dutyStatusEntry={dutyStatusEntryForDutyStatusId(statusId)} size="small" />
        </GlobalViewComponent>
      }
      onPress={makeOnPress(props)}
      subheaders={[
        clock && line(formatUrgentClock(clock), 'fleet-driver-list-clock-subheader', clockColor),
        eldExempt && line('ELD Exempt', 'fleet-driver-list-eld-exempt-subheader'),
        !eldExempt &&
          lastLocationInCanada &&
          line('Canada HOS unavailable in app', 'fleet-driver-list-in-canada-subheader'),
        <GlobalTextComponent key="whereabouts" fontColor={colors.gray800} fontSize="regular" numberOfLines={1}>
          {formatWhereabouts(driver) ?? translate('reusable-label-unassigned')}
        </GlobalTextComponent>,
      ]}
      testID={`fleet-hos-driver-row-${id}`}
    />
  );
}

/**
 * Picks the tap handler while the row is drawn. An undefined result means that the row gets no
 * handler at all.
 */
function makeOnPress({ driver, onOpenVehicle, onOpenDriverInVehicle, onOpenDriver }: Props): (() => void) | undefined {
  const vehicle = driver.currentVehicle;
  // Exempt drivers are not led to a page about hours: a tap opens their vehicle, and without a
  // vehicle it does nothing.
  if (driver.eldExempt) return vehicle ? () => onOpenVehicle(vehicle.id) : undefined;
  // With a vehicle, the driver is opened within that vehicle's page; without one, on the page of
  // hours details.
  return () => (vehicle ? onOpenDriverInVehicle(driver.id, vehicle.id) : onOpenDriver(driver.id));
}

export const FleetDriverRowComponent = makeConnectedComponent({
  name: 'FleetDriverRow',
  component: withTranslate(withTheme(FleetDriverRow)),
  selectors: {},
  mapDispatchToProps: {
    onOpenVehicle: (id: number) => fleetNavigateToVehicleShow({ id, source: 'drivers-list' }),
    onOpenDriverInVehicle: (driverId: number, vehicleId: number) =>
      fleetHosNavigateToVehicleShowDriverPage({ driverId, vehicleId, resetSnap: true }),
    onOpenDriver: (driverId: number) => fleetHosNavigateToDriverHosDetailsPage({ driverId }),
  },
  mocks: { driver: mockFleetDrivers },
});

/**
 * Zero opacity hides the badge yet keeps its place in the layout, which display 'none' would give
 * up.
 */
const styles = StyleSheet.create({ invisible: { opacity: 0 } });
