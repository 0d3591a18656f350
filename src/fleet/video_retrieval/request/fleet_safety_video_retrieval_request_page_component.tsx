import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { Dispatch } from '#core/store/actions.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalTabViewComponent } from '#design_system/navigation_bars/global_tab_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { queries } from '#documents/operations.ts';
import { selectFleetSafetyVideoRetrievalRequestTabIdx } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { FleetSafetyVideoRetrievalRequestCamerasComponent } from '#fleet/video_retrieval/request/fleet_safety_video_retrieval_request_cameras_component.tsx';
import { FleetSafetyVideoRetrievalRequestDurationSettingComponent } from '#fleet/video_retrieval/request/fleet_safety_video_retrieval_request_duration_setting_component.tsx';
import { FleetSafetyVideoRetrievalRequestModalNavigatorComponent } from '#fleet/video_retrieval/request/fleet_safety_video_retrieval_request_modal_navigator_component.tsx';
import { FleetSafetyVideoRetrievalRequestTimeSettingComponent } from '#fleet/video_retrieval/request/fleet_safety_video_retrieval_request_time_setting_component.tsx';
import { FleetSafetyVideoRetrievalRequestVehicleSettingComponent } from '#fleet/video_retrieval/request/fleet_safety_video_retrieval_request_vehicle_setting_component.tsx';
import {
  fleetSafetyVideoRetrievalRequest,
  fleetSafetyVideoRetrievalRequestBadInfo,
  fleetSafetyVideoRetrievalRequestGoodInfo,
  fleetSafetyVideoRetrievalRequestVehicleSearchQuery,
} from '#fleet/video_retrieval/request/retrieval_request_actions.ts';
import {
  offeredDurations,
  selectFleetVideoRetrievalRenderMulticamSettingsForSelectedVehicle,
  selectFleetVideoRetrievalRequestDuration,
  selectFleetVideoRetrievalRequestErrorMessage,
  selectFleetVideoRetrievalRequestQuestion,
} from '#fleet/video_retrieval/request/retrieval_request_selectors.ts';
import type { VideoRetrievalValidationStatus } from '#fleet/video_retrieval/video_retrieval_types.ts';
import { globalClearForm } from '#frame/forms/forms_actions.ts';
import type { CleanFormValue } from '#frame/forms/forms_constants.ts';
import { globalMarkQueryAsLoading } from '#frame/live_results/subscriptions_actions.ts';
import { useStoreChanges } from '#frame/store_binding.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneFleetPaths, SafetyTab } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate, popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

interface Props extends ThemedProps, Pick<TranslateProps, 'translate'> {
  readonly tabIdx: number;
  readonly status: VideoRetrievalValidationStatus;
  readonly duration: number | CleanFormValue;
  readonly showsMulticamSettings: boolean;
  readonly onRequest: () => void;
  readonly onExisting: () => void;
  readonly onNoFootage: () => void;
  readonly onFormFilled: () => void;
  readonly onClose: () => void;
}

const FORM = 'videoRetrievalRequest';

const genTabRoute = (safetyVideoRetrievalRequestTabIdx: number) =>
  makePath(KorvaneFleetPaths.safetyVideoRetrievalRequest, { safetyVideoRetrievalRequestTabIdx });

