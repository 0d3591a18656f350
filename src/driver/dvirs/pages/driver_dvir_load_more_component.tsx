/*
 * Ends the DVIR list with either a button that asks for more reports or a text saying why there
 * are none to ask for. Pressing the button dispatches an increment of the desired count in the
 * store; the selectors then feed the new count, the loading flag and the "no more" flag back in as
 * props. The component keeps no count of its own.
 */
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import {
  selectDriverDvirDesiredPrevDvirCount,
  selectDriverDvirIsloadingNewQuery,
} from '#driver/dvirs/form/dvir_form_selectors.ts';
import { driverDvirLoadMoreIncrement, maxDesiredPrevDvirCount } from '#driver/dvirs/model/dvir_constants.ts';
import { driverDvirIncrementDesiredPrevDvirCount } from '#driver/dvirs/reports/driver_dvirs_actions.ts';
import { selectDriverHasLessDvirsThanRequested } from '#driver/dvirs/reports/driver_dvirs_selectors.ts';
import { driverDvirCommonStyles } from '#driver/dvirs/rows/dvir_style_constants.ts';
import { GlobalWaitingComponent } from '#platform/waiting_pages/global_waiting_component.tsx';

interface Props extends ThemedProps {
  readonly hasNoMoreDvirs: boolean;
  readonly loadingNewQuery: boolean;
  readonly desiredPrevDvirCount: number;
  readonly onLoadMore: () => void;
}

function DriverDvirLoadMore({ hasNoMoreDvirs, loadingNewQuery, desiredPrevDvirCount, onLoadMore, theme }: Props) {
  const { gray800 } = themedColors[theme];
  // The whole next step must fit under the maximum, and landing exactly on it is allowed. If the
  // maximum were 20 and the step 5, a count of 15 could still grow, but one of 16 could not.
  const canLoadMore = !hasNoMoreDvirs && desiredPrevDvirCount + driverDvirLoadMoreIncrement <= maxDesiredPrevDvirCount;
  // Built once because both branches below use the same button, bare or inside the waiting
  // wrapper.
  const button = (
    <GlobalButtonComponent
      IconLeft={<GlobalIconComponent color={gray800} name="expand-more" set="MaterialIcon" />}
      isLoading={loadingNewQuery}
      label={{ id: 'dvir-label-load-more-dvirs-2' }}
      onPress={onLoadMore}
      testID="driver-dvir-load-more"
    />
  );
  // The limit is checked before the loading flag, so a query that is running when the last step
  // has been taken shows the closing text and not a busy button. When both reasons apply, the text
  // about having no more reports wins over the one about the limit.
  return (
    <GlobalViewComponent style={driverDvirCommonStyles.sectionHeaderContainer}>
      {canLoadMore ? (
        loadingNewQuery ? (
          <GlobalWaitingComponent>{button}</GlobalWaitingComponent>
        ) : (
          button
        )
      ) : (
        <GlobalTextComponent
          fontColor={gray800}
          fontSize="regular"
          id={hasNoMoreDvirs ? 'dvir-label-has-no-more-dvirs' : 'dvir-label-cannot-load-more-dvirs-2'}
          textAlign="center"
        />
      )}
    </GlobalViewComponent>
  );
}

/**
 * The mocks pair a small count with the maximum itself, so that the button and both closing texts
 * can be drawn.
 */
export const DriverDvirLoadMoreComponent = makeConnectedComponent({
  name: 'DriverDvirLoadMore',
  component: withTheme(DriverDvirLoadMore),
  selectors: {
    hasNoMoreDvirs: selectDriverHasLessDvirsThanRequested,
    loadingNewQuery: selectDriverDvirIsloadingNewQuery,
    desiredPrevDvirCount: selectDriverDvirDesiredPrevDvirCount,
  },
  mapDispatchToProps: { onLoadMore: driverDvirIncrementDesiredPrevDvirCount },
  mocks: {
    hasNoMoreDvirs: [false, true],
    loadingNewQuery: [false, true],
    desiredPrevDvirCount: [5, maxDesiredPrevDvirCount],
  },
});
