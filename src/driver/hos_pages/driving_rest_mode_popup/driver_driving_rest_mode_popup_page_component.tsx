/*
 * Shows the driver's duty status and the clocks that go with the current display type, either
 * driving or rest. The store decides the display type, whether the Canadian rules apply and
 * whether the vehicle moves; from these the page works out which dials to draw and whether the
 * status row is locked. A press on a locked row raises an alert instead of changing anything.
 * Leaving the page resets the popup's state in the store.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { selectDriverDriverName } from '#accounts/driver_current_drivers_selectors.ts';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { DriverHosRestModeDialsComponent } from '#driver/hos/dials/driver_hos_rest_mode_dials_component.tsx';
import { DriverHosSizedDrivingDialsComponent } from '#driver/hos/dials/driver_hos_sized_driving_dials_component.tsx';
import {
  driverResetDrivingRestModeState,
  driverToggleIsSmartDial,
  driverToggleIsThemeOverridden,
} from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_actions.ts';
import { DriverDrivingRestModePopupDisplayType } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_types.ts';
import { selectDriverDrivingRestModePopupDisplayType } from '#driver/hos/driving_rest_mode_popup/popup_display_selectors.ts';
import { selectDriverDrivingRestModePopupVehicleIsInMotion } from '#driver/hos/driving_rest_mode_popup/vehicle_in_motion_selectors.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { DriverHosDutyStatusRowComponent } from '#driver/hos_pages/duty_status/driver_hos_duty_status_row_component.tsx';
import { selectDriverCurrentVehicleName } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props {
  /**
   * Only the driving value is tested for, so null draws the rest dials just as the rest mode does.
   */
  readonly displayType: DriverDrivingRestModePopupDisplayType | null;
  readonly driverName: string | undefined;
  readonly vehicleName: string | undefined;
  /**
   * Plays two parts: it takes the dial switch out of the navigation bar, and it allows the lock
   * while the vehicle moves.
   */
  readonly hasCanadaEld: boolean;
  readonly vehicleIsInMotion: boolean;
  readonly resetState: () => void;
  readonly toggleIsSmartDial: () => void;
  readonly toggleIsThemeOverriden: () => void;
  readonly onPressBack: () => void;
  /**
   * The type is taken from the alert action itself, so lockedAlert is checked against whatever
   * that action accepts.
   */
  readonly showDutyStatusDisabledPrompt: (alert: Parameters<typeof globalEnqueueBigButtonBlockingAlert>[0]) => void;
}

/** The clocks at a glance, from the driver's seat or from the bunk. */
function DriverDrivingRestModePopupPage(props: Props) {
  const { hasCanadaEld, resetState } = props;
  // The effect does nothing when the page appears; the inner function is its cleanup and runs when
  // the page goes away. It would also run if resetState changed identity between renders, so that
  // prop has to stay stable, or the state would be reset while the page is open.
  useEffect(() => () => resetState(), [resetState]);
  // The lock below needs three things at once: driving display, Canadian rules and motion. A
  // parked vehicle leaves the row open, and so does the rest display, whatever the motion flag
  // says.
  const isDriving = props.displayType === DriverDrivingRestModePopupDisplayType.driving;
  // Canada forbids any entry while the vehicle moves.
  const isLocked = isDriving && hasCanadaEld && props.vehicleIsInMotion;
  // While locked, pointerEvents "none" keeps touches from the status row, and they land on the
  // touchable around it, which shows the alert. Without that wrapper a locked row would simply not
  // react. When the row is open the outer onPress is undefined and the row handles its own
  // presses. The swap icon appears only on the driving display without the Canadian rules, so
  // there its handler has something to switch.
  return (
    <GlobalPageComponent testID="DriverDrivingRestModePopupPage">
      <GlobalNavbarComponent
        leftButton="x"
        leftButtonOnPress={props.onPressBack}
        rightButton={isDriving && !hasCanadaEld ? 'swap-horiz' : undefined}
        rightButtonOnPress={props.toggleIsSmartDial}
        rightButtonType="icon"
        subtitle={props.vehicleName}
        title={props.driverName}
      />
      <ScrollView>
        <GlobalTouchableComponent
          onPress={isLocked ? () => props.showDutyStatusDisabledPrompt(lockedAlert) : undefined}
          testID="hos-drivingMode-dutyStatusComponent"
          withoutFeedback
        >
          <GlobalViewComponent pointerEvents={isLocked ? 'none' : 'auto'}>
            <DriverHosDutyStatusRowComponent disabled={isLocked} />
          </GlobalViewComponent>
        </GlobalTouchableComponent>
        {isDriving ? <DriverHosSizedDrivingDialsComponent /> : <DriverHosRestModeDialsComponent />}
        <GlobalTouchableComponent
          onPress={props.toggleIsThemeOverriden}
          spokenId="reusable-noun-theme"
          style={styles.themeSwitch}
          testID="DriverDrivingRestModePopUpSwitchTheme"
        >
          <GlobalIconComponent set="MaterialIcon" name="brightness-3" size={24} />
        </GlobalTouchableComponent>
      </ScrollView>
    </GlobalPageComponent>
  );
}

/**
 * Defined outside the component because nothing in it depends on props. The countdown is 5 × 1000
 * = 5000 milliseconds. The button has only a colour, a label and a test id, with no action of its
 * own, and the const assertion keeps values such as "primary" as literals that fit the alert's
 * type.
 */
const lockedAlert = {
  title: { id: 'hos-drivingMode-vehicleInMotion2' },
  countdownMs: 5 * MILLISECONDS_IN_SECOND,
  dismissOnPressMask: true,
  buttons: [
    {
      color: 'primary',
      label: { id: 'reusable-interjection-okAllCaps' },
      testID: 'hos-drivingMode-dutyStatusDisabledOkButton',
    },
  ],
} as const;

/**
 * The alignment puts the theme button at the right edge in a left-to-right layout, and the padding
 * enlarges the area that can be pressed around the 24-point icon.
 */
const styles = StyleSheet.create({ themeSwitch: { alignSelf: 'flex-end', padding: distances.regular } });

/**
 * The component is passed without a theme or translate wrapper, since it uses neither prop itself.
 * The mocks cover both display types with each flag on and off, which includes the locked
 * combination, and an empty vehicle name.
 */
export const DriverDrivingRestModePopupPageComponent = makeConnectedComponent({
  name: 'DriverDrivingRestModePopupPage',
  component: DriverDrivingRestModePopupPage,
  selectors: {
    displayType: selectDriverDrivingRestModePopupDisplayType,
    driverName: selectDriverDriverName,
    vehicleName: selectDriverCurrentVehicleName,
    hasCanadaEld: selectDriverHosFeatureCanadaEldEnabled,
    vehicleIsInMotion: selectDriverDrivingRestModePopupVehicleIsInMotion,
  },
  mapDispatchToProps: {
    resetState: driverResetDrivingRestModeState,
    toggleIsSmartDial: driverToggleIsSmartDial,
    toggleIsThemeOverriden: driverToggleIsThemeOverridden,
    onPressBack: popNavigationCallback,
    showDutyStatusDisabledPrompt: globalEnqueueBigButtonBlockingAlert,
  },
  mocks: {
    displayType: ['driving', 'restMode'],
    driverName: ['Maria Alvarez'],
    vehicleName: ['Truck 12', ''],
    hasCanadaEld: [false, true],
    vehicleIsInMotion: [false, true],
  },
});
