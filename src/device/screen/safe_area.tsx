import type { ReactNode } from 'react';
import { createContext, useContext, useMemo } from 'react';
import type { EdgeInsets, Metrics, NativeSafeAreaViewProps } from 'react-native-safe-area-context';
import {
  SafeAreaProvider as PackageProvider,
  SafeAreaView as PackageView,
  SafeAreaInsetsContext,
} from 'react-native-safe-area-context';
import { statusBar } from './status_bar.tsx';

export type { EdgeInsets } from 'react-native-safe-area-context';
export { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

const noInsets: EdgeInsets = { top: 0, right: 0, bottom: 0, left: 0 };

/** The browser knows the notch of a real phone, not the bar that lies on a drawn one. */
function WithStatusBar({ insets, children }: { insets: EdgeInsets; children: ReactNode }) {
  const { height } = statusBar.current;
  const all = useMemo(() => ({ ...insets, top: insets.top + height }), [insets, height]);
  return <SafeAreaInsetsContext.Provider value={all}>{children}</SafeAreaInsetsContext.Provider>;
}

interface SafeAreaProviderProps {
  /** Known before the phone has told them: the first picture is then right already. */
  readonly initialMetrics?: Metrics | undefined;
  readonly children?: ReactNode;
}

/** Tells everything inside it how far the phone's notch, bars and corners reach into the screen. */
export function SafeAreaProvider({ initialMetrics, children }: SafeAreaProviderProps) {
  return (
    <PackageProvider initialMetrics={initialMetrics ?? null} initialSafeAreaInsets={noInsets}>
      <SafeAreaInsetsContext.Consumer>
        {(insets) => <WithStatusBar insets={insets ?? noInsets}>{children}</WithStatusBar>}
      </SafeAreaInsetsContext.Consumer>
    </PackageProvider>
  );
}

const InsideSafeArea = createContext(false);
const noEdges: NativeSafeAreaViewProps = { edges: [] };

/** Keeps its content clear of notch and bars. A phone sees that one inside another is clear of them already. */
export function SafeAreaView(props: NativeSafeAreaViewProps) {
  const isInside = useContext(InsideSafeArea);
  return (
    <InsideSafeArea value>
      <PackageView {...props} {...(isInside && noEdges)} />
    </InsideSafeArea>
  );
}
