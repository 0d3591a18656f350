/** A package of the update service; it carries more than the program reads. */
export interface CodepushPackage {
  readonly packageHash: string;
}

export interface CodepushRemotePackage extends CodepushPackage {
  readonly downloadUrl: string;
  readonly appVersion: string;
}

export interface GlobalCodepushState {
  readonly remotePackage?: CodepushRemotePackage | undefined;
  readonly localPackage?: CodepushPackage | undefined;
  readonly lastFetchMs?: number | undefined;
  /** Whole percent. */
  readonly downloadProgress?: number | undefined;
  readonly isInstalling?: boolean | undefined;
}

export const initialGlobalCodepushState: GlobalCodepushState = {};
