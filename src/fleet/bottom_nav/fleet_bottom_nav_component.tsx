/*
 * Draws the bar of tabs at the lower edge of the fleet screens and navigates when one is pressed.
 * The fixed table `tabs` says what each tab looks like and where it leads, while the store says
 * which of them to show, what the current path is and whether a hint hangs over "More". A press
 * changes nothing here: it dispatches a navigation, and the highlight moves once the store reports
 * another path.
 */
import type { ComponentType } from 'react';
import { StyleSheet } from 'react-native';
import type { Dispatch, Dispatchable } from '#core/store/actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { SvgGlyphProps } from '#design_system/icons/icons_types.ts';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalTooltipComponent } from '#design_system/notices/global_tooltip_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { useSafeAreaInsets } from '#device/screen/safe_area.tsx';
import {
  SvgAlertsActive,
  SvgAlertsInactive,
  SvgMapActive,
  SvgMapInactive,
  SvgMessagesActive,
  SvgMessagesInactive,
  SvgSafetyActive,
  SvgSafetyInactive,
} from '#fleet/bottom_nav/bottom_nav_glyphs.tsx';
import type { MoreTooltip } from '#fleet/bottom_nav/more_tooltip_actions.ts';
import { hosTooltip, selectFleetMoreTooltip } from '#fleet/bottom_nav/more_tooltip_actions.ts';
import { HEIGHT_OF_BOTTOM_NAV } from '#fleet/navigation/bottom_nav_constants.ts';
import { selectFleetBottomNavButtons } from '#fleet/navigation/bottom_nav_selectors.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { FleetBottomNavButtonType, KorvaneFleetPaths, SafetyTab } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

interface Tab {
  /**
   * Also serves as React key and as the end of the test ID, so no two tabs may share one.
   */
  readonly type: FleetBottomNavButtonType;
  /**
   * The ID of a translated text, not the text itself.
   */
  readonly labelKey: string;
  /** For the active and for the inactive tab. "More" has none, but an icon of the font. */
  readonly glyphs?: readonly [ComponentType<SvgGlyphProps>, ComponentType<SvgGlyphProps>];
  /**
   * A path ready to navigate to. Safety's has its parameter filled in, so it needn't equal an
   * entry of `activeOn`.
   */
  readonly destination: string;
  /**
   * Compared with the current path as whole strings, not by prefix. Each screen that should light
   * the tab has to be listed: `fleetSearch` lights Map only because it stands here, and a path
   * listed nowhere leaves the whole bar grey.
   */
  readonly activeOn: readonly string[];
}

/**
 * The order here is the order on the screen. The set of buttons only filters: one holding Alerts
 * and Map still gives Map first.
 */
const tabs: readonly Tab[] = [
  {
    type: FleetBottomNavButtonType.Map,
    labelKey: 'reusable-label-map',
    glyphs: [SvgMapActive, SvgMapInactive],
    destination: KorvaneFleetPaths.fleet,
    activeOn: [
      KorvaneFleetPaths.fleet,
      KorvaneFleetPaths.fleetSearch,
      KorvaneFleetPaths.fleetMapOptions,
      KorvaneFleetPaths.fleetTagSelect,
    ],
  },
  {
    type: FleetBottomNavButtonType.Safety,
    labelKey: 'reusable-noun-safety',
    glyphs: [SvgSafetyActive, SvgSafetyInactive],
    destination: makePath(KorvaneFleetPaths.safety, { safetyTabIdx: SafetyTab.NeedsReview }),
    activeOn: [
      KorvaneFleetPaths.safety,
      KorvaneFleetPaths.safetyEventReview,
      KorvaneFleetPaths.safetyEventReviewLabelOptions,
      KorvaneFleetPaths.safetyEventReviewComments,
      KorvaneFleetPaths.safetyVideoRetrievalView,
      KorvaneFleetPaths.safetyVideoRetrievalRequest,
    ],
  },
  {
    type: FleetBottomNavButtonType.Messages,
    labelKey: 'messages-label-messages',
    glyphs: [SvgMessagesActive, SvgMessagesInactive],
    destination: KorvaneFleetPaths.messagesInbox,
    activeOn: [KorvaneFleetPaths.messagesInbox, KorvaneFleetPaths.messagesRecipientSelect],
  },
  {
    type: FleetBottomNavButtonType.Alerts,
    labelKey: 'reusable-noun-alerts',
    glyphs: [SvgAlertsActive, SvgAlertsInactive],
    destination: KorvaneFleetPaths.alertsInbox,
    activeOn: [KorvaneFleetPaths.alertsInbox],
  },
  {
    type: FleetBottomNavButtonType.More,
    labelKey: 'reusable-noun-more',
    destination: KorvaneFleetPaths.moreNavigation,
    activeOn: [KorvaneFleetPaths.moreNavigation],
  },
];

