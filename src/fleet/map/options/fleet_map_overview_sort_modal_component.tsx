import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { fleetChangeSortStrategy } from '#fleet/map/search/overview_search_actions.ts';
import { FleetOverviewSortStrategy } from '#fleet/map/search/overview_search_constants.ts';
import { selectFleetOverviewSortStrategy } from '#fleet/map/search/overview_search_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly sortStrategy: FleetOverviewSortStrategy;
  readonly onChange: (strategy: FleetOverviewSortStrategy) => void;
  readonly onClose: () => void;
}

const rows = [
  [FleetOverviewSortStrategy.Activity, 'fleetOverview-sort-byActivity'],
  [FleetOverviewSortStrategy.Alphabetically, 'fleetOverview-sort-Alphabetically'],
] as const;

function FleetMapOverviewSortModal({ sortStrategy, onChange, onClose, translate }: Props) {
  return (
    <GlobalViewComponent style={styles.modal}>
      <GlobalRowComponent header={translate('reusable-verb-sort')} />
      <GlobalHorizontalDividerComponent />
      {rows.map(([strategy, labelKey]) => (
        <GlobalSelectableRowComponent
          header={translate(labelKey)}
          key={strategy}
          onPress={() => {
            onChange(strategy);
            onClose();
          }}
          selectState={strategy === sortStrategy ? 'selected' : 'unselected'}
          style="radio"
          testID={`fleet-overview-sort-${strategy}`}
        />
      ))}
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ modal: { marginTop: distances.regular } });

export const FleetMapOverviewSortModalComponent = makeConnectedComponent({
  name: 'FleetMapOverviewSortModal',
  component: withTranslate(FleetMapOverviewSortModal),
  selectors: { sortStrategy: selectFleetOverviewSortStrategy },
  mapDispatchToProps: { onChange: fleetChangeSortStrategy, onClose: popNavigationCallback },
  mocks: { sortStrategy: Object.values(FleetOverviewSortStrategy) },
});
