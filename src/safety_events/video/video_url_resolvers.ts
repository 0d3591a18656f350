/** The chains of renditions as objects, each of which holds one side's resolution in place. */
import type { VideoTypeToUrlKey, VideoUrls } from '#safety_events/video/video_urls.ts';
import {
  BlurDriverVideoType,
  BlurDriverWithoutFallbackVideoType,
  BlurForwardNoFallbackVideoType,
  BlurForwardVideoType,
  blurDriverVideoTypeToUrlKey,
  blurDriverWithoutFallbackVideoTypeToUrlKey,
  blurForwardNoFallbackVideoTypeToUrlKey,
  blurForwardVideoTypeToUrlKey,
  DriverVideoType,
  driverVideoTypeToUrlKey,
  ForwardVideoType,
  forwardVideoTypeToUrlKey,
  urlOfType,
} from '#safety_events/video/video_urls.ts';

export class BaseVideoUrl {
  url = '';
  hasOverlaid = false;
  parsedUrls: VideoUrls | undefined;
  videoType: number;
  readonly videoTypeToUrl: VideoTypeToUrlKey;

  constructor(parsedUrls: VideoUrls | undefined, videoTypeToUrl: VideoTypeToUrlKey, videoType: number) {
    this.parsedUrls = parsedUrls;
    this.videoTypeToUrl = videoTypeToUrl;
    this.videoType = videoType;
  }

  /** Steps down to the next lower type. Returns whether there was one. */
  fallbackVideoType(): boolean {
    if (this.videoType < 1) return false;
    this.videoType -= 1;
    return true;
  }

  tryGetVideoUrl(): string {
    return urlOfType(this.parsedUrls, this.videoTypeToUrl, this.videoType);
  }

  setEmpty(): void {
    this.videoType = 0;
    this.url = '';
  }

  isAudioVideoType(): boolean {
    return false;
  }

  isOverlaidVideoType(): boolean {
    return false;
  }

  isTrackedVideoType(): boolean {
    return false;
  }

  protected isOneOf(...types: readonly number[]): boolean {
    return types.includes(this.videoType);
  }
}

export class BlurDriverVideoUrl extends BaseVideoUrl {
  constructor(parsedUrls: VideoUrls | undefined) {
    super(parsedUrls, blurDriverVideoTypeToUrlKey, BlurDriverVideoType.blurredDriverVideo);
  }
}

export class BlurDriverNoFallbackVideoUrl extends BaseVideoUrl {
  constructor(parsedUrls: VideoUrls | undefined) {
    super(
      parsedUrls,
      blurDriverWithoutFallbackVideoTypeToUrlKey,
      BlurDriverWithoutFallbackVideoType.blurredDriverVideo,
    );
  }
}

export class BlurForwardVideoUrl extends BaseVideoUrl {
  constructor(parsedUrls: VideoUrls | undefined) {
    super(parsedUrls, blurForwardVideoTypeToUrlKey, BlurForwardVideoType.blurredForwardVideo);
  }
}

export class BlurForwardNoFallbackVideoUrl extends BaseVideoUrl {
  constructor(parsedUrls: VideoUrls | undefined) {
    super(parsedUrls, blurForwardNoFallbackVideoTypeToUrlKey, BlurForwardNoFallbackVideoType.blurredForwardVideo);
  }
}

export class DriverVideoUrl extends BaseVideoUrl {
  constructor(hasOverlaid: boolean, parsedUrls: VideoUrls | undefined) {
    const { driverOverlaidWithAudio, driverTrackedWithAudio } = DriverVideoType;
    super(parsedUrls, driverVideoTypeToUrlKey, hasOverlaid ? driverOverlaidWithAudio : driverTrackedWithAudio);
    this.hasOverlaid = hasOverlaid;
  }

  override isAudioVideoType(): boolean {
    const { driverUntrackedWithAudio, driverTrackedWithAudio, driverOverlaidWithAudio } = DriverVideoType;
    return this.isOneOf(driverUntrackedWithAudio, driverTrackedWithAudio, driverOverlaidWithAudio);
  }

  override isOverlaidVideoType(): boolean {
    return this.isOneOf(DriverVideoType.driverOverlaid, DriverVideoType.driverOverlaidWithAudio);
  }

  override isTrackedVideoType(): boolean {
    return this.isOneOf(DriverVideoType.driverTracked, DriverVideoType.driverTrackedWithAudio);
  }
}

export class ForwardVideoUrl extends BaseVideoUrl {
  readonly isMulticam: boolean;

  constructor(
    hasOverlaid: boolean,
    hasDebugOverlay: boolean,
    isMulticam: boolean,
    multicamUrl: string,
    parsedUrls: VideoUrls | undefined,
  ) {
    super(parsedUrls, forwardVideoTypeToUrlKey, ForwardVideoType.forwardWithAudio);
    this.hasOverlaid = hasOverlaid;
    this.isMulticam = isMulticam;
    if (isMulticam) {
      this.videoType = ForwardVideoType.multicam;
      this.url = multicamUrl;
    } else if (hasDebugOverlay) {
      this.videoType = ForwardVideoType.forwardOverlaidDebugWithAudio;
    } else if (hasOverlaid) {
      this.videoType = ForwardVideoType.forwardOverlaidWithAudio;
    }
  }

  override fallbackVideoType(): boolean {
    return !this.isMulticam && super.fallbackVideoType();
  }

  override isAudioVideoType(): boolean {
    return this.isOneOf(ForwardVideoType.forwardWithAudio, ForwardVideoType.forwardOverlaidWithAudio);
  }

  override isOverlaidVideoType(): boolean {
    const { forwardOverlaid, forwardOverlaidDebugWithAudio } = ForwardVideoType;
    return forwardOverlaid <= this.videoType && this.videoType <= forwardOverlaidDebugWithAudio;
  }
}

/** Moves the resolver down to the first type that has an address. */
export function getVideoUrlState<Resolver extends BaseVideoUrl>(resolver: Resolver): Resolver {
  if (resolver.parsedUrls && resolver instanceof ForwardVideoUrl && resolver.isMulticam) return resolver;
  do {
    resolver.url = resolver.tryGetVideoUrl();
  } while (!resolver.url && resolver.fallbackVideoType());
  if (!resolver.url) resolver.setEmpty();
  return resolver;
}
