import { makeListeners } from '#device/listeners.ts';
import { makeService } from '#device/service.ts';

export interface KeyboardReport {
  readonly isVisible: boolean;
  /** In units of the layout; 0 while it is hidden. */
  readonly height: number;
}

/** The keyboard on the screen. */
export interface ScreenKeyboard {
  read(): KeyboardReport;
  /** After it has come, gone or changed its height. */
  onChange(listen: (report: KeyboardReport) => void): () => void;
  /** Takes the focus from the text field, so that the keyboard goes. */
  dismiss(): void;
}

/** Less than this is no keyboard: the browser's own address bar covers the page. */
const LEAST_KEYBOARD_HEIGHT = 100;

function makeBrowserKeyboard(): ScreenKeyboard {
  const listeners = makeListeners<KeyboardReport>();
  let last = 0;

  /** The keyboard covers the page; only the part that stays visible tells its height. */
  function readHeight(): number {
    const viewport = window.visualViewport;
    // Zoomed in, the visible part is smaller without any keyboard.
    if (!viewport || viewport.scale > 1.01) return 0;
    const covered = Math.round(window.innerHeight - viewport.height);
    return covered >= LEAST_KEYBOARD_HEIGHT ? covered : 0;
  }

  const asReport = (height: number): KeyboardReport => ({ isVisible: height > 0, height });

  window.visualViewport?.addEventListener('resize', () => {
    const height = readHeight();
    if (height === last) return;
    last = height;
    listeners.tell(asReport(height));
  });

  return {
    read: () => asReport(readHeight()),
    onChange: listeners.add,
    dismiss() {
      // No keyboard shows for any other control, and a user who moves by the Tab key goes on from there.
      document.querySelector<HTMLElement>('input:focus, textarea:focus')?.blur();
    },
  };
}

export const screenKeyboard = makeService<ScreenKeyboard>(makeBrowserKeyboard);
