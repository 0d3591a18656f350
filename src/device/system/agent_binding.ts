import { makeService } from '#device/service.ts';

/** The foreground service of the agent, another app on an Android phone that works with the driver's session. */
export interface KorvaneAgentBinding {
  /** Binds to the service of this app and of no other: any app can offer a service of the same name. */
  bindToAgent(packageName: string): Promise<void>;
  sendStringPayloadToAgent(text: string): void;
}

const NO_AGENT = 'A browser has no other apps to bind to';

export const agentBinding = makeService<KorvaneAgentBinding>(() => ({
  bindToAgent: () => Promise.reject(new Error(NO_AGENT)),
  sendStringPayloadToAgent() {
    throw new Error(NO_AGENT);
  },
}));
