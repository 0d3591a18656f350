/** Vehicles as the driver's list has them, and the template of their inspections. */

export const templateUuid = '1c9e7f52-8a3b-4d60-b1e4-5f7a2c8d9e03';

/**
 * The defect uuids are the template's own with the first character swapped for 2 or 3, so they
 * start with 2c9e7f52 and 3c9e7f52 and differ from the template's and from each other. The
 * metadata keeps templateUuid itself, the value that commonFields puts in dvirTemplateUuid.
 */
export const driverDvirDefaultTemplates = [
  {
    defectTypes: [
      { label: 'Roof', section: 1, uuid: `2${templateUuid.slice(1)}` },
      { label: 'Markers', section: 1, uuid: `3${templateUuid.slice(1)}` },
    ],
    metadata: { name: 'Schedule 1 - Some stuff after', currentVersion: 1, uuid: templateUuid, isOrgDefault: true },
  },
];

/**
 * A function, so that each vehicle gets its own deviceSettings object. The overrides are empty
 * texts and 0 here, where blankVehicle has null.
 */
const commonFields = () => ({
  dvirTemplateUuid: templateUuid,
  deviceSettings: { useGpsSpeedForAutoDuty: false, unregulatedVehicle: false },
  carrierAddressOverride: '',
  carrierNameOverride: '',
  carrierUsDotNumberOverride: 0,
  isOemVehicle: false,
  vehicleEldIdentifier: 'QX4TKV',
});

/**
 * The gateway repeats the vehicle's id. A fixture that differs spreads this result first and puts
 * its own values after it, as the later key wins.
 */
const vehicle = (id: number, name: string) => ({
  aobrdMode: false,
  currentMonthWifiApUsageBytes: 0,
  gateway: { id },
  id,
  isNoVehicleELDDevice: false,
  isPinned: false,
  licensePlate: '',
  name,
  vehicleAssignments: [],
  vehicleInfo: { make: '', model: '', year: 0 },
  vehicleVin: '',
  ...commonFields(),
});

const firstGatewayId = 212_014_918_400_001;
/** Outside the globe, so that no distance to it is plausible. */
const lastKnownLocation = { latitude: 999, longitude: 999 };

export const mangoTeaVehicle = {
  ...vehicle(212_014_918_235_170, 'Mango Tea'),
  currentMonthWifiApUsageBytes: 77_086_057,
  vehicleVin: '1XKYD49X0LJ402817',
};
/**
 * The spread is shallow: nested objects such as the gateway are the same as in mangoTeaVehicle.
 */
export const mangoTeaVehicleWithLocation = { ...mangoTeaVehicle, lastKnownLocation };
export const lycheeTeaVehicle = vehicle(firstGatewayId, 'Lychee Tea');
export const peachTeaVehicle = { ...vehicle(firstGatewayId + 1, 'Peach Tea'), isNoVehicleELDDevice: true };
export const kiwiTeaVehicle = vehicle(firstGatewayId + 2, 'Kiwi Tea');
export const passionFruitTeaVehicle = vehicle(firstGatewayId + 3, 'Passion Fruit Tea');
export const strawberryMatchaTeaVehicle = vehicle(firstGatewayId + 4, 'Strawberry Matcha Tea');
export const strawberryMatchaTeaVehicleWithLocation = { ...strawberryMatchaTeaVehicle, lastKnownLocation };

/**
 * Has no gateway, so the picker's filter would leave it out.
 */
export const mockVehicleMinimal = {
  id: 4242,
  name: 'Sky Barge',
  currentMonthWifiApUsageBytes: 1000,
  vehicleInfo: { model: 'Cloudhopper', year: 2150, make: 'Zephyr Yards' },
  ...commonFields(),
};

/**
 * Here the gateway's id is not the vehicle's own 314 but the id of Peach Tea.
 */
export const mockVehicleFull = {
  ...vehicle(314, 'Parts Runner'),
  licensePlate: '7KRV2041',
  gateway: { id: peachTeaVehicle.id },
  vehicleVin: 'VIN314',
  vehicleInfo: { make: 'Corvid', model: 'Courier', year: 2018 },
};
