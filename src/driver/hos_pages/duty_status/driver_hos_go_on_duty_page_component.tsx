/*
 * Asks the driver to go on duty as one step of a wizard, and shows the remaining shift and cycle
 * times beside the times until they reset. The main button selects the on-duty status, submits it
 * and then moves the wizard on, in that order. The navigation bar offers pausing, skipping or
 * help, depending on whether this step and others are required. It uses the same selection action
 * as the page for changing the duty status, so the two share that state in the store.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { DriverHosDutyStatusBadgeComponent } from '#design_system/duty_status/driver_hos_duty_status_badge_component.tsx';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import {
  selectDriverHosSummaryCycleTimeRemainingMs,
  selectDriverHosSummaryShiftTimeRemainingMs,
} from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import type { RestModeCardInfo } from '#driver/hos/dials/dial_types.ts';
import {
  selectDriverRestModeCycleResetCardInfo,
  selectDriverRestModeShiftResetCardInfo,
} from '#driver/hos/dials/rest_mode_selectors.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import {
  driverExecuteNextWizardNode,
  driverPauseWizard,
  driverSkipWizardNode,
  driverWizardPressHelp,
} from '#driver/wizards/driver_wizards_actions.ts';
import {
  selectDriverCurrentWizardNodeIsRequired,
  selectDriverHasRemainingRequiredNodes,
} from '#driver/wizards/driver_wizards_selectors.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { RuleIsNotActive } from '#hos_rules/rule_setting_constants.ts';
import { msToHoursMinutesString } from '#localization/hos_duration_texts.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  /**
   * Concerns this step alone and decides between help and skip on the right of the bar.
   */
  readonly currentWizardNodeIsRequired: boolean;
  /**
   * Decides whether the wizard can be paused from the bar, separately from whether this step is
   * required.
   */
  readonly hasRemainingRequiredNodes: boolean;
  /**
   * Undefined is shown as a duration of zero, not left out.
   */
  readonly shiftTimeRemainingMs: number | undefined;
  readonly cycleTimeRemainingMs: number | undefined;
  readonly shiftResetInfo: RestModeCardInfo;
  /**
   * May be undefined, unlike the shift's info, and its line then disappears from the list.
   */
  readonly cycleResetInfo: RestModeCardInfo | undefined;
  readonly onPressWizardPause: () => void;
  readonly onPressSkipWizardNode: () => void;
  readonly onPressWizardHelp: () => void;
  readonly goToNextWizard: () => void;
  /**
   * Takes no argument because the mapping below fixes the status.
   */
  readonly onSelectDutyStatus: () => void;
  readonly onCreateNewDutyStatusLog: () => void;
}

/** A step of a wizard whose next task is work. One press records it, without the checks of the change page. */
function DriverHosGoOnDutyPage(props: Props) {
  const { currentWizardNodeIsRequired: isRequired, theme, translate } = props;
  const themed = styles[theme];
  const title = translate('dvir-prompt-goOnDuty-button-label');
  // Pairs of label id and text, in display order. The const assertion keeps them as tuples with
  // literal ids; otherwise each pair would widen to an array in which the id could be undefined
  // too. The fallback to 0 covers only null and undefined, so another special value, such as the
  // RuleIsNotActive among the mocks, reaches the formatter as it is.
  const times = [
    ['hos-label-shiftRemaining', msToHoursMinutesString(props.shiftTimeRemainingMs ?? 0)],
    ['hos-label-shiftResetsIn', props.shiftResetInfo.timeLeftLabel],
    ['hos-label-cycleRemaining', msToHoursMinutesString(props.cycleTimeRemainingMs ?? 0)],
    ['hos-label-cycleResetsIn', props.cycleResetInfo?.timeLeftLabel],
  ] as const;

  // The order matters. The submit call is given no status, so the selection has to be in the store
  // before it; submitting first would work from whatever was selected earlier. The wizard advances
  // last, once the submit action has been dispatched. The handler reads no result from any of the
  // three calls.
  const goOnDuty = () => {
    props.onSelectDutyStatus();
    props.onCreateNewDutyStatusLog();
    props.goToNextWizard();
  };

  // While required steps remain, the bar gets no left button, so the pause handler has nothing to
  // trigger it. A required step offers help and an optional one skip; the text and the handler
  // test the same flag and must stay in step. In the list only undefined drops a line: without
  // cycle reset info three of the four lines remain, whereas '0:00' is still shown.
  return (
    <GlobalPageComponent testID="DriverHosGoOnDutyPage">
      <GlobalNavbarComponent
        color="primary"
        leftButton={props.hasRemainingRequiredNodes ? undefined : 'x'}
        leftButtonOnPress={props.onPressWizardPause}
        rightButton={translate(isRequired ? 'reusable-verb-help' : 'reusable-verb-skip')}
        rightButtonOnPress={isRequired ? props.onPressWizardHelp : props.onPressSkipWizardNode}
        title={title}
      />
      <ScrollView contentContainerStyle={themed.body}>
        <DriverHosDutyStatusBadgeComponent dutyStatusEntry={DutyStatuses.OnDuty} size="large" />
        <GlobalTextComponent fontSize="large" fontWeight="bold" textAlign="center">
          {title}
        </GlobalTextComponent>
        <GlobalTextComponent fontSize="large" id="hos-label-goOnDutyToProceed" textAlign="center" />
        <GlobalViewComponent style={themed.times}>
          {times.map(
            ([labelId, time]) =>
              time !== undefined && (
                <GlobalViewComponent key={labelId} style={themed.row} testID={labelId}>
                  <GlobalTextComponent
                    fontSize="regular"
                    fontWeight="medium"
                    styleOverrideDesignSystemWithDesignerApproval={themed.label}
                  >
                    {`${translate(labelId)}:`}
                  </GlobalTextComponent>
                  <GlobalTextComponent fontSize="regular">{time}</GlobalTextComponent>
                </GlobalViewComponent>
              ),
          )}
        </GlobalViewComponent>
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{ label: title, onPress: goOnDuty, testID: 'driverHosGoOnDutyPage_goOnDutyButton' }}
      />
    </GlobalPageComponent>
  );
}

