/*
 * Shows the answer to one help question: a heading, its paragraphs and, if the entry has a link, a
 * button that leads on to the knowledge base page. The id comes from the route, findQuestionAnswer
 * turns it into an entry, and the texts are looked up by the entry's translation keys.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { buildRecord } from '#device/system/build_record.ts';
import { findQuestionAnswer } from '#driver/help/help_constants.ts';
import { selectDriverCurrentQuestionAnswerIdForQuestionAnswerShow } from '#driver/routes/driver_route_params_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { translate } from '#localization/translate.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToMoreHelp } from '#navigation/navigate_to_driver_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  /**
   * Undefined is allowed, and it is treated like an unknown id.
   */
  readonly questionAnswerId: number | undefined;
  readonly goBack: () => void;
  readonly openKnowledgeBase: (id: number) => void;
}

/**
 * The translate prop is renamed because the imported function of the same name is used too. The
 * import takes the locale as an argument and gives the heading in en-us; the prop gives the
 * paragraphs and the button in the driver's language.
 */
function DriverQuestionAnswerPage({
  questionAnswerId,
  goBack,
  openKnowledgeBase,
  translate: translateForDriver,
}: Props) {
  const entry = findQuestionAnswer(questionAnswerId);
  // Without an entry nothing is drawn, not even the navigation bar. The test is on the entry and
  // not on the id, since 0 is a valid id.
  if (!entry) return null;
  // Passed to each paragraph as values, so any answer text can mention the support phone number or
  // address.
  const { supportPhoneNumber, supportEmail } = buildRecord.current;
  // The paragraphs use their translation keys as React keys, so a key may occur only once within
  // an answer. The button shows linkText as it stands, for example 'FMCSA FAQ' for id 1, and a
  // translated prompt where an entry has a link without a text.
  return (
    <GlobalPageComponent testID="DriverQuestionAnswerPage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={goBack} title="" />
      <ScrollView contentContainerStyle={styles.body} maximumZoomScale={3}>
        <GlobalTextComponent fontSize="xxl" fontWeight="medium">
          {translate('en-us', entry.translationKey)}
        </GlobalTextComponent>
        {entry.answer.map((key) => (
          <GlobalTextComponent key={key} fontSize="regular" lineHeight="regular">
            {translateForDriver(key, { supportPhoneNumber, supportEmail }).trim()}
          </GlobalTextComponent>
        ))}
        {entry.link && (
          <GlobalTouchableComponent
            onPress={() => openKnowledgeBase(entry.id)}
            style={styles.link}
            testID="driver-help-learnMore"
          >
            <GlobalTextComponent fontColor={colors.blue} fontSize="regular" fontWeight="medium">
              {entry.linkText ?? translateForDriver('reusable-prompt-learnMore')}
            </GlobalTextComponent>
          </GlobalTouchableComponent>
        )}
      </ScrollView>
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({
  body: { gap: distances.regular, padding: distances.xl },
  link: { paddingVertical: distances.xs },
});

/**
 * The mock ids cover the shapes of an entry: 1 has a link, 2 has six paragraphs, and 6 has a
 * single paragraph without a link.
 */
export const DriverQuestionAnswerPageComponent = makeConnectedComponent({
  name: 'DriverQuestionAnswerPage',
  component: withTranslate(DriverQuestionAnswerPage),
  selectors: { questionAnswerId: selectDriverCurrentQuestionAnswerIdForQuestionAnswerShow },
  mapDispatchToProps: { goBack: popNavigationCallback, openKnowledgeBase: navigateToMoreHelp },
  mocks: { questionAnswerId: [1, 2, 6] },
});
