import { deepLinkTypeToPath } from '#platform/deep_links/deep_link_paths_constants.ts';
import { shortLinks } from '../demo/short_links.ts';
import type { CloudRoute } from '../server.ts';

export const routes: readonly CloudRoute[] = [
  {
    method: 'GET',
    path: '/l/:id',
    answer({ params }) {
      const link = shortLinks.find(params.id ?? '');
      return link ? { status: 302, headers: { location: link.url } } : { status: 404, body: 'There is no such link' };
    },
  },
  // The web application's own pages aren't played here. Like those, they send a stranger on to the sign-in.
  ...[...new Set(Object.values(deepLinkTypeToPath))].map(
    (pattern): CloudRoute => ({
      method: 'GET',
      path: pattern.replaceAll('(\\d+)', ''),
      answer: () => ({ status: 302, headers: { location: '/signin' } }),
    }),
  ),
];
