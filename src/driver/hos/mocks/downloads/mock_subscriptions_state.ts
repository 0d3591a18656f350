/** Live queries that have got their first answer. The answers have the right shape and arbitrary values. */

import type { QueryName } from '#documents/operations.ts';
import type { Shape } from '#driver/hos/mocks/downloads/sample_values.ts';
import { makeSample, sampleLeaves } from '#driver/hos/mocks/downloads/sample_values.ts';
import type { DriverOrganizationState } from '#driver/organization/driver_organization_state.ts';
import type { SubscriptionEntry } from '#frame/live_results/subscriptions_state.ts';

/**
 * The leaves are functions, not values: makeSample calls each with the place and field name where
 * it stands. One shape can thus serve several answers, and what it yields depends on the names
 * around it. No leaf here yields null, so a sample has all its optional fields filled.
 */
const { text, number, int32, flag, member, aliasOf, each } = sampleLeaves;

/**
 * Each text comes out as a person's name, so these are not usable locale codes. Both users of the
 * shape put it under a field called locale, which makes the place the same and the four values
 * equal in CurrentOrg and in the current drivers.
 */
const locale = each(text, 'id', 'language', 'unitSystem', 'currency');
/**
 * The three aliases draw the flag of hasDevices at their own place, so within one group they are
 * all true or all false. Groups stand in lists, and a list counts from its own start, so the two
 * groups of CurrentOrg equal those of each organization in CurrentUser.
 */
const group = {
  id: number,
  deviceCount: int32,
  name: text,
  hasCameras: flag,
  ...each(aliasOf('hasDevices', flag), 'hasTractors', 'hasTrailers', 'hasUnpowered'),
};
/**
 * The inner record is held by the field nearestCity in both location answers, so city and state
 * agree there. The distance and heading take their place from the field holding the outer record,
 * which has a different name in each answer, so they are drawn separately.
 */
const nearestCity = {
  nearestCity: each(text, 'city', 'state'),
  metersFromNearestCity: number,
  headingFromNearestCity: text,
};

/**
 * The const assertion keeps each one-element list a tuple; as a plain array it would not fit
 * Shape. Shapes without lists do without it. The blurred URLs repeat driverVideoUrl and
 * forwardVideoUrl of dashcamEvent, not those of parsedUrls, whose place is another. Both sample
 * events have equal device records, since the place there is device, while deviceId depends on the
 * position in the list and does not refer to device.id.
 */
const coachableEvent = {
  dashcamEvent: {
    triggerReason: text,
    parsedUrls: each(
      text,
      'forwardStillUrl',
      'forwardVideoUrl',
      'forwardVideoWithAudioUrl',
      'forwardOverlaidVideoUrl',
      'forwardOverlaidVideoWithAudioUrl',
      'driverStillUrl',
      'driverVideoUrl',
      'driverVideoWithAudioUrl',
      'driverTrackedVideoUrl',
      'driverTrackedVideoWithAudioUrl',
      'driverOverlaidVideoUrl',
      'driverOverlaidVideoWithAudioUrl',
    ),
    ...each(text, 'driverStillUrl', 'driverVideoUrl', 'forwardStillUrl', 'forwardVideoUrl'),
    driverBlurredVideoUrl: aliasOf('driverVideoUrl', text),
    forwardBlurredVideoUrl: aliasOf('forwardVideoUrl', text),
    locationsWithSpeedLimits: [{ ...each(number, 'ecuOrGpsSpeed', 'speedLimitMph', 'time'), speedLimitSource: int32 }],
    ...each(number, 'startTime', 'endTime'),
  },
  behaviorLabels: [{ labelType: member('Acceleration'), labelSource: member('CUSTOMER_USER') }],
  coachingState: member('ARCHIVED'),
  ...each(number, 'deviceId', 'harshEventMs'),
  device: {
    id: number,
    name: text,
    ...each(
      flag,
      'hasCamera',
      'viewerCanSafetyEventCoachingWrite',
      'viewerCanSafetyEventWrite',
      'viewerCanDownloadSafetyEventVideo',
    ),
  },
  harshEvent: {
    ...each(number, 'timeMs', 'maxAccelGs'),
    graphData: {
      points: [
        {
          ...each(number, 'timeMs', 'forwardVehicleSpeed'),
          ...each(int32, 'speed', 'accelPedalPosition'),
          brakeOn: flag,
        },
      ],
    },
    accelType: member('haNearCollision'),
  },
} as const;

/**
 * The organization's id and name are drawn at the place organization, as they are in CurrentOrg
 * and DriverOrganization, so the three answers speak of one organization. pinnedVehicleId is a
 * number here, whereas the hand-written US driver has null.
 */
