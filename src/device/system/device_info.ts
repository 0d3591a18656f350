import { makeService } from '#device/service.ts';

/** What is asked of the phone one by one; each answer may fail or be missing without harm to the others. */
export interface DeviceInfo {
  carrier(): Promise<string | undefined>;
  ipAddress(): Promise<string | undefined>;
  isBatteryCharging(): Promise<boolean | undefined>;
  /** The name that the phone's owner gave it. */
  deviceName(): Promise<string | undefined>;
  buildId(): Promise<string | undefined>;
  totalDiskCapacityBytes(): Promise<number | undefined>;
  totalMemoryBytes(): Promise<number | undefined>;
  usedMemoryBytes(): Promise<number | undefined>;
  maxMemoryBytes(): Promise<number | undefined>;
  isEmulator(): Promise<boolean | undefined>;
  userAgent(): Promise<string | undefined>;
  /** "Handset", "Tablet" or the like. */
  deviceType(): Promise<string | undefined>;
}

const BYTES_IN_GIGABYTE = 1024 ** 3;

/** What only some browsers tell. */
interface TellingBrowser {
  readonly navigator: Navigator & {
    readonly deviceMemory?: number;
    getBattery?(): Promise<{ readonly charging: boolean }>;
  };
  readonly performance: Performance & {
    readonly memory?: { readonly usedJSHeapSize: number; readonly jsHeapSizeLimit: number };
  };
}

function makeBrowserDeviceInfo(): DeviceInfo {
  const { navigator, performance }: TellingBrowser = window;
  const unknown = async () => undefined;
  return {
    carrier: unknown,
    ipAddress: unknown,
    isBatteryCharging: async () => (await navigator.getBattery?.())?.charging,
    deviceName: unknown,
    buildId: unknown,
    totalDiskCapacityBytes: async () => (await navigator.storage.estimate()).quota,
    totalMemoryBytes: async () => navigator.deviceMemory && navigator.deviceMemory * BYTES_IN_GIGABYTE,
    usedMemoryBytes: async () => performance.memory?.usedJSHeapSize,
    maxMemoryBytes: async () => performance.memory?.jsHeapSizeLimit,
    isEmulator: async () => true,
    userAgent: async () => navigator.userAgent,
    deviceType: async () => (Math.min(window.screen.width, window.screen.height) >= 600 ? 'Tablet' : 'Handset'),
  };
}

export const deviceInfo = makeService<DeviceInfo>(makeBrowserDeviceInfo);
