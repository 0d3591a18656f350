/*
 * Shows the URL that the connection settings resolve to and lets the user change what it is made
 * of: localhost, a local vision server, domain and cell. A press on a choice dispatches at once,
 * and the selectors feed the new value back into the rows, so the choices live in the store and
 * not in this component. The "Apply" button then runs a fixed sequence: clear the selected
 * organization, wait, save the store, restart.
 */
import type { RegionalDomain } from '#connection/hosts/service_hosts.ts';
import {
  globalChangeCell,
  globalChangeDomain,
  globalChangeUseLocalhost,
} from '#connection/session/connection_actions.ts';
import {
  selectGlobalCell,
  selectGlobalCurrentHttpsUrl,
  selectGlobalDomain,
  selectGlobalUseLocalhost,
} from '#connection/session/connection_selectors.ts';
import { globalError } from '#core/store/global_actions.ts';
import type { Store } from '#core/store/store.ts';
import { timeout } from '#core/time/waits.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { globalPersistCommand } from '#frame/persistence/persistence_commands.ts';
import { safelyRestartApp } from '#frame/persistence/safe_restart_commands.ts';
import { useStore } from '#frame/store_binding.tsx';
import { DevtoolsInset, selectStateOf } from '#internal/devtools/devtools_frames.tsx';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';
import { workforceVideoChangeUseVisionServerLocalhost } from '#workforce_video/vision_server/vision_connection_actions.ts';
import { selectWorkforceVideoUseVisionServerLocalhost } from '#workforce_video/vision_server/vision_connection_selectors.ts';

/**
 * Null is a choice of its own beside 'eu'. Its row has the header "null" and the test ID
 * devtools-url-null, as both are made from the option's text.
 */
const domains: readonly RegionalDomain[] = [null, 'eu'];
/**
 * Domains and cells share the test ID prefix devtools-url- with the "Apply" button and the
 * localhost rows. An option called 'apply', or one that stands in both lists, would give two
 * elements the same ID.
 */
const cells: readonly string[] = ['prod', 'sf1', 'us2', 'us3'];
/**
 * The wait between clearing the organization and saving. The test of this component moves its
 * clock by 1000 ms, so a longer delay here needs a longer step there.
 */
const RESTART_DELAY_MS = 500;

interface Props {
  readonly url: string;
  readonly usesLocalhost: boolean;
  readonly usesLocalVisionServer: boolean;
  readonly domain: RegionalDomain;
  readonly cell: string;
  readonly changeUseLocalhost: (isOn: boolean) => void;
  readonly changeUseLocalVisionServer: (isOn: boolean) => void;
  readonly changeDomain: (domain: RegionalDomain) => void;
  readonly changeCell: (cell: string) => void;
}

/**
 * The whole store is fetched because apply needs getState and dispatch, which the mapped props
 * don't give. The two localhost rows send the opposite of the value last drawn, while the radio
 * groups send the pressed option itself.
 */
function BaseURLOverride(props: Props) {
  const store = useStore();
  return (
    <GlobalSectionComponent>
      <GlobalSectionHeaderComponent title="URL Override" />
      <GlobalRowComponent header="Currently resolves to:" subheaders={[props.url]} />
      <GlobalSelectableRowComponent
        header="Use Localhost"
        onPress={() => props.changeUseLocalhost(!props.usesLocalhost)}
        selectState={selectStateOf(props.usesLocalhost)}
        style="check"
        testID="devtools-url-localhost"
      />
      <GlobalSelectableRowComponent
        header="Use Vision Server Localhost"
        onPress={() => props.changeUseLocalVisionServer(!props.usesLocalVisionServer)}
        selectState={selectStateOf(props.usesLocalVisionServer)}
        style="check"
        testID="devtools-url-vision-server-localhost"
      />
      <Choices chosen={props.domain} onChoose={props.changeDomain} options={domains} title="Domain" />
      <Choices chosen={props.cell} onChoose={props.changeCell} options={cells} title="Cell" />
      <DevtoolsInset>
        <GlobalButtonComponent label="Apply" onPress={() => void apply(store)} testID="devtools-url-apply" />
      </DevtoolsInset>
    </GlobalSectionComponent>
  );
}

/**
 * The order matters. The organization is cleared first, so that the save takes in the cleared
 * selection, and the save is awaited, so that the restart can't overtake it. A failed save is
 * dispatched as a global error and doesn't hold up the restart.
 */
async function apply({ getState, dispatch }: Store): Promise<void> {
  dispatch(globalChangeSelectedOrgId(null));
  await timeout(RESTART_DELAY_MS);
  // The heartbeat that would save the choices may come later than the restart.
  await globalPersistCommand(getState, dispatch).catch((error: unknown) => dispatch(globalError(error)));
  await safelyRestartApp('devTools-globalBaseUrlOverride');
}

interface ChoicesProps<T> {
  readonly title: string;
  readonly options: readonly T[];
  /**
   * A value that matches none of the options leaves the whole group unmarked.
   */
  readonly chosen: T;
  readonly onChoose: (option: T) => void;
}

/**
 * A radio group for any type of option. Options are compared with ===, so they should be
 * primitives: with 'us2' chosen, only the third of the four cells is marked. The text of an option
 * is its React key and must be unique within the group. A press on the option already chosen calls
 * onChoose again.
 */
function Choices<T>({ title, options, chosen, onChoose }: ChoicesProps<T>) {
  return (
    <GlobalSectionComponent>
      <GlobalSectionHeaderComponent title={title} />
      {options.map((option) => (
        <GlobalSelectableRowComponent
          key={String(option)}
          header={String(option)}
          onPress={() => onChoose(option)}
          selectState={selectStateOf(option === chosen)}
          style="radio"
          testID={`devtools-url-${option}`}
        />
      ))}
    </GlobalSectionComponent>
  );
}

/** Points the app at another backend. The connection keeps its target until the restart. */
export const GlobalBaseURLOverrideComponent = makeConnectedComponent({
  name: 'GlobalBaseURLOverride',
  component: BaseURLOverride,
  selectors: {
    url: selectGlobalCurrentHttpsUrl,
    usesLocalhost: selectGlobalUseLocalhost,
    usesLocalVisionServer: selectWorkforceVideoUseVisionServerLocalhost,
    domain: selectGlobalDomain,
    cell: selectGlobalCell,
  },
  mapDispatchToProps: {
    changeUseLocalhost: globalChangeUseLocalhost,
    changeUseLocalVisionServer: workforceVideoChangeUseVisionServerLocalhost,
    changeDomain: globalChangeDomain,
    changeCell: globalChangeCell,
  },
  mocks: {
    url: ['https://cloud.korvane.example'],
    usesLocalhost: [false, true],
    usesLocalVisionServer: [false, true],
    domain: [null, 'eu'],
    cell: ['prod', 'us2'],
  },
});
