export const driverTooltipValuesList = ['', 'driverSignoutMoved'] as const;
export type DriverTooltipValue = (typeof driverTooltipValuesList)[number];

export function isDriverTooltipValue(value: string | null | undefined): boolean {
  return driverTooltipValuesList.some((known) => known === (value ?? ''));
}

/** Tells the driver what is new in the app or, as a tooltip, points at a control that has moved. */
export interface UpdateNotification {
  readonly uuid: string;
  /** "tooltip", or any other kind. */
  readonly type: string;
  /** The name of a tooltip. */
  readonly value?: string | null | undefined;
  readonly text: string;
  readonly url?: string | null | undefined;
  /** ISO 8601. */
  readonly createdAt: string;
  /** Known to this phone alone: the driver has answered the tooltip's alert. */
  readonly displayedAlert?: boolean | undefined;
}

export interface DriverUpdateNotificationsState {
  /** None, or the one that waits to be shown. */
  readonly unseenUpdateNotifications: readonly UpdateNotification[];
  readonly unseenUIToolTips: readonly UpdateNotification[];
  /** So that two fetches which overlap show a notification once. */
  readonly shownUuids: readonly string[];
}

export const initialDriverUpdateNotificationsState: DriverUpdateNotificationsState = {
  unseenUpdateNotifications: [],
  unseenUIToolTips: [],
  shownUuids: [],
};

export const mockUpdateNotification: UpdateNotification = {
  uuid: 'mock-update-notification',
  type: 'feature_flag',
  text: 'You can now choose a dark theme for driving at night.',
  url: 'https://kb.korvane.example/hc/en-us/categories/360003262251',
  createdAt: '2019-10-12T07:20:50.520Z',
};

export const mockTooltipNotification: UpdateNotification = {
  uuid: 'mock-tooltip',
  type: 'tooltip',
  value: 'driverSignoutMoved',
  text: '',
  createdAt: '2019-10-12T07:20:50.520Z',
};

export const mockDriverUpdateNotificationsState: DriverUpdateNotificationsState = {
  ...initialDriverUpdateNotificationsState,
  unseenUpdateNotifications: [mockUpdateNotification],
  unseenUIToolTips: [mockTooltipNotification],
};
