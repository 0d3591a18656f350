/*
 * Checks the text, the spinner and the comparison of props that spares a view from being drawn
 * again. The text is tested in two tables, one for which source supplies the words and one for
 * which style wins. Styles are read as the browser computes them, so the whole style list takes
 * part and not just one entry.
 */
import { render, screen } from '@testing-library/react';
import { View } from 'react-native';
import { expect, test } from 'vitest';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { GlobalTextProps } from '#design_system/primitives/primitives_types.ts';
import { haveEqualProps } from '#design_system/primitives/props_equality.ts';
import { ThemeContext } from '#design_system/themes/with_theme.tsx';

// The rows go down the order of precedence, each leaving out the source that won before. The empty
// string is a row of its own because it must beat the key, though it is falsy.
test.each<[string, GlobalTextProps, string]>([
  [
    'the children first',
    { children: 'child', dangerouslyInjectUntranslatedText: 'raw', id: 'reusable-verb-search' },
    'child',
  ],
  ['empty children too', { children: '', id: 'reusable-verb-search' }, ''],
  ['then an untranslated text', { dangerouslyInjectUntranslatedText: 'raw', id: 'reusable-verb-search' }, 'raw'],
  ['then the text of the key', { id: 'reusable-verb-search', fallback: 'other' }, 'Search'],
  ['with its variables', { id: 'alerts-label-newAlertsPlural', variables: { numNewAlerts: 3 } }, '3 new alerts'],
  ['the fallback of an unknown key', { id: 'no-such-key', fallback: 'other' }, 'other'],
  ['or the key itself', { id: 'no-such-key' }, 'no-such-key'],
  ['otherwise nothing', {}, ''],
])('a text shows %s', (_, props, text) => {
  render(<GlobalTextComponent {...props} testID="text" />);
  expect(screen.getByTestId('text').textContent).toBe(text);
});

// In the third row the override asks for red at size 7 and both lose: grey gives rgba(128, 128,
// 128) and 'xl' gives 21px. In the last row 'bold' is ignored, since monospace keeps the weight
// out of the style list.
test.each<[string, GlobalTextProps, Partial<CSSStyleDeclaration>]>([
  ["the theme's color", {}, { color: 'rgba(255, 255, 255, 1.00)' }],
  [
    'an override',
    { styleOverrideDesignSystemWithDesignerApproval: { color: 'red' } },
    { color: 'rgba(255, 0, 0, 1.00)' },
  ],
  [
    'tokens over an override',
    { fontColor: 'grey', fontSize: 'xl', styleOverrideDesignSystemWithDesignerApproval: { color: 'red', fontSize: 7 } },
    { color: 'rgba(128, 128, 128, 1.00)', fontSize: '21px' },
  ],
  [
    'fixed width instead of a weight',
    { monospace: true, fontWeight: 'bold' },
    { fontFamily: 'monospace, monospace', fontWeight: 'normal' },
  ],
])('a text takes %s', (_, props, expected) => {
  // The theme is fixed to night, whose default text color is the white that the first row expects.
  render(
    <ThemeContext value="night">
      <GlobalTextComponent {...props} testID="text">
        text
      </GlobalTextComponent>
    </ThemeContext>,
  );
  // Compares only the properties that a row names; the rest of the computed style doesn't matter.
  expect(getComputedStyle(screen.getByTestId('text'))).toMatchObject(expected);
});

test('a spinner has the box that is asked for, else 28 by 28', () => {
  const { container } = render(
    <View>
      <GlobalSpinnerComponent />
      <GlobalSpinnerComponent size={16} />
    </View>,
  );
  // Read from the drawing and not from the box around it. Attributes are strings, hence '28' and
  // '16'.
  const widths = [...container.querySelectorAll('svg')].map((svg) => svg.getAttribute('width'));
  expect(widths).toEqual(['28', '16']);
});

test('a new style array with the same elements draws nothing again', () => {
  const style = { flex: 1 };
  // The two arrays are different objects, but their elements are the same ones in the same order.
  expect(haveEqualProps({ style: [style, false] }, { style: [style, false] })).toBe(true);
  // The elements are compared by identity, not by content: a fresh `{ flex: 1 }` counts as a
  // change.
  expect(haveEqualProps({ style: [style] }, { style: [{ flex: 1 }] })).toBe(false);
  // The styles match here, so the false comes from the test id: equal styles don't hide a change
  // in another prop.
  expect(haveEqualProps({ style: [style], testID: 'a' } as object, { style: [style], testID: 'b' } as object)).toBe(
    false,
  );
});
