/*
 * Renders icons and checks the character, the font family and the measures that reach the DOM. The
 * cases cover sets built at once, a set loaded on demand, unknown names and sets, and a drawn
 * glyph's size.
 */
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { GlobalIconProps } from '#design_system/icons/icons_types.ts';
import { SvgBoltWhite } from '#design_system/icons/svg_glyphs.tsx';

test.each<[string, GlobalIconProps, string | undefined]>([
  ['a glyph of the main set', { set: 'MaterialIcon', name: 'close' }, 'MaterialIcons'],
  ['a glyph of a set that loads when it is needed', { set: 'FontAwesome5', name: 'apple' }, 'FontAwesome5_Brands'],
  ['a name that newer fonts lack', { set: 'IonIcons', name: 'ios-arrow-round-forward' }, 'Ionicons'],
])('draws %s', async (_, props, family) => {
  const { container } = render(<GlobalIconComponent {...props} />);
  // Polls because a set that loads later shows an empty box first. With the u flag the dot matches
  // a whole code point, even one that takes two UTF-16 units.
  await expect.poll(() => container.textContent).toMatch(/^.$/u);
  const glyph = container.querySelector<HTMLElement>('[aria-hidden=true]');
  expect(glyph?.style.fontFamily).toContain(family);
});

// Both values are names that plain objects inherit, so a lookup without an own-property check
// would find a function instead of nothing.
test.each<[string, GlobalIconProps]>([
  ['name', { set: 'MaterialIcon', name: 'toString' }],
  ['set', { set: 'constructor' as 'MaterialIcon', name: 'close' }],
])('an unknown %s draws nothing', (_, props) => {
  expect(render(<GlobalIconComponent {...props} />).container.innerHTML).toBe('');
});

// Only the width is given, so the height still comes from "large", which is 32.
test('a width of its own wins over the size of a drawn glyph', () => {
  render(<SvgBoltWhite size="large" testID="glyph" width={26} />);
  const glyph = screen.getByTestId('glyph');
  expect([glyph.getAttribute('width'), glyph.getAttribute('height')]).toEqual(['26', '32']);
});
