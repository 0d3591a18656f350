import type { TimeRange } from '#core/time/time_ranges.ts';
import { siteCameras, sitesFlags, streamAuditEntries } from '../cloud/demo/sites.ts';
import { recordingOf } from '../cloud/sites/site_footage.ts';
import { visionLines } from '../cloud/sites/vision_lines.ts';
import { detectedIn, gapsIn } from '../sites/recordings.ts';
import { worldNowMs } from '../world_clock.ts';

export const siteLevers = {
  /** Oldest first. */
  readStreamAuditEntries: () => streamAuditEntries.all(),
  /** What a stream has recorded in a range, the oldest first. */
  readSiteFootage({ streamId, ...range }: TimeRange & { streamId: number }) {
    const recording = recordingOf(siteCameras.get(streamId), worldNowMs());
    return { happenings: detectedIn(recording, range), gaps: gapsIn(recording, range) };
  },
  countVisionSockets: () => visionLines.openSockets,
  setSiteDownloadFault({ fault }: { fault: typeof visionLines.downloadFault }) {
    visionLines.downloadFault = fault;
  },
  /** The switches of the Sites app for one organization, by their names. */
  setSitesFlag({ organizationId, name, isOn }: { organizationId: number; name: string; isOn: boolean }) {
    const others = sitesFlags.get(organizationId).names.filter((other) => other !== name);
    sitesFlags.change(organizationId, { names: isOn ? [...others, name] : others });
  },
};
