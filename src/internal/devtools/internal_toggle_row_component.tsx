/*
 * Draws one on/off toggle of the store as a switch row. The caller gives the toggle's name and
 * texts; the connection looks up the state under that name, and a press dispatches globalToggle
 * with the same name, so the row keeps no state of its own and follows the store.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { globalToggle } from '#frame/toggles/toggles_actions.ts';
import { selectGlobalToggles } from '#frame/toggles/toggles_selectors.ts';
import type { ToggleName } from '#frame/toggles/toggles_state.ts';
import { selectStateOf } from '#internal/devtools/devtools_frames.tsx';

interface Props {
  readonly name: ToggleName;
  readonly header: string;
  readonly hint?: string;
  readonly isOn: boolean;
  readonly toggle: (name: ToggleName) => void;
}

function ToggleRow({ name, header, hint, isOn, toggle }: Props) {
  return (
    <GlobalSelectableRowComponent
      header={header}
      onPress={() => toggle(name)}
      selectState={selectStateOf(isOn)}
      style="switch"
      subheaders={[hint]}
      testID={`devtools-toggle-${name}`}
    />
  );
}

/** The switch of one entry of the toggles. */
export const InternalToggleRowComponent = makeConnectedComponent({
  name: 'InternalToggleRow',
  component: ToggleRow,
  selectors: {},
  // An entry that is undefined counts as off, so the row gets a real boolean in every case.
  mapStateToProps: (state, { name }) => ({ isOn: Boolean(selectGlobalToggles(state)[name]) }),
  mapDispatchToProps: { toggle: globalToggle },
  mocks: {
    name: ['isPersistingNavigation'],
    header: ['Sticky navigation'],
    hint: ['Useful combo with live reload'],
    isOn: [true, false],
  },
});
