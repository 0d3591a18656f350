import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { selectDriverHosDutyStatusEntriesAvailable } from '#driver/hos/duty_status/duty_status_picker_selectors.ts';
import { selectDriverHosGraphEditDutyStatusId } from '#driver/hos/graph_edit/driver_hos_graph_edit_selectors.ts';
import { dutyStatusEntries } from '#driver/hos/mocks/mock_screen_samples.ts';
import { DriverHosDutyStatusPickerComponent } from '#driver/hos_pages/duty_status/driver_hos_duty_status_picker_component.tsx';
import { changeDriverHosGraphEditDutyStatusId } from '#driver/hos_pages/graph_edit/graph_edit_form_actions.ts';
import type { CleanFormValue } from '#frame/forms/forms_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

interface Props {
  readonly options: readonly DutyStatusEntry[];
  readonly dutyStatusId: DutyStatusId | CleanFormValue;
  readonly onSelect: (id: DutyStatusId) => void;
}

function DriverHosGraphEditDutyStatusPicker({ options, dutyStatusId, onSelect }: Props) {
  return (
    <>
      <DriverHosDutyStatusPickerComponent
        containerHeightOverride={175}
        dutyStatusEntryOptions={options}
        onSelectDutyStatus={onSelect}
        selectedDutyStatusId={dutyStatusId === cleanFormValue ? undefined : dutyStatusId}
      />
      <GlobalHorizontalDividerComponent />
    </>
  );
}

export const DriverHosGraphEditDutyStatusPickerComponent = makeConnectedComponent({
  name: 'DriverHosGraphEditDutyStatusPicker',
  component: DriverHosGraphEditDutyStatusPicker,
  selectors: { options: selectDriverHosDutyStatusEntriesAvailable, dutyStatusId: selectDriverHosGraphEditDutyStatusId },
  mapDispatchToProps: { onSelect: changeDriverHosGraphEditDutyStatusId },
  mocks: { options: [dutyStatusEntries.slice(0, 6)], dutyStatusId: [ON_DUTY_ID, cleanFormValue] },
});
