/** Holds nothing: the slice empties the cookie jars. */
export type DriverCookiesState = null;

export const initialDriverCookiesState: DriverCookiesState = null;
export const mockDriverCookiesState: DriverCookiesState = null;
