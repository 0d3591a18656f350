/** What the office, or the app's maker, does about the driver app. */
import { randomUUID } from 'node:crypto';
import type { DriverSettings } from '#accounts/driver_settings_types.ts';
import { MobileAppAppId } from '#core/build/app_identity.ts';
import { BUILD_NUMBER } from '#core/build/build_info.ts';
import type { PushMessage } from '#device/network/phone_host_protocol.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';
import type { Flags } from '../cloud/demo/driver_app_flags.ts';
import type { DriverAppSettings } from '../cloud/demo/driver_app_setup.ts';
import { driverAppSetups, settingsOf } from '../cloud/demo/driver_app_setup.ts';
import { driverSettings } from '../cloud/demo/driver_settings.ts';
import { drivers } from '../cloud/demo/drivers.ts';
import type { UpdateNotice } from '../cloud/demo/update_notices.ts';
import { updateNotices } from '../cloud/demo/update_notices.ts';
import { sendPush } from '../cloud/push_messages.ts';
import { makeRebuiltProgram, publishedUpdates, publishUpdate } from '../cloud/script_updates.ts';
import { worldNowMs } from '../world_clock.ts';

interface OfFirm {
  readonly organizationId: number;
}

/** Records are merged at every depth, so that a caller names only what changes; lists are replaced. */
function mergeDeeply<T>(old: T, changes: T): T {
  // The descent ends as soon as either side is not a record, and the change then wins as a whole.
  // A key that is present with the value undefined therefore overwrites too.
  if (!isRecord(old) || !isRecord(changes)) return changes;
  // Only the keys of the changes are walked, and the spread below keeps the others: {a: {x: 1, y:
  // 2}} changed by {a: {x: 5}} gives {a: {x: 5, y: 2}}. Neither argument is altered.
  const merged = Object.entries(changes).map(([key, value]) => [key, mergeDeeply(old[key], value)]);
  return { ...old, ...Object.fromEntries(merged) };
}

export const driverAppLevers = {
  setFlags({ organizationId, flags }: OfFirm & { flags: Flags }) {
    // Flags are merged one level deep, unlike the settings below: a named flag replaces its old
    // value whole, and flags that are not named are carried over.
    driverAppSetups.change(organizationId, { flags: { ...driverAppSetups.get(organizationId).flags, ...flags } });
  },
  setOrganizationSettings({ organizationId, settings }: OfFirm & { settings: DriverAppSettings }) {
    driverAppSetups.change(organizationId, { settings: mergeDeeply(settingsOf(organizationId), settings) });
  },
  setDriverSettings({ driverId, settings }: { driverId: number; settings: DriverSettings }) {
    driverSettings.change(driverId, settings);
  },
  readDriverSettings: ({ driverId }: { driverId: number }) => driverSettings.get(driverId),
  /** Answers whether a phone is registered for the driver. */
  pushToDriver({ driverId, ...message }: { driverId: number } & Omit<PushMessage, 'id'>) {
    // The caller names only the driver; the organization comes from his record, and what is left
    // of the argument is the message.
    return sendPush({ appId: MobileAppAppId.driver, orgId: drivers.get(driverId).organizationId, driverId }, message);
  },
  /** Without a script the update is the same program under the next build number, which is the answer. */
  publishUpdate({
    organizationId,
    appId = MobileAppAppId.driver,
    script,
  }: OfFirm & { appId?: string; script?: string }) {
    // With build number 100 and two updates published, the next is 103. The count is not narrowed
    // to this app or organization, so they share one sequence.
    const buildNumber = BUILD_NUMBER + publishedUpdates.all().length + 1;
    // A given script goes out as it is, without the number being written into it here. Only a
    // missing one is replaced, so an empty string counts as a script.
    publishUpdate(appId, organizationId, script ?? makeRebuiltProgram(buildNumber));
    return buildNumber;
  },
  publishUpdateNotice(notice: Pick<UpdateNotice, 'type' | 'value' | 'text' | 'url'>) {
    // The last three fields follow the spread, so extra keys in the caller's record cannot set
    // them.
    return updateNotices.put({ ...notice, id: randomUUID(), createdAtMs: worldNowMs(), viewedByDriverIds: [] }).id;
  },
  readUpdateNotice: ({ id }: { id: string }) => updateNotices.get(id),
};
