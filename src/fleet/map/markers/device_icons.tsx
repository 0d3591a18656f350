/*
 * Turns what is known of a device into one of five SVG pictures. A look is first reduced to a key
 * and the key then finds the glyph, so the key can also be used alone, as a test ID for instance.
 * Trailers bypass the keys and share the asset pictures.
 */
import type { ComponentType } from 'react';
import { Circle, Path, Rect } from 'react-native-svg';
import type { SvgGlyphProps } from '#design_system/icons/icons_types.ts';
import { makeSvgGlyph } from '#design_system/icons/svg_glyph.tsx';
import { WHITE } from '#design_system/tokens/palette_constants.ts';
import type { DeviceLook } from '#fleet/map/markers/marker_types.ts';

/** A device's state as a picture. The colors are the same by day and by night, as the map's are. */

const VIEW_BOX = '0 0 24 24';
const on = { fill: '#2AC78A', stroke: WHITE, strokeWidth: 2, strokeLinejoin: 'round' } as const;
/**
 * Differs from `on` in the fill alone, so a device keeps its outline when its state changes.
 */
const off = { ...on, fill: '#484A4D' } as const;
/**
 * Centered in the view box: 5.5 + 13 / 2 = 12, the same middle as the disc's.
 */
const square = { x: 5.5, y: 5.5, width: 13, height: 13 } as const;
const disc = { cx: 12, cy: 12, r: 7 } as const;

export const SvgAssetOn = makeSvgGlyph(VIEW_BOX, () => <Rect {...square} {...on} />);
export const SvgAssetOff = makeSvgGlyph(VIEW_BOX, () => <Rect {...square} {...off} />);
/** Points north. */
export const SvgMoving = makeSvgGlyph(VIEW_BOX, () => <Path d="M12 2l8.5 19.5L12 17l-8.5 4.5z" {...on} />);
export const SvgVehicleOn = makeSvgGlyph(VIEW_BOX, () => <Circle {...disc} {...on} />);
export const SvgVehicleOff = makeSvgGlyph(VIEW_BOX, () => <Circle {...disc} {...off} />);

const deviceIcons = {
  AssetOn: SvgAssetOn,
  AssetOff: SvgAssetOff,
  Moving: SvgMoving,
  VehicleOn: SvgVehicleOn,
  VehicleOff: SvgVehicleOff,
} as const;

/**
 * The order decides: an asset is judged by its cable alone, even while it moves, and a moving
 * vehicle gets the arrow whatever its engine reports.
 */
export function getDeviceIconKey({ isAsset, isMoving, engineIsOn, isCableOn }: DeviceLook): keyof typeof deviceIcons {
  if (isAsset) return isCableOn ? 'AssetOn' : 'AssetOff';
  if (isMoving) return 'Moving';
  return engineIsOn ? 'VehicleOn' : 'VehicleOff';
}

export function getDeviceIcon(look: DeviceLook): ComponentType<SvgGlyphProps> {
  return deviceIcons[getDeviceIconKey(look)];
}

/** A trailer has power while its tractor's engine runs. */
export function getAttachedTrailerColorIcon(engineIsOn: boolean | null | undefined): ComponentType<SvgGlyphProps> {
  // An engine state that is null or undefined counts as off.
  return engineIsOn ? SvgAssetOn : SvgAssetOff;
}
