/*
 * Tells the time of the request's own clock, as text.
 */
import type { CloudRoute } from '../server.ts';

export const routes: readonly CloudRoute[] = [
  { method: 'GET', path: '/r/servertime', answer: (request) => ({ body: String(request.nowMs()) }) },
];
