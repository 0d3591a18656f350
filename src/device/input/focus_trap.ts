import type { View } from 'react-native';
import { elementOf } from '#device/screen/view_element.ts';
import { makeService } from '#device/service.ts';

/** Keeps the keyboard's focus, and with it the screen reader, inside what lies on top. */
export interface FocusTrap {
  /** Moves the focus to the view. The returned function gives it back to where it was. */
  hold(view: View): () => void;
}

const focusable = 'a[href], button, input, select, textarea, [tabindex]';

let titles = 0;

/** A dialog is announced by its name: without one of its own, the first words in it, which are its title. */
function nameByTitle(dialog: HTMLElement): void {
  const texts = document.createTreeWalker(dialog, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const title = texts.currentNode.parentElement;
    if (!title || title.closest('[aria-hidden=true]')) continue;
    titles += 1;
    title.id ||= `dialog-title-${titles}`;
    dialog.setAttribute('aria-labelledby', title.id);
    return;
  }
}

function makeBrowserFocusTrap(): FocusTrap {
  return {
    hold(view) {
      const root = elementOf(view);
      const before = document.activeElement;
      if (root.matches('[role=dialog]:not([aria-label])')) nameByTitle(root);

      const keepInside = (event: KeyboardEvent) => {
        if (event.key !== 'Tab') return;
        const stops = [...root.querySelectorAll<HTMLElement>(focusable)].filter(
          (element) => element.tabIndex >= 0 && !element.matches(':disabled') && element.getClientRects().length > 0,
        );
        const active = document.activeElement;
        const isInside = active !== root && root.contains(active);
        const edge = event.shiftKey ? stops[0] : stops.at(-1);
        if (isInside && active !== edge) return;
        event.preventDefault();
        (event.shiftKey ? stops.at(-1) : stops[0])?.focus();
      };

      root.tabIndex = -1;
      // Only what can be pressed shows that it has the focus.
      root.style.outline = 'none';
      // A field may have taken the focus as the view came.
      if (!root.contains(before)) root.focus({ preventScroll: true });
      document.addEventListener('keydown', keepInside);
      return () => {
        document.removeEventListener('keydown', keepInside);
        if (before instanceof HTMLElement && before.isConnected) before.focus({ preventScroll: true });
      };
    },
  };
}

export const focusTrap = makeService<FocusTrap>(makeBrowserFocusTrap);
