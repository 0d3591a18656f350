import type { View } from 'react-native';
import { elementOf } from '#device/screen/view_element.ts';

/** What a screen reader calls a control. */
export type SpokenRole = 'button' | 'checkbox' | 'link' | 'radio';

function makeRef(role: SpokenRole) {
  return (view: View | null) => {
    if (view) elementOf(view).setAttribute('role', role);
  };
}

/**
 * For a view's `ref`. Given as a prop, the role would turn the view into the browser's own button, which may hold no other
 * control and lays out its content by rules of its own.
 */
export const roleRefs: Readonly<Record<SpokenRole, (view: View | null) => void>> = {
  button: makeRef('button'),
  checkbox: makeRef('checkbox'),
  link: makeRef('link'),
  radio: makeRef('radio'),
};
