/** The roles of a customer's users; `id` is the `roleId` of a user's membership in an organization. */
export const UserRoles = {
  none: { id: 0, key: 'none', name: 'None', description: 'Unknown role.' },
  admin: { id: 1, key: 'admin', name: 'Full Admin', description: 'Full edit access to all dashboard pages.' },
  viewer: {
    id: 2,
    key: 'viewer',
    name: 'Read-only Admin',
    description: 'View access except billing and finance pages.',
  },
  dispatch: {
    id: 4,
    key: 'dispatch',
    name: 'Dispatch',
    description: 'Edit access to only dispatch and routing features.',
  },
  maintenance: {
    id: 5,
    key: 'maintenance',
    name: 'Maintenance',
    description: 'Edit access to only maintenance features.',
  },
  admin_without_dashcam: {
    id: 8,
    key: 'admin_without_dashcam',
    name: 'Standard Admin (No Dash Cam Access)',
    description: 'Standard Admin but no access to dashcams.',
  },
  viewer_without_dashcam: {
    id: 9,
    key: 'viewer_without_dashcam',
    name: 'Read-only Admin (No Dash Cam Access)',
    description: 'Read-only Admin but no access to dashcams.',
  },
  standard_admin: {
    id: 20,
    key: 'standard_admin',
    name: 'Standard Admin',
    description: 'Edit access except billing and finance pages.',
  },
  billing: {
    id: 21,
    key: 'billing',
    name: 'Billing',
    description: 'Edit access to only billing and finance features.',
  },
  installer: { id: 24, key: 'installer', name: 'Installer', description: 'Activate devices and calibrate cameras' },
} as const satisfies Record<string, { id: number; key: string; name: string; description: string }>;
