/*
 * Tells a driver who has forgotten the PIN whether signing out is a way past the lock. The network
 * state from the store picks one of two fixed sets of texts, icon and colours, and it also decides
 * whether LockPage gets a sign-out button. The press dispatches the next auth task; nothing here
 * touches the PIN itself. The page keeps no state of its own, so it switches when the selected
 * value changes.
 */
import { StyleSheet } from 'react-native';
import { driverExecuteNextAuthTask } from '#accounts/driver_auth_actions.ts';
import { selectGlobalNetInfoIsInternetReachable } from '#connection/network_state/global_net_info_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { driverSelectTransferButton } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import type { LockPageActions } from '#driver/roadside_inspection/lock/lock_page.tsx';
import { LockPage } from '#driver/roadside_inspection/lock/lock_page.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends LockPageActions, ThemedProps {
  /**
   * Null and undefined count as false throughout the component, so a network state that isn't
   * known gets the offline advice and no sign-out button.
   */
  readonly isInternetReachable: boolean | null | undefined;
  readonly signOut: () => void;
}

/**
 * Both entries need the same keys, since the component reads them through one variable. `as const`
 * keeps the literal types, so that `panel` and `disc` can index the palette and the ids can be
 * passed as translation keys.
 */
const advice = {
  online: {
    headingId: 'roadside-label-useYourPassword',
    textId: 'roadside-label-useYourPasswordDetail',
    icon: 'check',
    disc: 'green',
    panel: 'green100',
    titleId: 'roadside-label-signOutNow',
    detailId: 'roadside-label-signOutNowDetail-2',
  },
  offline: {
    headingId: 'roadside-label-noCellularService',
    textId: 'roadside-label-recordDutyStatusChanges',
    icon: 'cloud-off',
    disc: 'red500',
    panel: 'red100',
    titleId: 'roadside-label-doNotSignOut',
    detailId: 'roadside-label-doNotSignOutDetailEld',
  },
} as const;

/** A sign-out clears the PIN, but without a network the driver couldn't sign in again. */
function DriverHosDotInspectionLockScreenForgotPinPage({ isInternetReachable, signOut, theme, ...props }: Props) {
  // True gives the green disc, the check and the button. False, null and undefined give the red
  // disc, one more line of text and no button, because LockPage leaves out its drawer when the
  // button is undefined.
  const shown = isInternetReachable ? advice.online : advice.offline;
  // The panel and the disc follow the current theme, while the icon takes its white from the day
  // palette whichever theme is on.
  const palette = themedColors[theme];
  return (
    <LockPage
      button={
        isInternetReachable
          ? { label: { id: 'home-tile-signout' }, onPress: signOut, testID: 'roadside-sign-out' }
          : undefined
      }
      goBack={props.goBack}
      headingId={shown.headingId}
      testID="DriverHosDotInspectionLockScreenForgotPinPage"
      textId={shown.textId}
      titleId="roadside-label-forgotPin"
      transfer={props.transfer}
    >
      <GlobalViewComponent style={[styles.panel, { backgroundColor: palette[shown.panel] }]}>
        <GlobalViewComponent style={[styles.disc, { backgroundColor: palette[shown.disc] }]}>
          <GlobalIconComponent
            set="MaterialIcon"
            name={shown.icon}
            size={iconSizes.large}
            color={themedColors.day.white}
          />
        </GlobalViewComponent>
        <GlobalTextComponent fontSize="xl" fontWeight="bold" id={shown.titleId} textAlign="center" />
        {!isInternetReachable && (
          <GlobalTextComponent
            fontSize="large"
            fontWeight="medium"
            id="roadside-label-doNotSignOutDetailMove"
            textAlign="center"
          />
        )}
        <GlobalTextComponent fontSize="regular" id={shown.detailId} textAlign="center" />
      </GlobalViewComponent>
    </LockPage>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: distances.small, padding: distances.xl, borderRadius: borderRadii.large },
  disc: { padding: distances.small, borderRadius: borderRadii.round },
});

/**
 * The selector, the dispatch map and withTheme supply every prop between them, so a parent has
 * none to pass.
 */
export const DriverHosDotInspectionLockScreenForgotPinPageComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionLockScreenForgotPinPage',
  component: withTheme(DriverHosDotInspectionLockScreenForgotPinPage),
  selectors: { isInternetReachable: selectGlobalNetInfoIsInternetReachable },
  mapDispatchToProps: {
    goBack: popNavigationCallback,
    transfer: driverSelectTransferButton,
    // The wrapper takes no parameters, so whatever the button hands to onPress can't end up as the
    // argument of the action.
    signOut: () => driverExecuteNextAuthTask(undefined),
  },
  mocks: { isInternetReachable: [true, false] },
});
