/** The hint over the More button. The selector stands among the actions, since each hint holds its own. */
import type { Dispatchable } from '#core/store/actions.ts';
import { createSelector } from '#core/store/selectors.ts';
import { fleetHosSetState } from '#fleet/driver_hours/fleet_hos_actions.ts';
import { selectFleetShouldShowHosTooltip } from '#fleet/driver_hours/fleet_hos_selectors.ts';
import { fleetInstallerDismissUninstalledDevicesTooltip } from '#fleet/installer/installer_actions.ts';
import { selectFleetInstallerShouldShowUninstalledDevicesTooltip } from '#fleet/installer/installer_entry_selectors.ts';

/**
 * All that the bar needs to draw one hint and to get rid of it, so that the bar needn't know which
 * hint it shows.
 */
export interface MoreTooltip {
  /** English in every language. */
  readonly copy: string;
  readonly width: number;
  /**
   * Also the distance by which `FleetAboveTooltipComponent` lifts its content, so the two stay in
   * step.
   */
  readonly height: number;
  readonly testID: string;
  /**
   * Only makes the action. Nothing is dismissed until the caller dispatches it.
   */
  readonly dismiss: () => Dispatchable;
}

export const hosTooltip: MoreTooltip = {
  copy: "We've added a Drivers list with HOS Information. Check it out!",
  width: 258,
  height: 52,
  testID: 'fleet-hos-details-tooltip',
  dismiss: () => fleetHosSetState({ hosTooltipHasBeenDismissed: true }),
};

const uninstalledDevicesTooltip: MoreTooltip = {
  copy: 'You recently ordered devices. Install them here.',
  width: 210,
  height: 55,
  testID: 'fleet-uninstalled-devices-tooltip',
  dismiss: () => fleetInstallerDismissUninstalledDevicesTooltip(),
};

/**
 * Gives one of the two constants or undefined, never a new object, so an unchanged choice causes
 * no render.
 */
export const selectFleetMoreTooltip = createSelector(
  'selectFleetMoreTooltip',
  selectFleetInstallerShouldShowUninstalledDevicesTooltip,
  selectFleetShouldShowHosTooltip,
  (showsDevices, showsHos) => {
    // One hint at a time, and the devices come first. If both are due, the one about hours waits
    // until this selector turns false.
    if (showsDevices) return uninstalledDevicesTooltip;
    return showsHos ? hosTooltip : undefined;
  },
);
