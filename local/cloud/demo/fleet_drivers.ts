/** The haulier's drivers whom no story of the driver app knows: most keep the timetable of a truck of their own. */
import type { Driver } from './drivers.ts';
import { unitId, yardOf } from './fleet_devices.ts';
import { haulage } from './organizations.ts';
import { demoTags, depotTagIdOf } from './tags.ts';
import { vehicles } from './vehicles.ts';

/**
 * The place in this list decides a driver's number, id, phone and truck, so a name put in the
 * middle moves all that follow. The lower-case first name becomes the username and must stay
 * unique within the haulier, as a sign-in takes the first match.
 */
const names = [
  'Aaron Fields',
  'Bianca Russo',
  'Carl Jensen',
  'Denise Walker',
  'Earl Hutchins',
  'Fiona MacLeod',
  'Gus Petrakis',
  'Hannah Kim',
  'Isaac Mbeki',
  'Joyce Tanner',
  'Kyle Dombrowski',
  'Lucia Ferraro',
  'Marcus Bell',
  'Nadia Haddad',
  'Omar Siddiqui',
  'Priya Raman',
  'Quentin Marsh',
  'Rita Kowalski',
  'Stefan Lindqvist',
  'Tasha Greene',
  'Ulises Vega',
  'Violet Chang',
  'Walter Boyd',
  'Ximena Duarte',
  'Yusuf Demir',
  'Zoe Campbell',
  'Alma Reyes',
  'Boris Volkov',
  'Celia Hart',
  'Dwight Sorensen',
  'Esther Adeyemi',
  'Felix Brandt',
  'Greta Olsen',
  'Hector Salas',
  'Imani Cole',
  'Jorge Medina',
  'Karen Pruitt',
  'Leon Baptiste',
  'Mona Farrell',
  'Neil Ashworth',
  'Olga Petrenko',
  'Pedro Alves',
  'Renee Dubois',
  'Silas Wren',
  'Tina Moreau',
  'Victor Ngata',
  // Those without a truck.
  'Wade Collins',
  'Yara Nasser',
  'Zack Hollis',
  'Abby Lindgren',
  'Bruno Castellanos-Whitmore',
  'Cora Dunlap',
] as const;

const FIRST_NUMBER = 101;
/**
 * The 46th name has the last truck. The comment within the list marks the same border, and the two
 * must move together.
 */
const LAST_NUMBER_WITH_TRUCK = 146;

/** Driver 1104 drives Unit 104. */
const driverIdOf = (number: number) => 1000 + number;

/** Drivers to try something with, as they are at the world's first start. */
export const driverCases = {
  driving: driverIdOf(101),
  offDuty: driverIdOf(103),
  nearLimit: driverIdOf(104),
  inViolation: driverIdOf(105),
  inCanada: driverIdOf(106),
  exempt: driverIdOf(110),
  exemptWithoutVehicle: driverIdOf(147),
  withoutLogs: driverIdOf(148),
  deleted: driverIdOf(152),
} as const;

export const fleetDriverIds: readonly number[] = names.map((_, at) => driverIdOf(FIRST_NUMBER + at));

/**
 * Fleet phones run from 3125550301 to 3125550352, clear of those that `makeDriver` gives the demo
 * drivers. The license is the surname's initial and a multiple of the id: Aaron Fields, 1101, has
 * F8718819.
 */
export function makeFleetDrivers(): readonly Driver[] {
  return names.map((name, at) => {
    const number = FIRST_NUMBER + at;
    const id = driverIdOf(number);
    const [firstName = '', lastName = ''] = name.split(' ');
    return {
      id,
      name,
      username: firstName.toLowerCase(),
      password: 'roadside',
      organizationId: haulage,
      phone: id === driverCases.withoutLogs ? '' : `3125550${number + 200}`,
      licenseState: 'IL',
      licenseNumber: `${lastName[0]}${id * 7919}`,
      ...(number <= LAST_NUMBER_WITH_TRUCK ? withUnit(number) : { tagIds: [demoTags.joliet, demoTags.trainees] }),
      ...(id === driverCases.deleted && { isDeactivated: true }),
    };
  });
}

/**
 * The depot tag follows the yard where the unit's road begins, so the vehicles must be there
 * before the drivers are made. Every fifth number, such as 105 or 110, is tagged for long haul
 * too.
 */
function withUnit(number: number): Partial<Driver> {
  const unit = vehicles.get(unitId(number));
  const depotTagId = depotTagIdOf(yardOf(unit));
  return { regularVehicleId: unit.id, tagIds: number % 5 === 0 ? [depotTagId, demoTags.longHaul] : [depotTagId] };
}
