/** Holds nothing: the slice hands the session to the agent app. */
export type DriverSharedCredentialsState = Readonly<Record<string, never>>;

export const initialDriverSharedCredentialsState: DriverSharedCredentialsState = {};
export const mockDriverSharedCredentialsState: DriverSharedCredentialsState = {};
