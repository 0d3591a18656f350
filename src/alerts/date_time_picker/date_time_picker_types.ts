export interface DateTimePickerOptions {
  /** Gets the instant that the picked wall-clock time means in the picker's zone. */
  readonly onConfirm?: ((pickedMs: number) => void) | undefined;
  readonly onCancel?: (() => void) | undefined;
  readonly selectedMs?: number | undefined;
  /** "date" when absent. */
  readonly mode?: 'date' | 'time' | 'datetime' | undefined;
  readonly headerTextIos?: string | undefined;
  /** Two lines above the picker on iOS; hours of service put the allowed range into the second. */
  readonly customTitleContainerIosTitle?: string | undefined;
  readonly customTitleContainerIosCopy?: string | undefined;
  readonly maximumDate?: number | undefined;
  readonly minimumDate?: number | undefined;
  readonly is24Hour?: boolean | undefined;
  /** The phone's own zone when absent. */
  readonly timezone?: string | undefined;
}
