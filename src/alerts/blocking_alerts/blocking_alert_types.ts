import type { JSXElementConstructor } from 'react';
import type { GlobalButtonProps } from '#design_system/buttons/buttons_types.ts';
import type { IconProps } from '#design_system/icons/icons_types.ts';
import type { AudioSource } from '#frame/audio/audio_constants.ts';
import type { TranslatableText } from '#localization/translate.ts';

export interface BaseAlertContent {
  readonly title: TranslatableText;
  readonly subtitle?: TranslatableText | undefined;
  readonly primaryButtonText: TranslatableText;
  /** Undefined for an alert without a cancel button. */
  readonly cancelButtonText?: TranslatableText | undefined;
  readonly primaryButtonCallback?: (() => void) | undefined;
  readonly cancelButtonCallback?: (() => void) | undefined;
}

/** Every press closes the alert before its handler runs. */
export interface BigButtonAlertButton extends GlobalButtonProps {
  /** The mark of a wizard as its icon, for a command, which draws nothing itself. */
  readonly hasBolt?: boolean | undefined;
}

export interface BigButtonAlertContent {
  readonly title: TranslatableText;
  readonly subtitle?: TranslatableText | undefined;
  readonly buttons: readonly BigButtonAlertButton[];
  /** After this time the alert closes by itself. */
  readonly countdownMs?: number | undefined;
  readonly progressIntervalMs?: number | undefined;
  /** Gives the fields that the alert shows anew while it counts down. */
  readonly onProgressInterval?: ((remainingMs: number) => Partial<BigButtonAlertContent>) | undefined;
  readonly onExpiration?: (() => void) | undefined;
  /** An icon of the "MaterialIcon" set. */
  readonly iconProps?: IconProps | undefined;
  /** "left" when absent. */
  readonly textAlign?: 'left' | 'center' | 'right' | undefined;
}

export interface RatingAlertContent {
  readonly ratingTitle: TranslatableText;
  readonly ratingSubtitle: TranslatableText;
  readonly feedbackTitleForStarValue: (stars: number) => TranslatableText;
  readonly feedbackSubtitleForStarValue: (stars: number) => TranslatableText;
  readonly feedbackPrimaryButtonTitleForStarValue: (stars: number) => TranslatableText;
  readonly feedbackDismissButtonTitle: TranslatableText;
}

export interface BannerAlertContent {
  readonly title: TranslatableText;
  readonly subtitle?: TranslatableText | undefined;
}

export interface VideoDownloadAlertContent {
  readonly dashcamVideoUrls: {
    readonly forwardStillUrl?: string | undefined;
    readonly forwardVideoUrl?: string | undefined;
    readonly driverStillUrl?: string | undefined;
    readonly driverVideoUrl?: string | undefined;
  };
  readonly dashcamStillUrls: {
    readonly forwardStillUrl?: string | undefined;
    readonly driverStillUrl?: string | undefined;
  };
  readonly multicamStreams: readonly {
    readonly cameraId: number;
    readonly cameraName: string;
    readonly stillUrl?: string | undefined;
    readonly videoUrl?: string | undefined;
  }[];
  readonly hasForwardCollisionWarningOverlaidVideos: boolean;
  readonly hasAttachAudioToFrontFacing: boolean;
  readonly hasDistractedDrivingDetectionOverlaidVideos: boolean;
  readonly hasPiiForwardBlurring: boolean;
  readonly hasPiiInwardBlurring: boolean;
  readonly hasShowUnblurredAssets: boolean;
  readonly hasUnblurredVideoDownloadOption: boolean;
  readonly viewerCanUnblurredVideoDownloadRead: boolean;
}

export interface WorkforceVideoDownloadAlertContent {
  readonly startMs: number;
  readonly endMs: number;
  readonly hostUrl: string;
  readonly stream: { readonly id: number };
  readonly cameraDevice: { readonly id: number; readonly vmsId: number; readonly name: string };
}

export interface UpdateNotificationAlertContent {
  /** A translation key. */
  readonly description: string;
  readonly url?: string | undefined;
}

