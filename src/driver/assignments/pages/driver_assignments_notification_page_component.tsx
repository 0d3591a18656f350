import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { SvgAssignment } from '#driver/assignments/pages/svg_assignment.tsx';
import { DriverQuestionPageComponent } from '#driver/vehicles/driver_question_page_component.tsx';
import { navigateToAssignmentsPage, navigateToAssignmentsReviewPage } from '#navigation/navigate_to_driver_actions.ts';

const PICTURE_SIZE = 160;

interface Props extends ThemedProps {
  readonly onReview: () => void;
  readonly onNotNow: () => void;
}

/** Announces an assignment once, after the sign-in. Until it is answered, the home page and the assignments page remind of it. */
function DriverAssignmentsNotificationPage({ onReview, onNotNow, theme }: Props) {
  return (
    <DriverQuestionPageComponent
      primary={{
        label: { id: 'reusable-verb-review' },
        onPress: onReview,
        testID: 'driver-assignments-notification-review',
      }}
      secondary={{
        label: { id: 'reusable-verb-remindMeLater' },
        onPress: onNotNow,
        testID: 'driver-assignments-notification-not-now',
      }}
      testID="DriverAssignmentsNotificationPage"
    >
      <GlobalViewComponent style={styles.picture}>
        <SvgAssignment height={PICTURE_SIZE} width={PICTURE_SIZE} />
      </GlobalViewComponent>
      <GlobalTextComponent
        fontSize="xxl"
        fontWeight="medium"
        id="assignments-prompt-newAssignment"
        textAlign="center"
      />
      <GlobalTextComponent
        fontColor={themedColors[theme].gray800}
        fontSize="regular"
        id="assignments-prompt-reviewAssignment"
        textAlign="center"
      />
    </DriverQuestionPageComponent>
  );
}

const styles = StyleSheet.create({ picture: { alignItems: 'center' } });

export const DriverAssignmentsNotificationPageComponent = makeConnectedComponent({
  name: 'DriverAssignmentsNotificationPage',
  component: withTheme(DriverAssignmentsNotificationPage),
  selectors: {},
  mapDispatchToProps: { onReview: navigateToAssignmentsReviewPage, onNotNow: navigateToAssignmentsPage },
  mocks: { onReview: [() => {}] },
});
