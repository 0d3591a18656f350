import { firstBy } from '#core/values/lists.ts';

export interface CarrierInfo {
  readonly name: string;
  readonly address: string;
  readonly usDotNumber: number;
}

type Source = { readonly [Field in keyof CarrierInfo]?: CarrierInfo[Field] | null | undefined } | null | undefined;

/** Each field from the nearest source that has one: the day's chart, the driver, the vehicle, the group. */
export function getCarrierInfo(chart: Source, driver: Source, vehicle: Source, group: Source): CarrierInfo {
  const sources = [chart, driver, vehicle, group];
  const first = <Field extends keyof CarrierInfo>(field: Field) => firstBy((source) => source?.[field], sources);
  return { name: first('name') || '', address: first('address') || '', usDotNumber: first('usDotNumber') || 0 };
}

/** What is wrong with the name, or ''. No name at all is fine. */
export function validateCarrierName(name: string): string {
  const { length } = name.trim();
  const isValid = length === 0 || (length >= 4 && length <= 120);
  return isValid ? '' : 'Carrier Name must be between 4 and 120 characters long';
}
