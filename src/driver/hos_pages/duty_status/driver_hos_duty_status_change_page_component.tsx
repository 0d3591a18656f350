/*
 * Shows the page on which a driver picks a duty status, adds a remark and a location, and saves.
 * The components here keep no state: values arrive through selectors, and a tile press or a
 * finished text leaves through a dispatched action and returns as a prop. Saving passes no values
 * along, so status, remark and location have to be dispatched before the save button is pressed.
 * The location has two forms, a row that only explains itself and an input, and the page picks one
 * on each render.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import {
  selectDriverDisabledHosDutyStatuses,
  selectDriverHosDutyStatusEntriesToDisplayForPicker,
} from '#driver/hos/duty_status/duty_status_picker_selectors.ts';
import type { DisabledDutyStatusReasonId } from '#driver/hos/duty_status/duty_status_types.ts';
import {
  driverHosDutyStatusChangeComponentCancel,
  driverHosDutyStatusChangeComponentSaveManualLocation,
  driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt,
  driverHosDutyStatusChangeComponentSaveRemark,
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentShowDisabledDutyStatusPrompt,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import {
  selectDriverHosDutyStatusChangeComponentAutomaticOrManualLocation,
  selectDriverHosDutyStatusChangeComponentHasAutomaticLocation,
  selectDriverHosDutyStatusChangeComponentRemarkRequired,
  selectDriverHosDutyStatusChangeComponentSavedRemark,
  selectDriverHosDutyStatusChangeComponentSelectedOrCurrentDutyStatusId,
} from '#driver/hos/duty_status_change/duty_status_change_selectors.ts';
import { DriverHosRemarkInputRowComponent } from '#driver/hos/log_rows/driver_hos_remark_input_row_component.tsx';
import { DriverHosDutyStatusPickerComponent } from '#driver/hos_pages/duty_status/driver_hos_duty_status_picker_component.tsx';
import type { DutyStatusChoiceProps } from '#driver/hos_pages/duty_status/driver_hos_duty_status_picker_row_component.tsx';
import { DriverHosNoVehicleTextComponent } from '#driver/hos_pages/duty_status/driver_hos_no_vehicle_text_component.tsx';
import { GlobalInputRowComponent } from '#driver/input_pages/global_input_row_component.tsx';
import { selectDriverOrgForceManualLocationForDutyStatusChanges } from '#driver/organization/driver_organization_selectors.ts';
import { driverFetchCurrentVehicleBackendGpsLocation } from '#driver/vehicle_locations/vehicle_locations_actions.ts';
import { selectDriverHasVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { selectDriverHasForceManualLocationForDutyStatusChanges } from '#frame/feature_flags/driver_features_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { GlobalInteractableComponent } from '#platform/interaction_latency/global_interactable_component.tsx';

/**
 * Values filled by the selectors come first, callbacks bound to actions after them. The names have
 * to match the keys given to makeConnectedComponent at the end.
 */
interface Props extends TranslateProps {
  readonly dutyStatusEntryOptions: readonly DutyStatusEntry[];
  /**
   * Taken from the picker's own props by indexed access, so the two types cannot drift apart.
   */
  readonly disabledDutyStatuses: DutyStatusChoiceProps['disabledDutyStatuses'];
  /**
   * Required here, though the picker also accepts undefined. An id that is not among the options
   * leaves all tiles unmarked.
   */
  readonly selectedDutyStatusId: DutyStatusId;
  readonly remark: string | undefined;
  readonly remarkRequired: boolean;
  /**
   * One text for both sources; hasAutomaticLocation tells which of them it came from. An empty
   * string counts as no location when the page picks the row to show.
   */
  readonly location: string | undefined;
  readonly hasAutomaticLocation: boolean;
  readonly hasVehicle: boolean;
  /**
   * Works only together with manualLocationRequired: the location input is marked required when
   * both are true, so either one alone leaves it optional.
   */
  readonly hasForceManualLocationForDutyStatusChanges: boolean;
  readonly manualLocationRequired: boolean;
  readonly onCancel: () => void;
  /**
   * Takes no arguments, so whatever is to be saved must already have gone out through the
   * callbacks below.
   */
  readonly onSave: () => void;
  readonly onSaveRemark: (text: string) => void;
  readonly onSaveManualLocation: (text: string) => void;
  readonly onSelectDutyStatus: (id: DutyStatusId) => void;
  /**
   * Receives the reason the status is disabled, not the id of the status.
   */
  readonly onPressDisabledDutyStatus: (reason: DisabledDutyStatusReasonId) => void;
  readonly onFetchCurrentVehicleBackendGpsLocation: () => void;
  /**
   * The alert type is read off the action's first parameter, so a change to that action shows up
   * here as a type error.
   */
  readonly enqueueBlockingAlert: (alert: Parameters<typeof globalEnqueueBaseBlockingAlert>[0]) => void;
}

