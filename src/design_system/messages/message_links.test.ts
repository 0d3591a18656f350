/*
 * Checks how a message text is split into plain parts and links.
 */
import { expect, test } from 'vitest';
import { formatMessageWithLinks } from '#design_system/messages/message_links.ts';

test.each([
  ['see example.com', 'see| |example.com>http://example.com| |'],
  ['https://example.com/a?b=c now', '|https://example.com/a?b=c>https://example.com/a?b=c| |now'],
  ['example.COM a.bc file.toolongs', 'example.COM a.bc file.toolongs'],
  ['one\r\n\ntwo', 'one|\n||\n|two'],
])('%j has the parts %j', (text, parts) => {
  // Parts are joined with '|' and a link follows its text after '>', so an empty part shows as
  // nothing between or after the bars.
  expect(
    formatMessageWithLinks(text)
      .map(({ text, link }) => (link ? `${text}>${link}` : text))
      .join('|'),
  ).toBe(parts);
});
