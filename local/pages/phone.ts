/** The phone around an app: its size on this window, its back key, and the way out of it. */

import { isDriverApp } from '#core/build/app_identity.ts';
import type { NotificationTap } from '#device/network/phone_host_protocol.ts';
import { backKeyMessage, leaveAppMessage } from '#device/network/phone_host_protocol.ts';
import { drawNotifications } from '#device/notifications/notification_cards.ts';
import { startTruckPanel } from './truck_panel.ts';

const PHONE_HEIGHT = 872;
const PHONE_WIDTH = 418;
/** For the truck's panel at its narrowest, the back key and what lies between. */
const ROOM_BESIDE = 364;
const MARGIN = 24;

const screen = document.querySelector<HTMLIFrameElement>('#screen');
const main = document.querySelector('main');
const name = document.querySelector('#app-name');
const truckPanel = document.querySelector<HTMLElement>('#truck');
const bundleId = location.pathname.split('/')[2] ?? '';

function fit(): void {
  if (!main) return;
  const fitsHeight = (main.clientHeight - 2 * MARGIN) / PHONE_HEIGHT;
  const fitsWidth = truckPanel?.clientWidth ? (main.clientWidth - ROOM_BESIDE) / PHONE_WIDTH : 1;
  main.style.setProperty('--scale', String(Math.min(1, fitsHeight, fitsWidth)));
}

function pressBack(): void {
  screen?.contentWindow?.postMessage(backKeyMessage, location.origin);
}

function leave(): void {
  location.replace('/');
}

new ResizeObserver(fit).observe(document.body);
document.querySelector('#back')?.addEventListener('click', pressBack);
document.querySelector('#faults')?.setAttribute('href', `/local/faults?bundleId=${encodeURIComponent(bundleId)}`);

const tray = document.querySelector<HTMLElement>('#notifications');
const drawNotification =
  tray &&
  drawNotifications(tray, (id) => {
    screen?.contentWindow?.postMessage(
      { type: 'phone:notification_tapped', id } satisfies NotificationTap,
      location.origin,
    );
  });

if (truckPanel && isDriverApp(bundleId)) startTruckPanel(truckPanel, bundleId);

addEventListener('message', ({ origin, data }) => {
  if (origin !== location.origin) return;
  if (data === leaveAppMessage) leave();
  else if (/^phone:(notify|remove_notifications?)$/.test(data?.type)) drawNotification?.(data);
});

screen?.addEventListener('load', () => {
  document.title = screen.contentDocument?.title ?? '';
  if (name) name.textContent = document.title;
});
// The app's page reads its own settings, "?os=ios" for one, from the same query.
if (screen) screen.src = `/app/${bundleId}${location.search}`;
// A link opens once, also where this page is loaded anew.
const address = new URL(location.href);
address.searchParams.delete('link');
history.replaceState(null, '', address);
