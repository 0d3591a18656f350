/** The state of the lines between the cloud and the vision servers, which levers read and disturb. */
import { onRecordsReset } from '../records.ts';

export const visionLines = {
  openSockets: 0,
  /** What becomes of the downloads; null while they work. */
  downloadFault: null as 'refused' | 'breaks off' | null,
};

onRecordsReset(() => {
  visionLines.downloadFault = null;
});
