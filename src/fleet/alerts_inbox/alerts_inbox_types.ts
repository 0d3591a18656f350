/** What an alert is about, in the backend's numbers. */
export const AlertObjectType = { Device: 1, Widget: 2, Driver: 5, DispatchRoute: 8 } as const;
export type AlertObjectType = (typeof AlertObjectType)[keyof typeof AlertObjectType];

/** The backend has many more, which the app treats alike. */
export const AlertConditionType = { HarshEvent: 52 } as const;

export const ALERTS_PER_PAGE = 20;

export interface AlertEvent {
  readonly happenedAtMs: number;
  /** Null, undefined or 0 while the alert goes on. */
  readonly resolvedAtMs?: number | null;
  readonly summary: string;
  readonly objectType: number;
  readonly objectId: number;
  readonly alertConditionType: number;
  readonly alert?: { readonly contacts: readonly AlertContact[] } | null;
  readonly device?: { readonly name: string } | null;
  readonly widget?: { readonly userIdentifier: string } | null;
  readonly driver?: { readonly name: string } | null;
  readonly route?: { readonly name: string } | null;
}

export interface AlertContact {
  readonly firstName: string;
  readonly lastName: string;
}

export interface AlertEventEdge {
  readonly cursor: string;
  readonly event?: AlertEvent | null;
}

/** An alert as its card shows it. */
export interface FleetAlertItem extends Pick<AlertEvent, 'summary' | 'objectType' | 'objectId' | 'happenedAtMs'> {
  readonly id: string;
  readonly isResolved: boolean;
  readonly occurrenceTimeLabel: string;
  readonly recipientLabel: string;
  readonly entityLabel: string;
  readonly viewable: boolean;
  readonly conditionType: number;
}

export interface AlertFilter {
  readonly id: string;
  readonly name: string;
  readonly conditionTypes: readonly number[];
}
