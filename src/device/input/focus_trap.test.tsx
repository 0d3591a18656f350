/*
 * Lets the trap hold a dialog whose first text is hidden, and checks that the next text names it
 * and that it has the focus.
 */
import { render, screen } from '@testing-library/react';
import { Text, View } from 'react-native';
import { expect, test } from 'vitest';
import { focusTrap } from './focus_trap.ts';

test('a drawer that comes up is announced by its title, not by the icon before it', () => {
  render(
    <View role="dialog">
      <Text aria-hidden>close</Text>
      <Text>Sort by</Text>
      <Text>Name</Text>
    </View>,
  );
  const drawer: unknown = screen.getByRole('dialog');
  const release = focusTrap.current.hold(drawer as View);
  expect(screen.getByRole('dialog', { name: 'Sort by' })).toBe(document.activeElement);
  // Takes the trap's key listener off the document.
  release();
});
