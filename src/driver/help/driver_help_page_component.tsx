/*
 * Shows the help page as a list of rows: the in-cab materials for some organizations, then a row
 * for each entry of questionAnswers. The page holds no state; a press calls one of the callbacks
 * that the connected component binds to navigation.
 */
import { ScrollView } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { DIFFERENT_QUESTION_ID, questionAnswers } from '#driver/help/help_constants.ts';
import { selectDriverOrgInEldLocale } from '#driver/organization/driver_organization_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToMoreHelp, navigateToSelectQuestionAnswer } from '#navigation/navigate_to_driver_actions.ts';
import { opens, popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  /**
   * Decides whether the row for the in-cab materials is there at all.
   */
  readonly isInEldLocale: boolean;
  readonly goBack: () => void;
  readonly openEldKit: () => void;
  readonly openQuestion: (id: number) => void;
  readonly openKnowledgeBase: (id: number) => void;
}

/**
 * The entry with DIFFERENT_QUESTION_ID has no paragraphs to show, so its row skips the answer
 * page: id 0 calls openKnowledgeBase(0), while id 6 calls openQuestion(6). The ids also serve as
 * keys and test IDs, which requires them to be unique.
 */
function DriverHelpPage({ isInEldLocale, goBack, openEldKit, openQuestion, openKnowledgeBase, translate }: Props) {
  return (
    <GlobalPageComponent testID="DriverHelpPage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={goBack} title={translate('reusable-verb-help')} />
      <ScrollView>
        {isInEldLocale && (
          <GlobalNavRowComponent
            header={translate('eldCabKit-phrase-eldInCabMaterials')}
            onPress={openEldKit}
            testID="driver-help-eldKit"
          />
        )}
        {questionAnswers.map(({ id, translationKey }) => (
          <GlobalNavRowComponent
            key={id}
            header={translate(translationKey)}
            onPress={() => (id === DIFFERENT_QUESTION_ID ? openKnowledgeBase(id) : openQuestion(id))}
            testID={`driver-help-question-${id}`}
          />
        ))}
      </ScrollView>
    </GlobalPageComponent>
  );
}

/**
 * The names under selectors and mapDispatchToProps must match the props of the page; translate is
 * missing here because withTranslate supplies it. The mocks cover the page with and without the
 * materials row.
 */
export const DriverHelpPageComponent = makeConnectedComponent({
  name: 'DriverHelpPage',
  component: withTranslate(DriverHelpPage),
  selectors: { isInEldLocale: selectDriverOrgInEldLocale },
  mapDispatchToProps: {
    goBack: popNavigationCallback,
    openEldKit: opens(KorvaneDriverPaths.eldKitPage),
    openQuestion: navigateToSelectQuestionAnswer,
    openKnowledgeBase: navigateToMoreHelp,
  },
  mocks: { isInEldLocale: [true, false] },
});
