/*
 * Checks both outcomes of copying a link: whether the clipboard resolves or rejects, exactly one
 * banner is dispatched, with the matching title.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { deviceClipboard } from '#device/system/clipboard.ts';
import { copyLink } from '#workforce_video/deep_links/share_commands.ts';

test.each([
  ['Link copied!', () => Promise.resolve()],
  ['Oops! Something went wrong.', () => Promise.reject(new Error('Not allowed'))],
])('a banner follows the clipboard’s answer: %s', async (title, setText) => {
  // `replace` gives back the function that undoes it, run when the case ends.
  onTestFinished(deviceClipboard.replace({ setText }));
  const dispatch = vi.fn();
  await copyLink('https://cloud.example/o/1', dispatch);
  expect(dispatch.mock.calls).toMatchObject([[{ payload: { content: { key: 'banner', title } } }]]);
});
