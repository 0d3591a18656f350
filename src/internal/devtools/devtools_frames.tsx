/** What the devtools' pages and tabs are made of. They are for the app's engineers, and not translated. */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';

interface PageProps {
  readonly title: string;
  readonly testID: string;
  readonly goBack: () => void;
  readonly children?: ReactNode;
}

export function DevtoolsPageFrame({ title, testID, goBack, children }: PageProps) {
  return (
    <GlobalPageComponent testID={testID}>
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={goBack} title={title} />
      {children}
    </GlobalPageComponent>
  );
}

/** A tab's body is built after the tab has come in. */
export function DevtoolsTabBody({ children }: { readonly children?: ReactNode }) {
  return (
    <GlobalLazyComponent placeholder={<GlobalEmptyStateComponent label="Loading..." />}>
      <ScrollView>{children}</ScrollView>
    </GlobalLazyComponent>
  );
}

/** Around what is no row, and would else touch the edges. */
export function DevtoolsInset({ children }: { readonly children?: ReactNode }) {
  return <GlobalViewComponent style={styles.inset}>{children}</GlobalViewComponent>;
}

export function selectStateOf(isOn: unknown): 'selected' | 'unselected' {
  return isOn ? 'selected' : 'unselected';
}

const styles = StyleSheet.create({
  inset: { gap: distances.regular, paddingHorizontal: distances.xl, paddingVertical: distances.regular },
});