function FleetSafetyVideoRetrievalRequestPage(props: Props) {
  const { status, showsMulticamSettings, onExisting, onNoFootage, theme, translate } = props;

  useStoreChanges(selectFleetVideoRetrievalRequestQuestion, (question, former) => {
    if (question && !former) props.onFormFilled();
  });
  // Another vehicle, time or tab is checked first, so each verdict is answered once. A duration doesn't change the verdict.
  useEffect(() => {
    if (status.existing) onExisting();
  }, [status.existing, onExisting]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: whoever tries another duration is told again
  useEffect(() => {
    if (status.fail) onNoFootage();
  }, [status.fail, props.duration, onNoFootage]);

  const tab = (titleKey: string, descriptionKey: string, minutes: readonly number[] | undefined) => ({
    title: translate(titleKey),
    element: (
      <ScrollView contentContainerStyle={styles[theme].settings} style={styles[theme].tab}>
        <GlobalTextComponent
          fontColor={themedColors[theme].gray800}
          fontSize="small"
          id={descriptionKey}
          textAlign="center"
        />
        <FleetSafetyVideoRetrievalRequestVehicleSettingComponent />
        <FleetSafetyVideoRetrievalRequestTimeSettingComponent />
        {showsMulticamSettings && <FleetSafetyVideoRetrievalRequestCamerasComponent />}
        {minutes && (
          <FleetSafetyVideoRetrievalRequestDurationSettingComponent
            retrievalOptions={minutes.map((durationMins) => ({ durationMins }))}
          />
        )}
      </ScrollView>
    ),
  });
  const tabs = [
    showsMulticamSettings
      ? tab('reusable-noun-video', 'safety-videoRetrieval-generalDescription', offeredDurations.video)
      : tab('reusable-noun-video', 'safety-videoRetrieval-description', undefined),
    tab('reusable-label-hyperlapse', 'safety-videoRetrieval-hyperlapseDescription', offeredDurations.hyperlapse),
  ];

  return (
    <>
      <GlobalPageComponent testID="FleetSafetyVideoRetrievalRequestPage">
        <GlobalNavbarComponent
          leftButton="x"
          leftButtonOnPress={props.onClose}
          title={translate('reusable-label-requestVideo')}
        />
        <GlobalTabViewComponent currentTabIdx={props.tabIdx} genTabRoute={genTabRoute} tabs={tabs} />
        <GlobalButtonDrawerComponent
          primary={{
            label: { id: 'reusable-verb-request' },
            isDisabled: !status.success,
            isLoading: status.checking,
            onPress: props.onRequest,
            testID: 'fleet-video-retrieval-request-button',
          }}
        />
      </GlobalPageComponent>
      <FleetSafetyVideoRetrievalRequestModalNavigatorComponent />
    </>
  );
}

const styles = createThemedObject(({ gray100 }) =>
  StyleSheet.create({
    tab: { backgroundColor: gray100 },
    settings: { gap: distances.regular, padding: distances.regular },
  }),
);

const idle = { checking: false, existing: false, fail: false, success: false };

export const FleetSafetyVideoRetrievalRequestPageComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoRetrievalRequestPage',
  component: withTranslate(withTheme(FleetSafetyVideoRetrievalRequestPage)),
  selectors: {
    tabIdx: selectFleetSafetyVideoRetrievalRequestTabIdx,
    status: selectFleetVideoRetrievalRequestErrorMessage,
    duration: selectFleetVideoRetrievalRequestDuration,
    showsMulticamSettings: selectFleetVideoRetrievalRenderMulticamSettingsForSelectedVehicle,
  },
  mapDispatchToProps: makeHandlers,
  mocks: {
    tabIdx: [0, 1],
    status: [idle, { ...idle, success: true }, { ...idle, checking: true }],
    showsMulticamSettings: [false, true],
  },
});

function makeHandlers(dispatch: Dispatch) {
  return {
    onRequest() {
      dispatch(fleetSafetyVideoRetrievalRequest());
    },
    onExisting() {
      dispatch(fleetSafetyVideoRetrievalRequestGoodInfo());
      dispatch(globalClearForm(FORM));
      const destination = makePath(KorvaneFleetPaths.safety, { safetyTabIdx: SafetyTab.VideoRetrieval });
      dispatch(globalNavigate({ destination, direction: 'in' }));
    },
    // The kept verdict may be on the very same question, and out of date: the request that it found may have been
    // canceled since.
    onFormFilled() {
      dispatch(globalMarkQueryAsLoading({ query: queries.BrixFleetSafetyRetrievalRequestValidation }));
    },
    onNoFootage() {
      dispatch(fleetSafetyVideoRetrievalRequestBadInfo());
    },
    onClose() {
      dispatch(popNavigationCallback());
      dispatch(fleetSafetyVideoRetrievalRequestVehicleSearchQuery(''));
    },
  };
}
