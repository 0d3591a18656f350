/** Tracking of the user's way through the app is switched off: the places that would report only ask. */
export function isTracking(): boolean {
  return false;
}

export function setIsTracking(_isTracking: boolean): void {}
export function trackFlowsEvent(_event: unknown): void {}
/** A press, by the control's test id. */
export function flowsTrackClick(_testID: string | undefined): void {}
export function flowsTrackNav(_path: string, _previousPath: string | undefined): void {}
export function flushFlowsEvents(): void {}
