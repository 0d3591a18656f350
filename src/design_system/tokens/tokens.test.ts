/*
 * Pins down the design tokens that are computed or chosen rather than written out: color
 * conversion, heights, label colors at night and the font weights of each platform.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { BLUE, hexToRGB } from '#design_system/tokens/palette_constants.ts';
import { heights } from '#design_system/tokens/spacing_constants.ts';
import { stylesheetFragments } from '#design_system/tokens/style_fragments_constants.ts';
import { makeIdentity } from '#device/system/identity.ts';

afterEach(() => vi.resetModules());

test('colors as bytes', () => {
  expect(hexToRGB('#FFFFFF')).toBe('rgb(255, 255, 255)');
  expect(hexToRGB(BLUE, 0.5)).toBe('rgba(13, 110, 222, 0.5)');
  expect(hexToRGB(BLUE, 0)).toBe('rgba(13, 110, 222, 0)');
});

// The two uneven factors are 6.5 × 12 = 78 and 8.5 × 12 = 102.
test('heights are multiples of twelve', () => {
  expect(heights).toEqual({ small: 36, medium: 48, large: 60, xl: 78, xxl: 102 });
});

test('labels at night: white on red, black on the green of driving', () => {
  const { colors } = stylesheetFragments.night.button;
  expect(colors.danger).toEqual({ background: '#972111', borderColor: '#972111', label: '#ffffff' });
  expect(colors['HOS-driving'].label).toBe('#000000');
});

test.each([
  ['android', { fontFamily: 'sans-serif', fontWeight: 'bold' }, { fontFamily: 'sans-serif-medium' }],
  ['ios', { fontWeight: '700' }, { fontWeight: '500' }],
] as const)('font weights of %s', async (operatingSystem, bold, medium) => {
  // `type_constants.ts` picks its table while it loads. The order therefore matters: clear the
  // module cache, replace the identity in a freshly loaded module, and only then import the
  // weights, which see that same identity.
  vi.resetModules();
  const identity = await import('#device/system/identity.ts');
  const restore = identity.deviceIdentity.replace(makeIdentity({ operatingSystem }));
  const { fontWeights } = await import('#design_system/tokens/type_constants.ts');
  expect(fontWeights).toMatchObject({ bold, medium });
  restore();
});
