import { createContext } from 'react';

/**
 * True around a sample of the gallery, which leaves the phone alone: it stays inside its parent, takes neither the back
 * button nor the focus, and loads no web page. Nobody would close it, and no server stands behind it.
 */
export const IsSampleContext = createContext(false);
