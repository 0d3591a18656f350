/*
 * Devtools section for the perf server's address and the perf debug toggle. The override lives in
 * a single form field of the store: the switch writes or clears it, the text input writes each
 * edit to it, and two selectors bring back the URL and whether it is overridden. The component
 * keeps no state of its own, so what it shows follows the store after each press.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import { globalChangeField, globalClearForm } from '#frame/forms/forms_actions.ts';
import { DevtoolsInset, selectStateOf } from '#internal/devtools/devtools_frames.tsx';
import { InternalToggleRowComponent } from '#internal/devtools/internal_toggle_row_component.tsx';
import {
  PERF_SERVER_URL_FIELD,
  selectInternalPerfServerUrl,
  selectInternalPerfServerUrlIsOverridden,
} from '#platform/perf_recording/perf_recording_selectors.ts';

interface Props {
  readonly url: string;
  readonly isOverridden: boolean;
  readonly changeUrl: (url: string) => void;
  readonly clearUrl: () => void;
}

/**
 * isOverridden decides both what a press does and what is drawn under the switch. When it is
 * false, a press writes an empty string to the field, and the plain row with url makes way for the
 * text input. When it is true, a press clears the field.
 */
function PerfServerControl({ url, isOverridden, changeUrl, clearUrl }: Props) {
  return (
    <GlobalSectionComponent>
      <GlobalSectionHeaderComponent title="Perf Server" />
      <InternalToggleRowComponent header="Debug perf" name="isDebuggingPerf" />
      <GlobalSelectableRowComponent
        header="Override URL?"
        onPress={() => (isOverridden ? clearUrl() : changeUrl(''))}
        selectState={selectStateOf(isOverridden)}
        style="switch"
        testID="devtools-perf-override-url"
      />
      {isOverridden ? (
        <DevtoolsInset>
          <GlobalTextInputComponent
            autoCapitalize="none"
            onChangeText={changeUrl}
            placeholder="https://perf.example"
            testID="devtools-perf-url"
          />
        </DevtoolsInset>
      ) : (
        <GlobalRowComponent header={url} />
      )}
    </GlobalSectionComponent>
  );
}

export const InternalPerfServerControlComponent = makeConnectedComponent({
  name: 'InternalPerfServerControl',
  component: PerfServerControl,
  selectors: { url: selectInternalPerfServerUrl, isOverridden: selectInternalPerfServerUrlIsOverridden },
  mapDispatchToProps: {
    // Writing and clearing are given the same PERF_SERVER_URL_FIELD, so switching off removes what
    // the switch or the text input wrote.
    changeUrl: (value: string) => globalChangeField({ field: PERF_SERVER_URL_FIELD, value }),
    clearUrl: () => globalClearForm(PERF_SERVER_URL_FIELD),
  },
  mocks: { url: ['http://localhost:13002'], isOverridden: [false, true] },
});
