/** What the text page shows and accepts. A limit or minimum of 0 counts as none. */

interface TextLimits {
  readonly characterLimit?: number | undefined;
  readonly characterMin?: number | undefined;
}

/** The characters that the counter counts; whether a text is accepted goes by its whole length. */
export function countCharacters(text: string, ignoresLeadingBlanks: boolean | undefined): number {
  return (ignoresLeadingBlanks ? text.trimStart() : text).length;
}

export function isWithinLimits({ length }: string, { characterLimit, characterMin }: TextLimits): boolean {
  return length >= (characterMin || 0) && length <= (characterLimit || Number.POSITIVE_INFINITY);
}

/** Those that contain what has been typed so far; the one that is typed already is no help. */
export function matchingSuggestions(text: string, suggestions: readonly string[]): readonly string[] {
  const typed = text.toLowerCase();
  return suggestions.filter((suggestion) => suggestion !== text && suggestion.toLowerCase().includes(typed));
}
