import type { View } from 'react-native';

/** In the browser a view of the toolkit is its element. */
export function elementOf(view: View): HTMLElement {
  return view as unknown as HTMLElement;
}
