import { createContext } from 'react';
import type { Store } from '#core/store/store.ts';

/**
 * The store from which the parts of a sample page read what its own samples don't name. Undefined for the gallery's own
 * store.
 */
export const SampleStoreContext = createContext<Store | undefined>(undefined);
