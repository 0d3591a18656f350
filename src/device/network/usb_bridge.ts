import { makeService } from '#device/service.ts';

export interface UsbEvents {
  /** `state` is truthy when a gateway was attached, falsy when it was detached. */
  readonly UsbDeviceChange: { readonly state: unknown };
  /** The JSON text of one message. */
  readonly UsbMessageReceived: { readonly data: string };
}

/** The cable to a vehicle's gateway. */
export interface UsbAccessory {
  isConnected(answer: (isConnected: boolean) => void): void;
  addListener<Name extends keyof UsbEvents>(name: Name, listen: (event: UsbEvents[Name]) => void): void;
  /** Takes the message itself, not its text. */
  emit(name: 'UsbMessageSend', message: object): void;
}

export interface UsbBridge {
  /** Missing on a phone that can't be an accessory, as in a browser. */
  readonly UsbAccessory?: UsbAccessory;
}

export const usbBridge = makeService<UsbBridge>(() => ({}));
