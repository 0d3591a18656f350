/** "SLEEPER BERTH" becomes "Sleeper Berth"; what follows an apostrophe is no new word. */
export function getTitleCaseFromUpperCase(text: string): string {
  return text.replace(
    /\p{L}[\p{L}\p{M}\p{N}'’]*/gu,
    (word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase(),
  );
}
