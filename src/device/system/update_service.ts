import type { DownloadProgress } from '#device/network/http.ts';
import { deviceHttp } from '#device/network/http.ts';
import { makeService } from '#device/service.ts';
import { changeTable, closeAppDatabase, readOne } from '#device/storage/app_database.ts';
import { leaveStartHint, readStartHint } from '#device/storage/start_hints.ts';
import { deviceClock } from '#device/time/clock.ts';
import { withTimeLimit } from '#device/time/time_limit.ts';
import { buildRecord } from './build_record.ts';
import { deviceIdentity } from './identity.ts';

/** What the service's records say of a package: the program reads no more than this. */
interface PackageFacts {
  /** SHA-256 of the package's content, in hexadecimal digits. */
  readonly packageHash: string;
  /** The installed app's version that the package was made for. */
  readonly appVersion: string;
}

/** A newer package on the server. */
export interface RemotePackage extends PackageFacts {
  readonly downloadUrl: string;
  /** Gives the package only after its content has proved to be what the server announced. */
  download(onProgress: (progress: DownloadProgress) => void): Promise<LocalPackage>;
}

/** When an installed package takes effect. */
export type InstallMode = 'onNextRestart';

/** A package on the phone, ready to be installed. */
export interface LocalPackage extends PackageFacts {
  install(mode: InstallMode): Promise<void>;
}

export interface UpdateOptions {
  /** Where the service answers: the origin and the path of its check. */
  readonly checkUrl: string;
  readonly mandatoryInstallMode: InstallMode;
  /** When a package that was rolled back may be tried again. */
  readonly rollbackRetry: { readonly minIntervalHours: number; readonly maxAttempts: number };
}

/** What the service found when the running bundle said that it had started. */
export interface RunningBundleReport {
  readonly status: 'unchanged' | 'updated' | 'rolledBack';
  readonly packageHash?: string;
}

/** Replaces the app's script bundle without a new release of the app. It does nothing by itself. */
export interface UpdateService {
  configure(options: UpdateOptions): void;
  /** At the start: runs the installed package. False when there is none, so that the app's own program has to run. */
  runPackage(): Promise<boolean>;
  /** A guess, known without asking the disk: whether `runPackage` will find one. */
  isPackageLikely(): boolean;
  /** Whether this very program came in a package. */
  isRunningPackage(): boolean;
  checkForUpdate(deploymentKey: string): Promise<RemotePackage | undefined>;
  /** Whether the next start will run another package than this one. */
  isPackageWaiting(): Promise<boolean>;
  /** Says that the running bundle has started. One that never says so is rolled back at the next start. */
  notifyAppReady(): Promise<RunningBundleReport>;
  /** Starts the script bundle anew, at once. */
  restartApp(): void;
}

declare global {
  interface Window {
    /** Told by the program that starts a package to the one inside, which shares nothing else with it. */
    __runsPackage?: boolean;
  }
}

const HOUR_MS = 3_600_000;

interface StoredPackage extends PackageFacts {
  readonly content: string;
}

interface Rollback {
  readonly attempts: number;
  readonly lastAtMs: number;
}

/** What the phone keeps about packages, as one record, so that a start never meets half a change. */
interface StoredPackages {
  readonly running?: StoredPackage & { readonly hasStarted: boolean };
  /** What ran well before `running`. */
  readonly former?: StoredPackage;
  readonly waiting?: StoredPackage;
  readonly rollbacks: Readonly<Record<string, Rollback>>;
  /** Told to the next bundle that says it has started. */
  readonly news?: RunningBundleReport;
}

const noPackages: StoredPackages = { rollbacks: {} };

/** A record that is damaged or can't be read counts as none, and the next package takes its place. */
async function readPackages(): Promise<StoredPackages> {
  const stored = await readOne<StoredPackages>('script_packages', 'packages').catch(() => undefined);
  return stored?.rollbacks ? stored : noPackages;
}

function writePackages(packages: StoredPackages): Promise<void> {
  leaveStartHint('scriptPackage', packages.running || packages.waiting ? 'installed' : 'none');
  return changeTable('script_packages', (store) => store.put(packages, 'packages'));
}

