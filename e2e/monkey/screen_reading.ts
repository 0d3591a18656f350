/**
 * The monkey's eyes. These functions run in the page, where they arrive as text: they may call each other, and nothing
 * else of this file or of any other.
 */

export interface Point {
  readonly x: number;
  readonly y: number;
}

export interface Control {
  /** The control's test id, or else its label or its text. The second of that name on a screen ends in " #2". */
  readonly name: string;
  readonly kind: 'button' | 'field' | 'picker';
}

export interface Screen {
  /** The path at the top of the navigator's history. Empty on the app's first page. */
  readonly path: string;
  /** The user who has signed in on the web. Null before, and in the driver app. */
  readonly userId: number | null;
  /** The test id of the page that shows; "-" where it has none, or something lies over it. */
  readonly page: string;
  /** The controls that a finger can reach, also by scrolling. */
  readonly controls: readonly Control[];
  /** All texts, also those that can be scrolled to, or lie under another page. */
  readonly texts: readonly string[];
  readonly isBlank: boolean;
  /** Whether a spinner turns. */
  readonly isWaiting: boolean;
  /** Whether the screen takes no touches yet. */
  readonly isArriving: boolean;
  /** Whether no request is under way. */
  readonly isQuiet: boolean;
}

export interface Eyes {
  /** Waits for the screen to come to rest, but no longer than this. */
  look(patienceMs: number): Promise<Screen>;
  /** Scrolls to a control of the last look, and tells where it is. Undefined if it has gone. */
  aim(name: string): Point | undefined;
  /** Puts the caret into a field, with all its text selected. */
  enter(name: string): boolean;
  /** Chooses in one of the browser's own pickers: `share` is from 0, its first choice, to below 1. */
  pick(name: string, share: number): void;
}

export type WatchedWindow = Window & { monkey: Eyes };

interface Watch {
  path: string;
  userId: number | null;
  requests: number;
  /** The frames whose page is about to be replaced by the next. */
  leavingFrames: Set<HTMLIFrameElement>;
  changedAtMs: number;
  controls: Map<string, HTMLElement>;
}

function openEyes(signedOutNotice: string): void {
  if (window.parent !== window || location.protocol === 'about:') return;
  const watch: Watch = {
    path: '',
    userId: null,
    requests: 0,
    leavingFrames: new Set(),
    changedAtMs: 0,
    controls: new Map(),
  };
  watchStore(watch, signedOutNotice);
  watchActivity(watch);
  keepLinksIn();
  const eyes: Eyes = {
    look: (patienceMs) => comeToRest(watch, patienceMs).then(() => readScreen(watch)),
    aim: (name) => aimAt(watch.controls.get(name)),
    enter(name) {
      const field = watch.controls.get(name) as HTMLInputElement | undefined;
      if (!field?.isConnected) return false;
      field.focus();
      field.select();
      return true;
    },
    pick: (name, share) => pickIn(watch.controls.get(name) as HTMLSelectElement | undefined, share),
  };
  Object.assign(window, { monkey: eyes });
}

interface WatchedState {
  readonly navigator: { readonly history: { readonly pairs: string[][] } };
  readonly subscriptions: {
    readonly CurrentUser?: { readonly value?: { readonly currentUser?: { readonly id: number } | null } };
  };
}

/** Hears every action of the store, as the browser's extension for state debugging does. */
function watchStore(watch: Watch, signedOutNotice: string): void {
  const send = ({ type }: { type: string }, state: unknown) => {
    const { navigator, subscriptions } = state as WatchedState;
    watch.path = navigator.history.pairs.at(-1)?.[0] ?? '';
    watch.userId = subscriptions.CurrentUser?.value?.currentUser?.id ?? null;
    if (type === 'GLOBAL_RESET_STATE_ON_SIGNOUT') console.info(signedOutNotice);
  };
  Object.assign(window, { __REDUX_DEVTOOLS_EXTENSION__: { connect: () => ({ init() {}, send }) } });
}

function watchActivity(watch: Watch): void {
  const noteChange = () => {
    watch.changedAtMs = performance.now();
  };
  new MutationObserver(noteChange).observe(document, { childList: true, subtree: true });
  const fetchUnwatched = window.fetch;
  window.fetch = (...request) => {
    watch.requests += 1;
    return fetchUnwatched(...request).finally(() => {
      watch.requests -= 1;
      noteChange();
    });
  };
}

/**
 * Notes which frames are about to load another page: a form that was sent shows nothing of it until its answer comes.
 */
