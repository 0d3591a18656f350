/** Hands a place over to another app on the phone. */

import { alertDialogs } from '#device/screen/alert_dialog.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceLinks } from '#device/system/links.ts';
import { translate } from '#localization/translate.ts';

interface Position {
  readonly lat: number;
  readonly lng: number;
}

const APPLE_MAPS = 'maps:0,0?q=';
const ANDROID_MAPS = 'geo:0,0?q=';
const GOOGLE_MAPS = 'comgooglemaps://';

interface MapRequest extends Position {
  readonly language: string;
  /** Stands at the pin. */
  readonly label: string;
  /** On iOS the user chooses between the maps apps that he has. */
  readonly hasGoogleMapsActionSheetFF: boolean;
}

export function openMapWithLatLng({
  language,
  label,
  hasGoogleMapsActionSheetFF,
  ...position
}: MapRequest): () => Promise<void> {
  return async () => {
    // A phone that can't say counts as one without it.
    const hasGoogleMaps = await deviceLinks.current.canOpen(GOOGLE_MAPS).catch(() => false);
    const [name, place] = [encodeURIComponent(label), formatPosition(position)];
    if (!isIos()) return handOver(`${ANDROID_MAPS}${place}(${name})`);
    const openIn = (prefix: string) => handOver(`${prefix}${name}@${place}`);
    if (!hasGoogleMapsActionSheetFF || !hasGoogleMaps) return openIn(APPLE_MAPS);
    const chosen = await chooseMapsApp(language);
    if (chosen) await openIn(chosen);
  };
}

function chooseMapsApp(language: string): Promise<string | undefined> {
  return new Promise((choose) =>
    alertDialogs.current.show({
      buttons: [
        { text: translate(language, 'reusable-verb-cancel'), style: 'cancel', onPress: () => choose(undefined) },
        { text: translate(language, 'fleet-vehicle-show-open-in-apple-maps'), onPress: () => choose(APPLE_MAPS) },
        {
          text: translate(language, 'fleet-vehicle-show-open-in-google-maps'),
          onPress: () => choose(`${GOOGLE_MAPS}?q=`),
        },
      ],
    }),
  );
}

interface NavigationTarget extends Position {
  readonly forceCoPilot: boolean;
}

export function generateRoutingNavigationUri({ lat, lng, forceCoPilot }: NavigationTarget): string {
  if (forceCoPilot)
    return `copilot://mydestination?type=LOCATION&action=GOTO&lat=${lat.toFixed(6)}&long=${lng.toFixed(6)}`;
  return `${isIos() ? APPLE_MAPS : ANDROID_MAPS}${formatPosition({ lat, lng })}`;
}

export function routingNavigateToStop(target: NavigationTarget): () => Promise<void> {
  return () => handOver(generateRoutingNavigationUri(target));
}

function isIos(): boolean {
  return deviceIdentity.current.operatingSystem === 'ios';
}

function formatPosition({ lat, lng }: Position): string {
  return `${formatDegrees(lat)},${formatDegrees(lng)}`;
}

/** Within a hair of the equator or the prime meridian a number would be written with an exponent, which no map reads. */
function formatDegrees(degrees: number): string {
  return degrees.toLocaleString('en-US', { maximumFractionDigits: 20, signDisplay: 'negative' });
}

async function handOver(url: string): Promise<void> {
  // Without an app for it the press does nothing.
  await deviceLinks.current.open(url).catch(() => undefined);
}
