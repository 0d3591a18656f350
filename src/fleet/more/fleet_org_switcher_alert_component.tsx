/*
 * Draws the menu as an alert card: the user's avatar and name, the organization's row, the menu's
 * entries and the version. What it shows comes from the store, while the alert's own props supply
 * the means to close it. A press that leads somewhere closes the card first and then dispatches
 * its action. The entries come from the same selector as those of the More page, so a change there
 * reaches both.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { AlertCard } from '#alerts/blocking_alerts/alert_card.tsx';
import type { AlertViewProps } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import type { Dispatch, Dispatchable } from '#core/store/actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import type { MenuSection } from '#design_system/menus/menus_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { FleetAvatarComponent } from '#fleet/more/fleet_avatar_component.tsx';
import {
  navigateToFleetDevtools,
  navigateToFleetOrgSwitcher,
  selectFleetHamburgerMenuSectionData,
} from '#fleet/more/fleet_menu_actions.ts';
import { FleetVersionLabel } from '#fleet/more/fleet_version_label.tsx';
import { selectFleetGroupOrOrgName, selectFleetShowOrgSwitcher } from '#fleet/navigation/fleet_menu_selectors.ts';
import { selectGlobalCurrentUserName } from '#organizations/current_user_selectors.ts';

/**
 * `content` is left out because this view builds what it shows from the store. The `dismiss` and
 * `blockingAlertId` used below belong to the alert, and no selector supplies them, so they have to
 * be passed in.
 */
interface Props extends Omit<AlertViewProps<'orgswitcher'>, 'content'> {
  /**
   * May be null, in which case React draws no text beside the avatar.
   */
  readonly userName: string | null;
  readonly groupOrOrgName: string;
  /**
   * False leaves the row in place with the name alone: it loses its press handler and the arrow.
   */
  readonly shouldShowOrgSwitcher: boolean;
  /**
   * Flattened without the section titles, so entry titles have to be unique across sections to
   * serve as React keys.
   */
  readonly hamburgerMenuSectionData: readonly MenuSection[];
  readonly dispatch: (action: Dispatchable) => void;
}

/** The menu behind the user's avatar; the only one where the organization has no More page. */
function FleetOrgSwitcherAlert(props: Props & ThemedProps) {
  const { shouldShowOrgSwitcher, theme } = props;
  const themed = themedColors[theme];
  // Shared by the organization's row, the entries and the version label. Without the dismissal the
  // action would run, and perhaps open another page, while the menu was still up.
  const closeAnd = (action: Dispatchable) => {
    props.dismiss(props.blockingAlertId);
    props.dispatch(action);
  };
  return (
    <AlertCard>
      <ScrollView testID="fleet-org-switcher">
        <GlobalViewComponent style={styles.user}>
          <FleetAvatarComponent />
          <GlobalViewComponent style={styles.shrinking}>
            <GlobalTextComponent fontSize="large" fontWeight="medium">
              {props.userName}
            </GlobalTextComponent>
          </GlobalViewComponent>
        </GlobalViewComponent>
        <GlobalTouchableComponent
          onPress={shouldShowOrgSwitcher ? () => closeAnd(navigateToFleetOrgSwitcher()) : undefined}
          style={styles.row}
          testID="fleet-org-switcher-row"
        >
          <GlobalViewComponent style={styles.shrinking}>
            <GlobalTextComponent ellipsizeMode="middle" fontSize="large" numberOfLines={1}>
              {props.groupOrOrgName}
            </GlobalTextComponent>
          </GlobalViewComponent>
          {shouldShowOrgSwitcher && (
            <GlobalIconComponent color={themed.black} name="keyboard-arrow-down" set="MaterialIcon" size={25} />
          )}
        </GlobalTouchableComponent>
        <GlobalHorizontalDividerComponent />
        {props.hamburgerMenuSectionData
          .flatMap(({ data }) => data)
          .map(({ title, action }) => (
            <GlobalTouchableComponent
              key={title}
              onPress={action && (() => closeAnd(action))}
              style={styles.row}
              testID={`fleet-org-switcher-entry-${title}`}
            >
              <GlobalTextComponent fontColor={themed.blue} fontSize="large" testID="fleet-org-switcher-entry-title">
                {title}
              </GlobalTextComponent>
            </GlobalTouchableComponent>
          ))}
        <FleetVersionLabel openDevtools={() => closeAnd(navigateToFleetDevtools())} style={styles.row} />
      </ScrollView>
    </AlertCard>
  );
}

/**
 * `paddingBottom` overrides `padding` on that one side. `shrinking` is needed because React Native
 * views don't shrink by default: a long organization name would push the arrow out of the row
 * instead of being cut in its middle. `minHeight` rather than a fixed height lets a row grow with
 * its text.
 */
const styles = StyleSheet.create({
  user: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: distances.small,
    padding: distances.xl,
    paddingBottom: distances.xs,
  },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: distances.xxs,
    minHeight: heights.medium,
    paddingHorizontal: distances.xl,
  },
  shrinking: { flexShrink: 1 },
});

/**
 * The theme is added inside the connection, so `theme` is neither selected nor mocked here.
 */
export const FleetOrgSwitcherAlertComponent = makeConnectedComponent({
  name: 'FleetOrgSwitcherAlert',
  component: withTheme(FleetOrgSwitcherAlert),
  selectors: {
    userName: selectGlobalCurrentUserName,
    groupOrOrgName: selectFleetGroupOrOrgName,
    shouldShowOrgSwitcher: selectFleetShowOrgSwitcher,
    hamburgerMenuSectionData: selectFleetHamburgerMenuSectionData,
  },
  mapDispatchToProps: (dispatch: Dispatch) => ({ dispatch }),
  mocks: {
    dismiss: [() => {}],
    blockingAlertId: ['blocking-alert-0'],
    userName: ['Ines Carter'],
    groupOrOrgName: ['Lakeside Haulage'],
    shouldShowOrgSwitcher: [true, false],
    hamburgerMenuSectionData: [[{ title: '', data: [{ title: 'Send feedback' }, { title: 'Sign out' }] }]],
  },
});
