import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { AlertViewProps } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { makeCycleChangeAlertContent } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { GlobalBigButtonAlertComponent } from '#alerts/blocking_alerts/global_big_button_alert_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import {
  driverPressChangeCycle,
  driverRejectAdminCycleChange,
} from '#driver/hos/cycle_changes/cycle_change_actions.ts';
import { CycleChangeLines } from '#driver/hos_pages/cycle_changes/cycle_change_lines.tsx';
import { globalToggleOff } from '#frame/toggles/toggles_actions.ts';
import { CanadaCycleOne, CanadaCycleTwo } from '#hos_rules/cycle_constants.ts';
import { getDriverId1 } from '#mocks/mock_identities_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends AlertViewProps<'cycleChange'> {
  readonly driverId: number | undefined;
  readonly changeCycle: (change: Parameters<typeof driverPressChangeCycle>[0]) => void;
  readonly rejectChange: (change: Parameters<typeof driverRejectAdminCycleChange>[0]) => void;
  readonly askAgain: () => void;
  readonly goBack: () => void;
}

/** Asks before a change of the Canadian cycle, be it the driver's own choice or an administrator's. */
function DriverCycleChangeAlert({
  blockingAlertId,
  dismiss,
  content,
  driverId,
  changeCycle,
  rejectChange,
  askAgain,
  goBack,
}: Props) {
  const { oldCycleNum, newCycleNum, cycleUpdatedByAdmin, serverCreatedAtMs } = content;
  // The phone may have gone to a co-driver meanwhile, who can only put the question off.
  const isAsked = driverId === content.driverId;
  const confirm = () => {
    if (!isAsked) return askAgain();
    changeCycle({ driverId, newCycleNum, cycleUpdatedByAdmin, serverCreatedAtMs });
    if (!cycleUpdatedByAdmin) goBack();
  };
  const cancel = () => {
    if (!isAsked) return askAgain();
    if (cycleUpdatedByAdmin && serverCreatedAtMs !== undefined) rejectChange({ driverId, serverCreatedAtMs });
  };
  return (
    <GlobalBigButtonAlertComponent
      blockingAlertId={blockingAlertId}
      content={{
        title: { id: 'hos-cycleChangePrompt-header' },
        subtitle: { id: 'hos-cycleChangePrompt-description3' },
        buttons: [
          { label: { id: 'reusable-verb-confirm' }, color: 'primary', onPress: confirm },
          { label: { id: 'reusable-verb-cancel' }, onPress: cancel },
        ],
      }}
      dismiss={dismiss}
    >
      <CycleChangeLines fromKey={keyOfCycle(oldCycleNum)} testID="cycle-change" toKey={keyOfCycle(newCycleNum)} />
    </GlobalBigButtonAlertComponent>
  );
}

function keyOfCycle(cycle: number): string {
  return cycle === CanadaCycleTwo ? 'hos-label-canadaCycle2TextAndNum' : 'hos-label-canadaCycle1TextAndNum';
}

export const DriverCycleChangeAlertComponent = makeConnectedComponent({
  name: 'DriverCycleChangeAlert',
  component: DriverCycleChangeAlert,
  selectors: { driverId: selectDriverCurrentDriverId },
  mapDispatchToProps: {
    changeCycle: driverPressChangeCycle,
    rejectChange: driverRejectAdminCycleChange,
    askAgain: () => globalToggleOff('isShowingCanadaCycleChangePrompt'),
    goBack: popNavigationCallback,
  },
  mocks: {
    blockingAlertId: ['blocking-alert-id-9'],
    dismiss: [() => {}],
    driverId: [getDriverId1()],
    content: [
      makeCycleChangeAlertContent({
        driverId: getDriverId1(),
        oldCycleNum: CanadaCycleOne,
        newCycleNum: CanadaCycleTwo,
        cycleUpdatedByAdmin: false,
      }),
    ],
  },
});
