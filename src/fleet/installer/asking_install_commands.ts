/** An answer may come when another install is the current one, or none. It belongs to the install that asked. */
import type { Action, Dispatch, GetState } from '#core/store/actions.ts';
import { selectFleetInstallerOpenPage } from '#fleet/installer/installer_route_selectors.ts';
import {
  selectFleetInstallerCurrentInstall,
  selectFleetInstallerExperience,
} from '#fleet/installer/installer_selectors.ts';
import type { FleetInstallerExperienceState } from '#fleet/installer/installer_state.ts';
import { keyOfInstall } from '#fleet/installer/installer_state.ts';

interface Addressed {
  readonly installKey?: string;
}

export interface AskingInstall {
  /** The action changes this install instead of the current one, and is dropped once the install is gone. */
  readonly tell: (action: Action) => void;
  readonly isCurrent: () => boolean;
  /** Whether the installer is still at this install, on one of these pages. */
  readonly isOn: (...pages: readonly string[]) => boolean;
}

/** Called before a command's first wait. */
export function holdCurrentInstall(getState: GetState, dispatch: Dispatch): AskingInstall {
  const installKey = keyOfInstall(selectFleetInstallerCurrentInstall(getState()));
  const isCurrent = () => keyOfInstall(selectFleetInstallerCurrentInstall(getState())) === installKey;
  return {
    tell(action) {
      const addressed: Action & Addressed = { ...action, installKey };
      const { inProgressInstalls } = selectFleetInstallerExperience(getState());
      if (inProgressInstalls.some((install) => keyOfInstall(install) === installKey)) dispatch(addressed);
    },
    isCurrent,
    isOn: (...pages) => isCurrent() && pages.includes(selectFleetInstallerOpenPage(getState())),
  };
}

/** The index of the install that the action is meant for. */
export function indexOfAddressee(state: FleetInstallerExperienceState, { installKey }: Action & Addressed): number {
  if (installKey === undefined) return state.activeInstallIdx;
  return state.inProgressInstalls.findIndex((install) => keyOfInstall(install) === installKey);
}
