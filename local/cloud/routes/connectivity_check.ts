/*
 * Answers a connectivity probe with 204, a success without a body.
 */
import type { CloudRoute } from '../server.ts';

export const routes: readonly CloudRoute[] = [
  { method: 'GET', path: '/generate_204', answer: () => ({ status: 204 }) },
];
