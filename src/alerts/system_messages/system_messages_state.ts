export interface SystemMessage {
  /** The banner has no title when it is empty. */
  readonly title: string;
  readonly message: string;
}

export interface GlobalSystemMessagesState {
  /** Outages; the messages from the backend stand with its live query. */
  readonly messages: readonly SystemMessage[];
}

export const initialGlobalSystemMessagesState: GlobalSystemMessagesState = { messages: [] };

export const mockGlobalSystemMessagesState: GlobalSystemMessagesState = {
  messages: [{ title: 'Live map delayed', message: 'Vehicles may show where they were some minutes ago.' }],
};

/** Holds nothing: the driver app's messages come with their live query. */
export type DriverSystemMessagesState = Readonly<Record<string, never>>;

export const initialDriverSystemMessagesState: DriverSystemMessagesState = {};
export const mockDriverSystemMessagesState = initialDriverSystemMessagesState;
