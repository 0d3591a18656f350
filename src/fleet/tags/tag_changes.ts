interface TagChange {
  readonly former: readonly number[];
  readonly picked: readonly number[];
  /** The vehicle's own tags by now. */
  readonly current: readonly number[];
}

/** The backend takes a vehicle's tags whole: what a colleague has given or taken since the change began stays so. */
export function applyTagChange({ former, picked, current }: TagChange): readonly number[] {
  const kept = current.filter((id) => picked.includes(id) || !former.includes(id));
  const added = picked.filter((id) => !former.includes(id));
  return [...new Set([...kept, ...added])];
}
