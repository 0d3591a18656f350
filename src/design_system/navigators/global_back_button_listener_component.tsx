import { useEffect } from 'react';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { backButton } from '#device/input/back_button.ts';
import { installedLogic } from '#frame/installed_logic.ts';
import { useStore } from '#frame/store_binding.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { selectGlobalIsAtTopOfNavigatorStack } from '#navigation/navigator_selectors.ts';

/** Steps back through the pages. It is mounted first, so whatever lies over the page is asked before it. */
function GlobalBackButtonListener() {
  const { getState, dispatch } = useStore();
  useEffect(
    () =>
      backButton.current.onPress(() => {
        // Read at the press: a render may lag behind the store.
        const state = getState();
        const ownAnswer = installedLogic.current.answerBackButton?.(state);
        if (ownAnswer === null) return true;
        if (!ownAnswer && selectGlobalIsAtTopOfNavigatorStack(state)) return false;
        dispatch(ownAnswer ?? popNavigationCallback());
        return true;
      }),
    [getState, dispatch],
  );
  return null;
}

export const GlobalBackButtonListenerComponent = makeDumbComponent({
  name: 'GlobalBackButtonListener',
  component: GlobalBackButtonListener,
  mocks: {},
});