function without<K extends keyof StoredPackages>(packages: StoredPackages, ...keys: K[]): Omit<StoredPackages, K> {
  const rest = { ...packages };
  for (const key of keys) delete rest[key];
  return rest;
}

/** The server offers nothing newer than what runs: this one was taken back before its start. */
async function dropWaiting({ packageHash }: StoredPackage): Promise<void> {
  const packages = await readPackages();
  if (packages.waiting?.packageHash === packageHash) await writePackages(without(packages, 'waiting'));
}

/** A disk that gives no answer for so long counts as one that holds no package. */
const DISK_PATIENCE_MS = 10_000;

/** The package to run at this start, once the disk knows of it: one whose start isn't noted could never be rolled back. */
async function preparePackage(): Promise<StoredPackage | undefined> {
  const stored = await readPackages();
  const packages = packagesAtStart(stored, deviceIdentity.current.nativeVersion, deviceClock.current.nowMs());
  if (packages !== stored) await writePackages(packages);
  return packages.running;
}

/** A package may fail after many good starts: its text on the disk was damaged, or it can't read what it has kept itself. */
async function noteFailedStart(): Promise<void> {
  const packages = await readPackages();
  if (packages.running) await writePackages({ ...packages, running: { ...packages.running, hasStarted: false } });
}

/** What runs at this start: a waiting package takes its place, one that never started well gives way to the former. */
export function packagesAtStart(packages: StoredPackages, appVersion: string, nowMs: number): StoredPackages {
  const { running, former, waiting } = packages;
  if (waiting?.appVersion === appVersion) {
    const lastGood = running?.hasStarted ? running : former;
    return {
      ...without(packages, 'running', 'former', 'waiting'),
      running: { ...waiting, hasStarted: false },
      ...(lastGood && { former: lastGood }),
      news: { status: 'updated', packageHash: waiting.packageHash },
    };
  }
  // A new release of the app brings a newer program than any package made for the former one.
  if (running && running.appVersion !== appVersion) return { rollbacks: packages.rollbacks };
  if (running && !running.hasStarted) return rolledBack(packages, running.packageHash, nowMs);
  return packages;
}

function rolledBack(packages: StoredPackages, packageHash: string, nowMs: number): StoredPackages {
  const attempts = (packages.rollbacks[packageHash]?.attempts ?? 0) + 1;
  return {
    ...without(packages, 'running', 'former'),
    ...(packages.former && { running: { ...packages.former, hasStarted: true } }),
    rollbacks: { ...packages.rollbacks, [packageHash]: { attempts, lastAtMs: nowMs } },
    news: { status: 'rolledBack', packageHash },
  };
}

export function mayOffer(
  packages: StoredPackages,
  packageHash: string,
  retry: UpdateOptions['rollbackRetry'],
  nowMs: number,
): boolean {
  if (packages.running?.packageHash === packageHash || packages.waiting?.packageHash === packageHash) return false;
  const rollback = packages.rollbacks[packageHash];
  if (!rollback) return true;
  return rollback.attempts <= retry.maxAttempts && nowMs - rollback.lastAtMs >= retry.minIntervalHours * HOUR_MS;
}

interface Announcement extends PackageFacts {
  readonly downloadUrl: string;
  /** Base64 of the signature over the content. */
  readonly signature?: string;
}

/** The server's answer: {"update": null}, or the newer package. */
function readAnnouncement(answer: unknown): Announcement | undefined {
  const update = (answer as { update?: Partial<Record<keyof Announcement, unknown>> | null } | null)?.update;
  if (!update) return undefined;
  const { packageHash, appVersion, downloadUrl, signature } = update;
  if (typeof packageHash !== 'string' || typeof appVersion !== 'string' || typeof downloadUrl !== 'string') {
    throw new Error('The update service announced a package without its hash, version or address');
  }
  return { packageHash, appVersion, downloadUrl, ...(typeof signature === 'string' && { signature }) };
}

function fromBase64(text: string): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
}

