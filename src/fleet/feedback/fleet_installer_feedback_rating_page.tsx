/*
 * Shows a page that asks for a rating from 1 to 5, with a submit button and a way to skip. The
 * rating lives with whoever binds the page: a tap on a row reports the number, and the row is
 * marked once that number comes back as feedbackRating. Submitting is a separate step that passes
 * no value, so the receiver reads the rating where it was stored.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';

interface Props extends TranslateProps {
  /** 1 to 5. */
  readonly feedbackRating: number | null | undefined;
  /**
   * Called at each tap, also on the row already selected. Nothing is submitted by it.
   */
  readonly setFeedbackRating: (rating: number) => void;
  readonly onSubmit: () => void;
  /**
   * Open at any time, whether or not a rating has been picked.
   */
  readonly onSkip: () => void;
  /** Translation keys, for what is rated if it isn't an install. */
  readonly titleOverride?: string | undefined;
  /**
   * Takes the place of the introductory text above the rows.
   */
  readonly descriptionOverride?: string | undefined;
}

/**
 * Listed as shown, best first. The number is both the value reported and part of the label, as in
 * "5 - " followed by the translated text.
 */
const ratings = [
  [5, 'fleet-feedback-extremelySatisfied'],
  [4, 'fleet-feedback-somewhatSatisfied'],
  [3, 'fleet-feedback-neutral'],
  [2, 'fleet-feedback-somewhatDissatisfied'],
  [1, 'fleet-feedback-extremelyDissatisfied'],
] as const;

/** The first page of a rated feedback. Each feature that asks for one binds the page to a rating of its own. */
export function FleetInstallerFeedbackRatingPage(props: Props) {
  // With null or undefined no row matches, so none is selected and the submit button stays
  // disabled.
  const { feedbackRating, setFeedbackRating, translate } = props;
  return (
    <GlobalPageComponent orientationLock="portrait" testID="fleet-installer-input-page">
      <GlobalNavbarComponent
        rightButton={translate('reusable-verb-skip')}
        rightButtonOnPress={() => props.onSkip()}
        title={translate(props.titleOverride ?? 'fleet-installer-feedback-rateYourInstall')}
      />
      <GlobalViewComponent style={styles.description}>
        <GlobalTextComponent
          fontSize="regular"
          fontWeight="light"
          id={props.descriptionOverride ?? 'fleet-installer-feedback-header'}
          testID="fleet-installer-single-input-header"
        />
      </GlobalViewComponent>
      <ScrollView>
        {ratings.map(([rating, textKey]) => (
          <GlobalSelectableRowComponent
            header={`${rating} - ${translate(textKey)}`}
            key={rating}
            onPress={() => setFeedbackRating(rating)}
            selectState={rating === feedbackRating ? 'selected' : 'unselected'}
            style="radio"
            testID={`fleet-installer-feedback-rating-${rating}`}
          />
        ))}
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-verb-submit' },
          color: 'primary',
          isDisabled: !feedbackRating,
          // Wrapped so that the handler gets no arguments from the button.
          onPress: () => props.onSubmit(),
          testID: 'fleet-installer-single-input-done-button',
        }}
      />
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({
  description: { paddingHorizontal: distances.xl, paddingVertical: distances.regular },
});
