/**
 * A story's finger is faster than any person's. The apps take a second press of one control within 300 to 500 ms for a
 * double tap, and let no touch through to a page that still slides. So `tap()` and `click()` of a locator wait for both, as
 * a person does without noticing. A story about a hasty finger uses `dblclick()`, `page.touchscreen` or `force`.
 */
import type { Locator } from 'playwright-core';

const DOUBLE_TAP_MS = 520;

/** What the page remembers of the presses: the elements, while another press would count as a double tap. */
interface WatchedWindow {
  justPressed?: Element[];
}

let areLocatorsTaught = false;

/** Playwright has no hook before an action, so its locators' own methods are wrapped, once. */
export function teachLocators(anyLocator: Locator): void {
  if (areLocatorsTaught) return;
  areLocatorsTaught = true;
  const prototype: Locator = Object.getPrototypeOf(anyLocator);
  for (const name of ['tap', 'click'] as const) {
    const press = prototype[name];
    prototype[name] = async function (this: Locator, options?: Parameters<Locator['tap']>[0]) {
      // A web page in one of the app's frames has no such guards, and may run no script.
      const isInFrame = String(this).includes('contentFrame()');
      if (!options?.force && !isInFrame) await waitUntilPressable(this, options?.timeout);
      return press.call(this, options);
    };
  }
}

const LOOK_AGAIN_MS = 40;
/** After this many looks the press is tried all the same, and its failure tells what lies in the way. */
const MOST_LOOKS = 250;

async function waitUntilPressable(locator: Locator, timeout: number | undefined): Promise<void> {
  for (let look = 0; look < MOST_LOOKS; look += 1) {
    // An element that isn't there yet is waited for; a page that is replaced just now is looked at again.
    const isPressable = await locator.evaluateAll(isFirstPressable, DOUBLE_TAP_MS).catch(() => false);
    if (isPressable) return;
    if (isPressable === undefined) await locator.waitFor({ state: 'attached', ...(timeout && { timeout }) });
    else await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN_MS));
  }
}

/** Runs in the page. Undefined while there is no such element. */
function isFirstPressable([element]: Element[], doubleTapMs: number): boolean | undefined {
  if (!element) return undefined;
  const watched = window as WatchedWindow;
  if (!watched.justPressed) {
    const pressed: Element[] = [];
    watched.justPressed = pressed;
    const remember = ({ target }: Event) => {
      pressed.push((target as Element).closest('[tabindex]') ?? (target as Element));
      // The time counts from when the app has handled the press.
      setTimeout(() => setTimeout(() => pressed.shift(), doubleTapMs));
    };
    window.addEventListener('click', remember, { capture: true });
  }
  const isSameControl = (pressed: Element) =>
    pressed.contains(element) ||
    element.contains(pressed) ||
    // A button that was busy for a moment may have come back as a new element, and remembers its last press all the same.
    (!pressed.isConnected && pressed.getAttribute('data-testid') === element.getAttribute('data-testid'));
  if (watched.justPressed.some(isSameControl)) return false;
  return ![...document.querySelectorAll('[data-testid="touch-shield"]')].some((shield) => shield.checkVisibility());
}
