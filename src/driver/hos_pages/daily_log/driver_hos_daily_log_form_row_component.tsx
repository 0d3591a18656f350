import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { driverHosUpdateChartShippingDocsOrTrailer } from '#driver/hos/chart_changes/chart_change_actions.ts';
import type { ChartFieldEdit } from '#driver/hos/chart_changes/chart_change_types.ts';
import { selectDriverSuggestedShippingIds } from '#driver/hos/charts/chart_shipping_ids_selectors.ts';
import { selectDriverHosIsSubmittedForSelectedChart } from '#driver/hos/charts/selected_chart_selectors.ts';
import { selectDriverCertificationTextTranslationKey } from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import type { DailyLogFormRow } from '#driver/hos/daily_log/daily_log_section_types.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { GlobalInputRowComponent } from '#driver/input_pages/global_input_row_component.tsx';
import {
  selectDriverHosTrailerNameForSelectedChartDate,
  selectDriverSuggestedTrailers,
} from '#driver/trailers/trailer_log_selectors.ts';
import { driverUpdateVehicleName } from '#driver/vehicles/driver_vehicles_actions.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

interface Props extends Omit<DailyLogFormRow, 'key'> {
  /** Without the plates that `value` shows behind the names: saved with them, they would count as more trailers. */
  readonly trailerName: string;
  readonly chartSubmitted: boolean;
  readonly certificationTextKey: TranslationKey;
  readonly suggestedTrailers: readonly string[];
  readonly suggestedShippingIds: readonly string[];
  readonly driverId: number | undefined;
  readonly vehicleId: number | undefined;
  readonly updateChart: (edit: ChartFieldEdit) => void;
  readonly updateVehicleName: (change: { readonly vehicleId: number; readonly newValue: string }) => void;
}

/** The day's trailer or shipping ids, or the name of the vehicle. */
function DriverHosDailyLogFormRow(props: Props) {
  const { type, value, driverId, vehicleId } = props;
  const suggestions = {
    trailer: props.suggestedTrailers,
    shippingIds: props.suggestedShippingIds,
    vehicleName: undefined,
  }[type];
  const save = (newValue: string) => {
    if (driverId === undefined) return;
    if (type !== 'vehicleName') props.updateChart({ type, newValue, isAuto: false, driverId });
    else if (vehicleId) props.updateVehicleName({ newValue, vehicleId });
  };
  return (
    <GlobalInputRowComponent
      accessibilityLabel={props.accessibilityLabel}
      inputType="text"
      label={props.label}
      onComplete={save}
      submitButtonText={props.submitText}
      shownValue={value}
      testID={props.testID}
      textFormDetails={
        props.chartSubmitted
          ? { additionalTextTranslatorKeys: [props.certificationTextKey, 'hos-recertify-logs-finalizeLogs'] }
          : { suggestions }
      }
      value={type === 'trailer' ? props.trailerName : value}
    />
  );
}

export const DriverHosDailyLogFormRowComponent = makeConnectedComponent({
  name: 'DriverHosDailyLogFormRow',
  component: DriverHosDailyLogFormRow,
  selectors: {
    trailerName: selectDriverHosTrailerNameForSelectedChartDate,
    chartSubmitted: selectDriverHosIsSubmittedForSelectedChart,
    certificationTextKey: selectDriverCertificationTextTranslationKey,
    suggestedTrailers: selectDriverSuggestedTrailers,
    suggestedShippingIds: selectDriverSuggestedShippingIds,
    driverId: selectDriverCurrentDriverId,
    vehicleId: selectDriverCurrentVehicleId,
  },
  mapDispatchToProps: {
    updateChart: driverHosUpdateChartShippingDocsOrTrailer,
    updateVehicleName: driverUpdateVehicleName,
  },
  mocks: {
    type: ['trailer', 'shippingIds', 'vehicleName'],
    label: ['Trailer'],
    value: ['Reefer 12 (TL 7996)', ''],
    trailerName: ['Reefer 12', ''],
    submitText: ['Save'],
    chartSubmitted: [false, true],
  },
});
