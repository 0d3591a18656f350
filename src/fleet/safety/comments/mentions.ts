/**
 * A comment has two forms. Stored, a mention is "@" and the manager's id; shown, it is "@" and his name. But for those
 * within a name, both have the same "@"s in the same order, so split at them, their parts correspond.
 */

import { greatestBy, truthyGuard } from '#core/values/lists.ts';
import type { EventSafetyManager } from '#fleet/safety/comments/activities_types.ts';

type Managers = readonly EventSafetyManager[];

/** The managers who are mentioned, one entry for each mention. */
export function getMentionsInComment(storedText: string, managers: Managers): Managers {
  return mentionsByPart(storedText, managers).filter(truthyGuard);
}

export function convertIdsToDisplayNames(storedText: string, managers: Managers): string {
  const mentions = mentionsByPart(storedText, managers);
  return storedText
    .split('@')
    .map((part, index) => {
      const manager = mentions[index];
      return manager ? manager.displayName + part.slice(String(manager.id).length) : part;
    })
    .join('@');
}

/** The stored form after an edit of the shown one. Only managers who were mentioned before can be mentioned in it. */
export function convertDisplayNamesToIds(
  shownText: string,
  formerStoredText: string,
  managers: Managers,
  cursor: number,
): string {
  const former = mentionsByPart(formerStoredText, managers);
  const candidates = longestNameFirst(former.filter(truthyGuard));
  const parts = splitShownText(shownText, candidates);
  const addedParts = parts.length - former.length;
  const editedIndex = splitShownText(shownText.slice(0, cursor), candidates).length - 1;
  return parts
    .map((part, index) => {
      if (index === 0) return part;
      // Namesakes are told apart by their places: those behind the edit have moved by the "@"s that came or went.
      const hasMoved = index > editedIndex || (index === editedIndex && addedParts > 0);
      const stoodHere = former[hasMoved ? index - addedParts : index];
      const manager = [stoodHere, ...candidates].find((each) => each && part.startsWith(each.displayName));
      return manager ? manager.id + part.slice(manager.displayName.length) : part;
    })
    .join('@');
}

/** The stored form with `replacement` for the mention that is being typed at the cursor. */
export function replaceMentionInString(
  shownText: string,
  storedText: string,
  replacement: string,
  displayName: string,
  cursor: number,
  managers: Managers,
): string {
  const parts = storedText.split('@');
  const index = splitShownText(shownText.slice(0, cursor), getMentionsInComment(storedText, managers)).length - 1;
  const fromMention = parts.slice(index).join('@');
  const typedLength = findFirstDiffInStrings(fromMention.toLowerCase(), displayName.toLowerCase());
  const before = parts.slice(0, index).join('@') + replacement;
  if (typedLength === -1) return before;
  // The typed word is from the middle of the name, and goes.
  return before + (typedLength === 0 ? fromMention.replace(/^[^ ]* ?/, '') : fromMention.slice(typedLength));
}

/** The managers whom the menu offers. */
export function filterMatches(text: string, cursor: number, managers: Managers): Managers {
  const typed = getLastAtString(text, cursor).toLowerCase();
  return typed ? managers.filter(({ displayName }) => displayName.toLowerCase().includes(typed)) : [];
}

/** What stands between the last "@" before the cursor and the cursor. */
export function getLastAtString(text: string, cursor: number): string {
  return text.slice(0, cursor).split('@').slice(1).at(-1) ?? '';
}

/** The field doesn't report its cursor, so it is estimated, as after an edit of one character. */
export function getSelectionStart(textBefore: string, textAfter: string): number {
  const position = findFirstDiffInStrings(textAfter, textBefore);
  if (position === -1 || textBefore === '') return textAfter.length;
  return textBefore.length > textAfter.length ? position : position + 1;
}

/** -1 for equal texts. */
export function findFirstDiffInStrings(a: string, b: string): number {
  if (a === b) return -1;
  let position = 0;
  while (a[position] === b[position]) position++;
  return position;
}

/** The shown form in pieces, each a mention or the text between two. */
export function renderDisplayNameCommentText<Piece>(
  shownText: string,
  managers: Managers,
  renderPiece: (text: string, isMention: boolean, index: number) => Piece,
): Piece[] {
  const mentions = longestNameFirst(managers).map(({ displayName }) => `@${displayName}`);
  const pieces: Piece[] = [];
  const add = (text: string, isMention: boolean) => text && pieces.push(renderPiece(text, isMention, pieces.length));
  let plainFrom = 0;
  for (let at = shownText.indexOf('@'); at !== -1; at = shownText.indexOf('@', Math.max(at + 1, plainFrom))) {
    const mention = mentions.find((each) => shownText.startsWith(each, at));
    if (!mention) continue;
    add(shownText.slice(plainFrom, at), false);
    add(mention, true);
    plainFrom = at + mention.length;
  }
  add(shownText.slice(plainFrom), false);
  return pieces;
}

/** The manager with whose id each part of the stored form begins. Where one id begins another, the longer is meant. */
function mentionsByPart(storedText: string, managers: Managers): readonly (EventSafetyManager | undefined)[] {
  return storedText.split('@').map((part, index) => {
    const named = index === 0 ? [] : managers.filter(({ id }) => part.startsWith(String(id)));
    return greatestBy(named, ({ id }) => id);
  });
}

function longestNameFirst(managers: Managers): Managers {
  return managers.toSorted((a, b) => b.displayName.length - a.displayName.length);
}

const AT_SIGN_IN_NAME = '\0';

/**
 * Splits the shown text into parts that correspond to the stored form's. A manager who has given no name is called by
 * his e-mail address, whose own "@" begins no part.
 */
function splitShownText(shownText: string, mentioned: Managers): readonly string[] {
  const sealed = mentioned.reduce(
    (text, { displayName: name }) => text.replaceAll(`@${name}`, () => `@${name.replaceAll('@', AT_SIGN_IN_NAME)}`),
    shownText,
  );
  return sealed.split('@').map((part) => part.replaceAll(AT_SIGN_IN_NAME, '@'));
}