function watchFrames({ leavingFrames }: Watch): void {
  for (const frame of document.querySelectorAll('iframe')) {
    const page = frame.contentDocument && frame.contentWindow;
    if (!page || 'isWatched' in page) continue;
    Object.assign(page, { isWatched: true });
    page.addEventListener('beforeunload', () => leavingFrames.add(frame));
    frame.addEventListener('load', () => leavingFrames.delete(frame), { once: true });
  }
}

function isBusy({ requests, leavingFrames }: Watch): boolean {
  return requests > 0 || [...leavingFrames].some((frame) => frame.isConnected);
}

/** This phone has no other apps. The browser would ask what is to open a "tel:" address, and draw nothing meanwhile. */
function keepLinksIn(): void {
  HTMLAnchorElement.prototype.click = function (this: HTMLAnchorElement) {
    if (this.target !== '_blank') HTMLElement.prototype.click.call(this);
  };
}

async function comeToRest(watch: Watch, patienceMs: number): Promise<void> {
  const restMs = 25;
  const endMs = performance.now() + patienceMs;
  do {
    for (const animation of document.getAnimations()) {
      if (animation.playbackRate && animation.effect?.getComputedTiming().endTime !== Infinity) animation.finish();
    }
    watchFrames(watch);
    await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
  } while (performance.now() < endMs && (isBusy(watch) || performance.now() < watch.changedAtMs + restMs));
}

function readScreen(watch: Watch): Screen {
  const candidates = 'a[href], button, input, select, textarea, [tabindex="0"], iframe';
  const framed = [...document.querySelectorAll('iframe')].filter(isReachable);
  const elements = [document, ...framed.flatMap((frame) => frame.contentDocument ?? [])]
    .flatMap((page) => [...page.querySelectorAll<HTMLElement>(candidates)])
    .filter((element) => !element.matches(':disabled, [aria-disabled=true], [role=none], [role=presentation]'))
    // A frame of another origin keeps its controls to itself, and is pressed as one.
    .filter((element) => !(element as HTMLIFrameElement).contentDocument)
    .filter((element) => (kindOf(element) === 'field' && element === document.activeElement) || isReachable(element));
  const counts = new Map<string, number>();
  watch.controls = new Map(
    elements.map((element) => {
      const name = nameOf(element);
      const count = (counts.get(name) ?? 0) + 1;
      counts.set(name, count);
      return [count > 1 ? `${name} #${count}` : name, element];
    }),
  );
  return {
    path: watch.path,
    userId: watch.userId,
    page: readPageName(),
    controls: [...watch.controls].map(([name, element]) => ({ name, kind: kindOf(element) })),
    texts: readTexts(),
    isBlank: !showsAnything(),
    isWaiting: [...document.querySelectorAll('[role=progressbar]:not([aria-valuenow])')].some(isInSight),
    isArriving: [...document.querySelectorAll('[data-testid=touch-shield]')].some((each) => each.checkVisibility()),
    isQuiet: !isBusy(watch),
  };
}

function readTexts(): string[] {
  const texts: string[] = [];
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    if (node.nodeValue?.trim() && node.parentElement?.checkVisibility()) texts.push(node.nodeValue.trim());
  }
  return texts;
}

function readPageName(): string {
  const pages: string[] = [];
  for (let each = document.elementFromPoint(innerWidth / 2, innerHeight / 2); each; each = each.parentElement) {
    if (each.ariaLabel && each.clientHeight > innerHeight / 2) pages.push(each.ariaLabel);
  }
  return pages.at(-1) ?? '-';
}

function nameOf(element: HTMLElement): string {
  const { labels, placeholder } = element as HTMLInputElement;
  const text = element.dataset.testid || element.ariaLabel || labels?.[0]?.textContent || placeholder;
  const shown = (text || element.textContent).replace(/[^\p{L}\p{N}_-]+/gu, ' ').trim();
  return shown.slice(0, 60) || element.closest<HTMLElement>('[data-testid]')?.dataset.testid || element.localName;
}

function kindOf(element: HTMLElement): Control['kind'] {
  if (element.matches('select, input[type=date], input[type=time], input[type=range]')) return 'picker';
  const isField = element.matches('textarea, input:not([type=checkbox], [type=radio], [type=submit], [type=file])');
  return isField && !element.matches('[readonly]') ? 'field' : 'button';
}

