/** Only an officer asks for this report: what makes it comes after the first screen. */

import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import type { DriverHosCanadaHosReport } from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';

/**
 * Taken from the loader's own result, so `pick` is checked against the real module though nothing
 * here imports that module statically.
 */
type Commands = Awaited<ReturnType<typeof loadCanadaHosReportCommands>>;

export const loadCanadaHosReportCommands = () =>
  import('#driver/roadside_inspection/canada_report/canada_hos_report_commands.ts');

/**
 * This call runs while the module loads, ahead of the text of `makeLateCommand`. That works
 * because a function declaration is hoisted; a const arrow function in its place would throw here.
 */
export const queryCanadaHosReportCommand = makeLateCommand(
  'queryCanadaHosReportCommand',
  (commands) => commands.driverHosCanadaHosReportQueryCommand,
);

export function mergeCanadaHosReportCommand(report?: DriverHosCanadaHosReport): Command {
  return makeLateCommand('mergeCanadaHosReportCommand', (commands) =>
    commands.driverHosCanadaMergeHosReportOneShotQueryWithPersistedDataCommand(report),
  );
}

/** Does nothing where another driver is viewed by then. */
function makeLateCommand(name: string, pick: (commands: Commands) => Command): Command {
  return makeCommand(name, async (getState, dispatch) => {
    // Read before the wait: the id must be that of the driver viewed when the command was given.
    const driverId = selectDriverCurrentDriverId(getState());
    const commands = await loadCanadaHosReportCommands();
    // The state is fetched anew, since the driver may have changed while the module loaded. An old
    // snapshot would make the two ids equal every time.
    if (selectDriverCurrentDriverId(getState()) === driverId) await pick(commands)(getState, dispatch);
  });
}
