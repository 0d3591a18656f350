import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { AlertViewProps } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { makeOperatingZoneChangeAlertContent } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { GlobalBigButtonAlertComponent } from '#alerts/blocking_alerts/global_big_button_alert_component.tsx';
import { now } from '#core/time/synced_clock.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { driverHosOperatingZoneChangedPromptConfirmed } from '#driver/hos/prompts/operating_zone_actions.ts';
import type { OperatingZonePromptAnswer } from '#driver/hos/prompts/operating_zone_types.ts';
import { CycleChangeLines } from '#driver/hos_pages/cycle_changes/cycle_change_lines.tsx';
import { CYCLES } from '#hos_rules/cycle_constants.ts';
import { CanadaNorth } from '#hos_rules/jurisdiction_constants.ts';
import { getDriverId1 } from '#mocks/mock_identities_constants.ts';

interface Props extends AlertViewProps<'operatingZoneChange'> {
  readonly driverId: number | undefined;
  readonly onPressConfirm: (answer: OperatingZonePromptAnswer) => void;
}

const cycleKeys: Readonly<Record<number, string>> = {
  [CYCLES.CANADA_EXTRAPROVINCIAL_SOUTH_SEVEN_DAYS_SEVENTY_HOURS]: 'hos-label-canadaSouthCycle1TextAndNum',
  [CYCLES.CANADA_EXTRAPROVINCIAL_SOUTH_FOURTEEN_DAYS_HUNDRED_TWENTY_HOURS]: 'hos-label-canadaSouthCycle2TextAndNum',
  [CYCLES.CANADA_EXTRAPROVINCIAL_NORTH_SEVEN_DAYS_EIGHTY_HOURS]: 'hos-label-canadaNorthCycle1TextAndNum',
  [CYCLES.CANADA_EXTRAPROVINCIAL_NORTH_FOURTEEN_DAYS_HUNDRED_TWENTY_HOURS]: 'hos-label-canadaNorthCycle2TextAndNum',
};

/** The driver has crossed the 60th parallel, and confirms the other zone's cycle. */
function DriverOperatingZoneChangeAlert({ blockingAlertId, dismiss, content, driverId, onPressConfirm }: Props) {
  const answer = (acceptedOperatingZoneChange: boolean) => () => {
    // The phone may have gone to a co-driver meanwhile, whose answer doesn't count.
    if (driverId !== content.driverId) return;
    const { operatingZoneChangedAtMs } = content;
    onPressConfirm({ driverId, operatingZoneChangedAtMs, promptConfirmedAtMs: now(), acceptedOperatingZoneChange });
  };
  return (
    <GlobalBigButtonAlertComponent
      blockingAlertId={blockingAlertId}
      content={{
        title: { id: 'hos-operatingZoneChangedPrompt-header' },
        subtitle: { id: 'hos-operatingZoneChangedPrompt-description' },
        buttons: [
          {
            label: { id: 'reusable-verb-confirm' },
            color: 'primary',
            testID: 'hos-operatingZoneChangedPrompt-confirm',
            onPress: answer(true),
          },
          {
            label: { id: 'reusable-verb-cancel' },
            testID: 'hos-operatingZoneChangedPrompt-cancel',
            onPress: answer(false),
          },
        ],
      }}
      dismiss={dismiss}
    >
      <CycleChangeLines
        fromKey={cycleKeys[content.oldCycleNum]}
        testID="operating-zone"
        toKey={cycleKeys[content.newCycleNum]}
      />
    </GlobalBigButtonAlertComponent>
  );
}

export const DriverOperatingZoneChangeAlertComponent = makeConnectedComponent({
  name: 'DriverOperatingZoneChangeAlert',
  component: DriverOperatingZoneChangeAlert,
  selectors: { driverId: selectDriverCurrentDriverId },
  mapDispatchToProps: { onPressConfirm: driverHosOperatingZoneChangedPromptConfirmed },
  mocks: {
    blockingAlertId: ['blocking-alert-10'],
    dismiss: [() => {}],
    driverId: [getDriverId1()],
    content: [
      makeOperatingZoneChangeAlertContent({
        driverId: getDriverId1(),
        operatingZoneChangedAtMs: 1_593_993_018_223,
        oldCycleNum: CYCLES.CANADA_EXTRAPROVINCIAL_SOUTH_SEVEN_DAYS_SEVENTY_HOURS,
        newCycleNum: CYCLES.CANADA_EXTRAPROVINCIAL_NORTH_SEVEN_DAYS_EIGHTY_HOURS,
        boundingState: CanadaNorth,
      }),
    ],
  },
});
