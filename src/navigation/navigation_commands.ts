import { makeCommand } from '#core/store/commands.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { allPathsMatcher } from '#navigation/path_matchers.ts';

/**
 * Goes back from a page that has done its work, if it is still on top: an answer may come late, when the user has gone
 * elsewhere. Takes the page's pattern, or those of several pages that do the same work.
 */
export function makeClosePageCommand(...patterns: readonly string[]) {
  return makeCommand('closePageCommand', async (getState, dispatch) => {
    const { path } = allPathsMatcher(selectGlobalCurrentPath(getState()));
    if (patterns.includes(path)) dispatch(globalPopNavigation());
  });
}
