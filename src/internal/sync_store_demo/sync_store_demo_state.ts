/** The demo gateway's name; null while none is known. */
export type InternalSyncStoreDemoState = string | null;

export const initialInternalSyncStoreDemoState: InternalSyncStoreDemoState = null;

export const mockInternalSyncStoreDemoState: InternalSyncStoreDemoState = 'Demo gateway';
