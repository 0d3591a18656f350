/** What a camera does with the requests for its footage. */

import { endRetrieval, retrievals } from '../cloud/footage/retrievals.ts';

export const retrievalLevers = {
  retrievalsOf: ({ vehicleId }: { vehicleId: number }) =>
    retrievals.all().filter((retrieval) => retrieval.vehicleId === vehicleId),
  finishRetrieval: ({ eventId, hasFailed = false }: { eventId: number; hasFailed?: boolean }) =>
    endRetrieval(eventId, hasFailed ? 'videoRequestStateFailed' : 'videoRequestStateCompleted'),
};
