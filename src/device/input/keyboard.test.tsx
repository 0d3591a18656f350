/*
 * Focuses a control, dismisses the keyboard and looks at the focus again: only a focused input or
 * textarea is blurred, so the button must come through unchanged.
 */
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { screenKeyboard } from './keyboard.ts';

test.each([
  ['a text field loses the focus', 'textbox', false],
  ['a button keeps the focus, or a user of the Tab key would begin anew', 'button', true],
] as const)('when the keyboard is put away, %s', (_, role, keepsFocus) => {
  render(role === 'textbox' ? <input /> : <button type="button" />);
  const control = screen.getByRole(role);
  control.focus();
  screenKeyboard.current.dismiss();
  expect(document.activeElement === control).toBe(keepsFocus);
});
