/** The object storage's two paths. It knows no sessions: the signature of the address is the right. */
import { unescape as unescapeKey } from 'node:querystring';
import { storageHosts } from '#connection/hosts/deployment_constants.ts';
import { faultsOf } from '../../faults.ts';
import type { CloudAnswer, CloudRequest, CloudRoute } from '../server.ts';
import type { ObjectAccess, ObjectPlace } from '../storage/objects.ts';
import { findAddressFault, objectPath, readObject, writeObject } from '../storage/objects.ts';

export const routes: readonly CloudRoute[] = [
  {
    method: 'PUT',
    path: objectPath,
    async answer(request) {
      // The type is part of what the signature is checked against, and is stored with the bytes. A
      // missing header counts as an empty type.
      const contentType = request.headers['content-type'] ?? '';
      // The body is read before the address is checked, because the callback below runs
      // synchronously and needs the bytes at hand.
      const bytes = await request.readBody();
      return answerAllowed(request, { method: 'PUT', contentType }, (place) => {
        writeObject(place, { contentType, bytes });
        return {};
      });
    },
  },
  {
    method: 'GET',
    path: objectPath,
    answer: (request) =>
      answerAllowed(request, { method: 'GET' }, (place) => {
        const object = readObject(place);
        return object
          ? { headers: { 'content-type': object.contentType }, body: object.bytes }
          : { status: 404, body: 'There is no such key' };
      }),
  },
];

/**
 * The gate for both methods. It checks the host, then the switched-on fault, then the signature,
 * and calls "answer" only when all three let the request through; so nothing is read or written
 * for a refused one. With the fault on, even a badly signed address gets 503.
 */
function answerAllowed(
  { hostname, params, query, phone }: CloudRequest,
  access: ObjectAccess,
  answer: (place: ObjectPlace) => CloudAnswer,
): CloudAnswer {
  if (!storageHosts.includes(hostname)) return { status: 404, body: 'There is no such bucket' };
  if (faultsOf(phone).storageFails) return { status: 503, body: 'switched to failing' };
  // The key arrives percent-encoded. Unlike decodeURIComponent, this function doesn't throw on a
  // malformed sequence.
  const place = { hostname, key: unescapeKey(params.key ?? '') };
  const fault = findAddressFault(place, access, query);
  return fault ? { status: 403, body: fault } : answer(place);
}
