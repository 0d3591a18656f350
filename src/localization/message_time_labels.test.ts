/*
 * Checks the wording of a message's age at the edges between its steps.
 */
import { expect, test } from 'vitest';
import { createDriverMessageSentAtTimeLabel } from '#localization/message_time_labels.ts';

// Times without an offset are local. Age under an hour goes before the calendar: 40 minutes across
// midnight isn't "Yesterday". A sending time after the reading time counts as just now.
test.each([
  ['2024-06-03T12:05', '2024-06-03T12:00', 'Just now'],
  ['2024-06-03T11:59:01', '2024-06-03T12:00', 'Just now'],
  ['2024-06-02T23:40', '2024-06-03T00:20', '40 minutes ago'],
  ['2024-06-03T11:00', '2024-06-03T12:00', 'Today, 11:00 AM'],
  ['2024-06-02T00:00', '2024-06-03T23:00', 'Yesterday, 12:00 AM'],
  ['2024-06-01T23:59', '2024-06-03T00:00', 'Jun 1, 11:59 PM'],
  ['2023-12-31T20:00', '2024-01-01T08:00', 'Dec 31, 2023 8:00 PM'],
])('sent at %s and read at %s: "%s"', (sent, read, label) => {
  expect(createDriverMessageSentAtTimeLabel(new Date(sent).getTime(), 'en-us', new Date(read).getTime())).toBe(label);
});
