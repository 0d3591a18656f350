/*
 * Sets out what callers pass to paired radio buttons, a date range input, a modal text input and
 * the feedback form. The range input doesn't open a picker by itself: it hands a
 * `DatePickerRequest` to `openDatePicker` and learns the outcome through the callbacks inside that
 * request.
 */
import type { MobileAppAppId } from '#core/build/app_identity.ts';

export interface AdjacentRadioButton {
  readonly textTranslatorId: string;
  readonly onPress: () => void;
  readonly selected: boolean;
  readonly redOnSelected?: boolean | undefined;
  readonly testID?: string | undefined;
}

export interface GlobalAdjacentRadioButtonsProps {
  readonly leftOptions: AdjacentRadioButton;
  readonly rightOptions: AdjacentRadioButton;
}

export interface DatePickerRequest {
  readonly minimumDate?: number | undefined;
  readonly maximumDate?: number | undefined;
  /**
   * Milliseconds since 1970 in UTC. The calendar day depends on `timezone`: 23:30 UTC on June 1 is
   * June 2 in London.
   */
  readonly selectedMs: number;
  readonly mode: 'date';
  readonly timezone?: string | undefined;
  readonly onConfirm: (pickedMs: number) => void;
  readonly onCancel: () => void;
}

export interface GlobalDateRangeInputProps {
  readonly startDateMs: number;
  readonly endDateMs: number;
  /** Screens pass `globalShowDateTimePicker`. */
  readonly openDatePicker: (request: DatePickerRequest) => void;
  /**
   * Gets both ends even if just one was picked. An end before the start pulls the start along, so
   * picking 7 as the end reports 7 and 7.
   */
  readonly onChangeDates?: ((startMs: number, endMs: number) => void) | undefined;
  readonly minimumDate?: number | undefined;
  readonly maximumDate?: number | undefined;
  /** The longest range in milliseconds; 0 counts as none. */
  readonly maximumDuration?: number | undefined;
  readonly timezone?: string | undefined;
  readonly datetimeFormat?: string | undefined;
  readonly backgroundColor?: string | undefined;
  readonly round?: boolean | undefined;
}

export interface GlobalModalInputProps {
  readonly value?: string | undefined;
  readonly onChange?: ((text: string) => void) | undefined;
  /** The placeholder, already translated. */
  readonly instructions?: string | undefined;
  readonly onSubmit?: (() => void) | undefined;
  readonly submitIsDisabled?: boolean | undefined;
  readonly onDismiss?: (() => void) | undefined;
}

export interface GlobalFeedbackInputProps {
  readonly app: MobileAppAppId;
}
