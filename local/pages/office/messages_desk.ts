/*
 * Lets the office write to a driver and read the conversation, newest message first. The form is
 * built once on opening, and the returned function redraws only the list below it, so a half-typed
 * message survives.
 */
import type { Desk } from './desk.ts';
import { drawOnChange, element, formatOfficeTime, pullLever } from './desk.ts';

export const messagesDesk: Desk = {
  name: 'messages',
  title: 'Messages',
  open(place, { driver: { id: driverId, name }, act }) {
    const text = element('textarea', { required: true, rows: 2, cols: 50, ariaLabel: `Message to ${name}` });
    // The box is cleared only once the lever has succeeded, so a message that failed stays there
    // to be sent again.
    const send = async () => {
      await pullLever('writeToDriver', { driverId, text: text.value });
      text.value = '';
    };
    const onsubmit = (event: Event) => {
      event.preventDefault();
      void act(send());
    };
    const channel = element('dl', { className: 'lines' });
    place.append(
      element(
        'article',
        {},
        element('h2', {}, `Write to ${name}`),
        element('form', { onsubmit }, text, element('button', {}, 'Send')),
        channel,
      ),
    );

    return async () =>
      drawOnChange(channel, await pullLever('readMessages', { driverId }), ({ messages, driverReadAtMs }) =>
        messages.toReversed().flatMap(({ createdAtMs, senderName, senderUserId, messageBody }) => {
          // Equal times count as read: created at 500 and read up to 500 gives "Read".
          const mark = createdAtMs <= driverReadAtMs ? 'Read' : 'Unread';
          return [
            element('dt', {}, `${senderName}\n${formatOfficeTime(createdAtMs)}`),
            element('dd', {}, messageBody, ...(senderUserId ? [element('span', { className: 'note' }, mark)] : [])),
          ];
        }),
      );
  },
};