/** Where the driver records a new duty status. The choices live in the store, and its reducer checks and sends them. */
function DriverHosDutyStatusChangePage(props: Props) {
  const { selectedDutyStatusId, onFetchCurrentVehicleBackendGpsLocation: fetchLocation, translate } = props;
  // Runs after the first render and again only if the callback's identity changes. Picking a
  // status or saving a remark renders the page again but does not repeat the fetch.
  useEffect(() => fetchLocation(), [fetchLocation]);
  // The key on the interactable component is the selected status, so each new selection mounts a
  // fresh instance. The location row needs both the automatic flag and a non-empty text: true with
  // '2 mi NE Joliet, IL' gives the fixed row, while true with '' gives the input, so the driver is
  // not left with an empty row that cannot be edited. With the flag false the input appears even
  // when a text exists, and starts from that text.
  return (
    <GlobalPageComponent testID="DriverHosDutyStatusChangePage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onCancel}
        title={translate('hos-label-selectDutyStatus')}
      />
      <GlobalLazyComponent>
        <GlobalInteractableComponent
          key={selectedDutyStatusId}
          interactionId={KorvaneDriverPaths.hosDutyStatusChange}
        />
        <GlobalViewComponent style={styles.picker}>
          <DriverHosDutyStatusPickerComponent
            disabledDutyStatuses={props.disabledDutyStatuses}
            dutyStatusEntryOptions={props.dutyStatusEntryOptions}
            onPressDisabledDutyStatus={props.onPressDisabledDutyStatus}
            onSelectDutyStatus={props.onSelectDutyStatus}
            selectedDutyStatusId={selectedDutyStatusId}
          />
          {!props.hasVehicle && <DriverHosNoVehicleTextComponent />}
        </GlobalViewComponent>
        <GlobalHorizontalDividerComponent />
        <DriverHosRemarkInputRowComponent
          accessibilityLabel="dutyStatusChangePage_remark_button"
          label={translate('reusable-noun-remark')}
          onComplete={props.onSaveRemark}
          required={props.remarkRequired}
          testID="dutyStatusChangePage_remark_button"
          value={props.remark}
        />
        <GlobalHorizontalDividerComponent />
        {props.hasAutomaticLocation && props.location ? <RecordedLocation {...props} /> : <ManualLocation {...props} />}
        <GlobalButtonDrawerComponent
          primary={{
            accessibilityLabel: 'dutyStatusChangePage_save_button',
            label: { id: 'reusable-verb-save' },
            onPress: props.onSave,
            style: 'medium',
            testID: 'dutyStatusChangePage_save_button',
          }}
        />
      </GlobalLazyComponent>
    </GlobalPageComponent>
  );
}

/** The law lets a driver name a place only where the device knows none. */
function RecordedLocation({ location, enqueueBlockingAlert, translate }: Props) {
  // Changes nothing in the log; it only queues a message saying that the location cannot be
  // edited. Pressing outside the message closes it too.
  const explain = () =>
    enqueueBlockingAlert({
      dismissOnPressMask: true,
      primaryButtonText: { id: 'reusable-interjection-okAllCaps' },
      title: translate('hos-message-unableToEditLocation-3'),
    });
  // Shares its testID with the input in ManualLocation, so a lookup by that id finds the location
  // row in either form. The accessibility labels differ and tell the two apart.
  return (
    <GlobalRowComponent
      accessibilityLabel="dutyStatusChangePage_existingLocation_label"
      header={translate('reusable-noun-location')}
      onPress={explain}
      subheaders={[location]}
      testID="dutyStatusChangePage_locationRow"
    />
  );
}

