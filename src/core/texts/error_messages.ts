/** What an error says; anything can be thrown, or come as the reason of a failed promise. */
export function messageOf(error: unknown): string {
  return error instanceof Error ? error.message : String(error);
}
