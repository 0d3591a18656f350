/** The catalogue of defects: `Type` is the code that a stored defect carries. */
export const DVIRDefectsByApiType = {
  UNSET: { Type: 0, Label: 'Unset', ApiType: 'UNSET' },
  AIR_COMPRESSOR: { Type: 1, Label: 'Air Compressor', ApiType: 'AIR_COMPRESSOR' },
  AIR_LINES: { Type: 2, Label: 'Air Lines', ApiType: 'AIR_LINES' },
  BATTERY: { Type: 3, Label: 'Battery', ApiType: 'BATTERY' },
  BELTS_HOSES: { Type: 4, Label: 'Belts Hoses', ApiType: 'BELTS_HOSES' },
  BRAKE_ACCESSORIES: { Type: 5, Label: 'Brake Accessories', ApiType: 'BRAKE_ACCESSORIES' },
  CLUTCH: { Type: 6, Label: 'Clutch', ApiType: 'CLUTCH' },
  COUPLING_DEVICES: { Type: 7, Label: 'Coupling Devices', ApiType: 'COUPLING_DEVICES' },
  DEFROSTER_HEATER: { Type: 8, Label: 'Defroster Heater', ApiType: 'DEFROSTER_HEATER' },
  DRIVE_LINE: { Type: 9, Label: 'Drive Line', ApiType: 'DRIVE_LINE' },
  ENGINE: { Type: 10, Label: 'Engine', ApiType: 'ENGINE' },
  EXHAUST: { Type: 11, Label: 'Exhaust', ApiType: 'EXHAUST' },
  FIFTH_WHEEL: { Type: 12, Label: 'Fifth Wheel', ApiType: 'FIFTH_WHEEL' },
  FLUID_LEVELS: { Type: 13, Label: 'Fluid Levels', ApiType: 'FLUID_LEVELS' },
  FRAME_ASSEMBLY: { Type: 14, Label: 'Frame Assembly', ApiType: 'FRAME_ASSEMBLY' },
  FRONT_AXLE: { Type: 15, Label: 'Front Axle', ApiType: 'FRONT_AXLE' },
  FUEL_TANKS: { Type: 16, Label: 'Fuel Tanks', ApiType: 'FUEL_TANKS' },
  HORN: { Type: 17, Label: 'Horn', ApiType: 'HORN' },
  LIGHTS: { Type: 18, Label: 'Lights', ApiType: 'LIGHTS' },
  MIRRORS: { Type: 19, Label: 'Mirrors', ApiType: 'MIRRORS' },
  MUFFLER: { Type: 20, Label: 'Muffler', ApiType: 'MUFFLER' },
  OIL_PRESSURE: { Type: 21, Label: 'Oil Pressure', ApiType: 'OIL_PRESSURE' },
  RADIATOR: { Type: 22, Label: 'Radiator', ApiType: 'RADIATOR' },
  REAR_END: { Type: 23, Label: 'Rear End', ApiType: 'REAR_END' },
  REFLECTORS: { Type: 24, Label: 'Reflectors', ApiType: 'REFLECTORS' },
  SAFETY_EQUIPMENT: { Type: 25, Label: 'Safety Equipment', ApiType: 'SAFETY_EQUIPMENT' },
  STARTER: { Type: 26, Label: 'Starter', ApiType: 'STARTER' },
  STEERING: { Type: 27, Label: 'Steering', ApiType: 'STEERING' },
  SUSPENSION: { Type: 28, Label: 'Suspension', ApiType: 'SUSPENSION' },
  TIRE_CHAINS: { Type: 29, Label: 'Tire Chains', ApiType: 'TIRE_CHAINS' },
  TIRES: { Type: 30, Label: 'Tires', ApiType: 'TIRES' },
  TRANSMISSION: { Type: 31, Label: 'Transmission', ApiType: 'TRANSMISSION' },
  TRIP_RECORDER: { Type: 32, Label: 'Trip Recorder', ApiType: 'TRIP_RECORDER' },
  WHEELS_RIMS: { Type: 33, Label: 'Wheels Rims', ApiType: 'WHEELS_RIMS' },
  WINDOWS: { Type: 34, Label: 'Windows', ApiType: 'WINDOWS' },
  WINDSHIELD_WIPERS: { Type: 35, Label: 'Windshield Wipers', ApiType: 'WINDSHIELD_WIPERS' },
  OTHER: { Type: 36, Label: 'Other', ApiType: 'OTHER' },
  AIR_CONDITIONER: { Type: 37, Label: 'Air Conditioner', ApiType: 'AIR_CONDITIONER' },
  BRAKES: { Type: 38, Label: 'Brakes', ApiType: 'BRAKES' },
  BRAKE_CONNECTIONS: { Type: 39, Label: 'Brake Connections', ApiType: 'BRAKE_CONNECTIONS' },
  DOORS: { Type: 40, Label: 'Doors', ApiType: 'DOORS' },
  LANDING_GEAR: { Type: 41, Label: 'Landing Gear', ApiType: 'LANDING_GEAR' },
  ROOF: { Type: 42, Label: 'Roof', ApiType: 'ROOF' },
  STOP_ARM_CONTROL: { Type: 43, Label: 'Stop Arm Control', ApiType: 'STOP_ARM_CONTROL' },
  STOP_ARM: { Type: 44, Label: 'Stop Arm', ApiType: 'STOP_ARM' },
  FIRST_AID_KIT: { Type: 45, Label: 'First Aid Kit', ApiType: 'FIRST_AID_KIT' },
  ENTRANCE_STEPS: { Type: 46, Label: 'Entrance Steps', ApiType: 'ENTRANCE_STEPS' },
  INTERIOR_AND_FLOOR: { Type: 47, Label: 'Interior & Floor', ApiType: 'INTERIOR_AND_FLOOR' },
  EMERGENCY_DOOR_AND_BUZZER: { Type: 48, Label: 'Emergency Door & Buzzer', ApiType: 'EMERGENCY_DOOR_AND_BUZZER' },
  BRAKE_CHECK: { Type: 49, Label: 'Brake Check', ApiType: 'BRAKE_CHECK' },
} as const satisfies Record<string, { Type: number; Label: string; ApiType: string }>;
/**
 * `satisfies` checks the shape of the entries without widening the keys, so this is a union of the
 * exact names; an annotation as `Record<string, …>` would make it plain `string`. A new entry
 * needs a `Type` of its own, because defects are looked up in a map by that number and the later
 * of two equal ones would replace the earlier. Its `Label` is also the source of the translation
 * key: 'Interior & Floor' gives 'dvir-defect-Interior&Floor', so a reworded label asks for another
 * translation.
 */
