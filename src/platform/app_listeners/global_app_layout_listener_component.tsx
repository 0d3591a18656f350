/*
 * Wraps the app's content in a view that fills its parent and passes the view's measured layout to
 * the store. It reads nothing from the store itself; the connection only turns `changeAppLayout`
 * into a dispatched action.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { globalAppLayoutChange } from '#frame/phone/app_layout_listener_actions.ts';
import type { AppLayout } from '#frame/phone/app_layout_listener_state.ts';

interface Props {
  readonly children?: ReactNode;
  readonly changeAppLayout: (layout: AppLayout) => void;
}

/** Lies around the whole app and tells its size: at first, when the phone is turned, when the window changes. */
function AppLayoutListener({ children, changeAppLayout }: Props) {
  return (
    <View style={flexOne} onLayout={({ nativeEvent: { layout } }) => changeAppLayout(layout)}>
      {children}
    </View>
  );
}

export const GlobalAppLayoutListenerComponent = makeConnectedComponent({
  name: 'GlobalAppLayoutListener',
  component: AppLayoutListener,
  selectors: {},
  mapDispatchToProps: {
    // Picks the four fields by name, so anything else the native layout event may carry stays out
    // of the action.
    changeAppLayout: ({ x, y, width, height }: AppLayout) => globalAppLayoutChange({ x, y, width, height }),
  },
  mocks: {},
});
