import type { ComponentType, ReactNode } from 'react';
import { memo, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTransitionComponent } from '#design_system/navigators/global_transition_component.tsx';
import { ArrivalShield } from '#design_system/navigators/touch_shield.tsx';
import { transitionTypes } from '#design_system/navigators/transition_motions.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { crashRecorder } from '#device/diagnostics/crash_recorder.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import type { NavigationDirection } from '#navigation/navigation_history.ts';

/** From a route's pattern to the page that shows it. */
export type PageTable = Readonly<Record<string, ComponentType<Record<never, never>> | undefined>>;

export interface BaseNavigatorProps {
  readonly paths: PageTable;
  readonly currentPage?: string | undefined;
  /** When not empty, all of these pages stay mounted and the last one shows: going back finds a page as it was left. */
  readonly pageHistory: readonly string[];
  readonly direction: NavigationDirection;
  readonly shouldAnimateTransitions: boolean;
  readonly isDoneLoading: boolean;
  readonly loadingElement?: ReactNode;
  readonly notFoundElement?: ReactNode;
  /** Whether crash reports tell the page. */
  readonly shouldBreadcrumbToSentry: boolean;
}

function BaseNavigator(props: BaseNavigatorProps) {
  const { currentPage, shouldBreadcrumbToSentry } = props;
  useEffect(() => {
    if (!shouldBreadcrumbToSentry || !currentPage) return;
    crashReports.current.setTag('route', currentPage);
    crashRecorder.current.setAttribute('route', currentPage);
  }, [shouldBreadcrumbToSentry, currentPage]);

  return props.pageHistory.length > 0 ? <MountedPages {...props} /> : <CurrentPage {...props} />;
}

function MountedPages({ paths, pageHistory }: BaseNavigatorProps) {
  return pageHistory.map((pattern, i) => {
    const Page = paths[pattern];
    const isOnTop = i === pageHistory.length - 1;
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: one pattern can lie in the history twice, and pages only join at its end
      <View key={`page: ${pattern} at ${i}`} style={isOnTop ? styles.shown : styles.hidden}>
        {Page && <StillPage Page={Page} />}
      </View>
    );
  });
}

function CurrentPage(props: BaseNavigatorProps) {
  const { paths, currentPage, direction, loadingElement = null } = props;
  // The driver app keeps its home page mounted beneath this navigator. Its tiles lie where other pages have their "Done".
  if (currentPage === KorvaneDriverPaths.home) return <ArrivalShield />;
  if (!props.isDoneLoading) return loadingElement;
  const Page = currentPage === undefined ? undefined : paths[currentPage];
  if (!Page) return props.notFoundElement ?? loadingElement;
  // Keyed by the component: routes that share one change without a transition.
  const id = Page.displayName ?? 'no display name';
  return (
    <>
      {direction === 'none' || !props.shouldAnimateTransitions ? (
        <StillPage Page={Page} />
      ) : (
        <GlobalTransitionComponent id={id} type={transitionTypes[direction]}>
          <StillPage Page={Page} />
        </GlobalTransitionComponent>
      )}
      <ArrivalShield key={id} />
    </>
  );
}

/** A page takes nothing from the navigator, which draws again at every move, also at that of a drawer over the page. */
const StillPage = memo(({ Page }: { readonly Page: ComponentType<Record<never, never>> }) => <Page />);

const styles = StyleSheet.create({ shown: { flex: 1 }, hidden: { display: 'none' } });

const makeSample = (text: string) => (
  <GlobalTextComponent fontSize="xl" textAlign="center">
    {text}
  </GlobalTextComponent>
);
const makeSamplePage = (name: string) => Object.assign(() => makeSample(name), { displayName: name });

export const GlobalBaseNavigatorComponent = makeDumbComponent<BaseNavigatorProps>({
  name: 'GlobalBaseNavigator',
  component: BaseNavigator,
  mocks: {
    paths: [{ '/right': makeSamplePage('Right'), '/left': makeSamplePage('Left') }],
    currentPage: ['/right', '/left', '/missing', undefined],
    pageHistory: [[]],
    direction: ['in', 'out'],
    shouldAnimateTransitions: [true, false],
    isDoneLoading: [true, false],
    loadingElement: [makeSample('Loading')],
    notFoundElement: [makeSample('Not found')],
    shouldBreadcrumbToSentry: [false],
  },
});
