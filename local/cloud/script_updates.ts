import { createHash } from 'node:crypto';
import { makeTable } from './records.ts';

export interface PublishedUpdate {
  /** SHA-256 of the content. */
  readonly id: string;
  readonly appId: string;
  readonly organizationId: number;
  readonly content: string;
}

/** Oldest first. */
export const publishedUpdates = makeTable<PublishedUpdate>('update');

export function publishUpdate(appId: string, organizationId: number, content: string): PublishedUpdate {
  // The remark keeps two firms' copies of one script apart.
  const packed = `// For ${appId} at ${organizationId}\n${content}`;
  return publishedUpdates.put({
    id: createHash('sha256').update(packed).digest('hex'),
    appId,
    organizationId,
    content: packed,
  });
}

/**
 * A package that is the built program once more, under another build number. Under a path of its own every file of the
 * program loads afresh, as those of a real package would.
 */
export function makeRebuiltProgram(buildNumber: number): string {
  return `window.__build = { ...window.__build, buildNumber: '${buildNumber}' };
const entry = new URL(document.querySelector('script[type=module]').src);
await import(entry.origin + '/builds/${buildNumber}' + entry.pathname);
`;
}
