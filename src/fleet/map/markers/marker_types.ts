import type { DeviceCable, LocationSample } from '#fleet/map/replay/replay_types.ts';

/** What decides a device's icon. */
export interface DeviceLook {
  readonly isAsset?: boolean | null | undefined;
  readonly isMoving?: boolean | null | undefined;
  readonly engineIsOn?: boolean | null | undefined;
  readonly isCableOn?: boolean | null | undefined;
}

/** What a marker reads of its device; empty while the device has no position. */
export interface MarkerInfo extends Omit<DeviceLook, 'isCableOn'> {
  readonly name?: string;
  readonly location?: readonly LocationSample[] | null;
  readonly currLocation?: LocationSample | undefined;
  readonly currLocationIndex?: number | undefined;
  readonly deviceCable?: DeviceCable | null;
  readonly trailers?: readonly { readonly name: string }[] | null;
}
