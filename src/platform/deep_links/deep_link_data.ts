/** What a link into an app says: in its "dl" value, in its path, and in its query. Anybody can have written it. */

import { mapValues } from '#core/store/actions.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';
import { makeMatcher } from '#navigation/route_matching.ts';
import {
  DEEP_LINK_URL_SEARCH_PARAM_KEY,
  deepLinkTypeToPath,
  URL_MATCH_FAILED_STRING,
} from '#platform/deep_links/deep_link_paths_constants.ts';

export type DeepLinkData = Readonly<Record<string, string | undefined>>;

interface DeepLinkParts {
  readonly decodedSearchParamData: DeepLinkData;
  readonly pathData: DeepLinkData;
  readonly searchParamData: DeepLinkData;
}

export function encodeDeepLinkSearchParamData(record: Readonly<Record<string, string>>): string {
  return String(new URLSearchParams(record));
}

/**
 * Reads the data of a link, which the dashboard may write in another form than this program. Undefined where none of
 * the forms names a type.
 */
function decodeDeepLinkSearchParamData(text: string): DeepLinkData | undefined {
  const forms: readonly (() => unknown)[] = [
    () => Object.fromEntries(new URLSearchParams(text)),
    () => JSON.parse(text),
    () => JSON.parse(atob(text)),
  ];
  for (const read of forms) {
    try {
      const data = read();
      if (isRecord(data) && data.deepLinkType) return mapValues(String, data);
    } catch {
      // It is in another form, or somebody has damaged it.
    }
  }
  return undefined;
}

/** Undefined where the address names no known type, or its path isn't that type's. */
export function extractURLDeepLinkData(url: string): DeepLinkData | undefined {
  const { decodedSearchParamData, pathData, searchParamData } = readParts(url, {});
  return pathData && { ...searchParamData, ...decodedSearchParamData, ...pathData };
}

/** Each part that the address lacks is the default one. */
export function extractURLDeepLinkDataWithDefaults(url: string, defaults: DeepLinkParts): DeepLinkData {
  const parts = readParts(url, defaults.decodedSearchParamData);
  return {
    ...(parts.searchParamData ?? defaults.searchParamData),
    ...(parts.decodedSearchParamData ?? defaults.decodedSearchParamData),
    ...(parts.pathData ?? { ...defaults.pathData, urlMatch: URL_MATCH_FAILED_STRING }),
  };
}

export function readLinkId(text: string | undefined): number | undefined {
  return text && /^\d+$/.test(text) && Number.isSafeInteger(Number(text)) ? Number(text) : undefined;
}

function readParts(
  url: string,
  defaultDecoded: DeepLinkData,
): { readonly [K in keyof DeepLinkParts]?: DeepLinkData | undefined } {
  if (!URL.canParse(url)) return {};
  const { pathname, searchParams } = new URL(url);
  const { [DEEP_LINK_URL_SEARCH_PARAM_KEY]: encoded, ...query } = Object.fromEntries(searchParams);
  const decoded = encoded ? decodeDeepLinkSearchParamData(encoded) : undefined;
  const pattern = ownEntry(deepLinkTypeToPath, (decoded ?? defaultDecoded).deepLinkType);
  const route = pattern ? makeMatcher([pattern], URL_MATCH_FAILED_STRING)(pathname) : undefined;
  return {
    decodedSearchParamData: decoded,
    pathData: route && route.path === pattern ? route.routeParams : undefined,
    searchParamData: Object.keys(query).length > 0 ? query : undefined,
  };
}
