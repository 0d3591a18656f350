/*
 * Draws the top row of the home page: the driver's name with his badge and safety score, then a
 * set of icon buttons. Feature flags from the store decide which buttons exist and where a tap on
 * the name leads. DriverHomePageHeader passes all its props on to DriverBlock and lays out the
 * buttons, while the message button connects to the store by itself. Presses leave through the
 * mapped actions at the bottom, which navigate or start the sign-out flow.
 */
import { StyleSheet } from 'react-native';
import { driverStartNextAuthFlow } from '#accounts/driver_auth_actions.ts';
import {
  selectDriverCurrentDriverIsTeamDriving,
  selectDriverDriverName,
} from '#accounts/driver_current_drivers_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalGaugeComponent } from '#design_system/gauges/global_gauge_component.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { SvgDriverSteeringWheel } from '#design_system/icons/svg_glyphs.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { DriverHomePageMessageIconComponent } from '#driver/home/header/driver_home_page_message_icon_component.tsx';
import { HeaderIconButton } from '#driver/home/header/header_icon_button.tsx';
import { SignoutMovedBubble } from '#driver/home/header/signout_moved_bubble.tsx';
import { selectDriverCurrentDriverIsTeamDriver } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverOrgHasMessagingFeatureEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverIsHomePageHidden } from '#driver/routes/driver_route_selectors.ts';
import { selectDriverNumCoachableSafetyEvents } from '#driver/safety/coaching/coachable_events_selectors.ts';
import { selectDriverCurrentDriverSafetyScore } from '#driver/safety/leaderboard/leaderboard_selectors.ts';
import { getSafetyScoreColor } from '#driver/safety/score_figures.ts';
import { selectDriverShouldShowSignoutMovedToolTip } from '#driver/update_notifications/update_notifications_selectors.ts';
import {
  selectDriverHasSafetyWebview,
  selectDriverHasScoreDashboard,
  selectDriverHasVideoReview,
  selectDriverHasWizards,
} from '#frame/feature_flags/driver_features_selectors.ts';
import {
  navigateToDriverLeaderboardPage,
  navigateToDriverScoreDashboardPage,
  navigateToDriverVideoReviewPage,
  navigateToPinnedVehiclePage,
  navigateToSafetyWebview,
  navigateToSettings,
} from '#navigation/navigate_to_driver_actions.ts';
import {
  selectGlobalCodepushHasUpdateToDownload,
  selectGlobalCodepushHasUpdateToInstall,
} from '#platform/script_updates/codepush_selectors.ts';

interface Props extends ThemedProps {
  /**
   * When it is missing, the text is empty and DriverBlock sets a spoken label for the scores
   * instead, so the touchable area still has something to announce.
   */
  readonly driverName: string | null | undefined;
  /**
   * Gates the badge before the name. While it is false, isAtWheel has no effect; while it is true,
   * isAtWheel picks the steering wheel over the person icon.
   */
  readonly isTeamDriving: boolean;
  readonly isAtWheel: boolean;
  /**
   * Null is turned into 0 in DriverBlock, and 0 hides the gauge, so a driver without a score and
   * one with a score of 0 look the same.
   */
  readonly safetyScore: number | null;
  /**
   * Reaches the screen only when hasVideoReview is true, as the count on that button.
   */
  readonly numCoachableSafetyEvents: number;
  /**
   * Joined with hasUpdateToInstall into a count of 1 for the settings button. Both being true
   * still gives 1, so the badge marks that there is an update and not how many.
   */
  readonly hasUpdateToDownload: boolean;
  readonly hasUpdateToInstall: boolean;
  /**
   * Shows the sign-out button. The tooltip is nested under the same flag, so
   * showsSignoutMovedTooltip does nothing without it.
   */
  readonly hasWizards: boolean;
  /**
   * Null is treated like false and leaves the message button out.
   */
  readonly hasMessaging: boolean | null;
  readonly hasVideoReview: boolean;
  readonly hasSafetyWebview: boolean;
  /**
   * Has three effects that belong together: it adds the dashboard button, sends a tap on the
   * driver block to the dashboard, and removes the gauge from that block.
   */
  readonly hasScoreDashboard: boolean;
  readonly showsSignoutMovedTooltip: boolean;
  readonly openSettings: () => void;
  readonly openCoachableEvents: () => void;
  readonly openSafetyWebview: () => void;
  readonly openLeaderboard: () => void;
  readonly openScoreDashboard: () => void;
  readonly openPinnedVehiclePage: () => void;
  readonly signOut: () => void;
}

/**
 * Shared by the steering wheel and the gauge, which can stand in the same row, so that they match
 * in size. The person icon has its own smaller size of 24.
 */
const BADGE_SIZE = 34;

/**
 * The driver block comes first and stretches, which pushes the buttons to the right. Settings is
 * the one button without a condition, so it stays last whatever the flags are.
 */
export function DriverHomePageHeader(props: Props) {
  return (
    <GlobalViewComponent style={styles.header}>
      <DriverBlock {...props} />
      {props.hasScoreDashboard && (
        <HeaderIconButton
          iconName="emoji-events"
          onPress={props.openScoreDashboard}
          testID="driver-home-scoreDashboard"
        />
      )}
      {props.hasWizards && (
        <GlobalViewComponent>
          <HeaderIconButton iconName="exit-to-app" onPress={props.signOut} testID="driver-home-signOut" />
          {props.showsSignoutMovedTooltip && <SignoutMovedBubble />}
        </GlobalViewComponent>
      )}
      {props.hasVideoReview && (
        <HeaderIconButton
          count={props.numCoachableSafetyEvents}
          iconName="error-outline"
          onPress={props.openCoachableEvents}
          testID="driver-home-videoReview"
        />
      )}
      {props.hasMessaging && <DriverHomePageMessageIconComponent />}
      <HeaderIconButton
        count={props.hasUpdateToDownload || props.hasUpdateToInstall ? 1 : 0}
        iconName="settings"
        onPress={props.openSettings}
        testID="driver-home-settings"
      />
    </GlobalViewComponent>
  );
}