const currentDriver = {
  ...each(number, 'id', 'pinnedVehicleId'),
  ...each(text, 'name', 'username', 'carrierName', 'phone', 'licenseState', 'licenseNumber', 'tachographCardNumber'),
  ...each(flag, 'isEligibleForRatingPrompt', 'eldExempt'),
  locale,
  organization: { id: number, name: text, trailerSelectionEnabled: flag },
  group: {
    ...each(number, 'id', 'wifiHotspotThresholdBytes', 'carrierUsDotNumber'),
    ...each(text, 'name', 'carrierName', 'carrierAddress'),
    persistentDutyStatusEnabled: flag,
  },
};

/**
 * The two dvirTemplates come out equal: a template holds no leaf directly, only a record and a
 * list, so its own position never enters the values. A uuid is therefore not unique among them.
 * The groups do hold leaves, and their ids match those of the groups in CurrentOrg, first with
 * first and second with second.
 */
const driverOrganization = {
  id: number,
  name: text,
  locale: { id: text },
  capabilities: each(flag, 'unitedStatesHos', 'unitedStatesDvir', 'euServiceHours', 'tachograph'),
  groups: [{ id: number, wifiApSsid: text, ...each(flag, 'wifiApEnabled', 'walkaroundPhotosRequired') }],
  ...each(flag, 'trailerSelectionEnabled', 'driverTrailerCreationEnabled', 'messagePushNotificationsEnabled'),
  maxNumOfTrailersSelected: number,
  driverAppFeatureSettings: {
    ...each(flag, 'hosEnabled', 'dvirEnabled', 'documentEnabled', 'routeEnabled', 'teamDrivingEnabled'),
    messagingEnabled: flag,
    customTileConfig: [each(text, 'tileName', 'url', 'color')],
  },
  settingsProto: {
    ...each(flag, 'editCertifiedHosLogsEnabled', 'dvirPreOrPostTripRequired', 'dvirDefectCommentsRequired'),
    dvirSettings: each(flag, 'useMandatoryChecklistFlow', 'disallowDriverDefectResolution'),
    organizationComplianceSettings: each(
      flag,
      'forceManualLocationForDutyStatusChanges',
      'autoDutyYmSpeedLimitEnabled',
      'autoDutyPcDailyDistanceLimitEnabled',
    ),
    organizationDriverAppSettings: { useLocationBasedVehicleSelection: flag, nearbyVehiclesDistanceLimit: number },
  },
  euHosSettings: { mobileStatusChangesEnabled: flag, sources: [number] },
  dvirTemplates: [
    {
      metadata: { ...each(text, 'uuid', 'name'), currentVersion: number },
      defectTypes: [{ ...each(text, 'uuid', 'label'), section: number }],
    },
  ],
} as const;

/**
 * A job sits under the field job wherever it is used, so all four jobs, two in each of two routes,
 * are equal. The times are drawn one by one, and nothing puts an arrival before its departure.
 */
const job = {
  ...each(
    number,
    'id',
    'scheduledArrivalTime',
    'scheduledDepartureTime',
    'arrivalTimeMs',
    'departureTimeMs',
    'destinationLat',
    'destinationLng',
  ),
  ...each(number, 'jobState', 'sortOrderByActualTime', 'arrivalDeviationMs'),
  ...each(text, 'destinationName', 'destinationAddress', 'notes', 'timezone'),
  eta: each(number, 'etaMs', 'timeToArrival'),
  timeliness: flag,
  wizard: each(text, 'uuid', 'wizardType', 'wizardTree'),
};
/**
 * The name, id and scheduledStartMs of these routes equal those of the unassigned routes at the
 * same position, so the two answers overlap. The three events of a pending event share one shape
 * but not their values, because each field name becomes the place of its record. A pending jobId
 * is drawn apart from job.id and does not point to a job of the route.
 */
const route = {
  ...each(number, 'id', 'scheduledStartMs', 'scheduledEndMs', 'actualStartMs', 'actualEndMs'),
  ...each(text, 'name', 'notes', 'startLocationName', 'startLocationTimezone'),
  completeLastStopOnDeparture: flag,
  trailerDevice: {
    name: text,
    location: [{ ...each(number, 'latitude', 'longitude', 'time'), address: each(text, 'name', 'address') }],
  },
  dispatchJobs: [{ job, timeToArrival: number }],
  latestAuditLog: {
    pendingEvents: [
      {
        jobId: number,
        trigger: int32,
        ...each({ eventType: int32, eventAt: number }, 'event', 'resolvingEvent', 'dismissingEvent'),
      },
    ],
  },
} as const;

