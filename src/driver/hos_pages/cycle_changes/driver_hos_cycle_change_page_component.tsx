import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { CycleChangeAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { driverEnqueueDriverCycleChangeBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { selectDriverCanPerformCanadaCycleChange } from '#driver/hos/cycle_changes/cycle_change_selectors.ts';
import { selectDriverCanadaCycleResetRemainingMs } from '#driver/hos/rules/canada_cycle_reset_selectors.ts';
import { selectDriverCurrentCanadaCycleNumber } from '#driver/hos/rules/driver_hos_rulesets_selectors.ts';
import { CanadaCycleOne, CanadaCycleTwo } from '#hos_rules/cycle_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly driverId: number | undefined;
  readonly currentCycle: number;
  readonly canChange: boolean;
  /** The rest that a change still needs, as hours and minutes. */
  readonly remainingRest: readonly string[];
  readonly askToConfirm: (change: CycleChangeAlertContent) => void;
  readonly onPressBack: () => void;
}

const cycles = [
  { cycle: CanadaCycleOne, labelKey: 'hos-label-canadaCycle1Text', limitsKey: 'hos-label-canadaCycle1Num' },
  { cycle: CanadaCycleTwo, labelKey: 'hos-label-canadaCycle2Text', limitsKey: 'hos-label-canadaCycle2Num' },
] as const;

/** Switches between the two Canadian cycles, once the driver has rested for it. */
function DriverHosCycleChangePage({
  driverId,
  currentCycle,
  canChange,
  remainingRest,
  askToConfirm,
  onPressBack,
  translate,
}: Props) {
  const [picked, setPicked] = useState<number>();
  // The truck may drive off while the page is open: then the choice no longer counts.
  const chosen = (canChange ? picked : undefined) ?? currentCycle;
  const [hrs, mins] = remainingRest.length === 2 ? remainingRest : ['0', '0'];
  return (
    <GlobalPageComponent testID="DriverHosCycleChangePage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onPressBack}
        title={translate('hos-cycleChangePage-header')}
      />
      <ScrollView>
        {cycles.map(({ cycle, labelKey, limitsKey }) => (
          <GlobalSelectableRowComponent
            key={cycle}
            disabled={!canChange}
            header={translate(labelKey)}
            onPress={() => setPicked(cycle)}
            selectState={cycle === chosen ? 'selected' : 'unselected'}
            style="radio"
            subheaders={[translate(limitsKey)]}
            testID={`driver-hos-cycle-change-option-${cycle}`}
          />
        ))}
        {!canChange && (
          <GlobalViewComponent style={styles.warning}>
            <GlobalTextComponent
              fontSize="regular"
              id={
                currentCycle === CanadaCycleOne
                  ? 'hos-cycleChangePage-warningCycle1'
                  : 'hos-cycleChangePage-warningCycle2'
              }
              variables={{ hrs, mins }}
            />
          </GlobalViewComponent>
        )}
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: translate('reusable-verb-save'),
          color: 'primary',
          isDisabled: chosen === currentCycle,
          onPress: () =>
            driverId &&
            askToConfirm({ driverId, oldCycleNum: currentCycle, newCycleNum: chosen, cycleUpdatedByAdmin: false }),
          testID: 'driver-hos-cycle-change-save-button',
        }}
      />
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({ warning: { paddingHorizontal: distances.xl, paddingVertical: distances.regular } });

export const DriverHosCycleChangePageComponent = makeConnectedComponent({
  name: 'DriverHosCycleChangePage',
  component: withTranslate(DriverHosCycleChangePage),
  selectors: {
    driverId: selectDriverCurrentDriverId,
    currentCycle: selectDriverCurrentCanadaCycleNumber,
    canChange: selectDriverCanPerformCanadaCycleChange,
    remainingRest: selectDriverCanadaCycleResetRemainingMs,
  },
  mapDispatchToProps: { askToConfirm: driverEnqueueDriverCycleChangeBlockingAlert, onPressBack: popNavigationCallback },
  mocks: {
    driverId: [1],
    currentCycle: [CanadaCycleOne, CanadaCycleTwo],
    canChange: [true, false],
    remainingRest: [['6', '00'], []],
  },
});
