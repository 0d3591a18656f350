import { expect, test } from 'vitest';
import {
  convertDisplayNamesToIds,
  convertIdsToDisplayNames,
  filterMatches,
  getMentionsInComment,
  getSelectionStart,
  renderDisplayNameCommentText,
  replaceMentionInString,
} from '#fleet/safety/comments/mentions.ts';

const managers = [
  { id: 4, displayName: 'Ann' },
  { id: 42, displayName: 'Ann Lee' },
  { id: 7, displayName: 'Bo' },
  { id: 8, displayName: 'Bo' },
  { id: 3, displayName: 'di@x$$.org' },
];

test.each([
  ['the longest id alone counts', '@42 and @4', '@Ann Lee and @Ann', [42, 4]],
  ['digits without an "@" mention nobody', '42 me@x @9', '42 me@x @9', []],
  ['twice is twice', '@7@7!', '@Bo@Bo!', [7, 7]],
])('%s', (_, stored, shown, ids) => {
  expect(convertIdsToDisplayNames(stored, managers)).toBe(shown);
  expect(getMentionsInComment(stored, managers).map(({ id }) => id)).toEqual(ids);
});

test.each([
  ['typing on keeps a mention', '@42 h', '@Ann Lee hi', '@42 hi'],
  ['a name typed by hand is no mention', '@B', '@Bo', '@Bo'],
  ['a shortened name is none any more', '@42 hi', '@Ann Le hi', '@Ann Le hi'],
  ['a name that begins another stays itself', '@4 Lee, @42', '@Ann Lee, @Ann Lee!', '@4 Lee, @42!'],
  ['namesakes keep their ids', '@8 or @7 x', '@Bo or, @Bo x', '@8 or, @7 x'],
  ['also behind a new "@"', 'a @8 or @7', 'a@ @Bo or @Bo', 'a@ @8 or @7'],
  ['and around one that is deleted', '@7 @x @8', '@Bo x @Bo', '@7 x @8'],
  ['an e-mail address is a name too', '@3 or @8 h', '@di@x$$.org or @Bo hi', '@3 or @8 hi'],
])('%s', (_, former, shown, stored) => {
  const cursor = getSelectionStart(convertIdsToDisplayNames(former, managers), shown);
  expect(convertDisplayNamesToIds(shown, former, managers, cursor)).toBe(stored);
});

test.each([
  ['@', 1, []],
  ['to @N', 5, [4, 42]],
  ['@ann l, @b', 6, [42]],
  ['ann', 3, []],
])('"%s" with the cursor at %i offers %j', (text, cursor, ids) => {
  expect(filterMatches(text, cursor, managers).map(({ id }) => id)).toEqual(ids);
});

test.each([
  ['the beginning of the name', '@7 and @an, look', 11, '@7 and @42 , look'],
  ['the whole name', '@ann lee', 8, '@42 '],
  ['its middle', 'hi @le there', 6, 'hi @42 there'],
  ['its middle, at the end', 'hi @le', 6, 'hi @42 '],
  ['its beginning, behind an e-mail address', '@3 @an', 15, '@3 @42 '],
])('choosing a manager after typing %s', (_, stored, cursor, expected) => {
  const shown = convertIdsToDisplayNames(stored, managers);
  expect(replaceMentionInString(shown, stored, '@42 ', 'Ann Lee', cursor, managers)).toBe(expected);
});

test('in the feed the longer name forms the mention', () => {
  const pieces = renderDisplayNameCommentText('@Ann Lee@Ann, me@x', managers, (text, isMention) =>
    isMention ? `[${text}]` : text,
  );
  expect(pieces).toEqual(['[@Ann Lee]', '[@Ann]', ', me@x']);
});
