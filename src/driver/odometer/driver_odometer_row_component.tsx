import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { mockDriverAssignmentsPageState } from '#driver/odometer/driver_assignments_page_state.ts';
import { driverGoToOdometerEditPage } from '#driver/odometer/odometer_actions.ts';
import { formatOdometerReading, formatSubmissionDate } from '#driver/odometer/odometer_readings.ts';
import {
  selectDriverAssignmentsCanEditOdometer,
  selectDriverAssignmentsKorvaneOdometerMeters,
  selectDriverAssignmentsManualOdometerUpdatedAt,
} from '#driver/odometer/odometer_selectors.ts';
import { selectDriverOrgLocaleIdOrDefault } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverHasVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly odometerMeters: number | undefined;
  readonly submittedAt: string | undefined;
  readonly localeId: string;
  readonly canEdit: boolean;
  /** Without one there is no odometer to correct. */
  readonly hasVehicle: boolean;
  readonly onEdit: () => void;
}

/** The current vehicle's reading on the assignments page. */
function DriverOdometerRow(props: Props) {
  const { odometerMeters, submittedAt, localeId, canEdit, hasVehicle, onEdit, translate, language } = props;
  return (
    <GlobalNavRowComponent
      header={formatOdometerReading(odometerMeters, localeId, language)}
      onPress={canEdit && hasVehicle ? onEdit : undefined}
      subheaders={
        submittedAt
          ? [translate('vehicleDetails-odometerLastSubmitted', { submittedDate: formatSubmissionDate(submittedAt) })]
          : undefined
      }
      testID="driver-assignments-odometer"
    />
  );
}

export const DriverOdometerRowComponent = makeConnectedComponent({
  name: 'DriverOdometerRow',
  component: withTranslate(DriverOdometerRow),
  selectors: {
    odometerMeters: selectDriverAssignmentsKorvaneOdometerMeters,
    submittedAt: selectDriverAssignmentsManualOdometerUpdatedAt,
    localeId: selectDriverOrgLocaleIdOrDefault,
    canEdit: selectDriverAssignmentsCanEditOdometer,
    hasVehicle: selectDriverHasVehicle,
  },
  mapDispatchToProps: { onEdit: () => driverGoToOdometerEditPage() },
  mocks: {
    odometerMeters: [mockDriverAssignmentsPageState.korvaneOdometer?.odometerMeters, undefined],
    submittedAt: [undefined, '2020-05-04T12:00:00Z'],
    localeId: ['us', 'ca'],
    canEdit: [true, false],
    hasVehicle: [true, false],
  },
});
