/*
 * Shows the page on which a driver picks an EU duty status and saves it. A tap on a tile just puts
 * the id in the store; the selectors bring it back as the selected tile and, once it differs from
 * the current status, enable the save button. Going back pops the page without setting a status.
 * The page keeps no state of its own, so picker and button can't disagree about what is chosen.
 */
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import {
  driverEuHosSetStatus,
  driverEuHosStatusChangeComponentSetSelectedStatusId,
} from '#driver/eu_hos/driver_eu_hos_status_actions.ts';
import type { EuDutyStatusEntry } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { euHosDutyStatusEntries } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { EuHosStatusType } from '#driver/eu_hos/eu_hos_constants.ts';
import {
  selectDriverEuHosDutyStatusEntriesToDisplayForPicker,
  selectDriverEuHosStatusChangeComponentSelectedOrCurrentDutyStatusId,
  selectDriverEuHosStatusChangeComponentStatusModified,
} from '#driver/eu_hos/status_change_selectors.ts';
import { DriverEuHosStatusPickerComponent } from '#driver/eu_hos/status_pages/driver_eu_hos_status_picker_component.tsx';
import { DriverHosNoVehicleTextComponent } from '#driver/hos_pages/duty_status/driver_hos_no_vehicle_text_component.tsx';
import { selectDriverHasVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  /**
   * Decides on the note about the missing vehicle. The selector of statusEntries builds on the
   * same value to leave out Driving, so the note appears together with the shorter list.
   */
  readonly hasVehicle: boolean;
  /**
   * The current status until another is picked, so its tile is marked when the page opens. If that
   * status is Driving and there is no vehicle, no tile is marked.
   */
  readonly selectedDutyStatusId: number;
  /**
   * Keeps the save button disabled until there is something new to save.
   */
  readonly selectedStatusModified: boolean;
  readonly statusEntries: readonly EuDutyStatusEntry[];
  /**
   * Takes no id: the choice is already in the store by the time the button is pressed.
   */
  readonly onSave: () => void;
  readonly onCancel: () => void;
  /**
   * Marks a tile and sends nothing else, so a driver can change his mind before saving.
   */
  readonly onSelectDutyStatus: (id: number) => void;
}

/**
 * The back button and the save button run separate callbacks, and neither does the other's work:
 * saving doesn't itself close the page here, and going back doesn't save.
 */
function DriverEuHosStatusChangePage(props: Props) {
  return (
    <GlobalPageComponent testID="DriverEuHosStatusChangePage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onCancel}
        title={props.translate('hos-label-selectDutyStatus')}
      />
      <GlobalLazyComponent>
        <DriverEuHosStatusPickerComponent
          dutyStatusEntryOptions={props.statusEntries}
          onSelectDutyStatus={props.onSelectDutyStatus}
          selectedDutyStatusId={props.selectedDutyStatusId}
        />
        {!props.hasVehicle && <DriverHosNoVehicleTextComponent />}
        <GlobalButtonDrawerComponent
          primary={{
            color: 'primary',
            isDisabled: !props.selectedStatusModified,
            label: { id: 'reusable-verb-save' },
            onPress: props.onSave,
            style: 'medium',
            testID: 'driver-eu-hos-status-save',
          }}
        />
      </GlobalLazyComponent>
    </GlobalPageComponent>
  );
}

/**
 * The translate prop is missing from the selectors because withTranslate supplies it. The picker's
 * list, its selected id and the save button's state all come from the store, so this component
 * needs no props from its parent.
 */
export const DriverEuHosStatusChangePageComponent = makeConnectedComponent({
  name: 'DriverEuHosStatusChangePage',
  component: withTranslate(DriverEuHosStatusChangePage),
  selectors: {
    hasVehicle: selectDriverHasVehicle,
    selectedDutyStatusId: selectDriverEuHosStatusChangeComponentSelectedOrCurrentDutyStatusId,
    selectedStatusModified: selectDriverEuHosStatusChangeComponentStatusModified,
    statusEntries: selectDriverEuHosDutyStatusEntriesToDisplayForPicker,
  },
  mapDispatchToProps: {
    // The wrapper drops any argument the button may pass, so the action gets an empty object and
    // not a press event. No status is named here.
    onSave: () => driverEuHosSetStatus({}),
    onCancel: popNavigationCallback,
    onSelectDutyStatus: driverEuHosStatusChangeComponentSetSelectedStatusId,
  },
  mocks: {
    hasVehicle: [true, false],
    selectedDutyStatusId: [EuHosStatusType.WORKING],
    selectedStatusModified: [true, false],
    statusEntries: [euHosDutyStatusEntries],
  },
});
