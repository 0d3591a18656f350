import type { ReactElement } from 'react';
import type { ResultOf } from '#documents/operations.ts';

export type FaultCodesDevice = NonNullable<ResultOf<'BrixFleetVehicleShowFaultCodes'>['device']>;
export type TroubleCodes = NonNullable<NonNullable<FaultCodesDevice['vehicleCodes']>['diagnosticTroubleCodes']>;

export type DiagnosticsDevice = NonNullable<ResultOf<'BrixFleetVehicleShowDiagnostics'>['device']>;

export interface AccordionSectionRow {
  readonly title: string;
  readonly value?: string | undefined;
  readonly valueFontColor?: string | undefined;
  /** Whether the title takes as many lines as it needs. */
  readonly titleNoEllipsizeMode?: boolean | undefined;
  /** Shown in the place of such a title. */
  readonly customComponent?: ReactElement | undefined;
}
