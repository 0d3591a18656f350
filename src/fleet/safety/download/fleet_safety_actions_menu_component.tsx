/*
 * Draws the menu of actions for the footage on the current page: downloading its video and opening
 * the event on the web. The store supplies a ready download request and a web address, and each
 * row appears only if its value is there. Pressing a row first runs its action and then leaves the
 * menu. The download itself does not happen here: the request is handed to a blocking alert, which
 * takes over from there.
 */
import { StyleSheet } from 'react-native';
import type { VideoDownloadAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { fleetEnqueueVideoDownloadBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { fontSizes } from '#design_system/tokens/type_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { mockDownloadRequest } from '#fleet/safety/download/download_mocks.ts';
import { selectFleetSafetyDownloadRequest } from '#fleet/safety/download/download_selectors.ts';
import { selectFleetSafetyEventReviewActiveEventMobileUrl } from '#fleet/safety/review_state/active_event_selectors.ts';
import { navigateToLink } from '#fleet/vehicle_details/outside_links.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps {
  /**
   * Undefined hides the download row. The right to download is already part of this value, so the
   * menu makes no check of its own.
   */
  readonly downloadRequest: VideoDownloadAlertContent | undefined;
  /** The event in the web application; empty on a retrieved video's page. */
  readonly mobileUrl: string;
  /**
   * Takes the request as an argument, so the alert works with the request that was on display when
   * the row was pressed.
   */
  readonly onPressDownload: (request: VideoDownloadAlertContent) => void;
  readonly onBack: () => void;
}

function FleetSafetyActionsMenu({ downloadRequest, mobileUrl, onPressDownload, onBack, theme }: Props) {
  const { blue } = themedColors[theme];
  // Builds a row as a plain function and not as a component, so it must not use hooks. `id` is the
  // translation key of the label.
  const row = (icon: string, id: string, testID: string, act: () => void) => (
    <GlobalTouchableComponent
      onPress={() => {
        // The action comes before the navigation and is not awaited. If it throws, `onBack` is not
        // reached and the menu stays open.
        act();
        onBack();
      }}
      style={safetyActionsMenuStyles[theme].row}
      testID={testID}
    >
      <GlobalIconComponent color={blue} name={icon} set="MaterialIcon" size={fontSizes.xxl} />
      <GlobalTextComponent fontColor={blue} fontSize="regular" id={id} />
    </GlobalTouchableComponent>
  );
  // The divider needs both rows. With a request and an empty `mobileUrl` there is only the
  // download row; with neither, the view is empty.
  return (
    <GlobalViewComponent>
      {downloadRequest &&
        row(
          'file-download',
          'fleet-safety-downloadVideo',
          'fleet-safety-event-review-actions-download-video-button',
          () => onPressDownload(downloadRequest),
        )}
      {downloadRequest && mobileUrl ? <GlobalHorizontalDividerComponent inset /> : null}
      {mobileUrl
        ? row('language', 'fleet-safety-viewOnWeb', 'fleet-safety-event-review-actions-view-on-web-button', () =>
            navigateToLink(mobileUrl),
          )
        : null}
    </GlobalViewComponent>
  );
}

/**
 * The theme's colors are not used here, since icon and label get their blue directly in the row.
 * `minHeight` lets a row grow with a label that needs more space.
 */
export const safetyActionsMenuStyles = createThemedObject(() =>
  StyleSheet.create({
    row: {
      alignItems: 'center',
      flexDirection: 'row',
      gap: distances.regular,
      minHeight: heights.large,
      paddingHorizontal: distances.xl,
    },
  }),
);

/**
 * The request covers both footage pages, while the address comes from the active event alone. The
 * mocks include the undefined request and the empty address, with which the rows disappear.
 */
export const FleetSafetyActionsMenuComponent = makeConnectedComponent({
  name: 'FleetSafetyActionsMenu',
  component: withTheme(FleetSafetyActionsMenu),
  selectors: {
    downloadRequest: selectFleetSafetyDownloadRequest,
    mobileUrl: selectFleetSafetyEventReviewActiveEventMobileUrl,
  },
  mapDispatchToProps: { onPressDownload: fleetEnqueueVideoDownloadBlockingAlert, onBack: popNavigationCallback },
  mocks: { downloadRequest: [mockDownloadRequest, undefined], mobileUrl: ['https://cloud.example/event_review', ''] },
});
