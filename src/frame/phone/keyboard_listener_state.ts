/** The keyboard on the screen. */
export interface KeyboardListenerState {
  readonly isVisible: boolean;
  /** Its height, in units of the layout; 0 while it is hidden. */
  readonly position: number;
}

export const initialKeyboardListenerState: KeyboardListenerState = Object.freeze({ isVisible: false, position: 0 });
export const mockKeyboardListenerState: KeyboardListenerState = { isVisible: true, position: 200 };