/** Whether a finger can touch the element as it lies, or after scrolling the list in which it is out of sight. */
function isReachable(element: HTMLElement): boolean {
  if (!element.checkVisibility({ visibilityProperty: true })) return false;
  if (findTouchPoint(element)) return true;
  const { top, bottom, left, right, width, height } = element.getBoundingClientRect();
  if (width === 0 || height === 0 || getComputedStyle(element).pointerEvents === 'none') return false;
  for (let list = element.parentElement; list; list = list.parentElement) {
    const { overflowX, overflowY } = getComputedStyle(list);
    const box = list.getBoundingClientRect();
    const isBeyond =
      (/auto|scroll/.test(overflowY) && (bottom > box.bottom || top < box.top)) ||
      (/auto|scroll/.test(overflowX) && (right > box.right || left < box.left));
    if (isBeyond) return isReachable(list);
  }
  return false;
}

/** A place on the screen at which a touch goes to this element, or to something in it. */
function findTouchPoint(element: Element): Point | undefined {
  const page = element.ownerDocument;
  const { clientWidth, clientHeight } = page.documentElement;
  const box = element.getBoundingClientRect();
  const [left, top] = [Math.max(box.left, 0), Math.max(box.top, 0)];
  const [width, height] = [Math.min(box.right, clientWidth) - left, Math.min(box.bottom, clientHeight) - top];
  if (width < 2 || height < 2) return undefined;
  const frame = page.defaultView?.frameElement?.getBoundingClientRect();
  for (const share of [0.5, 0.1, 0.9]) {
    const [x, y] = [left + width * share, top + height * share];
    if (element.contains(page.elementFromPoint(x, y))) return { x: x + (frame?.left ?? 0), y: y + (frame?.top ?? 0) };
  }
  return undefined;
}

function aimAt(element: HTMLElement | undefined): Point | undefined {
  if (!element?.isConnected) return undefined;
  if (findTouchPoint(element)) return findTouchPoint(element);
  // Unlike scrollIntoView, a finger can't move a box that only clips its content.
  for (let list = element.parentElement; list; list = list.parentElement) {
    const { overflowX, overflowY } = getComputedStyle(list);
    const [own, box] = [element.getBoundingClientRect(), list.getBoundingClientRect()];
    const top = /auto|scroll/.test(overflowY) ? (own.top + own.bottom - box.top - box.bottom) / 2 : 0;
    const left = /auto|scroll/.test(overflowX) ? (own.left + own.right - box.left - box.right) / 2 : 0;
    list.scrollBy({ top, left, behavior: 'instant' });
  }
  return findTouchPoint(element);
}

function pickIn(picker: HTMLSelectElement | undefined, share: number): void {
  if (!picker?.isConnected) return;
  if (picker.options) {
    picker.selectedIndex = Math.floor(share * picker.options.length);
  } else {
    const input = picker as unknown as HTMLInputElement;
    const dayMs = 86_400_000;
    const nearMs = (input.valueAsNumber || 0) + Math.round((share - 0.8) * 40) * dayMs;
    input.valueAsNumber = { date: nearMs, time: Math.floor(share * 1440) * 60_000 }[input.type] ?? share * 100;
  }
  for (const type of ['input', 'change']) picker.dispatchEvent(new Event(type, { bubbles: true }));
}

/** Whether a text, a picture or a spinner shows, with no other page's background over it. */
function showsAnything(): boolean {
  const pictures = 'img, svg, video, canvas, iframe, input, [role=progressbar]';
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT);
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    const shown = node instanceof Element ? node.matches(pictures) : node.nodeValue?.trim();
    const element = node instanceof Element ? node : node.parentElement;
    if (shown && element && isInSight(element)) return true;
  }
  return false;
}

function isInSight(element: Element): boolean {
  return element.checkVisibility({ opacityProperty: true }) && isUncovered(element);
}

function isUncovered(element: Element): boolean {
  const { left, top, width, height } = element.getBoundingClientRect();
  if (width === 0 || height === 0) return false;
  for (const above of document.elementsFromPoint(left + width / 2, top + height / 2)) {
    if (above.contains(element) || element.contains(above)) return true;
    if (getComputedStyle(above).backgroundColor.startsWith('rgb(')) return false;
  }
  return false;
}

/** What the page says in its console when its user has been signed out. */
export const SIGNED_OUT_NOTICE = 'monkey: signed out';

export function makeEyesScript(): string {
  const seeing = [readScreen, readTexts, readPageName, nameOf, kindOf, isReachable, findTouchPoint, showsAnything];
  const functions = [
    openEyes,
    watchStore,
    watchActivity,
    watchFrames,
    isBusy,
    keepLinksIn,
    comeToRest,
    ...seeing,
    isInSight,
    isUncovered,
    aimAt,
    pickIn,
  ];
  // tsx wraps each function in a call of `__name`, also those of other scripts for the page.
  return `globalThis.__name = (named) => named; (() => { ${functions.join('\n')}; openEyes('${SIGNED_OUT_NOTICE}'); })()`;
}
