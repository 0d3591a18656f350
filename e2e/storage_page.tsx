/** The phone's storage without an app, for `device_storage.e2e.ts`. */
import { deviceFiles } from '#device/storage/files.ts';
import { keyValueStorage } from '#device/storage/key_value_storage.ts';

const storagePage = { files: deviceFiles.current, storage: keyValueStorage.current };
export type StoragePage = typeof storagePage;
Object.assign(globalThis, { storagePage });