export interface CycleChangeAlertContent {
  /** The driver who is asked. Another driver's press only closes the alert. */
  readonly driverId: number;
  /** The Canadian cycles are 1 and 2. */
  readonly oldCycleNum: number;
  readonly newCycleNum: number;
  readonly cycleUpdatedByAdmin: boolean;
  /** Names an administrator's request. */
  readonly serverCreatedAtMs?: number | undefined;
}

export interface OperatingZoneChangeAlertContent {
  /** The driver who is asked. Another driver's press only closes the alert. */
  readonly driverId: number;
  readonly operatingZoneChangedAtMs: number;
  /** Ids of the Canadian cycles, south and north. */
  readonly oldCycleNum: number;
  readonly newCycleNum: number;
  readonly boundingState: string;
}

export interface DispatchRouteManualStartAlertContent {
  readonly title: TranslatableText;
  readonly subtitle?: TranslatableText | undefined;
  readonly subtitles?:
    | readonly { readonly subtitle: TranslatableText; readonly fontColor?: 'red' | undefined }[]
    | undefined;
  readonly buttons: readonly BigButtonAlertButton[];
}

export interface DriverConfigurationAlertContent {
  readonly isEldExempt?: boolean | undefined;
  readonly ymEnabled?: boolean | undefined;
  readonly pcEnabled?: boolean | undefined;
  readonly limitedEldConnection?: boolean | undefined;
  readonly primaryButtonOnPress: () => void;
}

export interface StopArrivalAlertContent {
  /** A translation key, as are the texts of the two buttons. */
  readonly header: string;
  readonly stopName: string;
  readonly arrivalTime: string;
  readonly arrivalDeclined?: boolean | undefined;
  readonly wizardTaskCount?: number | undefined;
  readonly skipIndicatorText?: TranslatableText | undefined;
  readonly wizardButton?: BigButtonAlertButton | undefined;
  readonly primaryButtonText: string;
  readonly primaryButtonOnPress: () => void;
  readonly secondaryButtonText?: string | undefined;
  readonly secondaryButtonOnPress?: (() => void) | undefined;
  /** The stop that the driver is asked about: it has one alert at a time. */
  readonly outOfSequenceJobId?: number | undefined;
}

/** What each kind of alert is told, by the key that chooses its view. */
export interface BlockingAlertFields {
  readonly base: BaseAlertContent;
  readonly bigButton: BigButtonAlertContent;
  readonly rating: RatingAlertContent;
  readonly banner: BannerAlertContent;
  readonly orgswitcher: object;
  readonly videoDownload: VideoDownloadAlertContent;
  readonly workforceVideoDownload: WorkforceVideoDownloadAlertContent;
  readonly updateNotification: UpdateNotificationAlertContent;
  readonly cycleChange: CycleChangeAlertContent;
  readonly operatingZoneChange: OperatingZoneChangeAlertContent;
  readonly dispatchRouteManualStart: DispatchRouteManualStartAlertContent;
  readonly driverConfiguration: DriverConfigurationAlertContent;
  readonly stopArrival: StopArrivalAlertContent;
  readonly driverHosTransferLogs: object;
}

export type BlockingAlertKey = keyof BlockingAlertFields;

export type BlockingAlertContentOf<K extends BlockingAlertKey> = BlockingAlertFields[K] & {
  readonly key: K;
  /** Whether a tap beside the alert closes it. */
  readonly dismissOnPressMask: boolean;
};

export type BlockingAlertContent = { [K in BlockingAlertKey]: BlockingAlertContentOf<K> }[BlockingAlertKey];

/** The few things that an officer can do on a phone that is locked for his inspection. */
export type LockPass = 'handOver' | 'transfer' | 'signOut';

export interface BlockingAlert {
  readonly id: string;
  readonly content: BlockingAlertContent;
  /** In front of every other alert, the one on the screen included. */
  readonly highPriority: boolean;
  /** An alert without such a pass waits while the phone is locked for an inspection. */
  readonly passesLockAs?: LockPass | undefined;
  readonly audioSource?: AudioSource | undefined;
}

export interface AlertViewProps<K extends BlockingAlertKey> {
  readonly dismiss: (blockingAlertId: string) => void;
  readonly blockingAlertId: string;
  readonly content: BlockingAlertContentOf<K>;
}

/** What draws each kind of alert. */
export type AlertViews = { readonly [K in BlockingAlertKey]?: JSXElementConstructor<AlertViewProps<K>> };
