import { createSelector, selectState } from '#core/store/selectors.ts';
import type { DriverTripsExportPageState } from '#driver/trips/trips_state.ts';

function selectField<Key extends keyof DriverTripsExportPageState>(name: string, key: Key) {
  return createSelector(name, selectState, ({ driverTripsExportPage }) => driverTripsExportPage[key]);
}

export const selectDriverTripsEmailExportText = selectField('selectDriverTripsEmailExportText', 'email');
export const selectDriverTripsEmailExportRememberedEmail = selectField(
  'selectDriverTripsEmailExportRememberedEmail',
  'rememberedEmails',
);
export const selectDriverTripsEmailExportRememberEmail = selectField(
  'selectDriverTripsEmailExportRememberEmail',
  'rememberEmail',
);
export const selectDriverTripsEmailExportStartDate = selectField(
  'selectDriverTripsEmailExportStartDate',
  'startDateMs',
);
export const selectDriverTripsEmailExportEndDate = selectField('selectDriverTripsEmailExportEndDate', 'endDateMs');
