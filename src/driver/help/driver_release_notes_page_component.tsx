/*
 * Shows the release notes in a scrolling page. The text comes from a Markdown file that the raw
 * import turns into a string when the app is built, so the page loads nothing while it runs and
 * new notes need a new build.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalDataMarkdownComponent } from '#design_system/notices/global_data_markdown_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import releaseNotes from './release_notes.md?raw';

interface Props extends TranslateProps {
  readonly goBack: () => void;
}

/**
 * Only the title goes through translate; the notes appear in the language in which the file is
 * written.
 */
function DriverReleaseNotesPage({ goBack, translate }: Props) {
  return (
    <GlobalPageComponent testID="DriverReleaseNotesPage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={goBack} title={translate('reusable-noun-whats-new')} />
      <ScrollView contentContainerStyle={styles.notes}>
        <GlobalDataMarkdownComponent>{releaseNotes}</GlobalDataMarkdownComponent>
      </ScrollView>
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({ notes: { paddingHorizontal: distances.regular, paddingVertical: distances.xs } });

/**
 * There are no selectors because nothing on the page depends on the store. The only mock is
 * therefore a goBack that does nothing.
 */
export const DriverReleaseNotesPageComponent = makeConnectedComponent({
  name: 'DriverReleaseNotesPage',
  component: withTranslate(DriverReleaseNotesPage),
  selectors: {},
  mapDispatchToProps: { goBack: popNavigationCallback },
  mocks: { goBack: [() => {}] },
});
