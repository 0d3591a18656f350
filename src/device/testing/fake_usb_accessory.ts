/*
 * An in-memory fake for the USB accessory. What the program emits collects in `sent`; what a test
 * does through `setAttached` and `deliver` goes to the listeners of the matching event.
 */
import type { Listeners } from '#device/listeners.ts';
import { makeListeners } from '#device/listeners.ts';
import type { UsbAccessory, UsbEvents } from '#device/network/usb_bridge.ts';

/** The far end of the cable to a gateway. */
export interface FakeUsbAccessory extends UsbAccessory {
  readonly sent: readonly object[];
  setAttached(isAttached: boolean): void;
  deliver(text: string): void;
}

/** Install it with `usbBridge.replace` before the app starts. */
export function makeFakeUsbAccessory(isAttachedAtFirst = false): FakeUsbAccessory {
  const listeners: { readonly [Name in keyof UsbEvents]: Listeners<UsbEvents[Name]> } = {
    UsbDeviceChange: makeListeners(),
    UsbMessageReceived: makeListeners(),
  };
  const sent: object[] = [];
  let isAttached = isAttachedAtFirst;
  return {
    sent,
    // Answers within the call itself, with the state of that moment.
    isConnected: (answer) => answer(isAttached),
    addListener: (name, listen) => void listeners[name].add(listen),
    // The event name is dropped; only the message is kept.
    emit: (_, message) => void sent.push(message),
    setAttached(state) {
      // Changed before the listeners are told, so one that calls `isConnected` gets the new state.
      isAttached = state;
      listeners.UsbDeviceChange.tell({ state });
    },
    deliver: (data) => listeners.UsbMessageReceived.tell({ data }),
  };
}
