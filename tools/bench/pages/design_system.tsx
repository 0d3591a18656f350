// One of three pages, by the address's hash: "still" (texts and touchables), "list" (5,000 rows), "blank".
import { ScrollView, View } from 'react-native';
import { createStore } from '#app/store.ts';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { noLogic } from '#frame/installed_logic.ts';
import { makeTestScreen } from '#test/screens/test_screen.tsx';

/**
 * Draws one of three pages over a store that runs without an app's logic. The hash is read once,
 * at load, so another page needs a fresh load and not just another hash. `beat`, put on `window`,
 * sends the store a heartbeat with the present time, whichever page is shown.
 */
const store = createStore(noLogic);

const noop = () => {};
/**
 * Strings, because they serve as React keys, test ids and shown text alike: `numbers(3)` gives
 * '0', '1' and '2'.
 */
const numbers = (length: number) => Array.from({ length }, (_, i) => String(i));

const pages = {
  still: () => (
    <ScrollView>
      {numbers(100).map((name) => (
        <GlobalTouchableComponent key={name} onPress={noop} testID={name}>
          <GlobalTextComponent fontSize="regular">{name}</GlobalTextComponent>
          <GlobalTextComponent fontSize="small" id="reusable-verb-required" />
          <GlobalTextComponent fontSize="small" id="reusable-verb-select" />
        </GlobalTouchableComponent>
      ))}
    </ScrollView>
  ),
  list: () => (
    <GlobalFlatListComponent
      data={numbers(5000)}
      keyExtractor={(name) => name}
      renderItem={({ item }) => (
        <GlobalNavRowComponent header={`Truck ${item}`} onPress={noop} subheaders={['Off duty', 'Springfield, IL']} />
      )}
      separatorComponent={GlobalHorizontalDividerComponent}
    />
  ),
  // A long way to scroll with nothing in it, to compare the other two pages with.
  blank: () => (
    <ScrollView>
      <View style={{ height: 400_000 }} />
    </ScrollView>
  ),
};

/**
 * The cast checks nothing: the hash without its '#' must be one of the keys above, since any other
 * leaves no component to draw.
 */
const Page = pages[window.location.hash.slice(1) as keyof typeof pages];
makeTestScreen(store)(<Page />);

Object.assign(window, { beat: () => store.dispatch(globalHeartbeat(Date.now())) });
