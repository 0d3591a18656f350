/*
 * Decides which ways of editing a log the driver gets and frames them with a navigation bar. An
 * automatic log loses the driver's own form, and a day with a possible swap gains the swap form.
 * Two forms are shown as tabs, one is shown bare, and with none left a notice offers to add a
 * remark instead. That last path copies the start time into the remark form before it moves on to
 * the remark page.
 */
import { StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalTabViewComponent } from '#design_system/navigation_bars/global_tab_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import {
  selectDriverHosGraphEditIsAutoDutyLog,
  selectDriverHosGraphEditStartTimeMs,
} from '#driver/hos/graph_edit/driver_hos_graph_edit_selectors.ts';
import { DriverHosConnectivityWarningBannerComponent } from '#driver/hos/log_banners/driver_hos_connectivity_warning_banner_component.tsx';
import type { SelectedDay } from '#driver/hos/log_chart/selected_day_selectors.ts';
import { selectDriverHosSelectedDay } from '#driver/hos/log_chart/selected_day_selectors.ts';
import { sampleDay } from '#driver/hos/mocks/mock_log_day.ts';
import { selectDriverHosShowTeamDriverSwapTabForSelectedChartDay } from '#driver/hos/team_driving/team_driver_swap_selectors.ts';
import { DriverHosGraphEditFormComponent } from '#driver/hos_pages/graph_edit/driver_hos_graph_edit_form_component.tsx';
import { DriverHosCreateTeamDriverSwapComponent } from '#driver/hos_pages/team_driving/driver_hos_create_team_driver_swap_component.tsx';
import { selectDriverHosEldIsInOldQueryWindow } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverCurrentDriverIdxForGraphEditPage } from '#driver/routes/driver_route_params_selectors.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import type { CleanFormValue } from '#frame/forms/forms_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalReplaceNavigation, popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

interface Props extends TranslateProps {
  /**
   * Undefined when no day is selected, in which case the page renders nothing.
   */
  readonly day: SelectedDay | undefined;
  readonly isAutoDutyLog: boolean;
  readonly hasSwapTab: boolean;
  /**
   * An index into the tabs built below, used only when there are two of them.
   */
  readonly currentTabIdx: number;
  readonly isInOldQueryWindow: boolean;
  readonly onPressBack: () => void;
  /**
   * The start of the edit, or cleanFormValue while none is chosen; the two must be told apart
   * before any arithmetic.
   */
  readonly startTimeMs: number | CleanFormValue;
  readonly onChangeRemarkTimeMs: (ms: number) => void;
  /**
   * Only navigates. The notice gets a wrapper around it that stores the time first.
   */
  readonly onPressAddRemark: () => void;
}

/** Changes a stretch of the selected day, or hands its driving to a co-driver. */
export function DriverHosGraphEditPage(props: Props) {
  const { day, translate } = props;
  // Everything below relies on a day: the form takes it as a required prop, and addRemark reads
  // its chart start.
  if (!day) return null;

  // Creating the element does not mount the form; that happens only if it ends up among the
  // rendered tabs.
  const ownLog = { title: translate('hos-label-my-log'), element: <DriverHosGraphEditFormComponent day={day} /> };
  const swap = { title: translate('hos-label-team-driver-swap'), element: <DriverHosCreateTeamDriverSwapComponent /> };
  // The time is stored before the navigation, so the remark page finds it when it opens.
  const addRemark = () => {
    // Keeps the remark within the selected day. A drive that began at 22:00 the evening before, on
    // a chart that starts at 00:00, gives 00:00; one that began at 09:00 keeps 09:00. With
    // cleanFormValue the remark form's time is left as it was.
    if (props.startTimeMs !== cleanFormValue) props.onChangeRemarkTimeMs(Math.max(props.startTimeMs, day.chartStartMs));
    props.onPressAddRemark();
  };
  // The order matters, since currentTabIdx counts in it: with both present, 0 is the driver's own
  // log and 1 the swap. An automatic log with a swap gives the swap alone, an ordinary log without
  // one gives the form alone, and an automatic log without one gives an empty list, for which
  // tabs[0] is undefined and the notice appears.
  const tabs = [...(props.isAutoDutyLog ? [] : [ownLog]), ...(props.hasSwapTab ? [swap] : [])];
  return (
    <GlobalPageComponent testID="DriverHosGraphEditPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onPressBack}
        title={translate('reusable-prompt-editLog')}
      />
      {props.isInOldQueryWindow && <DriverHosConnectivityWarningBannerComponent />}
      {tabs.length > 1 ? (
        <GlobalTabViewComponent currentTabIdx={props.currentTabIdx} genTabRoute={routeOfTab} tabs={tabs} />
      ) : (
        (tabs[0]?.element ?? <RemarkOnlyNotice onPressAddRemark={addRemark} />)
      )}
    </GlobalPageComponent>
  );
}

/**
 * The chosen tab is kept in the route and not in component state: the tab view gets a path for
 * each index, and currentTabIdx is read back from the route parameters.
 */
function routeOfTab(dailyLogEditTabIdx: number): string {
  // The parameter's name becomes the key in the path, so renaming it here would change the route
  // parameter as well.
  return makePath(KorvaneDriverPaths.hosDailyLogEdit, { dailyLogEditTabIdx });
}

/** Recorded driving that no co-driver can take over. */
function RemarkOnlyNotice({ onPressAddRemark }: Pick<Props, 'onPressAddRemark'>) {
  // Gets only the press handler, and knows nothing of the time that the handler stores.
  return (
    <>
      <GlobalViewComponent style={styles.notice}>
        <GlobalTextComponent fontSize="large" id="hos-message-autoDutyLogsCannotBeEdited" textAlign="center" />
      </GlobalViewComponent>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'hos-prompt-addRemark' },
          onPress: onPressAddRemark,
          testID: 'driver-hos-graph-edit-add-remark-button',
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({ notice: { ...centerContents, padding: distances.xl } });

/**
 * The start time is selected here as well as in the form, because the remark path needs it when
 * the form is not rendered.
 */
export const DriverHosGraphEditPageComponent = makeConnectedComponent({
  name: 'DriverHosGraphEditPage',
  component: withTranslate(DriverHosGraphEditPage),
  selectors: {
    day: selectDriverHosSelectedDay,
    isAutoDutyLog: selectDriverHosGraphEditIsAutoDutyLog,
    hasSwapTab: selectDriverHosShowTeamDriverSwapTabForSelectedChartDay,
    currentTabIdx: selectDriverCurrentDriverIdxForGraphEditPage,
    isInOldQueryWindow: selectDriverHosEldIsInOldQueryWindow,
    startTimeMs: selectDriverHosGraphEditStartTimeMs,
  },
  mapDispatchToProps: {
    onPressBack: popNavigationCallback,
    // Writes to the remark form and not to the edit form, which is how the time gets from one page
    // to the other.
    onChangeRemarkTimeMs: (value: number) => globalChangeField({ field: 'driverAddRemark.timeMs', value }),
    // In this page's place, so that saving the remark returns to the day.
    onPressAddRemark: () => globalReplaceNavigation(KorvaneDriverPaths.hosAddRemark),
  },
  mocks: {
    day: [sampleDay],
    isAutoDutyLog: [false, true],
    hasSwapTab: [false, true],
    currentTabIdx: [0, 1],
    isInOldQueryWindow: [false, true],
    startTimeMs: [cleanFormValue],
  },
});
