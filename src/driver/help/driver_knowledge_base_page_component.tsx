/*
 * Shows a web page of the knowledge base inside the app, with a spinner while it loads and a
 * message with the support number if it fails. The question id from the route picks the address,
 * and the callbacks of the web view move the single piece of state, step, which decides what is
 * drawn.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { helpHosts } from '#connection/hosts/deployment_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { centerContents, flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { WebView } from '#device/web_views/web_view.tsx';
import { findQuestionAnswer, helpCenterUrl } from '#driver/help/help_constants.ts';
import { selectDriverCurrentQuestionAnswerIdForKnowledgeBase } from '#driver/routes/driver_route_params_selectors.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps {
  /**
   * May be an id without a link, such as 0; the address then falls back to helpCenterUrl.
   */
  readonly questionAnswerId: number;
  readonly goBack: () => void;
}

function DriverKnowledgeBasePage({ questionAnswerId, goBack, theme }: Props) {
  // Starts at loading and is moved only by the web view. On failed the web view is taken out of
  // the tree, so nothing here loads again until the page is opened anew.
  const [step, setStep] = useState<'loading' | 'loaded' | 'failed'>('loading');
  // The spinner lies over the web view instead of replacing it, because the web view must be
  // mounted to load at all. It comes later in the tree and has a background, and so hides the
  // half-loaded page. For id 1 the address is the entry's own link, though the title still shows
  // the knowledge base host.
  return (
    <GlobalPageComponent testID="DriverKnowledgeBasePage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={goBack} title={helpHosts.knowledgeBase} />
      <GlobalViewComponent style={flexOne}>
        {step === 'failed' ? (
          <GlobalEmptyStateComponent
            icon={offlineIcon}
            label={`The knowledge base is only available while you are connected to the internet. For help, call ${buildRecord.current.supportPhoneNumber}.`}
            testID="driver-knowledgeBase-offline"
          />
        ) : (
          <WebView
            onFailed={() => setStep('failed')}
            onLoaded={() => setStep('loaded')}
            sharesCookies={false}
            testID="driver-knowledgeBase-webView"
            title={helpHosts.knowledgeBase}
            url={findQuestionAnswer(questionAnswerId)?.link ?? helpCenterUrl}
          />
        )}
        {step === 'loading' && (
          <GlobalViewComponent
            style={[StyleSheet.absoluteFill, centerContents, { backgroundColor: themedColors[theme].white }]}
          >
            <GlobalSpinnerComponent />
          </GlobalViewComponent>
        )}
      </GlobalViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * The const assertion keeps the literal types of the set and name, which would otherwise widen to
 * string.
 */
const offlineIcon = { set: 'MaterialIcon', name: 'cloud-off', size: iconSizes.xl } as const;

/**
 * Mock id 0 takes the fallback address and id 1 a link of its own.
 */
export const DriverKnowledgeBasePageComponent = makeConnectedComponent({
  name: 'DriverKnowledgeBasePage',
  component: withTheme(DriverKnowledgeBasePage),
  selectors: { questionAnswerId: selectDriverCurrentQuestionAnswerIdForKnowledgeBase },
  mapDispatchToProps: { goBack: popNavigationCallback },
  mocks: { questionAnswerId: [0, 1] },
});
