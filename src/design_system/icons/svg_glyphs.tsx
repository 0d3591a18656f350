/*
 * Holds pictures as shapes in the coordinates of their view box, which makeSvgGlyph stretches to
 * the size asked for. The steering wheel and the owl take the caller's color; the others have
 * fixed colors and ignore it.
 */
import { Circle, Path, Rect } from 'react-native-svg';
import { makeSvgGlyph } from '#design_system/icons/svg_glyph.tsx';

/**
 * The disc runs counterclockwise and the bolt clockwise, so under the default fill rule the bolt
 * is a hole that shows the background. Reversing one of them would fill it.
 */
const boltPath =
  'M12 2.02c-5.51 0-9.98 4.47-9.98 9.98 0 5.51 4.47 9.98 9.98 9.98 5.51 0 9.98-4.47 9.98-9.98 0-5.51-4.47-9.98-9.98-9.98zM11.48 20v-6.26H8L13 4v6.26h3.35L11.48 20z';

/**
 * The even-odd rule makes the inner outlines holes, so the background shows between the spokes.
 */
export const SvgDriverSteeringWheel = makeSvgGlyph('0 0 24 24', (color) => (
  <Path
    fill={color}
    fillRule="evenodd"
    d="M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20zM4.605 10.75a7.5 7.5 0 0 1 14.79 0H15a3.25 3.25 0 0 0-6 0zM4.605 13.25H9A3.25 3.25 0 0 0 10.75 15v4.395a7.5 7.5 0 0 1-6.145-6.145zM19.395 13.25H15A3.25 3.25 0 0 1 13.25 15v4.395a7.5 7.5 0 0 0 6.145-6.145zM12 10.25a1.75 1.75 0 1 0 0 3.5 1.75 1.75 0 0 0 0-3.5z"
  />
));

/**
 * The radius and half the stroke add up to 14, half the view box, so the rim isn't cut off.
 */
export const SvgClose = makeSvgGlyph('0 0 28 28', () => (
  <>
    <Circle cx={14} cy={14} r={12.833} fill="#fff" stroke="#E4E7EB" strokeWidth={2.333} />
    <Path
      d="M8.167 8.167L14 14m0 0l-5.833 5.833M14 14l5.833-5.833M14 14l5.833 5.833"
      stroke="#fff"
      strokeWidth={2.333}
    />
    <Path d="M8.75 8.75l10.5 10.5M19.25 8.75l-10.5 10.5" stroke="#484A4D" strokeWidth={2.917} />
  </>
));

export const SvgBoltWhite = makeSvgGlyph('0 0 24 24', () => <Path d={boltPath} fill="#fff" />);
export const SvgBoltGray500Day = makeSvgGlyph('0 0 24 24', () => <Path d={boltPath} fill="#A1A3A6" />);
export const SvgBoltGray500Night = makeSvgGlyph('0 0 24 24', () => <Path d={boltPath} fill="#7F7F80" />);

export const SvgRadioChecked = makeSvgGlyph('0 0 24 24', () => (
  <>
    <Circle cx={12} cy={12} r={12} fill="#1A74DB" />
    <Circle cx={12} cy={12} r={3} fill="#fff" />
  </>
));

/**
 * 11.625 plus half the stroke of 0.75 is 12, the radius of the checked radio, so the mark keeps
 * its size when chosen.
 */
export const SvgRadioUnchecked = makeSvgGlyph('0 0 24 24', () => (
  <Circle cx={12} cy={12} r={11.625} fill="#fff" stroke="#D2D5D9" strokeWidth={0.75} />
));

export const SvgCheckboxChecked = makeSvgGlyph('0 0 24 24', () => (
  <>
    <Rect width={24} height={24} rx={6} fill="#1A74DB" />
    <Path d="M7 11.5l3.5 3.5L17 8.5" stroke="#fff" strokeWidth={2.5} />
  </>
));

/**
 * Drawn on a grid of 16 instead of 24. Its corners are an eighth of the side, those of the checked
 * box a quarter.
 */
export const SvgCheckboxIndeterminate = makeSvgGlyph('0 0 16 16', () => (
  <>
    <Rect width={16} height={16} rx={2} fill="#1A74DB" />
    <Path d="M3 7h10v2H3z" fill="#fff" />
  </>
));

/**
 * Inset by half the stroke: 0.375 + 23.25 + 0.375 = 24. The outer corner is 5.625 + 0.375 = 6, as
 * on the checked box.
 */
export const SvgCheckboxUnchecked = makeSvgGlyph('0 0 24 24', () => (
  <Rect x={0.375} y={0.375} width={23.25} height={23.25} rx={5.625} fill="#fff" stroke="#D2D5D9" strokeWidth={0.75} />
));

/**
 * Returns the bare path, so it needs a drawing surface around it and coordinates of 36 by 54. The
 * even-odd rule turns the circles of radius 12 and 11.1 into a thin see-through ring.
 */
export function drawOwl(color: string) {
  return (
    <Path
      fill={color}
      fillRule="evenodd"
      d="M18 4.5A15.75 15.75 0 0 0 2.25 20.25v13.5a15.75 15.75 0 0 0 31.5 0v-13.5A15.75 15.75 0 0 0 18 4.5zM18 8.25a12 12 0 1 1 0 24 12 12 0 0 1 0-24zM18 9.15a11.1 11.1 0 1 1 0 22.2 11.1 11.1 0 0 1 0-22.2zM8.6 18.2C10.6 13.9 16.4 13.4 18 18.4c1.6-5 7.4-4.5 9.4-.2-2.8-2.4-7.2-2-8 2.8L18 27.5 16.6 21c-.8-4.8-5.2-5.2-8-2.8zM8.75 35.5h1v2.75h-1zM12.25 35.5h1v2.75h-1zM15.75 35.5h1v2.75h-1zM19.25 35.5h1v2.75h-1zM22.75 35.5h1v2.75h-1zM26.25 35.5h1v2.75h-1zM10.5 39.75h1v2.75h-1zM14 39.75h1v2.75h-1zM17.5 39.75h1v2.75h-1zM21 39.75h1v2.75h-1zM24.5 39.75h1v2.75h-1zM12.25 44h1v2.75h-1zM15.75 44h1v2.75h-1zM19.25 44h1v2.75h-1zM22.75 44h1v2.75h-1z"
    />
  );
}

/**
 * The box is 2 to 3, but a glyph without width and height becomes a square and squeezes the owl.
 * Pass both in proportion, such as 24 and 36.
 */
export const SvgOwl = makeSvgGlyph('0 0 36 54', drawOwl);
