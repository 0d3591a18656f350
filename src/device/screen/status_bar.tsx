import { useLayoutEffect, useState } from 'react';
import { makeService } from '#device/service.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceClock } from '#device/time/clock.ts';

export type StatusBarStyle = 'default' | 'light-content' | 'dark-content';

/** What a part of the app wants of the bar with the phone's time and signal; what is left out stays as it was. */
export interface StatusBarLook {
  readonly barStyle?: StatusBarStyle | undefined;
  readonly backgroundColor?: string | undefined;
  readonly isHidden?: boolean | undefined;
}

export interface StatusBarWish {
  change(look: StatusBarLook): void;
  withdraw(): void;
}

export interface StatusBarControl {
  /** How much of the app's screen lies under the bar. */
  readonly height: number;
  /** Of several wishes the one made last holds. */
  wish(): StatusBarWish;
}

export function joinLooks(looks: Iterable<StatusBarLook>): StatusBarLook {
  const joined: Record<string, unknown> = {};
  for (const look of looks) {
    for (const [name, value] of Object.entries(look)) if (value !== undefined) joined[name] = value;
  }
  return joined;
}

const DRAWN_HEIGHT = 44;
const MINUTE_MS = 60_000;

const drawnBar = `
<div style="position: fixed; inset: 0 0 auto; height: ${DRAWN_HEIGHT}px; z-index: 2147483646; pointer-events: none"></div>
<div style="position: fixed; inset: 0 0 auto; height: ${DRAWN_HEIGHT}px; z-index: 2147483647; pointer-events: none;
  display: flex; align-items: center; justify-content: space-between; padding: 4px 26px 0; box-sizing: border-box;
  font: 600 15px system-ui, sans-serif">
  <time></time>
  <svg width="62" height="14" viewBox="0 0 62 14" fill="currentColor">
    <path d="M0 9h3v4H0zM5 6h3v7H5zM10 3h3v10h-3zM15 0h3v13h-3zM30 13l-8-9a12 12 0 0 1 16 0z" />
    <rect x="43.5" y="1.5" width="15" height="10" rx="2.5" fill="none" stroke="currentColor" />
    <path d="M45 3h10v7H45zM60 5h1.5v3H60z" />
  </svg>
</div>`;

/** The phone that is drawn around the app's frame has no bar of its own; a real phone has one. */
function isPhoneDrawn(): boolean {
  return window.parent !== window && !window.matchMedia('(pointer: coarse)').matches;
}

function drawBar(): (look: StatusBarLook) => void {
  const bar = document.createElement('div');
  bar.ariaHidden = 'true';
  bar.innerHTML = drawnBar;
  document.body.append(bar);
  const [ground, content] = bar.querySelectorAll('div');
  const time = bar.querySelector('time');

  const showTime = () => {
    const nowMs = deviceClock.current.nowMs();
    if (time) time.textContent = new Date(nowMs).toLocaleTimeString([], { hour: 'numeric', minute: '2-digit' });
    deviceClock.current.setTimeout(showTime, MINUTE_MS - (nowMs % MINUTE_MS));
  };
  showTime();

  return ({ barStyle = 'default', backgroundColor, isHidden = false }) => {
    bar.hidden = isHidden;
    if (!ground || !content) return;
    // The bar of an iPhone has no colour of its own.
    ground.style.background = deviceIdentity.current.operatingSystem === 'android' ? (backgroundColor ?? '') : '';
    content.style.color = barStyle === 'dark-content' ? '#000' : '#fff';
    // Without a wish the letters are the opposite of what lies under them.
    content.style.mixBlendMode = barStyle === 'default' ? 'difference' : '';
  };
}

function makeBrowserStatusBar(): StatusBarControl {
  const wishes = new Map<symbol, StatusBarLook>();
  const draw = isPhoneDrawn() ? drawBar() : undefined;
  const update = () => draw?.(joinLooks(wishes.values()));
  update();
  return {
    height: draw ? DRAWN_HEIGHT : 0,
    wish() {
      const id = Symbol('wish');
      wishes.set(id, {});
      return {
        change(look) {
          wishes.set(id, look);
          update();
        },
        withdraw() {
          wishes.delete(id);
          update();
        },
      };
    },
  };
}

export const statusBar = makeService<StatusBarControl>(makeBrowserStatusBar);

/** Draws nothing; while it is there the phone's bar looks like this. */
export function StatusBar({ barStyle, backgroundColor, isHidden }: StatusBarLook): null {
  const [wish, setWish] = useState<StatusBarWish>();
  useLayoutEffect(() => {
    const made = statusBar.current.wish();
    setWish(made);
    return () => made.withdraw();
  }, []);
  useLayoutEffect(() => {
    wish?.change({ barStyle, backgroundColor, isHidden });
  }, [wish, barStyle, backgroundColor, isHidden]);
  return null;
}