export type DvirDefectApiType = keyof typeof DVIRDefectsByApiType;

/**
 * Leads from the name straight to the number: `DVIRDefects.BRAKES` is 38. The keys are taken from
 * the `ApiType` fields and not from the property names, and `Object.fromEntries` knows them only
 * as strings. The cast therefore holds just as long as each `ApiType` repeats its property name;
 * where one differed, the lookup would give undefined while the type still said `number`.
 */
export const DVIRDefects = Object.fromEntries(
  Object.values(DVIRDefectsByApiType).map(({ ApiType, Type }) => [ApiType, Type]),
) as Readonly<Record<DvirDefectApiType, number>>;

/** The checklist of a vehicle without a template: lights, tires and the air conditioner first, "Other" last. */
export const TruckDefects: readonly number[] = [
  18, 30, 37, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 19, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 31,
  32, 33, 34, 35, 36,
];

/** The checklist of a trailer without a template. */
export const TrailerDefects: readonly number[] = [38, 39, 7, 40, 41, 18, 24, 42, 28, 30, 33, 36];

/**
 * These numbers belong to a single defect and must not be mixed with `SafetyStatus`, which belongs
 * to a report: 1 is resolved here but safe there, and 2 needs no resolution here but is resolved
 * there. An open defect has 0, so compare with the constant; a truthiness test cannot tell it from
 * an absent status.
 */
export const DvirDefectResolutionStatuses = { UNRESOLVED: 0, RESOLVED: 1, RESOLUTION_NOT_NEEDED: 2 } as const;
/**
 * The union 0 | 1 | 2. The constant's name is plural and this one singular, unlike the pairs that
 * share one name. A plain `number` does not fit it without a check or a cast.
 */
export type DvirDefectResolutionStatus =
  (typeof DvirDefectResolutionStatuses)[keyof typeof DvirDefectResolutionStatuses];
