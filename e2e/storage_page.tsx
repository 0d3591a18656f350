/** The phone's storage without an app, for `device_storage.e2e.ts`. */
import { keyValueStorage } from '#device/storage/key_value_storage.ts';

const storagePage = { storage: keyValueStorage.current };
export type StoragePage = typeof storagePage;
Object.assign(globalThis, { storagePage });
