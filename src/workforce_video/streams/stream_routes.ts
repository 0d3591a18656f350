import type { Route } from '#navigation/route_matching.ts';
import { KorvaneWorkforceVideoPaths } from '#navigation/workforce_video_paths_constants.ts';

const streamPages: readonly string[] = [
  KorvaneWorkforceVideoPaths.streamShow,
  KorvaneWorkforceVideoPaths.streamSeamless,
];

export function isStreamPage(pathPattern: string): boolean {
  return streamPages.includes(pathPattern);
}

export function parseStreamIdFromRoute({ path, routeParams: { streamId } }: Route): number | undefined {
  return isStreamPage(path) && streamId ? Number(streamId) : undefined;
}
