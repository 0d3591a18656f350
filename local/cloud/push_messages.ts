import { randomUUID } from 'node:crypto';
import type { PushMessage } from '#device/network/phone_host_protocol.ts';
import { makeTable } from './records.ts';

export interface PushRecipient {
  readonly appId: string;
  readonly orgId: number;
  readonly driverId?: number | undefined;
  readonly userId?: number | undefined;
}

/** One phone for each person and app: the one that he signed in on last. */
export const pushRegistrations = makeTable<{
  readonly id: string;
  readonly token: string;
  /** The phone that has the token, by `phoneKey`, whoever holds it. */
  readonly phone?: string | undefined;
}>('push registration');

/** Messages that wait until the phone with the token has a network. */
export const undeliveredPushes = makeTable<PushMessage & { readonly token: string }>('push message');

export function registrationIdOf({ appId, orgId, driverId, userId }: PushRecipient): string {
  return `${appId}/${orgId}/${driverId == null ? `user:${userId}` : `driver:${driverId}`}`;
}

/** Answers whether a phone is registered for the recipient. */
export function sendPush(recipient: PushRecipient, message: Omit<PushMessage, 'id'>): boolean {
  const registration = pushRegistrations.find(registrationIdOf(recipient));
  if (registration) undeliveredPushes.put({ ...message, id: randomUUID(), token: registration.token });
  return registration !== undefined;
}