/**
 * Used when there is no automatic location to show. The finished text goes to the store through
 * onSaveManualLocation and comes back as location, so this component needs no copy of it.
 */
function ManualLocation({ location, onSaveManualLocation, translate, ...props }: Props) {
  // The form is given a minimum of 5 and a limit of 255 characters: '2 mi' has 4 and falls below
  // the minimum. The requirement needs both the organization's setting and the feature flag.
  return (
    <GlobalInputRowComponent
      accessibilityLabel="dutyStatusChangePage_location_input"
      inputType="text"
      label={translate('reusable-noun-location')}
      onComplete={onSaveManualLocation}
      required={props.manualLocationRequired && props.hasForceManualLocationForDutyStatusChanges}
      submitButtonText={translate('reusable-verb-save')}
      testID="dutyStatusChangePage_locationRow"
      textFormDetails={{
        placeholder: translate('reusable-placeholder-startTyping'),
        characterLimit: 255,
        characterMin: 5,
      }}
      value={location}
    />
  );
}

/**
 * Lets the picker take the height that the rows below it leave. The tile area inside also grows by
 * flex, so it depends on this parent having height to share.
 */
const styles = StyleSheet.create({ picker: { flex: 1 } });

/**
 * Joins the page to the store; withTranslate supplies translate, which therefore has no selector.
 * In the mocks each prop lists alternative values, and the pair of true for hasAutomaticLocation
 * and '' for location reaches the case where the input replaces the fixed row.
 */
export const DriverHosDutyStatusChangePageComponent = makeConnectedComponent({
  name: 'DriverHosDutyStatusChangePage',
  component: withTranslate(DriverHosDutyStatusChangePage),
  selectors: {
    dutyStatusEntryOptions: selectDriverHosDutyStatusEntriesToDisplayForPicker,
    disabledDutyStatuses: selectDriverDisabledHosDutyStatuses,
    selectedDutyStatusId: selectDriverHosDutyStatusChangeComponentSelectedOrCurrentDutyStatusId,
    remark: selectDriverHosDutyStatusChangeComponentSavedRemark,
    remarkRequired: selectDriverHosDutyStatusChangeComponentRemarkRequired,
    location: selectDriverHosDutyStatusChangeComponentAutomaticOrManualLocation,
    hasAutomaticLocation: selectDriverHosDutyStatusChangeComponentHasAutomaticLocation,
    hasVehicle: selectDriverHasVehicle,
    hasForceManualLocationForDutyStatusChanges: selectDriverHasForceManualLocationForDutyStatusChanges,
    manualLocationRequired: selectDriverOrgForceManualLocationForDutyStatusChanges,
  },
  mapDispatchToProps: {
    onCancel: driverHosDutyStatusChangeComponentCancel,
    onSave: driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt,
    onSaveRemark: driverHosDutyStatusChangeComponentSaveRemark,
    onSaveManualLocation: driverHosDutyStatusChangeComponentSaveManualLocation,
    onSelectDutyStatus: driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
    onPressDisabledDutyStatus: driverHosDutyStatusChangeComponentShowDisabledDutyStatusPrompt,
    onFetchCurrentVehicleBackendGpsLocation: driverFetchCurrentVehicleBackendGpsLocation,
    enqueueBlockingAlert: globalEnqueueBaseBlockingAlert,
  },
  mocks: {
    dutyStatusEntryOptions: [
      [DutyStatuses.OffDuty, DutyStatuses.SleeperBerth, DutyStatuses.OnDuty, DutyStatuses.Driving],
    ],
    selectedDutyStatusId: [ON_DUTY_ID, OFF_DUTY_ID],
    remark: ['', 'Pre-Trip Inspection'],
    remarkRequired: [false, true],
    location: ['2 mi NE Joliet, IL', ''],
    hasAutomaticLocation: [true, false],
    hasVehicle: [true, false],
    hasForceManualLocationForDutyStatusChanges: [true, false],
    manualLocationRequired: [false, true],
  },
});
