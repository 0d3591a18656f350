import { useEffect } from 'react';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { useStore } from '#design_system/store_binding.tsx';
import { backButton } from '#device/input/back_button.ts';
import { driverHosRoadsideInspectionNavigateAway } from '#driver/roadside_inspection/roadside_inspection_lock_screen_actions.ts';
import { selectDriverHosDotInspectionIsOnPage } from '#driver/roadside_inspection/roadside_inspection_page_selectors.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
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
        if (selectGlobalIsAtTopOfNavigatorStack(state)) return false;
        if (selectDriverCurrentWizardIsActive(state)) return true;
        // The phone may be in the hands of an inspector, who mustn't leave a locked report.
        const goBack = selectDriverHosDotInspectionIsOnPage(state)
          ? driverHosRoadsideInspectionNavigateAway
          : popNavigationCallback;
        dispatch(goBack());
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
