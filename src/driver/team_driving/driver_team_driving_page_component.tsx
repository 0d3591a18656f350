/*
 * Shows the driving team as a list of cards, followed by a row for adding a passenger. The
 * connected component at the end reads the drivers and the two ids that matter, the viewed
 * driver's and the steering driver's, from the store. The page compares each driver's id with both
 * and passes the results to the card as flags. A press dispatches an action and changes nothing
 * here; the cards change when the selectors deliver new ids.
 */
import { ScrollView } from 'react-native';
import { selectDriverOrgSsoConnectionName } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import {
  driverChangeViewingDriverId,
  driverShowSsoWebviewForTeamDriving,
} from '#driver/current_drivers/co_driver_actions.ts';
import { selectDriverAllDriversWithDutyStatus } from '#driver/hos/logs/driver_hos_team_logs_selectors.ts';
import { driverSetAsDriver } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { selectDriverHosCurrentSteeringWheelDriverId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverOrgHasHosFeatureEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { DriverTeamDrivingDriverInfoComponent } from '#driver/team_driving/driver_team_driving_driver_info_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToDriverTeamDrivingAddPassengerPage } from '#navigation/navigate_to_driver_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { GlobalInteractableComponent } from '#platform/interaction_latency/global_interactable_component.tsx';

interface Props extends ThemedProps, TranslateProps {
  /**
   * The cards appear in the order of this list. The id is also the React key of a card, so no two
   * entries may share one.
   */
  readonly drivers: readonly { readonly id: number; readonly name: string; readonly dutyStatus: DutyStatusEntry }[];
  /**
   * While this is undefined it equals no driver's id, so no card carries the viewing mark and each
   * offers to view its account.
   */
  readonly viewingDriverId: number | undefined;
  /**
   * With null or undefined nobody counts as being at the wheel: each card shows the passenger icon
   * and label and offers "set as driver".
   */
  readonly steeringWheelDriverId: number | null | undefined;
  /** Counts as on until it is known. */
  readonly hasHosFeature: boolean | null | undefined;
  /**
   * Tested for truth alone. A name that isn't empty sends the add row to onAddPassengerBySso, an
   * empty one to onAddPassenger, so the row has exactly one effect per press.
   */
  readonly ssoConnectionName: string;
  /**
   * Separate from onViewAccount: taking the wheel and looking at an account are different actions,
   * and a driver may look at the account of somebody who isn't driving.
   */
  readonly onSetAsDriver: (driverId: number) => void;
  readonly onViewAccount: (driverId: number) => void;
  readonly onAddPassenger: () => void;
  readonly onAddPassengerBySso: () => void;
  readonly onBack: () => void;
}

/** Everybody who is signed in on the phone: who is at the wheel, and whose account the app shows. */
function DriverTeamDrivingPage(props: Props) {
  const { viewingDriverId, steeringWheelDriverId, theme, translate } = props;
  // The key of GlobalInteractableComponent joins both ids. When the second driver takes the wheel
  // while the first is viewed, it goes from "1-1" to "1-2", and React mounts a new instance;
  // without the key the old one would live on through the change. For the HOS flag, ?? replaces
  // null and undefined but lets false through, where || would turn false into true and show the
  // badge.
  return (
    <GlobalPageComponent testID="DriverTeamDrivingMembersPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onBack}
        title={translate('home-tile-driving-team')}
      />
      <GlobalLazyComponent>
        <ScrollView>
          <GlobalInteractableComponent
            key={`${viewingDriverId}-${steeringWheelDriverId}`}
            interactionId={KorvaneDriverPaths.teamDriving}
          />
          {props.drivers.map(({ id, name, dutyStatus }) => (
            <DriverTeamDrivingDriverInfoComponent
              key={id}
              driverDutyStatus={dutyStatus}
              driverId={id}
              driverName={name}
              hasHosFeatureEnabled={props.hasHosFeature ?? true}
              isSteeringWheelDriver={id === steeringWheelDriverId}
              isViewingDriver={id === viewingDriverId}
              onPressSetAsDriver={props.onSetAsDriver}
              onPressViewAccount={props.onViewAccount}
            />
          ))}
          <GlobalRowComponent
            header={translate('drivingTeam-label-addPassenger')}
            leftContent={
              <GlobalIconComponent
                color={themedColors[theme].blue}
                name="add"
                set="MaterialIcon"
                size={iconSizes.medium}
              />
            }
            onPress={props.ssoConnectionName ? props.onAddPassengerBySso : props.onAddPassenger}
            testID="driver-team-driving-add-passenger"
          />
        </ScrollView>
      </GlobalLazyComponent>
    </GlobalPageComponent>
  );
}

/**
 * The wrappers bring theme and translate, the selectors the data and mapDispatchToProps the
 * callbacks, which together cover all of Props. A new prop therefore needs an entry here, or it
 * has to be passed by whoever renders the page. The sample ids let the viewed driver and the one
 * at the wheel be the same person or two different ones.
 */
export const DriverTeamDrivingPageComponent = makeConnectedComponent({
  name: 'DriverTeamDrivingPage',
  component: withTranslate(withTheme(DriverTeamDrivingPage)),
  selectors: {
    drivers: selectDriverAllDriversWithDutyStatus,
    viewingDriverId: selectDriverCurrentDriverId,
    steeringWheelDriverId: selectDriverHosCurrentSteeringWheelDriverId,
    hasHosFeature: selectDriverOrgHasHosFeatureEnabled,
    ssoConnectionName: selectDriverOrgSsoConnectionName,
  },
  mapDispatchToProps: {
    onSetAsDriver: driverSetAsDriver,
    onViewAccount: driverChangeViewingDriverId,
    onAddPassenger: navigateToDriverTeamDrivingAddPassengerPage,
    onAddPassengerBySso: driverShowSsoWebviewForTeamDriving,
    onBack: popNavigationCallback,
  },
  mocks: {
    drivers: [
      [
        { id: 1, name: 'Rosa Alvarez', dutyStatus: DutyStatuses.OnDuty },
        { id: 2, name: 'Ben Carter', dutyStatus: DutyStatuses.OffDuty },
      ],
    ],
    viewingDriverId: [1, 2],
    steeringWheelDriverId: [1, 2],
    hasHosFeature: [true, false],
  },
});
