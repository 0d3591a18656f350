import type { defaultReduxState } from '#app/default_state.ts';

type Slices = typeof defaultReduxState;

/** The store's state. It follows from the table of the initial states; import it by type alone. */
export interface RootState extends Readonly<Slices> {}
