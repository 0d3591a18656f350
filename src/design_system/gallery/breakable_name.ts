const longestOnOneLine = 24;

/** Lets a long name go on in the next line between two of its words. */
export function breakableName(name: string): string {
  return name.length > longestOnOneLine ? name.replaceAll(/(?<=[a-z])(?=[A-Z])/g, '\u200B') : name;
}
