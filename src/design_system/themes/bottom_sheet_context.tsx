import type { ComponentType } from 'react';
import { createContext, useContext } from 'react';

/** True inside the fleet app's draggable bottom sheet, where touchables have to share their gestures with the sheet. */
export const BottomSheetContext = createContext(false);

export interface BottomSheetProps {
  readonly isBottomSheet: boolean;
}

export function withBottomSheetContext<P extends BottomSheetProps>(
  Component: ComponentType<P>,
): ComponentType<Omit<P, 'isBottomSheet'>> {
  function WithBottomSheetContext(props: Omit<P, 'isBottomSheet'>) {
    const allProps = { ...props, isBottomSheet: useContext(BottomSheetContext) } as P;
    return <Component {...allProps} />;
  }
  WithBottomSheetContext.displayName = Component.displayName ?? Component.name;
  return WithBottomSheetContext;
}
