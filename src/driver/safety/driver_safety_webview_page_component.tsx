/*
 * Shows a web page inside the app, under a bar with a back button. The web view is mounted hidden
 * from the start and loads behind a spinner; its onLoaded makes it visible, and its onFailed
 * raises an alert whose button leaves the page. The address and the state of the network come from
 * the store, and the address may change while the page is open.
 */
import { useRef, useState } from 'react';
import { selectGlobalNetInfoIsInternetReachable } from '#connection/network_state/global_net_info_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import { WebView } from '#device/web_views/web_view.tsx';
import { selectDriverSafetyWebviewUrl } from '#driver/safety/safety_webview_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly url: string;
  readonly isInternetReachable: boolean | null | undefined;
  readonly onGoBack: () => void;
}

/** The web site's own pages of a driver's score and events. It knows him by the app's cookies. */
function DriverSafetyWebviewPage({ url, isInternetReachable, onGoBack, translate }: Props) {
  // Goes from true to false once and is never set back, so a new address loads without the
  // spinner.
  const [isLoading, setIsLoading] = useState(true);
  // A ref changes at once and outlives a redraw, so a second failure sees it even before the
  // component is drawn again.
  const hasAlerted = useRef(false);
  const title = translate('driver-safetyWebview-myScore');

  function tellFailure() {
    // The address changes every hour, and a second alert would go back a second page.
    if (hasAlerted.current) return;
    hasAlerted.current = true;
    // Null and undefined mean that the connection isn't known, so just a plain false blames it;
    // otherwise the general message is shown.
    const message = translate(
      isInternetReachable === false ? 'reusable-message-checkConnectivity' : 'generic-error-description',
    );
    // Going back waits for the button, so the driver can read the message first. The arrow
    // function keeps any arguments of the button's own from reaching onGoBack.
    alertDialogs.current.show({ title: '', message, buttons: [{ onPress: () => onGoBack() }] });
  }

  return (
    <GlobalPageComponent testID="DriverSafetyWebviewPage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={onGoBack} title={title} />
      {isLoading && (
        <GlobalViewComponent style={centerContents}>
          <GlobalSpinnerComponent size={iconSizes.large} />
        </GlobalViewComponent>
      )}
      <WebView
        isHidden={isLoading}
        onFailed={tellFailure}
        onLoaded={() => setIsLoading(false)}
        sharesCookies
        testID="driver-safety-webview"
        title={title}
        url={url}
      />
    </GlobalPageComponent>
  );
}

export const DriverSafetyWebviewPageComponent = makeConnectedComponent({
  name: 'DriverSafetyWebviewPage',
  component: withTranslate(DriverSafetyWebviewPage),
  selectors: { url: selectDriverSafetyWebviewUrl, isInternetReachable: selectGlobalNetInfoIsInternetReachable },
  mapDispatchToProps: { onGoBack: popNavigationCallback },
  mocks: { url: ['https://cloud.example/driver/safety'], isInternetReachable: [true] },
});
