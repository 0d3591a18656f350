import { UserRoles } from '#platform/organizations/user_role_constants.ts';
import { makeTable } from '../records.ts';
import { couriers, foods, haulage } from './organizations.ts';

/** Signs in with his e-mail address, on the web page that most of the apps show. */
export interface User {
  readonly id: number;
  readonly name: string;
  readonly email: string;
  readonly password: string;
  readonly languageOverride: string | null;
  /** The first is the one that an app opens with. */
  readonly memberships: readonly { readonly organizationId: number; readonly roleId: number }[];
}

export const users = makeTable<User>('user', () => [
  {
    id: 7001,
    name: 'Ines Carter',
    email: 'ines@demo.example',
    password: 'dispatch',
    languageOverride: null,
    memberships: [haulage, foods, couriers].map((organizationId) => ({ organizationId, roleId: UserRoles.admin.id })),
  },
  {
    id: 7002,
    name: 'Paul Novak',
    email: 'paul@demo.example',
    password: 'nightshift',
    languageOverride: null,
    memberships: [
      { organizationId: foods, roleId: UserRoles.standard_admin.id },
      { organizationId: haulage, roleId: UserRoles.viewer.id },
    ],
  },
]);
