import type { RootState } from '#app/root_state.ts';
import type { Store } from '#core/store/store.ts';

/** Calls `onChange` after every update that changes the selected value, never at first. The returned function ends it. */
export function watchChanges<V>(
  store: Store,
  select: (state: RootState) => V,
  onChange: (current: V, previous: V) => void,
): () => void {
  let previous = select(store.getState());
  return store.watch((state) => {
    const current = select(state);
    if (Object.is(current, previous)) return;
    const before = previous;
    previous = current;
    onChange(current, before);
  });
}
