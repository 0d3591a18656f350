import { useEffect, useState } from 'react';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { backButton } from '#device/input/back_button.ts';
import type { FocusPlace } from '#device/input/page_focus.ts';
import { pageFocus } from '#device/input/page_focus.ts';
import { installedLogic } from '#frame/installed_logic.ts';
import { useStore, useStoreChanges } from '#frame/store_binding.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { selectGlobalIsAtTopOfNavigatorStack, selectGlobalNavigatorHistory } from '#navigation/navigator_selectors.ts';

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
  useFocusOfEachPage();
  return null;
}

/** Puts the focus back on the control by which somebody who works with the keyboard has left a page. */
function useFocusOfEachPage(): void {
  const [places] = useState(() => new Map<string | undefined, FocusPlace>());
  useStoreChanges(selectGlobalNavigatorHistory, (history, previous) => {
    const [shown, left] = [history, previous].map(({ pairs }) => pairs.at(-1)?.[0]);
    if (shown === left) return;
    const place = pageFocus.current.read();
    const former = places.get(shown);
    if (place) places.set(left, place);
    else places.delete(left);
    if (former && history.pairs.length < previous.pairs.length) pageFocus.current.restore(former);
  });
}

export const GlobalBackButtonListenerComponent = makeDumbComponent({
  name: 'GlobalBackButtonListener',
  component: GlobalBackButtonListener,
  mocks: {},
});