/**
 * The whole block is one touchable: a tap opens scores and a long press opens the pinned vehicle
 * page, whether or not there is a name or a gauge to show.
 */
function DriverBlock(props: Props) {
  const { hasScoreDashboard } = props;
  // Used as it stands for the fill percentage, the label and the colour: 92 fills the gauge to 92
  // and prints "92".
  const safetyScore = props.safetyScore ?? 0;
  const color = themedColors[props.theme].black;
  // Matters only without the score dashboard, which takes precedence in onPress. With
  // hasScoreDashboard false and hasSafetyWebview true a tap opens the webview; with both false it
  // opens the leaderboard.
  const openOlderScores = props.hasSafetyWebview ? props.openSafetyWebview : props.openLeaderboard;
  return (
    <GlobalTouchableComponent
      onLongPress={() => props.openPinnedVehiclePage()}
      onPress={hasScoreDashboard ? props.openScoreDashboard : openOlderScores}
      spokenId={props.driverName ? undefined : 'reusable-label-myScores'}
      style={styles.driver}
      testID="driver-home-driver"
    >
      {props.isTeamDriving &&
        (props.isAtWheel ? (
          <SvgDriverSteeringWheel
            color={color}
            height={BADGE_SIZE}
            testID="driver-home-steeringWheel"
            width={BADGE_SIZE}
          />
        ) : (
          <GlobalIconComponent set="MaterialIcon" name="person" size={24} color={color} />
        ))}
      <GlobalTextComponent
        fontSize="xl"
        fontWeight="bold"
        numberOfLines={2}
        styleOverrideDesignSystemWithDesignerApproval={styles.name}
        testID="driver-home-name"
      >
        {props.driverName ?? ''}
      </GlobalTextComponent>
      {!hasScoreDashboard && safetyScore > 0 && (
        <GlobalGaugeComponent
          color={getSafetyScoreColor(safetyScore)}
          fillPercent={safetyScore}
          progressLabel={String(safetyScore)}
          size={BADGE_SIZE}
          testID="driver-home-safetyScore"
        />
      )}
    </GlobalTouchableComponent>
  );
}

/**
 * In the driver style, flex: 1 takes the width the buttons leave over. The name can shrink within
 * it, so a long one wraps to two lines and is then cut off, leaving room for badge and gauge.
 */
const styles = StyleSheet.create({
  // Above what follows it, which the tooltip's bubble lies over.
  header: {
    zIndex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: distances.regular,
    paddingRight: distances.small,
    paddingTop: distances.xs,
  },
  driver: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: distances.xs, minHeight: heights.medium },
  name: { flexShrink: 1 },
});

/**
 * Several flags here also shape other parts of the home page: selectDriverHasWizards, for one,
 * decides on the wizard entry further down the page as well as on the sign-out button.
 */
export const DriverHomePageHeaderComponent = makeConnectedComponent({
  name: 'DriverHomePageHeader',
  component: withTheme(DriverHomePageHeader),
  selectors: {
    driverName: selectDriverDriverName,
    isTeamDriving: selectDriverCurrentDriverIsTeamDriving,
    isAtWheel: selectDriverCurrentDriverIsTeamDriver,
    safetyScore: selectDriverCurrentDriverSafetyScore,
    numCoachableSafetyEvents: selectDriverNumCoachableSafetyEvents,
    hasUpdateToDownload: selectGlobalCodepushHasUpdateToDownload,
    hasUpdateToInstall: selectGlobalCodepushHasUpdateToInstall,
    hasWizards: selectDriverHasWizards,
    hasMessaging: selectDriverOrgHasMessagingFeatureEnabled,
    hasVideoReview: selectDriverHasVideoReview,
    hasSafetyWebview: selectDriverHasSafetyWebview,
    hasScoreDashboard: selectDriverHasScoreDashboard,
    showsSignoutMovedTooltip: selectDriverShouldShowSignoutMovedToolTip,
  },
  mapDispatchToProps: {
    openSettings: navigateToSettings,
    openCoachableEvents: navigateToDriverVideoReviewPage,
    // The arrow keeps anything the press handler passes from arriving as an argument of the
    // navigation call.
    openSafetyWebview: () => navigateToSafetyWebview(),
    openLeaderboard: navigateToDriverLeaderboardPage,
    // Reached from two places, the dashboard button and a tap on the driver block, and passes 0
    // for both.
    openScoreDashboard: () => navigateToDriverScoreDashboardPage(0),
    openPinnedVehiclePage: navigateToPinnedVehiclePage,
    signOut: driverStartNextAuthFlow,
  },
  shouldFreezeComponent: selectDriverIsHomePageHidden,
  mocks: {
    driverName: ['Maria Lopez', 'Maximiliane von Hohenlohe-Waldenburg'],
    isTeamDriving: [false, true],
    isAtWheel: [true, false],
    safetyScore: [92, 85, 70, 0],
    numCoachableSafetyEvents: [3, 0],
    hasUpdateToDownload: [false, true],
    hasUpdateToInstall: [false, true],
    hasWizards: [true, false],
    hasMessaging: [true, false],
    hasVideoReview: [true, false],
    hasSafetyWebview: [false],
    hasScoreDashboard: [false, true],
    showsSignoutMovedTooltip: [false, true],
  },
});
