/*
 * Shows an hourglass and a short notice under a bar whose left button goes back. The press calls
 * goBack, which the connection binds to popNavigationCallback; no state is read.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/** Stands in for every page that has no row in the table of pages. */
function DriverComingPage({ goBack }: { readonly goBack: () => void }) {
  return (
    <GlobalPageComponent testID="DriverComingPage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={goBack} />
      <GlobalEmptyStateComponent icon={icon} label="This page is still to come." />
    </GlobalPageComponent>
  );
}

/**
 * Kept outside the component so that each render passes the same object. It may stand below the
 * function because it is read only when that renders.
 */
const icon = { set: 'MaterialIcon', name: 'hourglass-empty' } as const;

export const DriverComingPageComponent = makeConnectedComponent({
  name: 'DriverComingPage',
  component: DriverComingPage,
  selectors: {},
  mapDispatchToProps: { goBack: popNavigationCallback },
  mocks: { goBack: [() => {}] },
});
