/*
 * Reads and changes a driver's settings. The table of setting types drives both ways: it yields
 * one resolver per field, and it leads an incoming type back to the field to change.
 */
import type { DriverSettings } from '#accounts/driver_settings_types.ts';
import { driverSettingTypes } from '#accounts/driver_settings_types.ts';
import { readDriverSettings } from '#driver/settings/driver_settings_checks.ts';
import { assertMayActFor } from '../access.ts';
import { driverSettings } from '../demo/driver_settings.ts';
import type { Driver } from '../demo/drivers.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';

interface Change {
  readonly driverId: number;
  readonly settingType: string;
  readonly value: boolean | string;
}

const fields = Object.keys(driverSettingTypes) as (keyof DriverSettings)[];

function update(_: unknown, { driverId, settingType, value }: Change, asker: Asker): true {
  assertMayActFor(driverId, asker);
  // A type that is not in the table leaves the field undefined, so no change comes out and the
  // refusal below names the type.
  const [field] = Object.entries(driverSettingTypes).find(([, type]) => type === settingType) ?? [];
  const changes = readDriverSettings(field && { [field]: value });
  if (Object.keys(changes).length === 0) throw new Refusal(`"${value}" is no value of a setting "${settingType}"`);
  // The stored settings go in first and the change over them, so the other settings survive. For a
  // driver without a record the spread adds nothing, and the id makes a new one.
  driverSettings.put({ ...driverSettings.find(driverId), ...changes, id: driverId });
  return true;
}

export const resolvers = {
  Driver: Object.fromEntries(fields.map((field) => [field, ({ id }: Driver) => driverSettings.find(id)?.[field]])),
  Mutation: { updateDriverBooleanSetting: update, updateDriverStringSetting: update },
} satisfies Resolvers;
