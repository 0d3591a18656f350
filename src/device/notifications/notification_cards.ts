/** Draws notifications: beside the phone on the page that frames it, and over the app where it has the screen to itself. */
import './notification_cards.css';
import type { NotificationRequest } from '#device/network/phone_host_protocol.ts';

/** Answers each request by changing the cards in `tray`, newest first. */
export function drawNotifications(
  tray: HTMLElement,
  onTap: (id: string) => void,
): (request: NotificationRequest) => void {
  const cards = new Map<string, HTMLElement>();
  tray.classList.add('phone-notifications');
  tray.setAttribute('role', 'log');
  tray.setAttribute('aria-label', 'Notifications');

  function remove(id: string): void {
    cards.get(id)?.remove();
    cards.delete(id);
  }

  function add(id: string, title: string, body: string): void {
    const open = makeElement('button', '', makeElement('strong', title), makeElement('span', body));
    open.onclick = () => {
      remove(id);
      onTap(id);
    };
    const close = makeElement('button', '×');
    close.setAttribute('aria-label', 'Dismiss');
    close.onclick = () => remove(id);
    const card = makeElement('div', '', open, close);
    // Only a card that lies over the app has an animation, at whose end it is gone.
    card.onanimationend = () => remove(id);
    cards.set(id, card);
    tray.prepend(card);
  }

  return (request) => {
    for (const id of request.type === 'phone:remove_notifications' ? [...cards.keys()] : [request.id]) remove(id);
    if (request.type === 'phone:notify') add(request.id, request.title, request.body);
  };
}

function makeElement(tag: keyof HTMLElementTagNameMap, text: string, ...children: HTMLElement[]): HTMLElement {
  const element = document.createElement(tag);
  element.append(text, ...children);
  return element;
}
