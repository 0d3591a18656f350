import { makeService } from '#device/service.ts';

export interface DeviceClipboard {
  /** Fails when the phone doesn't take it. */
  setText(text: string): Promise<void>;
}

export const deviceClipboard = makeService<DeviceClipboard>(() => ({
  setText: async (text) => navigator.clipboard.writeText(text),
}));
