/** What the sections of a vehicle's sheet say. */

import type { Colors } from '#design_system/themes/colors_constants.ts';
import { ENGINE_STATE_OFF } from '#fleet/map/replay/engine_state_constants.ts';
import type {
  AccordionSectionRow,
  DiagnosticsDevice,
  TroubleCodes,
} from '#fleet/vehicle_details/sections/diagnostics_types.ts';
import { engineStateKeys } from '#fleet/vehicle_details/sections/engine_state_keys_constants.ts';
import type { Localizers } from '#localization/localizers.ts';
import { formatWholeMeasure } from '#localization/measure_texts.ts';
import { translate } from '#localization/translate.ts';

/**
 * The DTC part and the SPN description are left out when they are missing; the other parts are
 * always written. `countLabel` comes in translated, so this function needs no language.
 */
export function formatJ1939Code(code: TroubleCodes['j1939'][number], countLabel: string): string {
  const dtc = code.dtcDescription ? ` DTC: ${code.dtcDescription}` : '';
  const spn = withDescription(`SPN: ${code.spnId}`, code.spnDescription);
  return `TxId: ${code.txId}${dtc} ${spn} FMI: ${code.fmiId} (${code.fmiText}) ${countLabel}: ${code.occurrenceCount}`;
}

export function formatPassengerCode({ dtcShortCode, dtcDescription }: TroubleCodes['passenger'][number]): string {
  return withDescription(dtcShortCode, dtcDescription);
}

/**
 * Null and an empty description both give the bare code, without a dangling dash.
 */
function withDescription(code: string, description: string | null): string {
  return description ? `${code} - ${description}` : code;
}

export function makeSensorRows(
  widgets: DiagnosticsDevice['widgets'],
  { black, gray500 }: Colors,
): readonly AccordionSectionRow[] {
  // The rows keep the order of the widgets and of the stats within each. A channel's own name
  // replaces the whole title, widget name included. All whitespace is taken out of the value, so
  // "36.4 °F" becomes "36.4°F", and the gray marks a sensor that isn't connected.
  return widgets.flatMap((widget) =>
    widget.displayStats
      .filter(({ displayValue }) => displayValue)
      .map(({ channelName, name, displayValue }) => ({
        title: channelName || `${widget.name} - ${name}`,
        value: displayValue.replace(/\s/g, ''),
        valueFontColor: widget.connected ? black : gray500,
      })),
  );
}

/**
 * Null means that there is no reading; 0 is a reading and keeps its row.
 */
export interface Diagnostics {
  readonly showConnected: boolean | null;
  /**
   * Has no row of its own; it serves to judge whether the engine state can be believed.
   */
  readonly speed: number | null;
  /** Whole percent, like `defLevel`. */
  readonly fuelLevel: number | null;
  readonly defLevel: number | null;
  readonly odometerMeters: number | null;
  /**
   * Text that is shown as it is, unlike the two translation keys below.
   */
  readonly engineCheckLight: string | null;
  /** A translation key, like `engineState`. */
  readonly driverSeatbeltState: string | null;
  readonly engineState: string | null;
}

export interface DiagnosticsRow {
  readonly titleKey: string;
  readonly value: string;
  /** In percent; it is drawn as a bar too. */
  readonly level?: number;
}

/**
 * Builds the rows in the order in which they are shown. Fuel, exhaust fluid, check-engine light
 * and odometer depend on nothing but their own reading, while engine and seatbelt must pass a
 * further check.
 */
export function makeDiagnosticsRows(
  diagnostics: Diagnostics,
  language: string,
  localizers: Localizers,
): readonly DiagnosticsRow[] {
  const { fuelLevel, defLevel, engineCheckLight, odometerMeters, engineState, driverSeatbeltState } = diagnostics;
  const rows: DiagnosticsRow[] = [];
  if (fuelLevel !== null) rows.push({ titleKey: 'reusable-label-fuel', value: `${fuelLevel}%`, level: fuelLevel });
  if (defLevel !== null) rows.push({ titleKey: 'reusable-label-defLevel', value: `${defLevel}%`, level: defLevel });
  if (engineCheckLight !== null) rows.push({ titleKey: 'vehicleShow-label-engineCheckLight', value: engineCheckLight });
  if (odometerMeters !== null) {
    const value = formatWholeMeasure(localizers.distance('meter', odometerMeters), language);
    rows.push({ titleKey: 'reusable-noun-odometer', value });
  }
  // An engine that is off in a vehicle that moves is an old report.
  const isStale = engineState === engineStateKeys.get(ENGINE_STATE_OFF) && Boolean(diagnostics.speed);
  // The seatbelt row comes after this return on purpose of order: it appears only under an engine
  // row. A null speed doesn't make the engine state stale, and neither does 0.
  if (!diagnostics.showConnected || engineState === null || isStale) return rows;
  rows.push({ titleKey: 'reusable-noun-engine', value: translate(language, engineState) });
  if (driverSeatbeltState !== null) {
    rows.push({ titleKey: 'reusable-label-driverSeatbelt', value: translate(language, driverSeatbeltState) });
  }
  return rows;
}

/**
 * Both limits are inclusive: 10 is red, 11 and 30 are amber, 31 is green. The names are also keys
 * of the theme's palette, where the diagnostics widget looks them up.
 */
export function colorOfLevel(percent: number): 'red' | 'amber' | 'green' {
  if (percent <= 10) return 'red';
  return percent <= 30 ? 'amber' : 'green';
}