/**
 * Spread into field types that need more than these two fields, and used whole for the rest.
 */
const labelled = { label: text, isARequiredField: flag };
/**
 * All eight kinds are filled at once, as makeSample leaves out no field of a shape. Both entries
 * of fieldTypes are equal, because each kind is a record placed by its own name.
 */
const fieldType = {
  ...each(
    labelled,
    'mediaUploadFieldType',
    'scannedDocumentFieldType',
    'stringFieldType',
    'dateTimeFieldType',
    'barcodeFieldType',
  ),
  numberFieldType: { ...labelled, numDecimalPlaces: number },
  optionSelectFieldType: { ...labelled, optionLabels: [{ label: text }] },
  signatureFieldType: { ...labelled, legalText: text },
} as const;
/**
 * As with the types, both entries of fieldInputs come out equal. A selected option's value is
 * drawn under another field name than the labels in optionLabels, so inputs do not refer to the
 * options of their type.
 */
const fieldInput = {
  ...each({ values: [{ uuid: text, state: number }] } as const, 'mediaUploadFieldInput', 'scannedDocumentFieldInput'),
  stringFieldInput: { value: text },
  numberFieldInput: { value: number },
  optionSelectFieldInput: { optionValues: [{ value: text, selected: flag }] },
  signatureFieldInput: { name: text, uuid: text, signedAtMs: number },
  dateTimeFieldInput: { dateTimeMs: number },
  barcodeFieldInput: { barcodes: [each(text, 'barcodeValue', 'barcodeType')] },
} as const;
/**
 * Spread into documents as well as templates, where it gives equal content, since everything in it
 * hangs from lists. The indexes can be any whole number below 2 ** 53, so they need not lie within
 * the two entries of fieldTypes.
 */
const documentLayout = {
  fieldTypes: [fieldType],
  conditionalFieldSections: [
    {
      ...each(number, 'triggeringFieldIndex', 'conditionalFieldIndexFirst', 'conditionalFieldIndexLast'),
      triggeringFieldValue: text,
    },
  ],
} as const;
/**
 * The template is placed by its field name, so both documents name the same one, and it is drawn
 * apart from the entries of driverDocumentTemplates. The document's own name, by contrast, equals
 * that of the template at the same position in that list.
 */
const driverDocument = {
  ...each(
    number,
    'orgId',
    'driverId',
    'driverCreatedAtMs',
    'dispatchJobId',
    'state',
    'serverCreatedAtMs',
    'serverUpdatedAtMs',
  ),
  ...each(text, 'notes', 'name', 'uuid'),
  ...documentLayout,
  fieldInputs: [fieldInput],
  template: each(text, 'name', 'uuidString'),
} as const;

/**
 * The same two defects appear in vehicleDefects, trailerDefects and the device's own list, since
 * only the position in the nearest list counts. Each has both a trailerId and a vehicleId.
 */
const defect = {
  ...each(number, 'id', 'defectType', 'trailerId', 'vehicleId'),
  dvirDefectType: { label: text, section: number, uuid: text },
  comment: text,
  defectPhotos: [{ uuid: text, createdAtMs: number }],
  resolved: flag,
  resolutionStatus: int32,
} as const;
/**
 * Shared by the full reports and the unsafe ones, so the entries at one position agree in these
 * fields. A driver and a user are both given as author.
 */
const dvirSummary = {
  ...each(number, 'inspectionType', 'vehicleId', 'nextSafeDvirId'),
  authorDriver: { name: text },
  authorUser: { email: text },
  trailerName: text,
};
/**
 * The three flags on defects are drawn independently, so they may contradict one another and the
 * resolved flags of the defects listed. The field names are spread over several calls by leaf; a
 * name given twice would silently take the later leaf.
 */
const dvir = {
  ...dvirSummary,
  ...each(
    number,
    'id',
    'orgId',
    'authorDriverId',
    'logAtMs',
    'createdAtMs',
    'odometerMeters',
    'trailerId',
    'dvirTemplateVersion',
  ),
  ...each(number, 'safetyStatus', 'nextSafeDvirSignedAtMs', 'nextDriverDvirId', 'nextDriverSignedAtMs'),
  ...each(text, 'vin', 'licensePlate', 'address', 'dvirTemplateUuid', 'mechanicNotes'),
  ...each(flag, 'defectsNeedCorrection', 'defectsCorrected', 'defectsIgnored'),
  ...each([defect] as const, 'vehicleDefects', 'trailerDefects'),
  ...each({ name: text }, 'nextSafeDvirDriver', 'nextDriver'),
  nextSafeDvirUser: { email: text },
  walkaroundPhotos: [each(text, 'uuid', 'name', 'createdAtMs')],
} as const;

