import { memo } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { selectDriverCurrentMutexTypeForMutexConfirm } from '#driver/routes/driver_route_params_selectors.ts';
import { selectDriverSignInTrailersWithConflicts } from '#driver/trailers/driver_trailers_selectors.ts';
import type { DriverTrailerResult } from '#driver/trailers/driver_trailers_types.ts';
import { mockConflictingTrailerResults } from '#driver/trailers/mock_trailers.ts';
import { joinOnConjunction } from '#driver/vehicle_picker/conflicts/join_on_conjunction.ts';
import { MutexWarningIcon } from '#driver/vehicle_picker/conflicts/mutex_warning_icon.tsx';
import { DriverClosePageComponent } from '#driver/vehicles/close_page_component.tsx';
import { DriverQuestionPageComponent } from '#driver/vehicles/driver_question_page_component.tsx';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import { mockVehicleMinimal } from '#driver/vehicles/mock_vehicles.ts';
import type { MutexType } from '#driver/vehicles/mutex_types.ts';
import { driverClaimDespiteMutex, driverStepBackFromMutex } from '#driver/vehicles/vehicle_pages_actions.ts';
import { selectDriverPendingSelectedVehicle } from '#driver/vehicles/vehicle_selection_selectors.ts';
import type { TranslationKey } from '#localization/translations/english.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

interface Props extends ThemedProps {
  /** -1 once another page is on top. */
  readonly mutexType: MutexType | -1;
  readonly vehicle: Pick<DriverVehicle, 'name' | 'vehicleInfo'> | undefined;
  readonly trailers: readonly DriverTrailerResult[];
  readonly onClaim: (mutexType: MutexType) => void;
  readonly onStepBack: (mutexType: MutexType) => void;
}

const vehicleTexts = {
  title: 'vehiclePicker-prompt-existingDriver',
  warning: 'vehiclePicker-alerts-claimingWillRemoveDriver',
  stepBack: 'nav-label-returnToSelection',
} as const;

const texts = {
  vehicle: vehicleTexts,
  pinnedVehicle: { ...vehicleTexts, stepBack: 'mutex-button-unlockVehicleFromDevice' },
  trailer: {
    ...vehicleTexts,
    title: 'trailerPicker-prompt-existingDriver',
    warning: 'trailerPicker-alerts-continuingWillRemoveDriver',
  },
} as const satisfies Record<MutexType, Record<string, TranslationKey>>;

/** Warns a driver who is about to take what another driver is using. */
function DriverMutexWarningConfirmPage({ mutexType, vehicle, trailers, onClaim, onStepBack, theme }: Props) {
  if (mutexType === -1) return null;
  const names = (mutexType === 'trailer' ? trailers.map(({ trailer }) => trailer) : [vehicle]).flatMap(
    (held) => held?.name ?? [],
  );
  if (names.length === 0) return <DriverClosePageComponent page={KorvaneDriverPaths.mutexWarningVehicleConfirm} />;
  const { title, warning, stepBack } = texts[mutexType];
  return (
    <DriverQuestionPageComponent
      primary={{
        label: { id: 'vehiclePicker-prompt-claimAnyway' },
        color: 'danger',
        onPress: () => onClaim(mutexType),
        testID: 'driver-mutex-claim',
      }}
      secondary={{ label: { id: stepBack }, onPress: () => onStepBack(mutexType), testID: 'driver-mutex-step-back' }}
      testID="DriverMutexWarningConfirmPage"
    >
      <MutexWarningIcon />
      <GlobalTextComponent
        fontColor={readableColors[theme].red}
        fontSize="xxl"
        fontWeight="medium"
        id={title}
        textAlign="center"
        variables={{ vehicleName: joinOnConjunction(names) }}
      />
      {mutexType === 'pinnedVehicle' && (
        <GlobalTextComponent fontSize="regular" id="pinnedVehicle-warning-removedFromVehicle" textAlign="center" />
      )}
      <GlobalTextComponent fontSize="regular" id={warning} textAlign="center" />
    </DriverQuestionPageComponent>
  );
}

/** The page keeps its texts while it slides away. */
const isLeaving = (_: Props, { mutexType }: Props) => mutexType === -1;

export const DriverMutexWarningConfirmPageComponent = makeConnectedComponent({
  name: 'DriverMutexWarningConfirmPage',
  component: withTheme(memo(DriverMutexWarningConfirmPage, isLeaving)),
  selectors: {
    mutexType: selectDriverCurrentMutexTypeForMutexConfirm,
    vehicle: selectDriverPendingSelectedVehicle,
    trailers: selectDriverSignInTrailersWithConflicts,
  },
  mapDispatchToProps: { onClaim: driverClaimDespiteMutex, onStepBack: driverStepBackFromMutex },
  mocks: {
    mutexType: ['vehicle', 'pinnedVehicle', 'trailer'],
    vehicle: [mockVehicleMinimal],
    trailers: [mockConflictingTrailerResults.slice(0, 1), mockConflictingTrailerResults],
  },
});
