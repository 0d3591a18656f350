import { createContext } from 'react';
import type { Store } from '#core/store/store.ts';

/** What the parts of a sample page read that its own samples don't name. Nothing: the gallery's own store. */
export const SampleStoreContext = createContext<Store | undefined>(undefined);
