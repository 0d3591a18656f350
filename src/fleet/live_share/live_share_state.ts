export interface FleetLiveShareState {
  /** The title of the shared page. */
  readonly description: string;
  /** Of the request that the page waits for; empty when there is none. */
  readonly pendingLiveShareUID: string;
  readonly expirationAtMs?: number | undefined;
}

export const initialFleetLiveShareState: FleetLiveShareState = { description: '', pendingLiveShareUID: '' };

export const mockFleetLiveShareState: FleetLiveShareState = {
  description: 'Truck 17',
  pendingLiveShareUID: '6c1f0a52-3d7e-4b89-9a14-2e5d8c7b0f36',
  expirationAtMs: Date.UTC(2024, 5, 4, 16, 42),
};