/** Downloaded code runs with every right of the app, so nothing unproved is ever kept. A build without a key compares the hash alone. */
export async function checkContent(
  content: Uint8Array<ArrayBuffer>,
  announced: Pick<Announcement, 'packageHash' | 'signature'>,
): Promise<void> {
  const digest = new Uint8Array(await crypto.subtle.digest('SHA-256', content));
  const hash = Array.from(digest, (byte) => byte.toString(16).padStart(2, '0')).join('');
  if (hash !== announced.packageHash.toLowerCase()) throw new Error("The package's content does not match its hash");
  const { updateSigningKey } = buildRecord.current;
  if (!updateSigningKey) return;
  const algorithm = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
  const key = await crypto.subtle.importKey('spki', fromBase64(updateSigningKey), algorithm, false, ['verify']);
  const signature = fromBase64(announced.signature ?? '');
  if (!(await crypto.subtle.verify(algorithm, key, signature, content))) {
    throw new Error('The package is not signed with the key of this app');
  }
}

function restartApp(): void {
  window.location.reload();
}

function makeBrowserUpdateService(): UpdateService {
  let options: UpdateOptions | undefined;

  function configured(): UpdateOptions {
    if (!options) throw new Error('The update service has not been configured');
    return options;
  }

  async function download(
    announced: Announcement,
    onProgress: (progress: DownloadProgress) => void,
  ): Promise<LocalPackage> {
    const { packageHash, appVersion } = announced;
    const response = await deviceHttp.current.openRequest('GET', announced.downloadUrl).send({ onProgress });
    if (!response.ok) throw new Error(`The package's download was answered with status ${response.status}`);
    const content = new Uint8Array(await response.arrayBuffer());
    await checkContent(content, announced);
    return {
      packageHash,
      appVersion,
      async install() {
        const waiting = { packageHash, appVersion, content: new TextDecoder().decode(content) };
        await writePackages({ ...(await readPackages()), waiting });
      },
    };
  }

  return {
    configure(given) {
      options = given;
    },
    async runPackage() {
      // The app starts from a broken or full disk too, with its own program.
      const preparation = withTimeLimit(preparePackage(), DISK_PATIENCE_MS, 'The disk gave no answer');
      const running = await preparation.catch(() => undefined);
      if (!running) return false;
      closeAppDatabase();
      window.__runsPackage = true;
      const address = URL.createObjectURL(new Blob([running.content], { type: 'text/javascript' }));
      try {
        await import(/* @vite-ignore */ address);
        return true;
      } catch {
        // It can't even load: the next start rolls it back.
      }
      try {
        await noteFailedStart();
      } catch {
        // That start would be no other than this one: the app's own program has to do.
        window.__runsPackage = false;
        return false;
      }
      restartApp();
      return true;
    },
    isPackageLikely: () => window.__runsPackage !== true && readStartHint('scriptPackage') === 'installed',
    isRunningPackage: () => window.__runsPackage === true,
    async checkForUpdate(deploymentKey) {
      const { checkUrl, rollbackRetry } = configured();
      const packages = await readPackages();
      const query = new URLSearchParams({
        deploymentKey,
        appVersion: deviceIdentity.current.nativeVersion,
        packageHash: packages.running?.packageHash ?? '',
      });
      const response = await deviceHttp.current.fetch(`${checkUrl}?${query}`);
      if (!response.ok) throw new Error(`The update service answered with status ${response.status}`);
      const announced = readAnnouncement(await response.json());
      if (!announced && packages.waiting) await dropWaiting(packages.waiting);
      if (!announced || announced.appVersion !== deviceIdentity.current.nativeVersion) return undefined;
      if (!mayOffer(packages, announced.packageHash, rollbackRetry, deviceClock.current.nowMs())) return undefined;
      return { ...announced, download: (onProgress) => download(announced, onProgress) };
    },
    async isPackageWaiting() {
      const { waiting } = await readPackages();
      return waiting?.appVersion === deviceIdentity.current.nativeVersion;
    },
    async notifyAppReady() {
      const packages = await readPackages();
      const { running, news } = packages;
      if (news || running?.hasStarted === false) {
        await writePackages({
          ...without(packages, 'news', 'running'),
          ...(running && { running: { ...running, hasStarted: true } }),
        });
      }
      return news ?? { status: 'unchanged', ...(running && { packageHash: running.packageHash }) };
    },
    restartApp,
  };
}

export const updateService = makeService<UpdateService>(makeBrowserUpdateService);
