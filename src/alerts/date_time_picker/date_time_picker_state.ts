import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';

export interface GlobalModalDateTimePickerState extends DateTimePickerOptions {
  readonly isVisible: boolean;
}

export const initialGlobalModalDateTimePickerState: GlobalModalDateTimePickerState = { isVisible: false };

export const mockGlobalModalDateTimePickerState: GlobalModalDateTimePickerState = {
  isVisible: true,
  onConfirm: () => {},
};
