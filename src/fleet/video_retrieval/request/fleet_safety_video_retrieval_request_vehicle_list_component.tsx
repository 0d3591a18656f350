import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import { Screen } from '#design_system/tokens/screen_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { fleetSafetyVideoRetrievalRequestVehicleSearchQuery } from '#fleet/video_retrieval/request/retrieval_request_actions.ts';
import {
  selectFleetVideoRetrievalDevicesWithWritePermissionsFiltered,
  selectFleetVideoRetrievalRequestDevice,
  selectFleetVideoRetrievalRequestVehicleSearchQuery,
} from '#fleet/video_retrieval/request/retrieval_request_selectors.ts';
import { mockVideoRetrievalRequestState } from '#fleet/video_retrieval/request/retrieval_request_state.ts';
import { mockRetrievalDevice } from '#fleet/video_retrieval/retrieval_mocks.ts';
import type { RetrievalDevice } from '#fleet/video_retrieval/video_retrieval_types.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import type { CleanFormValue } from '#frame/forms/forms_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends Pick<TranslateProps, 'translate'> {
  readonly vehicles: readonly RetrievalDevice[] | undefined;
  readonly chosenId: number | CleanFormValue;
  readonly searchQuery: string;
  readonly onSearch: (text: string) => void;
  readonly onClose: () => void;
  readonly onChoose: (deviceId: number) => void;
}

function FleetSafetyVideoRetrievalRequestVehicleList(props: Props) {
  const { vehicles, chosenId, onSearch } = props;
  const renderRow = ({ item: { id, name } }: { readonly item: RetrievalDevice }) => (
    <GlobalSelectableRowComponent
      header={name}
      onPress={() => {
        onSearch('');
        props.onClose();
        props.onChoose(id);
      }}
      selectState={id === chosenId ? 'selected' : 'unselected'}
      style="radio"
      testID={`fleet-video-retrieval-vehicle-${id}`}
    />
  );
  return (
    <GlobalViewComponent>
      <GlobalViewComponent style={styles.title}>
        <GlobalTextComponent fontSize="large" fontWeight="medium" id="hos-label-selectVehicle" textAlign="center" />
      </GlobalViewComponent>
      <GlobalSearchBarComponent
        onChangeSearch={onSearch}
        onClearSearch={() => onSearch('')}
        searchQuery={props.searchQuery}
        testID="fleet-video-retrieval-vehicle-search"
      />
      {vehicles && (
        <GlobalViewComponent style={styles.list}>
          <GlobalFlatListComponent
            data={vehicles}
            emptyDataDisplayText={props.translate('reusable-label-noVehicleResults')}
            keyExtractor={({ id }) => String(id)}
            renderItem={renderRow}
          />
        </GlobalViewComponent>
      )}
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ title: { padding: distances.regular }, list: { height: Screen.height / 2 } });

export const FleetSafetyVideoRetrievalRequestVehicleListComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoRetrievalRequestVehicleList',
  component: withTranslate(FleetSafetyVideoRetrievalRequestVehicleList),
  selectors: {
    vehicles: selectFleetVideoRetrievalDevicesWithWritePermissionsFiltered,
    chosenId: selectFleetVideoRetrievalRequestDevice,
    searchQuery: selectFleetVideoRetrievalRequestVehicleSearchQuery,
  },
  mapDispatchToProps: {
    onSearch: fleetSafetyVideoRetrievalRequestVehicleSearchQuery,
    onClose: popNavigationCallback,
    onChoose: (value: number) => globalChangeField({ field: 'videoRetrievalRequest.device', value }),
  },
  mocks: {
    vehicles: [[mockRetrievalDevice], [], undefined],
    chosenId: [mockRetrievalDevice.id, cleanFormValue],
    searchQuery: [mockVideoRetrievalRequestState.searchQuery],
  },
});
