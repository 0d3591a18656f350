/*
 * Turns a changed driver setting into a mutation on the driver settings queue. The two exported
 * creators differ in the value type they accept and the mutation they name, and both go through
 * one builder. The settings reducer hands over the change with the action that caused it, and the
 * command adds the driver's id when it runs.
 */
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { DriverSettings, driverSettingTypes } from '#accounts/driver_settings_types.ts';
import { queueMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { mutations } from '#documents/operations.ts';

interface SettingChange<Value> {
  readonly settingType: (typeof driverSettingTypes)[keyof DriverSettings];
  readonly value: Value;
}

export const driverCreateUpdateBooleanSettingCommand = (change: SettingChange<boolean>, cause: Action) =>
  makeUpdateSettingCommand(mutations.UpdateDriverBooleanSetting.name, change, cause);

export const driverCreateUpdateStringSettingCommand = (change: SettingChange<string>, cause: Action) =>
  makeUpdateSettingCommand(mutations.UpdateDriverStringSetting.name, change, cause);

type SettingMutation = 'UpdateDriverBooleanSetting' | 'UpdateDriverStringSetting';

function makeUpdateSettingCommand(mutation: SettingMutation, change: SettingChange<boolean | string>, cause: Action) {
  return makeCommand(`${mutation}Command`, async (getState, dispatch) => {
    // Read when the command runs and stored in the variables, where the reducer's replay filter
    // compares it with the current driver.
    const driverId = selectDriverCurrentDriverId(getState());
    if (driverId === undefined) throw new Error('No driver id');
    dispatch(queueMutation(cause, { mutation, variables: { ...change, driverId } }, QueueId.driverSettings));
  });
}
