import { UserRoles } from '#accounts/user_role_constants.ts';
import { KORVANE_INTERNAL_ORG_ID } from '#organizations/organizations_constants.ts';
import { makeTable } from '../records.ts';
import { couriers, foods, haulage, largeFleet, newFirm, smallFirm } from './organizations.ts';
import { demoTags } from './tags.ts';

/** A user of the office's apps, who signs in with his e-mail address on the web page that most of them show. */
export interface User {
  readonly id: number;
  readonly name: string;
  readonly email: string;
  readonly password: string;
  readonly languageOverride: string | null;
  /** The first is the one that an app opens with. */
  readonly memberships: readonly Membership[];
  /** Of the maker; the apps tell that by the e-mail address. */
  readonly isStaff?: boolean;
}

export interface Membership {
  readonly organizationId: number;
  readonly roleId: number;
  /** The role holds only for what lies at or below these tags. */
  readonly tagIds?: readonly number[];
}

export const demoUsers = {
  ines: 7001,
  paul: 7002,
  /** A user who may look, and change nothing. */
  vera: 7003,
  /** An installer. */
  igor: 7004,
  /** A user who sees only what belongs to Wisconsin. */
  milo: 7005,
  /** A user of a firm that has the map alone. */
  pat: 7006,
  /** A user of the firm with 5,000 vehicles. */
  lena: 7007,
  /** One of the maker's staff. */
  stella: 7008,
  /** An installer for the Milwaukee depot alone. */
  tina: 7021,
  /** An installer for Wisconsin and the Plains. */
  theo: 7022,
  /** An administrator who may not check a dashcam. */
  nora: 7023,
  /** A user of a firm that has installed nothing yet. */
  finn: 7060,
} as const;

export type DemoUser = keyof typeof demoUsers;

function makeFleetUser(id: number, name: string, membership: Membership, domain = 'demo.example'): User {
  const email = `${name.split(' ')[0]?.toLowerCase()}@${domain}`;
  return { id, name, email, password: 'dispatch', languageOverride: null, memberships: [membership] };
}

export const users = makeTable<User>('user', () => [
  {
    id: demoUsers.ines,
    name: 'Ines Carter',
    email: 'ines@demo.example',
    password: 'dispatch',
    languageOverride: null,
    memberships: [haulage, foods, couriers].map((organizationId) => ({ organizationId, roleId: UserRoles.admin.id })),
  },
  {
    id: demoUsers.paul,
    name: 'Paul Novak',
    email: 'paul@demo.example',
    password: 'nightshift',
    languageOverride: null,
    memberships: [
      { organizationId: foods, roleId: UserRoles.standard_admin.id },
      { organizationId: haulage, roleId: UserRoles.viewer.id },
    ],
  },
  makeFleetUser(demoUsers.vera, 'Vera Lind', { organizationId: haulage, roleId: UserRoles.viewer.id }),
  makeFleetUser(demoUsers.igor, 'Igor Malik', { organizationId: haulage, roleId: UserRoles.installer.id }),
  makeFleetUser(demoUsers.milo, 'Milo Grant', {
    organizationId: haulage,
    roleId: UserRoles.admin.id,
    tagIds: [demoTags.wisconsin],
  }),
  makeFleetUser(demoUsers.tina, 'Tina Brandt', {
    organizationId: haulage,
    roleId: UserRoles.installer.id,
    tagIds: [demoTags.milwaukee],
  }),
  makeFleetUser(demoUsers.theo, 'Theo Walsh', {
    organizationId: haulage,
    roleId: UserRoles.installer.id,
    tagIds: [demoTags.wisconsin, demoTags.plains],
  }),
  makeFleetUser(demoUsers.nora, 'Nora Quinn', { organizationId: haulage, roleId: UserRoles.admin_without_dashcam.id }),
  makeFleetUser(demoUsers.pat, 'Pat Pine', { organizationId: smallFirm, roleId: UserRoles.admin.id }),
  makeFleetUser(demoUsers.finn, 'Finn Adler', { organizationId: newFirm, roleId: UserRoles.admin.id }),
  makeFleetUser(demoUsers.lena, 'Lena Ortiz', { organizationId: largeFleet, roleId: UserRoles.admin.id }),
  {
    ...makeFleetUser(
      demoUsers.stella,
      'Stella Reyes',
      { organizationId: KORVANE_INTERNAL_ORG_ID, roleId: UserRoles.admin.id },
      'korvane.example',
    ),
    isStaff: true,
  },
]);
