import type { ReactNode } from 'react';
import { useContext, useEffect, useEffectEvent } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { backButton } from '#device/input/back_button.ts';
import { IsSampleContext } from '#device/screen/sample_context.ts';

interface ModalLayerProps {
  readonly isVisible: boolean;
  /** The back button was pressed. The layer stays until it is told otherwise. */
  readonly onRequestClose: () => void;
  readonly children?: ReactNode;
}

/** A transparent layer that fades in over the whole screen and takes all its touches. */
export function ModalLayer({ isVisible, onRequestClose, children }: ModalLayerProps) {
  const requestClose = useEffectEvent(onRequestClose);
  const isSample = useContext(IsSampleContext);
  useEffect(() => {
    if (!isVisible || isSample) return undefined;
    return backButton.current.onPress(() => {
      requestClose();
      return true;
    }, 'phone');
  }, [isVisible, isSample]);
  if (isSample) return isVisible && <View style={StyleSheet.absoluteFill}>{children}</View>;
  // The toolkit's layer takes the Escape key for itself, and knows no other back button.
  return (
    <Modal animationType="fade" onRequestClose={onRequestClose} transparent visible={isVisible}>
      {children}
    </Modal>
  );
}
