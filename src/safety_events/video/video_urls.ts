/** The renditions of a dashcam's clip, and the order in which each side tries them. */

const plainUrlKeys = [
  'forwardVideoUrl',
  'forwardVideoWithAudioUrl',
  'forwardOverlaidVideoUrl',
  'forwardOverlaidVideoWithAudioUrl',
  'driverVideoUrl',
  'driverVideoWithAudioUrl',
  'driverTrackedVideoUrl',
  'driverTrackedVideoWithAudioUrl',
  'driverOverlaidVideoUrl',
  'driverOverlaidVideoWithAudioUrl',
] as const;

type VideoUrlKey =
  | (typeof plainUrlKeys)[number]
  | 'forwardOverlaidDebugVideoUrl'
  | 'forwardOverlaidDebugVideoWithAudioUrl'
  | 'driverBlurredVideoUrl'
  | 'forwardBlurredVideoUrl';

/** An empty address counts as none. */
export type VideoUrls = { readonly [Key in VideoUrlKey]?: string | null | undefined };

export function extractVideoUrls(
  parsedUrls: VideoUrls | null | undefined,
  driverBlurredVideoUrl: string | null | undefined,
  forwardBlurredVideoUrl: string | null | undefined,
): VideoUrls {
  const held = plainUrlKeys.flatMap((key) => (parsedUrls && key in parsedUrls ? [[key, parsedUrls[key]]] : []));
  return {
    ...Object.fromEntries(held),
    driverBlurredVideoUrl: driverBlurredVideoUrl ?? '',
    forwardBlurredVideoUrl: forwardBlurredVideoUrl ?? '',
  };
}

/** A chain: the renditions of one side by their type. The higher type is the better, and 0 is no video. */
export type VideoTypeToUrlKey = Readonly<Record<number, VideoUrlKey | ''>>;

export enum DriverVideoType {
  empty = 0,
  driverUntracked = 1,
  driverUntrackedWithAudio = 2,
  driverTracked = 3,
  driverTrackedWithAudio = 4,
  driverOverlaid = 5,
  driverOverlaidWithAudio = 6,
}
export const driverVideoTypeToUrlKey: VideoTypeToUrlKey = {
  [DriverVideoType.empty]: '',
  [DriverVideoType.driverUntracked]: 'driverVideoUrl',
  [DriverVideoType.driverUntrackedWithAudio]: 'driverVideoWithAudioUrl',
  [DriverVideoType.driverTracked]: 'driverTrackedVideoUrl',
  [DriverVideoType.driverTrackedWithAudio]: 'driverTrackedVideoWithAudioUrl',
  [DriverVideoType.driverOverlaid]: 'driverOverlaidVideoUrl',
  [DriverVideoType.driverOverlaidWithAudio]: 'driverOverlaidVideoWithAudioUrl',
};

export enum ForwardVideoType {
  empty = 0,
  forward = 1,
  forwardWithAudio = 2,
  forwardOverlaid = 3,
  forwardOverlaidWithAudio = 4,
  forwardOverlaidDebug = 5,
  forwardOverlaidDebugWithAudio = 6,
  multicam = 7,
}
export const forwardVideoTypeToUrlKey: VideoTypeToUrlKey = {
  [ForwardVideoType.empty]: '',
  [ForwardVideoType.forward]: 'forwardVideoUrl',
  [ForwardVideoType.forwardWithAudio]: 'forwardVideoWithAudioUrl',
  [ForwardVideoType.forwardOverlaid]: 'forwardOverlaidVideoUrl',
  [ForwardVideoType.forwardOverlaidWithAudio]: 'forwardOverlaidVideoWithAudioUrl',
  [ForwardVideoType.forwardOverlaidDebug]: 'forwardOverlaidDebugVideoUrl',
  [ForwardVideoType.forwardOverlaidDebugWithAudio]: 'forwardOverlaidDebugVideoWithAudioUrl',
  [ForwardVideoType.multicam]: '',
};

export enum BlurDriverVideoType {
  empty = 0,
  driverVideo = 1,
  blurredDriverVideo = 2,
}
export const blurDriverVideoTypeToUrlKey: VideoTypeToUrlKey = {
  [BlurDriverVideoType.empty]: '',
  [BlurDriverVideoType.driverVideo]: 'driverVideoUrl',
  [BlurDriverVideoType.blurredDriverVideo]: 'driverBlurredVideoUrl',
};

export enum BlurDriverWithoutFallbackVideoType {
  empty = 0,
  blurredDriverVideo = 1,
}
export const blurDriverWithoutFallbackVideoTypeToUrlKey: VideoTypeToUrlKey = {
  [BlurDriverWithoutFallbackVideoType.empty]: '',
  [BlurDriverWithoutFallbackVideoType.blurredDriverVideo]: 'driverBlurredVideoUrl',
};

export enum BlurForwardVideoType {
  empty = 0,
  forwardVideo = 1,
  blurredForwardVideo = 2,
}
export const blurForwardVideoTypeToUrlKey: VideoTypeToUrlKey = {
  [BlurForwardVideoType.empty]: '',
  [BlurForwardVideoType.forwardVideo]: 'forwardVideoUrl',
  [BlurForwardVideoType.blurredForwardVideo]: 'forwardBlurredVideoUrl',
};

export enum BlurForwardNoFallbackVideoType {
  empty = 0,
  blurredForwardVideo = 1,
}
export const blurForwardNoFallbackVideoTypeToUrlKey: VideoTypeToUrlKey = {
  [BlurForwardNoFallbackVideoType.empty]: '',
  [BlurForwardNoFallbackVideoType.blurredForwardVideo]: 'forwardBlurredVideoUrl',
};

/** The address of the chain's rendition of this type. Empty where there is none. */
export function urlOfType(urls: VideoUrls | undefined, chain: VideoTypeToUrlKey, type: number): string {
  const key = chain[type];
  return (key && urls?.[key]) || '';
}

/** The chain's renditions that have an address, from this type downwards. */
export function listRenditions(
  urls: VideoUrls,
  chain: VideoTypeToUrlKey,
  fromType: number,
): readonly { readonly type: number; readonly url: string }[] {
  return Array.from({ length: fromType }, (_, below) => fromType - below)
    .map((type) => ({ type, url: urlOfType(urls, chain, type) }))
    .filter(({ url }) => url);
}
