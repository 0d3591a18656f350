import type { PhonePage } from '#device/network/phone_host_protocol.ts';
import { makeService } from '#device/service.ts';

export type OperatingSystem = 'android' | 'ios';

/** What an installed package says about itself, and what is known of the phone without waiting. */
export interface DeviceIdentity {
  /** Empty when the page names no app. */
  readonly bundleId: string;
  readonly operatingSystem: OperatingSystem;
  readonly applicationName: string;
  readonly nativeVersion: string;
  readonly nativeBuildNumber: string;
  readonly model: string;
  readonly systemName: string;
  readonly systemVersion: string;
  readonly isTablet: boolean;
}

declare global {
  interface Window {
    /** Written into the page by the phone's host, before anything else loads. */
    __phone?: PhonePage;
  }
}

const systems: Record<OperatingSystem, Pick<DeviceIdentity, 'systemName' | 'systemVersion' | 'model'>> = {
  android: { systemName: 'Android', systemVersion: '14', model: 'Browser phone' },
  ios: { systemName: 'iOS', systemVersion: '17.5', model: 'Browser phone' },
};

export function makeIdentity(known: Partial<DeviceIdentity>): DeviceIdentity {
  const operatingSystem = known.operatingSystem === 'ios' ? 'ios' : 'android';
  return {
    bundleId: '',
    applicationName: 'Brix',
    nativeVersion: '57.1.0',
    nativeBuildNumber: '7429',
    isTablet: false,
    ...systems[operatingSystem],
    ...known,
    operatingSystem,
  };
}

export const deviceIdentity = makeService<DeviceIdentity>(() =>
  makeIdentity((typeof window === 'undefined' ? undefined : window.__phone) ?? {}),
);
