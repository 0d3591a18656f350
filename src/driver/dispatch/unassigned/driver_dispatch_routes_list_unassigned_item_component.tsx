/*
 * Draws one route that has no driver as a row, and has the driver confirm before he takes it. A
 * press on the row only enqueues a blocking alert; the assignment is dispatched from the alert's
 * primary button. The current driver's id and both actions come from the store's connection, so a
 * parent passes nothing but the route.
 */
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { BigButtonAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { UnassignedDispatchRoute } from '#driver/dispatch/dispatch_types.ts';
import type { RouteAssignment } from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import { driverUpdateDispatchRouteDriverAssignment } from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import { mockUnassignedRoute } from '#driver/dispatch/mock_dispatch_routes.ts';

interface Props {
  readonly unassignedRoute: UnassignedDispatchRoute;
  readonly driverId: number | null | undefined;
  readonly updateDispatchRouteDriverAssignment: (assignment: RouteAssignment) => void;
  readonly enqueueBlockingAlert: (content: BigButtonAlertContent) => void;
}

function DriverDispatchRoutesListUnassignedItem({
  unassignedRoute: { id, name, scheduledStartMs },
  driverId,
  ...props
}: Props) {
  function ask(): void {
    // Without a current driver a press does nothing, and no alert opens. The check also narrows
    // `driverId` to a number for the button's callback below.
    if (!driverId) return;
    props.enqueueBlockingAlert({
      title: { id: 'unassigned-routes-confirmation-title' },
      subtitle: { id: 'unassigned-routes-confirmation-body', variables: { routeName: name } },
      buttons: [
        {
          label: { id: 'unassigned-routes-confirmation-primary-action' },
          color: 'primary',
          // The name goes along with the id because the reducer remembers it for the alert that
          // follows a refused assignment. `driverId` is the one from the render in which the row
          // was pressed, even if the current driver changes while the alert is open. The other
          // button has no `onPress`, so it assigns nothing.
          onPress: () =>
            props.updateDispatchRouteDriverAssignment({ dispatchRouteId: id, dispatchRouteName: name, driverId }),
        },
        { label: { id: 'unassigned-routes-confirmation-secondary-action' }, color: 'default' },
      ],
    });
  }
  return (
    <>
      <GlobalRowComponent
        header={name}
        onPress={ask}
        subheaders={[formatDateTime(scheduledStartMs, 'LLL')]}
        testID={`driver-unassignedRoute-${id}`}
      />
      <GlobalHorizontalDividerComponent />
    </>
  );
}

export const DriverDispatchRoutesListUnassignedItemComponent = makeConnectedComponent({
  name: 'DriverDispatchRoutesListUnassignedItem',
  component: DriverDispatchRoutesListUnassignedItem,
  selectors: { driverId: selectDriverCurrentDriverId },
  mapDispatchToProps: {
    updateDispatchRouteDriverAssignment: driverUpdateDispatchRouteDriverAssignment,
    enqueueBlockingAlert: globalEnqueueBigButtonBlockingAlert,
  },
  mocks: { unassignedRoute: [mockUnassignedRoute], driverId: [1] },
});
