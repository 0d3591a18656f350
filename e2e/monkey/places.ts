import { allPathsMatcher } from '#navigation/path_matchers.ts';
import type { Screen } from './screen_reading.ts';

/** The route's pattern, which is the same for every vehicle, driver and day. */
export function routeOf({ path }: Screen): string {
  return path ? allPathsMatcher(path).path.replaceAll('(\\d+)', '') : '(first page)';
}

/** One route can show several pages, and something over them. */
export function placeOf(screen: Screen): string {
  return `${routeOf(screen)} ${screen.page}`;
}
