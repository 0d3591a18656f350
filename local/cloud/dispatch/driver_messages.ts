/** Each driver has one channel with his office. */

import { randomUUID } from 'node:crypto';
import { MobileAppAppId } from '#core/build/app_identity.ts';
import { worldNowMs } from '../../world_clock.ts';
import { settingsOf } from '../demo/driver_app_setup.ts';
import { makeDemoChannels, makeDemoMessages } from '../demo/driver_messages.ts';
import type { Driver } from '../demo/drivers.ts';
import { drivers } from '../demo/drivers.ts';
import type { User } from '../demo/users.ts';
import { sendPush } from '../push_messages.ts';
import { makeTable, Refusal } from '../records.ts';
import type { ChannelRecord, CloudMessage } from './dispatch_types.ts';

const messages = makeTable<CloudMessage>('message', makeDemoMessages);
export const messageChannels = makeTable<ChannelRecord>('message channel', makeDemoChannels);

/** The oldest first. */
export function messagesOf(driverId: number): readonly CloudMessage[] {
  return messages
    .all()
    .filter((message) => message.driverId === driverId)
    .sort((a, b) => a.createdAtMs - b.createdAtMs);
}

/** Also of a driver with whom nothing was written yet. */
export function channelOf(driverId: number): ChannelRecord {
  return messageChannels.find(driverId) ?? { id: driverId, driverLastMessageReadAtMs: 0, orgLastMessageReadAtMs: 0 };
}

export function openChannel(driverId: number): ChannelRecord {
  return messageChannels.find(driverId) ?? messageChannels.put(channelOf(driverId));
}

export function writeAsDriver({ id, name }: Driver, messageBody: string, sentAtMs: number): void {
  const isRepeat = messagesOf(id).some(
    (known) => known.senderDriverId === id && known.sentAtMs === sentAtMs && known.messageBody === messageBody,
  );
  if (!isRepeat)
    addMessage({ driverId: id, senderDriverId: id, senderUserId: null, senderName: name, messageBody, sentAtMs });
}

/** A repeat is known by the `sentAtMs` of its sender's phone. */
export function writeAsOffice(
  sender: Pick<User, 'id' | 'name'>,
  driverId: number,
  messageBody: string,
  sentAtMs?: number,
): CloudMessage {
  const { organizationId: orgId } = drivers.get(driverId);
  const repeated = messagesOf(driverId).find(
    (known) => known.sentAtMs === sentAtMs && known.senderUserId === sender.id && known.messageBody === messageBody,
  );
  if (repeated) return repeated;
  const message = addMessage({
    driverId,
    senderDriverId: null,
    senderUserId: sender.id,
    senderName: sender.name,
    messageBody,
    sentAtMs: sentAtMs ?? worldNowMs(),
  });
  if (settingsOf(orgId).messagePushNotificationsEnabled) {
    sendPush({ appId: MobileAppAppId.driver, orgId, driverId }, { title: sender.name, body: messageBody });
  }
  return message;
}

/**
 * Stamped when it arrives, whatever the sender's clock says. Read marks go by `createdAtMs`, so no two messages of a
 * channel are stamped alike.
 */
function addMessage(message: Omit<CloudMessage, 'id' | 'createdAtMs'>): CloudMessage {
  if (message.messageBody === '') throw new Refusal('A message needs a text');
  const { id: driverId } = openChannel(message.driverId);
  const createdAtMs = Math.max(worldNowMs(), (messagesOf(driverId).at(-1)?.createdAtMs ?? 0) + 1);
  return messages.put({ ...message, id: randomUUID(), createdAtMs });
}

/** A mark only rises: receipts may come late, and from several phones. */
export function markRead(
  driverId: number,
  mark: 'driverLastMessageReadAtMs' | 'orgLastMessageReadAtMs',
  readAtMs: number,
  withIt: Partial<ChannelRecord> = {},
): void {
  if (readAtMs > openChannel(driverId)[mark]) messageChannels.change(driverId, { [mark]: readAtMs, ...withIt });
}
