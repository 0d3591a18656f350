import { useEffect } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { deviceClock } from '#device/time/clock.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props {
  /** The pattern of the page that has lost what it is about. */
  readonly page: string;
  readonly currentPage?: string | undefined;
  readonly goBack: () => void;
}

/** Waits a turn, and spares any other page: a press that takes a page's subject away, as "Confirm" does, leads on by itself. */
function ClosePage({ page, currentPage, goBack }: Props) {
  useEffect(() => {
    if (page !== currentPage) return;
    const timer = deviceClock.current.setTimeout(goBack, 0);
    return () => deviceClock.current.clearTimeout(timer);
  }, [page, currentPage, goBack]);
  return null;
}

/** What a page draws in order to go back from itself. */
export const DriverClosePageComponent = makeConnectedComponent({
  name: 'DriverClosePage',
  component: ClosePage,
  selectors: { currentPage: selectDriverCurrentPath },
  mapDispatchToProps: { goBack: popNavigationCallback },
  mocks: { page: [KorvaneDriverPaths.vehicleConfirm] },
});
