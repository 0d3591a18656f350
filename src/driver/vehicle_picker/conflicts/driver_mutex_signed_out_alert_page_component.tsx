import { useEffect } from 'react';
import { driverStartNextAuthFlow } from '#accounts/driver_auth_actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { MutexWarningIcon } from '#driver/vehicle_picker/conflicts/mutex_warning_icon.tsx';
import { makeVehiclePickerPath, VehiclePickerTab } from '#driver/vehicle_picker/vehicle_picker_constants.ts';
import { DriverClosePageComponent } from '#driver/vehicles/close_page_component.tsx';
import { DriverQuestionPageComponent } from '#driver/vehicles/driver_question_page_component.tsx';
import { selectDriverHasVehicle, selectDriverLostVehicleName } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { mangoTeaVehicle } from '#driver/vehicles/mock_vehicles.ts';
import { driverClearPendingVehicle } from '#driver/vehicles/vehicle_selection_actions.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalReplaceNavigation } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps {
  readonly vehicleName: string;
  readonly hasVehicleAgain: boolean;
  readonly clearPendingVehicle: () => void;
  readonly onSelectVehicle: () => void;
  readonly onSignOut: () => void;
}

/** Another driver, or the office, has ended the driver's session. */
function DriverMutexSignedOutAlertPage(props: Props) {
  const { vehicleName, hasVehicleAgain, clearPendingVehicle, onSelectVehicle, onSignOut, theme } = props;
  useEffect(() => clearPendingVehicle, [clearPendingVehicle]);
  // A phone that is locked to its vehicle takes the driver back by itself.
  if (hasVehicleAgain) return <DriverClosePageComponent page={KorvaneDriverPaths.mutexAlert} />;
  return (
    <DriverQuestionPageComponent
      primary={{
        label: { id: 'hos-label-selectVehicle' },
        onPress: onSelectVehicle,
        testID: 'driver-mutex-alert-select-vehicle',
      }}
      secondary={{ label: { id: 'home-tile-signout' }, onPress: onSignOut, testID: 'driver-mutex-alert-sign-out' }}
      testID="DriverMutexSignedOutAlertPage"
    >
      <MutexWarningIcon />
      <GlobalTextComponent
        fontColor={readableColors[theme].red}
        fontSize="xxl"
        fontWeight="medium"
        id="auth-message-removedFromVehicle"
        textAlign="center"
        variables={{ vehicleName }}
      />
      <GlobalTextComponent fontSize="regular" id="auth-message-someoneEndedSession" textAlign="center" />
      <GlobalTextComponent fontSize="regular" id="auth-message-selectVehicleOrSignOut" textAlign="center" />
    </DriverQuestionPageComponent>
  );
}

export const DriverMutexSignedOutAlertPageComponent = makeConnectedComponent({
  name: 'DriverMutexSignedOutAlertPage',
  component: withTheme(DriverMutexSignedOutAlertPage),
  selectors: { vehicleName: selectDriverLostVehicleName, hasVehicleAgain: selectDriverHasVehicle },
  mapDispatchToProps: {
    clearPendingVehicle: driverClearPendingVehicle,
    onSelectVehicle: () => globalReplaceNavigation(makeVehiclePickerPath(VehiclePickerTab.vehicles)),
    onSignOut: driverStartNextAuthFlow,
  },
  mocks: { vehicleName: [mangoTeaVehicle.name, ''], hasVehicleAgain: [false] },
});
