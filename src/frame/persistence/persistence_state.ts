/** "loaded" also after a load that failed: the app then runs with its initial state. */
export type PersistenceState = 'loading' | 'loaded';

export const initialPersistenceState: PersistenceState = 'loading';

export const mockPersistenceState: PersistenceState = 'loaded';
