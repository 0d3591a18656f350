import { makeTable } from '../records.ts';

/** What a user has chosen for one organization: a JSON text under a key. */
export interface UserPreference {
  readonly id: string;
  readonly value: string;
}

export function preferenceIdOf(userId: number, organizationId: number, key: string): string {
  return `${userId}:${organizationId}:${key}`;
}

export const userPreferences = makeTable<UserPreference>('preference');
