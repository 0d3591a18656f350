import { makeActionCreator, makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import type { NavigationDirection } from '#navigation/navigation_history.ts';
import { allPathsMatcher } from '#navigation/path_matchers.ts';
import type { PathParams } from '#navigation/route_matching.ts';
import { compile } from '#navigation/route_matching.ts';

export interface NavigationRequest {
  readonly destination: string;
  /** "in" when absent. */
  readonly direction?: NavigationDirection | undefined;
  /** Pages that going back from the destination leads through. */
  readonly additionalHistory?: readonly string[] | undefined;
  /** Properties for analytics. */
  readonly mixpanelMetadata?: Readonly<Record<string, unknown>> | undefined;
}

export interface NavigationPayload extends NavigationRequest {
  /** The pattern of the destination: reducers and analytics know the page by it. */
  readonly cleanDestination: string;
}

/**
 * Opens a page. Also a notice: reducers of several features answer to its clean destination, and not to the actions
 * below, so none of these is built from another.
 */
export const globalNavigate = makeActionCreator({
  type: 'GLOBAL_NAVIGATE',
  actionCreator: (to: string | NavigationRequest) => {
    const request: NavigationRequest = typeof to === 'string' ? { destination: to, direction: 'in' } : to;
    const payload: NavigationPayload = { ...request, cleanDestination: allPathsMatcher(request.destination).path };
    return { type: 'GLOBAL_NAVIGATE', payload };
  },
  mocks: { devtools: 'devtools', signin: { destination: 'signin', direction: 'out' } },
});

export const globalPopNavigation = makePayloadlessActionCreator('GLOBAL_POP_NAVIGATION');

/** Goes back to the latest page of the same pattern, and shows the given path in its place. */
export const globalPopNavigationTo = makeSimpleActionCreator<string>('GLOBAL_POP_NAVIGATION_TO', KorvaneFleetPaths);

export const globalReplaceNavigation = makeSimpleActionCreator<string>('GLOBAL_REPLACE_NAVIGATION', {
  devtools: '/devtools',
  signin: '/signin',
});

/** Shows the destination in the place of all that stands above the base, so that going back leads there. */
export const globalReplaceNavigationAbove = makeSimpleActionCreator<{
  readonly base: string;
  readonly destination: string;
}>('GLOBAL_REPLACE_NAVIGATION_ABOVE');

/** Takes all pages of these patterns out of the history: what they showed is gone, and no way back may lead there. */
export const globalForgetPages = makeSimpleActionCreator<readonly string[]>('GLOBAL_FORGET_PAGES');

export const globalClearNavigationHistory = makePayloadlessActionCreator('GLOBAL_CLEAR_NAVIGATION_HISTORY');

/** What a screen binds to its back and close controls: whatever the control hands over is ignored. */
export function popNavigationCallback(): ReturnType<typeof globalPopNavigation> {
  return globalPopNavigation();
}

/** Makes the creator that opens one page; what a control hands over is ignored. */
export function opens(path: string, direction: NavigationDirection = 'in') {
  return () => globalNavigate({ destination: path, direction });
}

/** Makes the creator that opens a page with the pattern's parameters. */
export function opensWith<Pattern extends string>(pattern: Pattern) {
  return (params: PathParams<Pattern>) => globalNavigate(compile(pattern)(params));
}
