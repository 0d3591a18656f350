import { expect, test } from 'vitest';
import { getDomain } from '#platform/web_sign_in/regional_domain.ts';

test.each([
  ['the site of the region', 'https://cloud.eu.korvane.example/signin?a=b', 'eu'],
  ['a service of the region', 'https://prod-cloudserverproxy.cloud.eu.korvane.example/signin', 'eu'],
  ['the host of the region alone', 'cloud.eu.korvane.example', 'eu'],
  ['the default site', 'https://cloud.korvane.example/signin', null],
  ['a cell of the default site', 'https://us2.cloud.korvane.example/signin', null],
  ['a region that nobody knows', 'https://cloud.moon.korvane.example/', null],
  ['a region that is named behind the host', 'https://id.example/?to=https://cloud.eu.korvane.example/', null],
  ['a host that only begins like ours', 'https://cloud.eu.korvane.example.id.example/', null],
  ['no address', 'about', null],
  ['nothing', undefined, null],
])('%s', (_, url, domain) => expect(getDomain(url)).toBe(domain));
