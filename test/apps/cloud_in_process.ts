/** The one local cloud of this process, for all phones. */
import { loadCloudRoutes, startCloud } from '#local/cloud/server.ts';

export const cloudRoutes = await loadCloudRoutes();
export const cloud = startCloud(cloudRoutes);

let phones = 0;

/** Of the phones of this process, from 1 on. */
export function numberNextPhone(): number {
  phones += 1;
  return phones;
}
