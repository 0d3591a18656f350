/** Changes that wait to be sent, the documents they were made for, and the sessions that they are sent with. */
export const storedKeysOfUnsentChanges: readonly string[] = ['globalCookie', 'mutationDocuments', 'pendingActions'];

/** The device's name for what is stored under a key of the installed app's stored forms. */
export function storageKeyOf(key: string): string {
  return `STATE_${key}`;
}

/** A start that doesn't find the current code under it clears the storage. */
export const PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY = 'persistence_version_code';
