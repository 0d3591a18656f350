/** Names and lists as the inspection reports print them. */

/** One item stands alone; more are numbered, a line each. */
export function enumerate(items: readonly string[]): string {
  if (items.length <= 1) return items.join('');
  return items.map((item, index) => `${index + 1}) ${item}`).join('\n');
}

/** A comma means that the last name comes first: "Doe, John". */
export function getLastName(name: string): string | undefined {
  return name.includes(',') ? splitAndCondenseNameParts(name)[0] : name.trim().split(' ').at(-1);
}

export function getFirstName(name: string): string | undefined {
  return name.includes(',') ? splitAndCondenseNameParts(name)[1] : name.trim().split(' ')[0];
}

export function splitAndCondenseNameParts(name: string): string[] {
  return name.replaceAll(',', ' ').split(' ').filter(Boolean);
}
