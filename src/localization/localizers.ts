/*
 * Builds, for one locale, a set of functions that convert values between a stored unit and the
 * unit its user reads. The unit system picks the target from a table for each quantity, while
 * money goes straight to the locale's currency. The arithmetic, and the error for units that don't
 * fit together, come from the shared unit converter. One flag at creation turns the whole set
 * round, so callers name the stored unit in both directions.
 */
import type { Locale, UnitSystem } from '#core/texts/locale_constants.ts';
import type { ConvertedValue } from '#localization/unit_conversions.ts';
import { unitConverter } from '#localization/unit_conversions.ts';

export type UnitTargets = Readonly<Record<UnitSystem, string>>;

/** Takes a value (0 without one) from its unit to the locale's, or back where the localizers were made in reverse. */
export type Localizer = (unit: string, value?: number, targets?: UnitTargets) => ConvertedValue;

/**
 * The keys also define the Localizers type, so a quantity added here must be returned by
 * getLocalizers too, or it won't compile.
 */
const defaultTargets = {
  distance: { metric: 'km', imperial: 'mi', british: 'mi' },
  speed: { metric: 'km/h', imperial: 'mph', british: 'mph' },
  speedLimit: { metric: 'km/h', imperial: 'mph', british: 'mph' },
  fuelEconomy: { metric: 'L/100 km', imperial: 'mpg', british: 'mpg (Imp)' },
  temperature: { metric: 'celsius', imperial: 'fahrenheit', british: 'celsius' },
  volume: { metric: 'litre', imperial: 'gallon', british: 'gallon (Imp)' },
  weight: { metric: 'kg', imperial: 'lb', british: 'lb' },
  pressure: { metric: 'bar', imperial: 'psi', british: 'psi' },
  dryMaterialSpreadRateUnit: { metric: 'kg/km', imperial: 'lb/mi', british: 'lb/mi' },
  wetMaterialSpreadRateUnit: { metric: 'L/km', imperial: 'gal/mi', british: 'gal/mi' },
} as const satisfies Record<string, UnitTargets>;

export type Localizers = Readonly<Record<keyof typeof defaultTargets, Localizer>> & {
  readonly currency: (unit: string, value?: number) => ConvertedValue;
};

export function getLocalizers({ unitSystem, currency }: Locale, reverse = false): Localizers {
  // With miles as the locale's unit, "meter" and 1609.34 give 1 mi; in reverse, "meter" and 2 read
  // the 2 as miles and give 3218.68 m.
  const convert = (value: number, unit: string, localeUnit: string) =>
    reverse ? unitConverter.convert(value, localeUnit, unit) : unitConverter.convert(value, unit, localeUnit);
  // Own targets are bound here and serve when a call passes none. For an unknown unit system the
  // target is the text 'undefined', which no conversion reaches, so the converter throws.
  const localizer =
    (ownTargets: UnitTargets): Localizer =>
    (unit, value = 0, targets = ownTargets) =>
      // The backend names the unit system: only the tables' own keys may answer.
      convert(value, unit, Object.hasOwn(targets, unitSystem) ? targets[unitSystem] : 'undefined');
  return {
    distance: localizer(defaultTargets.distance),
    speed: localizer(defaultTargets.speed),
    speedLimit: localizer(defaultTargets.speedLimit),
    fuelEconomy: localizer(defaultTargets.fuelEconomy),
    temperature: localizer(defaultTargets.temperature),
    volume: localizer(defaultTargets.volume),
    weight: localizer(defaultTargets.weight),
    pressure: localizer(defaultTargets.pressure),
    dryMaterialSpreadRateUnit: localizer(defaultTargets.dryMaterialSpreadRateUnit),
    wetMaterialSpreadRateUnit: localizer(defaultTargets.wetMaterialSpreadRateUnit),
    // Takes no targets, as the locale itself names the currency.
    currency: (unit, value = 0) => convert(value, unit, currency),
  };
}
