/*
 * Tells the phone who is signed in, and lets it change which of its drivers is being viewed. The
 * change is kept in the session, and the phone gets the cookie that carries the session's id. The
 * driver's organization and group are looked up from his record.
 */
import { assertMayActFor, findCurrentDriver, findCurrentDrivers, getCurrentDriver } from '../access.ts';
import { driverApps } from '../demo/driver_apps.ts';
import { localeOf } from '../demo/driver_settings.ts';
import type { Driver } from '../demo/drivers.ts';
import { drivers } from '../demo/drivers.ts';
import type { Group, Organization } from '../demo/organizations.ts';
import { organizations } from '../demo/organizations.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { changeSession, driverCookieDomain, sessionCookieName } from '../sessions.ts';

export const resolvers = {
  Query: {
    currentDriver: (_: unknown, __: unknown, asker: Asker) => findCurrentDriver(asker),
    currentDrivers: (_: unknown, __: unknown, asker: Asker) => findCurrentDrivers(asker),
    currentDriverApp: (_: unknown, { deviceUUID }: { deviceUUID: string }, asker: Asker) => {
      const app = driverApps.all().find((known) => known.deviceUUID === deviceUUID);
      // The app's record is given out only while a driver is signed in; otherwise the answer is
      // empty, even for a known device.
      return findCurrentDriver(asker) && app;
    },
  },
  Mutation: {
    changeViewingDriver(_: unknown, { driverId, baseUrl }: { driverId: number; baseUrl: string }, asker: Asker) {
      // This must come before the session is changed, or a phone could switch to a driver who
      // isn't signed in on it.
      assertMayActFor(driverId, asker);
      const session = changeSession(asker.session, { viewingDriverId: driverId });
      // A change that waited past the sign-out must not put its session back into the phone's jar.
      if (session.isSignedOut) return [];
      // The URL constructor throws on a malformed address, so it is tested first. Without a domain
      // the cookie is still returned, with its domain left undefined.
      const domain = URL.canParse(baseUrl) ? driverCookieDomain(new URL(baseUrl).hostname) : undefined;
      return [{ name: sessionCookieName, value: session.id, domain, path: '/' }];
    },
    /** Whatever the driver answers, he has been asked. */
    recordDriverRatingAction(_: unknown, __: unknown, asker: Asker) {
      drivers.change(getCurrentDriver(asker).id, { isEligibleForRatingPrompt: false });
      return true;
    },
  },
  Driver: {
    locale: localeOf,
    organization: ({ organizationId }: Driver) => organizations.get(organizationId),
    group({ organizationId }: Driver) {
      const organization = organizations.get(organizationId);
      // The group carries its organization along, because the resolvers of Group, such as
      // carrierName below, read it from their parent. A group returned without it would break
      // them.
      return { ...organization.groups[0], organization };
    },
  },
  Group: {
    carrierName: ({ organization }: Group & { organization: Organization }) => organization.name,
  },
  DriverApp: {
    viewingDriver: (_: unknown, __: unknown, asker: Asker) => findCurrentDriver(asker),
  },
} satisfies Resolvers;
