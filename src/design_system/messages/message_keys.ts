interface Stamped {
  readonly senderName: string;
  readonly createdAtMs: number;
}

export function nameOfMessage({ senderName, createdAtMs }: Stamped): string {
  return `${senderName}-${createdAtMs}`;
}

/** For a list, the oldest first. The office stamps whole seconds, so sender and time alone may not tell two apart. */
export function withMessageKeys<M extends Stamped>(messages: readonly M[]): (M & { readonly listKey: string })[] {
  const counts = new Map<string, number>();
  return messages.map((message) => {
    const name = nameOfMessage(message);
    const earlier = counts.get(name) ?? 0;
    counts.set(name, earlier + 1);
    return { ...message, listKey: earlier === 0 ? name : `${name}-${earlier}` };
  });
}