/**
 * The declared return type checks the record against SubscriptionEntry and still carries the exact
 * type of the value, which lets callers read nested fields without casts.
 */
const subscribed = <Value>(value: Value): SubscriptionEntry<Value> => ({
  value,
  state: 'subscribed',
  resubscribeKey: 0,
});
/**
 * Runs while the module loads, once for each query, so all importers share the same objects. The
 * const type parameter keeps lists written inline as tuples, as the const assertions do for the
 * shapes above.
 */
const answered = <const S extends Shape>(shape: S) => subscribed(makeSample(shape));

/** In the order of the registry. */
export const mockSubscriptionValuesByQueryName = {
  CurrentDriverApp: answered({
    currentDriverApp: {
      ...each(number, 'id', 'pinnedVehicleId'),
      ...each(text, 'appType', 'appVersion', 'deviceUUID', 'appId'),
      instrumentationTagEnabled: flag,
      viewingDriver: { id: number },
    },
  }),
  CurrentOrg: answered({
    organization: {
      id: number,
      name: text,
      viewerCanWriteFleetViewerToken: flag,
      cellId: text,
      locale,
      capabilities: { tachograph: flag },
      groups: [group],
    },
  }),
  CurrentUser: answered({
    currentUser: {
      id: number,
      ...each(text, 'name', 'email', 'languageOverride'),
      userOrganizations: [{ organization: { id: number }, roleId: number }],
      organizations: [
        {
          id: number,
          name: text,
          groups: [group],
          ...each(aliasOf('hasApp', flag), 'hasWorkforceApp', 'hasManualEntryApp', 'hasVision'),
        },
      ],
      regions: [text],
    },
  }),
  BrixDriverCarrierAssignments: answered({
    currentDriver: {
      carrierAssignment: {
        ...each(text, 'uuid', 'shippingDocs'),
        trailerNames: [text],
        ...each(number, 'vehicleId', 'firstSeenAt', 'acceptedAt', 'rejectedAt'),
      },
    },
  }),
  BrixDriverCoachingEvents: answered({ driver: { id: number }, coachableSafetyEventsForDriver: [coachableEvent] }),
  BrixDriverCurrentDrivers: answered({ currentDrivers: [currentDriver] }),
  BrixDriverCurrentVehicleLocationWithoutNewCanadaCitiesList: answered({
    currentDriver: { currentVehicle: { location: [{ eldLocationMetadataWithoutCanadaList: nearestCity }] } },
  }),
  BrixDriverCurrentVehicleLocation: answered({
    currentDriver: {
      currentVehicle: {
        metersFromLastKnownLocation: number,
        location: [{ eldLocationMetadata: { ...nearestCity, ...each(number, 'lat', 'lng') } }],
      },
    },
  }),
  BrixDriverDispatchRoutesUnassigned: answered({
    organization: { unassignedDispatchRoutes: [{ name: text, ...each(number, 'id', 'scheduledStartMs') }] },
  }),
  BrixDriverDispatchRoutes: answered({
    organization: {
      driversDispatchRoutes: [route],
      driverRouteSelfAssignmentEnabled: flag,
      ...each({ value: number }, 'trackingWindowStartHours', 'trackingWindowEndHours', 'manualRouteStartEnabled'),
    },
  }),
  BrixDriverDriverDocuments: answered({
    driver: { driverDocuments: [driverDocument] },
    organization: { driverDocumentTemplates: [{ ...each(text, 'name', 'uuidString'), ...documentLayout }] },
  }),
  DriverDvirList: answered({
    device: {
      dvirs: [dvir],
      unsafeDvirs: [{ ...dvirSummary, ...each(number, 'authorSignedAtMs', 'nextDriverId') }],
      defects: [defect],
    },
  }),
  DriverOrganization: answered({ organization: driverOrganization }),
} satisfies { readonly [Name in QueryName]?: SubscriptionEntry<unknown> };

/**
 * A second name for the same object, not a copy.
 */
export const mockSubscriptionsState = mockSubscriptionValuesByQueryName;

/**
 * The very object inside the DriverOrganization entry, so both show one state. The annotation
 * makes compilation fail when the sample no longer fits DriverOrganizationState.
 */
export const mockDriverOrganizationState: DriverOrganizationState =
  mockSubscriptionValuesByQueryName.DriverOrganization.value.organization;
