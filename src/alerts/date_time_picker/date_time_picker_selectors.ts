import type { GlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectGlobalModalDateTime = createSelector(
  'selectGlobalModalDateTime',
  selectState,
  ({ globalModalDateTimePicker }) => globalModalDateTimePicker,
);

function selectField<K extends keyof GlobalModalDateTimePickerState>(name: string, field: K) {
  return createSelector(name, selectGlobalModalDateTime, (picker) => picker[field]);
}

export const selectGlobalModalDateTimePickerIsVisible = selectField(
  'selectGlobalModalDateTimePickerIsVisible',
  'isVisible',
);
export const selectGlobalModalDateTimePickerOnConfirm = selectField(
  'selectGlobalModalDateTimePickerOnConfirm',
  'onConfirm',
);
export const selectGlobalModalDateTimePickerOnCancel = selectField(
  'selectGlobalModalDateTimePickerOnCancel',
  'onCancel',
);
export const selectGlobalModalDateTimePickerSelectedMs = selectField(
  'selectGlobalModalDateTimePickerSelectedMs',
  'selectedMs',
);
export const selectGlobalModalDateTimePickerMode = selectField('selectGlobalModalDateTimePickerMode', 'mode');
export const selectGlobalModalDateTimePickerTitleIos = selectField(
  'selectGlobalModalDateTimePickerTitleIos',
  'headerTextIos',
);
export const selectGlobalModalDateTimePickerCustomTitleContainerIosTitle = selectField(
  'selectGlobalModalDateTimePickerCustomTitleContainerIosTitle',
  'customTitleContainerIosTitle',
);
export const selectGlobalModalDateTimePickerCustomTitleContainerIosCopy = selectField(
  'selectGlobalModalDateTimePickerCustomTitleContainerIosCopy',
  'customTitleContainerIosCopy',
);
export const selectGlobalModalDateTimePickerMaximumDate = selectField(
  'selectGlobalModalDateTimePickerMaximumDate',
  'maximumDate',
);
export const selectGlobalModalDateTimePickerMinimumDate = selectField(
  'selectGlobalModalDateTimePickerMinimumDate',
  'minimumDate',
);
export const selectGlobalModalDateTimePickerIs24Hours = selectField(
  'selectGlobalModalDateTimePickerIs24Hours',
  'is24Hour',
);
export const selectGlobalModalDateTimePickerTimezone = selectField(
  'selectGlobalModalDateTimePickerTimezone',
  'timezone',
);
