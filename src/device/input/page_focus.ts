import { makeService } from '#device/service.ts';

/** Where the keyboard stood on a page, in words that still hold when the page has been built anew. */
export interface FocusPlace {
  readonly mark: string;
  /** Among the controls with the same mark. */
  readonly position: number;
}

export interface PageFocus {
  /** Undefined for a user who presses with his fingers: he needs no focus, and would see a frame around it. */
  read(): FocusPlace | undefined;
  /** Gives the focus back once the page has come to rest, unless the user has gone on by then. */
  restore(place: FocusPlace): void;
}

const LOOK_AGAIN_MS = 50;
const MOST_LOOKS = 60;

const markOf = (element: HTMLElement) => element.dataset.testid ?? element.textContent ?? '';

function controlsLike(mark: string): readonly HTMLElement[] {
  return [...document.querySelectorAll<HTMLElement>('[tabindex="0"], button, input, select, textarea')].filter(
    (element) => markOf(element) === mark && element.checkVisibility(),
  );
}

function makeBrowserPageFocus(): PageFocus {
  let timer: number | undefined;
  return {
    read() {
      const active = document.activeElement;
      if (!(active instanceof HTMLElement) || active === document.body || !active.matches(':focus-visible')) return;
      const mark = markOf(active);
      return { mark, position: controlsLike(mark).indexOf(active) };
    },
    restore({ mark, position }) {
      window.clearTimeout(timer);
      // This control goes with the page that closes.
      const leaving = document.activeElement;
      let looks = 0;
      function look(): void {
        looks += 1;
        // While pages slide, the one that leaves may have such a control too.
        const isMoving = [...document.querySelectorAll('[data-testid="touch-shield"]')].some((shield) =>
          shield.checkVisibility(),
        );
        const active = document.activeElement;
        if (active !== leaving && active !== document.body) return;
        const control = active === document.body && !isMoving ? controlsLike(mark)[position] : undefined;
        if (control) control.focus({ preventScroll: true });
        else if (looks < MOST_LOOKS) timer = window.setTimeout(look, LOOK_AGAIN_MS);
      }
      timer = window.setTimeout(look, LOOK_AGAIN_MS);
    },
  };
}

export const pageFocus = makeService<PageFocus>(makeBrowserPageFocus);
