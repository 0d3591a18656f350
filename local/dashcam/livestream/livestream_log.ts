/** The livestreams since the program's start, for the office and for tests. They don't outlive it. */

export interface LoggedLivestream {
  readonly vehicleId: number;
  readonly tracks: readonly string[];
  readonly startMs: number;
  end?: { readonly atMs: number; readonly reason: 'goodbye' | 'silence' | 'no network' | 'no connection' };
  /** Sends these bytes on the control channel, whatever they are. */
  sendControlBytes?: (bytes: Buffer) => void;
}

export const livestreamLog: LoggedLivestream[] = [];
