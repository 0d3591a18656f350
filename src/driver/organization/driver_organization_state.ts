import type { DriverOrganization } from '#driver/organization/driver_organization_types.ts';

/** Null until the organization has been downloaded or restored. */
export type DriverOrganizationState = DriverOrganization | null;

export const initialDriverOrganizationState: DriverOrganizationState = null;
