import type { TranslatableText } from '#localization/translate.ts';

export interface ToastMessage {
  /** Code that takes the toast down later gives it a fixed id. */
  readonly id: string;
  /** "check", "error", "alarm", "send", "hos-drive", or another icon of the "MaterialIcon" set. */
  readonly icon: string;
  readonly title: TranslatableText;
  readonly message?: TranslatableText | undefined;
  /** Whether the toast stays until somebody removes it. */
  readonly sticky?: boolean | undefined;
  /** The toast is about the signed-in user, and goes with him: the next one would take it for his own. */
  readonly endsWithSession?: boolean | undefined;
  /** At the bottom of the screen instead of the top. */
  readonly bottom?: boolean | undefined;
  readonly isDismissable?: boolean | undefined;
  readonly onPress?: (() => void) | undefined;
  /** Also how callers see that their toast is already shown. */
  readonly testID?: string | undefined;
}

export interface GlobalToastMessageManagerState {
  /** In the order in which they came; the first one is shown. */
  readonly toastMessages: readonly ToastMessage[];
  /**
   * The id of the toast about refused changes that the signed-in user has closed. That toast itself isn't kept here,
   * since it follows from the queues of changes.
   */
  readonly closedRefusalsId?: string;
}

/** The beginning of the id of the toast about refused changes. The uuid of the latest such change follows. */
export const CHANGES_REFUSED_TOAST = 'globalChangesRefused ';

export const globalInitialToastMessageManagerState: GlobalToastMessageManagerState = { toastMessages: [] };

export const mockGlobalToastMessageManagerState: GlobalToastMessageManagerState = {
  toastMessages: [{ id: 'toast-message-id-1', icon: 'check', title: 'Saved', sticky: false }],
};
