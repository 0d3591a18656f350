import type { CloudRoute } from '../server.ts';

/** The status page's list of open incidents: all is well in the demo. */
export const routes: readonly CloudRoute[] = [
  {
    method: 'GET',
    path: '/api/v2/incidents/unresolved.json',
    answer: () => ({ headers: { 'Content-Type': 'application/json' }, body: JSON.stringify({ incidents: [] }) }),
  },
];
