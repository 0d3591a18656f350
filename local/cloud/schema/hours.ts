/** The download of a driver's hours. */

import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { hasAttribute } from '#driver/hos/logs/log_type.ts';
import { EmptyTeamDriverSwapUuid } from '#driver/hos/team_driving/team_driving_constants.ts';
import type { PendingCarrierEdit, VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { LOG_ATTRIBUTES } from '#hos_rules/log_type_constants.ts';
import { assertMayReadHoursOf, belongsTo, findCurrentUser } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import { drivers } from '../demo/drivers.ts';
import { organizations } from '../demo/organizations.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { vehicles } from '../demo/vehicles.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { autoDutyEventsOf } from '../hours/auto_duty_events.ts';
import { hoursOf } from '../hours/driver_hours.ts';
import type { HoursSettings } from '../hours/hours_settings.ts';
import { hoursSettingsOf, ownerOf, plainHoursSettings } from '../hours/hours_settings.ts';
import { authorOf } from '../hours/logs.ts';
import { groupRulesets, historicalRulesetsOf, rulesetsOf } from '../hours/rulesets.ts';
import { activeLogsOf } from '../hours/standings.ts';
import { openSessionOf, sessionsWithCodrivers } from '../hours/vehicle_sessions.ts';
import { assertMayForDriver, mayForDevice, mayForDriver } from '../rights.ts';

/**
 * A download asks for two stretches at once, and readLogs joins them into one. Without
 * filterConditions only active records count.
 */
interface LogWindow {
  readonly startMs: number;
  readonly endMs: number;
  readonly recentStartMs: number;
  readonly recentEndMs: number;
  readonly includeIntermediateLogs?: boolean;
  readonly filterConditions?: readonly { readonly eventRecordStatus: number }[];
}

/**
 * The office's shape of the same question: a length counted back from endMs. hosLogs tells it from
 * a LogWindow by the presence of durationMs, so that field must not be added to LogWindow.
 */
interface OfficeWindow {
  readonly endMs: number;
  readonly durationMs: number;
}

interface Since {
  readonly startMs: number;
}

/**
 * Filters first by kind and record status, then by time. Intermediate logs are left out unless the
 * window asks for them.
 */
function readLogs({ id }: Driver, window: LogWindow): readonly HosLog[] {
  const { includeIntermediateLogs, filterConditions = [{ eventRecordStatus: BackendProtoEventRecordOrigin.ACTIVE }] } =
    window;
  // A log without a type counts as type 0 and one without a record status as active, so sparse
  // logs pass the default filter. An empty filterConditions list is not the same as an absent one:
  // it matches nothing, and the answer is empty.
  const wanted = hoursOf(id).hosLogs.filter(
    ({ logType = 0, eventRecordStatus = BackendProtoEventRecordOrigin.ACTIVE }) =>
      (includeIntermediateLogs || !hasAttribute(logType, LOG_ATTRIBUTES.INTERMEDIATE)) &&
      filterConditions.some((condition) => condition.eventRecordStatus === eventRecordStatus),
  );
  // The answer also has what lies between the two windows: a gap would read as one long status.
  const startMs = Math.min(window.startMs, window.recentStartMs);
  // Windows of 100 to 200 and 500 to 600 give 100 to 600, so a log at 300 is in the answer. Both
  // ends are inclusive.
  const endMs = Math.max(window.endMs, window.recentEndMs);
  return wanted.filter(({ logAtMs }) => startMs <= logAtMs && logAtMs <= endMs);
}

/** The backend has zeroes and empty texts where the phone has nothing. */
function asDownloaded(log: HosLog) {
  // The spread comes first so that the fields below it replace what is undefined in the log. The
  // defaults use ??, so a recorded 0, false or empty text stays as it is. Some values go out under
  // two names, such as logAtMs and logMs.
  return {
    ...log,
    logMs: log.logAtMs,
    statusCode: log.dutyStatus,
    createdAtMs: log.createdAtMs ?? 0,
    notes: log.annotation ?? '',
    locOverride: log.manualLocation ?? '',
    vehicleId: log.vehicleId ?? 0,
    vehicle: vehicles.findEver(log.vehicleId ?? 0),
    eldLocation: log.eldLocation ?? '',
    locLat: log.locLat ?? 0,
    locLng: log.locLng ?? 0,
    locCity: log.locCity ?? '',
    locState: log.locState ?? '',
    gpsDistanceMeters: log.gpsDistanceMeters ?? 0,
    gpsDistanceIsComplete: log.gpsDistanceIsComplete ?? true,
    odometerMeters: log.odometerMeters ?? 0,
    gpsOdometerMeters: log.gpsOdometerMeters ?? 0,
    eventRecordOrigin: log.eventRecordOrigin ?? 0,
    eventRecordStatus: log.eventRecordStatus ?? BackendProtoEventRecordOrigin.ACTIVE,
    originator: authorOf(log) ?? null,
  };
}

/**
 * Keeps what still reaches into the window, even if it began earlier. With startMs 100, a record
 * from 50 to 150 stays and one that ends exactly at 100 drops out.
 */
function since<T extends { readonly endMs: number }>(records: readonly T[], { startMs }: Since): readonly T[] {
  return records.filter(({ endMs }) => endMs > startMs);
}

/**
 * Makes one resolver for each key of plainHoursSettings, so a setting must have a key there to be
 * answered through this table. The value is looked up at each request and not when the table is
 * built.
 */
const settingFields = Object.fromEntries(
  (Object.keys(plainHoursSettings) as (keyof HoursSettings)[]).map((name) => [
    name,
    ({ id }: Driver) => hoursSettingsOf(id)[name],
  ]),
);

/** A colleague's name may be read, his records may not. */
function ofOwnDriver<Args, R>(read: (driver: Driver, args: Args) => R) {
  // Wraps a reader so that the checks run before any record is read. Both throw instead of
  // returning something, so the reader itself needs no check and doesn't get the asker.
  return (driver: Driver, args: Args, asker: Asker) => {
    assertMayReadHoursOf(driver.id, asker);
    // The right to read hours is asked for only where the asker has a current user. Other askers
    // have just the check above.
    if (findCurrentUser(asker)) assertMayForDriver('readHours', driver, asker);
    return read(driver, args);
  };
}

/**
 * Built once and used by hosLogs for the phone's window. The mapping comes after the filter, so
 * readLogs still sees which fields were absent.
 */
const readOwnLogs = ofOwnDriver((driver, window: LogWindow) => readLogs(driver, window).map(asDownloaded));

export const resolvers = {
  Query: {
    // An unknown id and a driver of another organization give the same undefined, so the answer
    // doesn't tell them apart.
    driver(_: unknown, { id }: { id: number }, asker: Asker) {
      const driver = drivers.find(id);
      return driver && belongsTo(asker, driver.organizationId) ? driver : undefined;
    },
    // Searches only the groups of organizations the asker belongs to. Each group is copied with
    // its organization attached, and a missing or unmatched id gives undefined.
    group(_: unknown, { id }: { id?: number }, asker: Asker) {
      const own = organizations.all().filter((organization) => belongsTo(asker, organization.id));
      return own
        .flatMap((organization) => organization.groups.map((group) => ({ ...group, organization })))
        .find((group) => group.id === id);
    },
  },
  Driver: {
    ...settingFields,
    // Answers two shapes of question. A LogWindow goes through readOwnLogs and its throwing
    // checks, while an OfficeWindow is handled below and takes active logs only.
    hosLogs(driver: Driver, window: LogWindow | OfficeWindow, asker: Asker) {
      if (!('durationMs' in window)) return readOwnLogs(driver, window, asker);
      // Here a missing right gives an empty list and not an error, unlike in the branch above.
      if (!mayForDriver('readHours', driver, asker)) return [];
      // An endMs of 1000 and a duration of 300 give a start of 700, and a log at exactly 700 is
      // included.
      const startMs = window.endMs - window.durationMs;
      return activeLogsOf(driver.id)
        .filter(({ logAtMs }) => logAtMs >= startMs)
        .map(asDownloaded);
    },
    driverHosCharts: ofOwnDriver(
      ({ id }, { endMs, durationMs, recentEndMs }: { endMs: number; durationMs: number; recentEndMs: number }) =>
        since(hoursOf(id).hosCharts, { startMs: endMs - durationMs }).filter(
          ({ startMs }) => startMs <= Math.max(endMs, recentEndMs),
        ),
    ),
    pendingCarrierEdits: ofOwnDriver(({ id }, window: Since) => since(hoursOf(id).pendingCarrierEdits, window)),
    queuedCarrierEdits: ofOwnDriver(({ id }, window: Since) =>
      since(hoursOf(id).queuedCarrierEdits, window).map((edit) => ({
        ...edit,
        ...ownerOf(id),
        vehicleId: null,
        statusCode: edit.pendingStatusCode,
      })),
    ),
    pendingTeamDriverSwaps: ofOwnDriver(({ id }, window: Since) => since(hoursOf(id).pendingTeamDriverSwaps, window)),
    exemptionClaimEvents: ofOwnDriver(({ id }, { startMs }: Since) =>
      hoursOf(id).exemptionClaimEvents.filter(({ appliesAtMs }) => appliesAtMs >= startMs),
    ),
    vehicleAssignments: ofOwnDriver(({ id }) => sessionsWithCodrivers(id)),
    allGroupRulesets: ({ id }: Driver) => rulesetsOf(id),
    historicalHOSRulesets: ({ id }: Driver) => historicalRulesetsOf(id),
    ignoredHosTimeRanges: ofOwnDriver(({ id }) => hoursOf(id).ignoredHosTimeRanges),
    operatingZoneChangedPromptEvents: ofOwnDriver(({ id }) => hoursOf(id).operatingZoneChangedPromptEvents),
    pendingCycleChangeEvents: ofOwnDriver(({ id }) => hoursOf(id).pendingCycleChanges),
    autoDutyEvents: ofOwnDriver(({ id }, { eventTypes }: { eventTypes?: readonly number[] }) =>
      autoDutyEventsOf(id).filter(({ eventType }) => eventTypes?.includes(eventType) ?? true),
    ),
    // The office's people see only a truck that is theirs. The driver may have taken one of another depot.
    currentVehicle({ id }: Driver, _: unknown, asker: Asker) {
      // Without an open session the lookup is made with vehicle id 0.
      const vehicle = vehicles.find(openSessionOf(id)?.vehicleId ?? 0);
      // The device right is asked for only if there is a vehicle and the asker has a current user.
      // A refusal hides the vehicle as null and leaves the rest of the driver readable.
      return vehicle && findCurrentUser(asker) && !mayForDevice('readDevices', vehicle, asker) ? null : vehicle;
    },
  },
  PendingCarrierEdit: {
    teamDriverSwapUuid: ({ teamDriverSwapUuid }: PendingCarrierEdit) => teamDriverSwapUuid ?? EmptyTeamDriverSwapUuid,
  },
  HosVehicleSession: {
    // A session that is still open has no end and goes out with 0, so a reader must not take 0 for
    // a time.
    endMs: ({ endMs }: VehicleAssignment) => endMs ?? 0,
    vehicle: ({ vehicleId }: VehicleAssignment) => vehicles.findEver(vehicleId),
  },
  HosSessionVehicle: { vehicleVin: ({ vin }: Vehicle) => vin },
  Device: { engineIsConnected: ({ isEngineDisconnected }: Vehicle) => !isEngineDisconnected },
  Group: {
    // The answer doesn't depend on the group: each one gets the same list.
    driverRulesets: () => groupRulesets,
  },
} satisfies Resolvers;
