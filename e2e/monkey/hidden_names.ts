/** The names that the texts hold as whole words: "Unit 10" doesn't stand in "Unit 101". */
export function findNames(names: readonly string[], texts: readonly string[]): readonly string[] {
  return names.filter((name) => texts.some((text) => hasWords(text, name)));
}

function hasWords(text: string, words: string): boolean {
  const at = text.indexOf(words);
  return at !== -1 && !/[\p{L}\p{N}]/u.test(`${text[at - 1] ?? ''}${text[at + words.length] ?? ''}`);
}