interface Props {
  /**
   * A tab whose type isn't in the set is left out, and the others share its room.
   */
  readonly buttons: ReadonlySet<FleetBottomNavButtonType>;
  readonly currentPath: string;
  readonly tooltip: MoreTooltip | undefined;
  readonly dispatch: (action: Dispatchable) => void;
}

function FleetBottomNav({ buttons, currentPath, tooltip, dispatch, theme }: Props & ThemedProps) {
  const { bottom } = useSafeAreaInsets();
  const renderTab = ({ type, labelKey, glyphs, destination, activeOn }: Tab) => {
    const isActive = activeOn.includes(currentPath);
    // Colours the label and the font icon of "More". The glyphs don't take it, since each has its
    // own colour built in.
    const color = isActive ? colors.blue : colors.gray500;
    // Index 0 is the active glyph, 1 the inactive one. "More" has no pair and gets undefined,
    // which selects the font icon below.
    const Glyph = glyphs?.[isActive ? 0 : 1];
    // Ties the hint to "More". For the other tabs this is undefined, so they neither draw the hint
    // nor dismiss it when pressed.
    const ownTooltip = type === FleetBottomNavButtonType.More ? tooltip : undefined;
    const press = () => {
      // Whoever opens "More" has followed the hint, so it goes away as if dismissed by hand. Such
      // a press sends two actions, any other just the navigation.
      if (ownTooltip) dispatch(ownTooltip.dismiss());
      // Sent even when the tab is already active. From a screen such as `fleetSearch` a press on
      // Map thus leads back to the map.
      dispatch(globalNavigate({ destination, direction: 'none' }));
    };
    // The hint stands beside the touchable, not within it, so dismissing it doesn't count as a
    // press on the tab.
    return (
      <GlobalViewComponent key={type} style={tabStyle}>
        <GlobalTouchableComponent
          aria-current={isActive}
          onPress={press}
          style={styles[theme].button}
          testID={`fleet-bottom-nav-${type}`}
        >
          <GlobalViewComponent style={styles[theme].glyph}>
            {Glyph ? (
              <Glyph height={24} width={24} />
            ) : (
              <GlobalIconComponent color={color} name="more-horiz" set="MaterialIcon" size={iconSizes.medium} />
            )}
          </GlobalViewComponent>
          <GlobalTextComponent fontColor={color} fontSize="xs" id={labelKey} numberOfLines={1} />
        </GlobalTouchableComponent>
        {ownTooltip && (
          <GlobalTooltipComponent
            copy={ownTooltip.copy}
            onDismiss={() => dispatch(ownTooltip.dismiss())}
            testID={ownTooltip.testID}
            textAlign="center"
            tooltipHeight={ownTooltip.height}
            tooltipRight="50%"
            tooltipWidth={ownTooltip.width}
            visible={false}
          />
        )}
      </GlobalViewComponent>
    );
  };
  // The inset is added to the height and taken away again as padding. With an inset of 34 the bar
  // grows by 34, its background reaches the edge of the screen, and the tabs keep their usual
  // height above it.
  return (
    <GlobalViewComponent style={[styles[theme].bar, { height: HEIGHT_OF_BOTTOM_NAV + bottom, paddingBottom: bottom }]}>
      <GlobalHorizontalDividerComponent />
      <GlobalViewComponent style={styles[theme].row}>
        {tabs.filter(({ type }) => buttons.has(type)).map(renderTab)}
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

// Equal parts, until a long word needs more of a small phone's width.
const tabStyle = { flexBasis: 0, flexGrow: 1, minWidth: 'auto', paddingHorizontal: distances.xxs } as const;

/**
 * The glyph's box is as high as the drawn glyphs, so the labels stay on one line with that of
 * "More", whose icon has a size of its own.
 */
const styles = createThemedObject((themed) =>
  StyleSheet.create({
    bar: { backgroundColor: themed.white },
    row: { flex: 1, flexDirection: 'row' },
    button: { ...centerContents, gap: distances.xxs },
    glyph: { alignItems: 'center', height: 24, justifyContent: 'center' },
  }),
);

export const FleetBottomNavComponent = makeConnectedComponent({
  name: 'FleetBottomNav',
  component: withTheme(FleetBottomNav),
  selectors: {
    buttons: selectFleetBottomNavButtons,
    currentPath: selectFleetCurrentPath,
    tooltip: selectFleetMoreTooltip,
  },
  // Passes `dispatch` itself, because the action that dismisses a hint comes from the hint and
  // isn't known beforehand.
  mapDispatchToProps: (dispatch: Dispatch) => ({ dispatch }),
  mocks: {
    buttons: [
      new Set(Object.values(FleetBottomNavButtonType)),
      new Set([FleetBottomNavButtonType.Map, FleetBottomNavButtonType.Alerts]),
    ],
    currentPath: [KorvaneFleetPaths.fleet, KorvaneFleetPaths.alertsInbox],
    tooltip: [undefined, hosTooltip],
  },
});
