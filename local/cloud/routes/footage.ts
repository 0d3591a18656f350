/** As in the object storage, the signature of the address is the right. */

import { clipFilePath, placeOfClipFile, readClipFile } from '../footage/clip_files.ts';
import type { CloudRoute } from '../server.ts';
import { findAddressFault } from '../storage/objects.ts';

export const routes: readonly CloudRoute[] = [
  {
    method: 'GET',
    path: clipFilePath,
    async answer({ path, params: { file = '', playsMs }, query }) {
      // The signature is checked before the file is looked for, so a faulty address gets 403
      // whether or not the clip exists.
      const fault = findAddressFault(placeOfClipFile(path), { method: 'GET' }, query);
      if (fault) return { status: 403, body: fault };
      const body = await readClipFile(file, Number(playsMs));
      if (!body) return { status: 404, body: 'There is no such footage' };
      // A clip file is either a video or a still: whatever doesn't end in .mp4 goes out as JPEG.
      const type = file.endsWith('.mp4') ? 'video/mp4' : 'image/jpeg';
      return { headers: { 'content-type': type, 'content-length': body.byteLength }, body };
    },
  },
];
