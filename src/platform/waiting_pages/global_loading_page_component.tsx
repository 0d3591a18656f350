/*
 * Draws a loading page with the owl, a bold message and, if there is one, a second line beneath
 * it. Message and second line come from the same two selectors as those of the fleet splash, so
 * both pages tell the same story about restarts, downloads and signing in or out. This one
 * translates the key itself and has no line about the network.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { SvgOwl } from '#design_system/icons/svg_glyphs.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import {
  selectGlobalLoadingMessageKey,
  selectGlobalLoadingSubmessage,
} from '#platform/waiting_pages/loading_page_selectors.ts';

/**
 * `translate` comes from `TranslateProps` and is filled in by `withTranslate`, so the store has to
 * provide only the two fields below.
 */
interface Props extends TranslateProps {
  /** A translation key. */
  readonly message: string;
  /**
   * Already translated or formatted by its selector, for example '10%'. It must not go through
   * `translate` a second time.
   */
  readonly submessage?: string | undefined;
}

/**
 * Keeps no state: a new percentage arrives as a new `submessage` and simply renders the page
 * again.
 */
function GlobalLoadingPage({ message, submessage, translate }: Props) {
  // The test IDs sit on the text elements themselves, so the message and the second line can be
  // found separately; the second is absent, not empty, when there is nothing to say.
  return (
    <GlobalPageComponent testID="GlobalLoadingPage">
      <GlobalViewComponent style={styles.content}>
        <GlobalViewComponent style={styles.logo}>
          <SvgOwl width={50} height={75} />
        </GlobalViewComponent>
        <GlobalViewComponent style={styles.messages}>
          <GlobalTextComponent
            fontSize="large"
            fontWeight="bold"
            testID="global-loading-page-message"
            textAlign="center"
          >
            {translate(message)}
          </GlobalTextComponent>
          {Boolean(submessage) && (
            <GlobalViewComponent style={styles.submessage}>
              <GlobalTextComponent fontSize="large" testID="global-loading-page-submessage" textAlign="center">
                {submessage}
              </GlobalTextComponent>
            </GlobalViewComponent>
          )}
        </GlobalViewComponent>
      </GlobalViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * The owl is 75 high in a box of 100, which leaves 25 of free height before the margin of the
 * messages is added.
 */
const styles = StyleSheet.create({
  content: { ...centerContents, padding: distances.xxl },
  logo: { height: 100 },
  messages: { marginTop: distances.regular, padding: distances.small },
  submessage: { marginTop: distances.small },
});

/**
 * The mocks pair a plain loading key with a longer warning, and a second line with none, so
 * samples can show short and long contents.
 */
export const GlobalLoadingPageComponent = makeConnectedComponent({
  name: 'GlobalLoadingPage',
  component: withTranslate(GlobalLoadingPage),
  selectors: { message: selectGlobalLoadingMessageKey, submessage: selectGlobalLoadingSubmessage },
  mapDispatchToProps: {},
  mocks: { message: ['home-label-loading', 'auth-label-signingOutCloseAppWarning'], submessage: ['10%', undefined] },
});