/**
 * With flexGrow the content fills a tall screen and is centred, yet can still grow past a short
 * one and scroll. The width follows the screen up to 600. The label may shrink, so a long
 * translation gives way to the time beside it.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    body: {
      flexGrow: 1,
      alignItems: 'center',
      alignSelf: 'center',
      justifyContent: 'center',
      gap: distances.regular,
      width: '100%',
      maxWidth: 600,
      padding: distances.xl,
    },
    times: {
      alignSelf: 'stretch',
      gap: distances.regular,
      marginTop: distances.xs,
      padding: distances.regular,
      backgroundColor: colors.gray100,
      borderRadius: borderRadii.medium,
    },
    row: { flexDirection: 'row', justifyContent: 'space-between', gap: distances.regular },
    label: { flexShrink: 1 },
  }),
);

/**
 * The mocked 41.5 hours come to 41 hours and 30 minutes, which exercises the minutes, and the
 * undefined values cover the zero fallback and the missing line.
 */
export const DriverHosGoOnDutyPageComponent = makeConnectedComponent({
  name: 'DriverHosGoOnDutyPage',
  component: withTranslate(withTheme(DriverHosGoOnDutyPage)),
  selectors: {
    currentWizardNodeIsRequired: selectDriverCurrentWizardNodeIsRequired,
    hasRemainingRequiredNodes: selectDriverHasRemainingRequiredNodes,
    shiftTimeRemainingMs: selectDriverHosSummaryShiftTimeRemainingMs,
    cycleTimeRemainingMs: selectDriverHosSummaryCycleTimeRemainingMs,
    shiftResetInfo: selectDriverRestModeShiftResetCardInfo,
    cycleResetInfo: selectDriverRestModeCycleResetCardInfo,
  },
  mapDispatchToProps: {
    onPressWizardPause: driverPauseWizard,
    onPressSkipWizardNode: driverSkipWizardNode,
    onPressWizardHelp: driverWizardPressHelp,
    // Wrapped so that the page can call it without arguments, while the action still gets the
    // options object it is passed here.
    goToNextWizard: () => driverExecuteNextWizardNode({}),
    // Has to name the same status as the badge on the page, which is set separately to
    // DutyStatuses.OnDuty.
    onSelectDutyStatus: () => driverHosDutyStatusChangeComponentSetSelectedDutyStatus(ON_DUTY_ID),
    onCreateNewDutyStatusLog: driverHosDutyStatusChangeComponentSubmit,
  },
  mocks: {
    currentWizardNodeIsRequired: [false, true],
    hasRemainingRequiredNodes: [false, true],
    shiftTimeRemainingMs: [14 * MILLISECONDS_IN_HOUR, undefined, RuleIsNotActive],
    cycleTimeRemainingMs: [41.5 * MILLISECONDS_IN_HOUR, undefined],
    shiftResetInfo: [{ timeLeftLabel: '0:00', resetLabelId: 'restMode-label-shiftReset' }],
    cycleResetInfo: [{ timeLeftLabel: '22:40', resetLabelId: 'restMode-label-untilCycleReset' }, undefined],
  },
});
