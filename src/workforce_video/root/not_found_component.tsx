/*
 * Tells the user that a page can't be shown, in one of two situations: the account has no
 * organization, or the path or link leads nowhere the user may go. The isWithoutOrgs flag decides
 * the title, the text and the way out. Without organizations the settings button and the tabs are
 * left out, as they lead to pages of an organization, and a sign-out button takes the footer.
 * Otherwise the usual header and tabs stay, and the failed link, if there is one, adds detail to
 * the text.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { workforceVideoSignOut } from '#connection/session/connection_actions.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { selectWorkforceVideoDeepLinkNotFound } from '#workforce_video/deep_links/links_selectors.ts';
import type { WorkforceVideoDeepLinkAttempt } from '#workforce_video/deep_links/links_state.ts';
import { WorkforceVideoBottomNavComponent } from '#workforce_video/layout/bottom_nav_component.tsx';
import {
  WorkforceVideoContentComponent,
  WorkforceVideoFooterComponent,
  WorkforceVideoHeaderComponent,
} from '#workforce_video/layout/page_band_components.tsx';
import { WorkforceVideoSettingsButtonComponent } from '#workforce_video/layout/settings_button_component.tsx';
import { selectWorkforceVideoIsUserSignedInWithoutOrgs } from '#workforce_video/routes/route_selectors.ts';

interface Props extends ThemedProps {
  /**
   * Undefined when no deep link failed, for instance when the page was reached by an unknown path;
   * the general sentence then stands alone.
   */
  readonly failedLink: WorkforceVideoDeepLinkAttempt | undefined;
  /**
   * Outranks failedLink: when this is true, the link isn't mentioned even if one failed.
   */
  readonly isWithoutOrgs: boolean;
  readonly onSignOut: () => void;
}

/**
 * The link's parts are tested one by one. With an organization id and a url, as in the first mock,
 * three paragraphs appear; with a url alone, two; with neither, one. The conditions end in null
 * instead of using && because an empty url would otherwise land as a bare string in a view, and
 * React Native wants strings inside a text component.
 */
function WorkforceVideoNotFound({ failedLink, isWithoutOrgs, onSignOut, theme }: Props) {
  return (
    <GlobalPageComponent orientationLock="portrait" testID="WorkforceVideoNotFound">
      <WorkforceVideoHeaderComponent>
        <GlobalTextComponent fontSize="xxl" fontWeight="bold">
          {isWithoutOrgs ? 'No organizations' : 'Page not found'}
        </GlobalTextComponent>
        {!isWithoutOrgs && <WorkforceVideoSettingsButtonComponent />}
      </WorkforceVideoHeaderComponent>
      <WorkforceVideoContentComponent>
        <ScrollView contentContainerStyle={styles.paragraphs}>
          {isWithoutOrgs ? (
            <Paragraph text="You don't have access to any Sites organizations. Ask your administrator to invite you, or sign out and use a different account." />
          ) : (
            <>
              <Paragraph text="The page you tried to open doesn't exist or isn't accessible to you." />
              {failedLink?.data?.orgId ? (
                <Paragraph text="Please ensure you have access to this organization." />
              ) : null}
              {failedLink?.url ? (
                <Paragraph text="Here is the link you tried to open:">
                  <GlobalTextComponent
                    fontColor={themedColors[theme].blue}
                    fontSize="regular"
                    styleOverrideDesignSystemWithDesignerApproval={styles.link}
                  >
                    {failedLink.url}
                  </GlobalTextComponent>
                </Paragraph>
              ) : null}
            </>
          )}
        </ScrollView>
      </WorkforceVideoContentComponent>
      <WorkforceVideoFooterComponent>
        {isWithoutOrgs ? (
          <GlobalViewComponent style={styles.signOut}>
            <GlobalButtonComponent label="Sign out" onPress={onSignOut} testID="sites-sign-out" />
          </GlobalViewComponent>
        ) : (
          <WorkforceVideoBottomNavComponent />
        )}
      </WorkforceVideoFooterComponent>
    </GlobalPageComponent>
  );
}

/**
 * One block of text with an optional child beneath it, inside the same margin; the link uses this
 * to stay close to its introduction. It stands at module level so that it remains the same
 * component type from render to render.
 */
function Paragraph({ text, children }: { readonly text: string; readonly children?: ReactNode }) {
  return (
    <GlobalViewComponent style={styles.paragraph}>
      <GlobalTextComponent fontSize="xl">{text}</GlobalTextComponent>
      {children}
    </GlobalViewComponent>
  );
}

/**
 * The paragraphs container grows to at least the height of the scroll view, which centers a short
 * text vertically, while a longer one may exceed that height and scroll.
 */
const styles = StyleSheet.create({
  paragraphs: { flexGrow: 1, justifyContent: 'center' },
  paragraph: { margin: distances.regular },
  link: { textDecorationLine: 'underline' },
  signOut: { paddingHorizontal: distances.regular },
});

/**
 * Both values of isWithoutOrgs are mocked because each draws a different page.
 */
export const WorkforceVideoNotFoundComponent = makeConnectedComponent({
  name: 'WorkforceVideoNotFound',
  component: withTheme(WorkforceVideoNotFound),
  selectors: {
    failedLink: selectWorkforceVideoDeepLinkNotFound,
    isWithoutOrgs: selectWorkforceVideoIsUserSignedInWithoutOrgs,
  },
  mapDispatchToProps: { onSignOut: workforceVideoSignOut },
  mocks: {
    failedLink: [
      { url: 'https://cloud.example/o/1/workforce/streams/2', data: { orgId: '1' }, status: 'NOT_FOUND' },
      undefined,
    ],
    isWithoutOrgs: [false, true],
  },
});
