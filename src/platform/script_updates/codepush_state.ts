import type { LocalPackage, RemotePackage } from '#device/system/update_service.ts';
import type { FieldRules } from '#frame/persistence/restored_values.ts';
import { isFiniteNumber, notRestored } from '#frame/persistence/restored_values.ts';

export interface GlobalCodepushState {
  /** Found on the server, and not downloaded yet. */
  readonly remotePackage?: RemotePackage | undefined;
  /** Downloaded, and waiting to be installed. */
  readonly localPackage?: LocalPackage | undefined;
  /** Device time of the last request for a check. */
  readonly lastFetchMs?: number | undefined;
  /** From the request on, which is before the first report of progress. */
  readonly isDownloading?: boolean | undefined;
  /** Whole percent. */
  readonly downloadProgress?: number | undefined;
  readonly isInstalling?: boolean | undefined;
}

export const initialGlobalCodepushState: GlobalCodepushState = {};

export const mockCodepushLocalPackage: LocalPackage = {
  packageHash: 'mock-local-hash',
  appVersion: '1.0.0',
  install: async () => {},
};

export const mockCodepushRemotePackage: RemotePackage = {
  packageHash: 'mock-remote-hash',
  appVersion: '1.0.0',
  downloadUrl: 'https://updates.example/mock-remote-hash',
  download: async () => mockCodepushLocalPackage,
};

export const mockGlobalCodepushStateForStore: GlobalCodepushState = {
  remotePackage: mockCodepushRemotePackage,
  lastFetchMs: 10,
};

export const mockGlobalCodepushState: GlobalCodepushState = {
  ...mockGlobalCodepushStateForStore,
  localPackage: mockCodepushLocalPackage,
  downloadProgress: 50,
};

export const globalCodepushRules: FieldRules<GlobalCodepushState> = {
  remotePackage: notRestored,
  localPackage: notRestored,
  lastFetchMs: isFiniteNumber,
  isDownloading: notRestored,
  downloadProgress: notRestored,
  isInstalling: notRestored,
};
