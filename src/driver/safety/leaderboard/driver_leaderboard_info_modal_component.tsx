/*
 * Explains the leaderboard in a modal of questions and answers, and holds the navigator that
 * decides which modal is open. The choice lives in the route: the leaderboard page navigates to
 * its own path with a modal parameter, selectDriverLeaderboardModal reads it, and the navigator
 * gets it along with the paths. Closing is a step back in the navigation, so no component here
 * keeps an open or closed state.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalModalNavigatorComponent } from '#design_system/navigators/global_modal_navigator_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hitSlops, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { selectDriverLeaderboardModal } from '#driver/routes/driver_route_params_selectors.ts';
import type { ComponentWithoutProps } from '#frame/app_record_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import type { DriverLeaderboardModals } from '#navigation/driver_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly onDismiss: () => void;
}

/**
 * Questions and answers are translation keys, looked up when the modal is drawn. The testID is
 * also the React key of its row, so it must be unique in the list.
 */
const questions = [
  {
    testID: 'gamification_info_page__how_are_scores_calculated',
    question: 'leaderboard-help-howIsSafetyCalculated',
    answer: 'leaderboard-help-safetyScoresCalculation',
  },
  {
    testID: 'gamification_info_page__how_do_i_get_to_the_top',
    question: 'leaderboard-help-topOfLeaderboard',
    answer: 'leaderboard-help-speedingIsBad',
  },
];

/**
 * Widens the area that takes a touch on the four sides of the close icon, without moving or
 * enlarging the icon itself.
 */
const { large } = hitSlops;

function DriverLeaderboardInfoModal({ onDismiss, theme, translate }: Props) {
  return (
    <>
      <GlobalTouchableComponent
        hitSlop={{ top: large, bottom: large, left: large, right: large }}
        onPress={onDismiss}
        style={styles.close}
        testID="DriverHomePageConnectivityModalDismiss"
      >
        <GlobalIconComponent color={themedColors[theme].black} name="close" set="MaterialIcon" size={iconSizes.large} />
      </GlobalTouchableComponent>
      {questions.map(({ testID, question, answer }) => (
        <GlobalRowComponent
          header={translate(question)}
          key={testID}
          subheaders={[translate(answer)]}
          testID={testID}
        />
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  close: { alignSelf: 'flex-end', marginRight: distances.regular, marginTop: distances.regular },
});

export const DriverLeaderboardInfoModalComponent = makeConnectedComponent({
  name: 'DriverLeaderboardInfoModal',
  component: withTheme(withTranslate(DriverLeaderboardInfoModal)),
  selectors: {},
  mapDispatchToProps: { onDismiss: popNavigationCallback },
  mocks: { onDismiss: [() => {}] },
});

/**
 * The Record type wants a component for each name in DriverLeaderboardModals, so a new modal
 * without an entry here fails the type check.
 */
const paths: Readonly<Record<DriverLeaderboardModals, ComponentWithoutProps>> = {
  Info: DriverLeaderboardInfoModalComponent,
};

/**
 * The paths are a constant outside the selector, so each call gives the same object and is no
 * reason for a redraw.
 */
export const DriverLeaderboardModalNavigatorComponent = makeConnectedComponent({
  name: 'DriverLeaderboardModalNavigator',
  component: GlobalModalNavigatorComponent,
  selectors: { paths: () => paths, currentPage: selectDriverLeaderboardModal },
  mapDispatchToProps: {},
  mocks: {},
});
