/** Photos, scanned pages and signatures on their way to the backend's object storage. The numbers travel as they are. */

export const DriverMediaUploadType = { DVIR: 0, DVIRDefectPhoto: 1, DriverDocument: 2 } as const;
export type DriverMediaUploadType = (typeof DriverMediaUploadType)[keyof typeof DriverMediaUploadType];

export const DriverMediaUploadStringTypeDVIR = '0';
export const DriverMediaUploadStringTypeDVIRDefectPhoto = '1';
export const DriverMediaUploadStringTypeDriverDocument = '2';

export const DriverMediaUploadState = { Created: 0, Presigned: 1, Uploaded: 2, Orphaned: 3 } as const;
export type DriverMediaUploadState = (typeof DriverMediaUploadState)[keyof typeof DriverMediaUploadState];

export const ContentTypeImgJpeg = 'image/jpeg';
export const ContentTypeImgPng = 'image/png';
export const ContentType = { ImgJpeg: ContentTypeImgJpeg, ImgPng: ContentTypeImgPng } as const;
export type ContentType = (typeof ContentType)[keyof typeof ContentType];

export interface UploadAttemptSummary {
  readonly finalState: DriverMediaUploadState;
  readonly error: string | null;
  readonly completed: boolean;
  readonly durationMs: number;
}

/** Where the backend wants a file. */
export interface MediaUploadTarget {
  readonly s3BucketName: string;
  readonly s3ObjectKey: string;
  readonly s3PresignedPutUrl: string;
}

export interface DriverMediaUploadRecord extends Partial<MediaUploadTarget> {
  readonly uuid: string;
  readonly orgId: number;
  /** The driver who took the picture. */
  readonly driverId: number;
  /** Support staff took the picture in the driver's place: it ends with their visit. */
  readonly isVisit?: true;
  readonly type: DriverMediaUploadType;
  readonly createdAtMs: number;
  readonly contentType: string;
  /** In bytes. Only the queue sets it, when the record is presigned. */
  readonly contentLength: number;
  readonly contentMd5: string;
  readonly metadataJson: string;
  /** The file on the phone, with or without "file://". */
  readonly uri: string;
  readonly name: string;
  readonly state: DriverMediaUploadState;
  /** Only in the queue. */
  readonly uploadAttempts?: readonly UploadAttemptSummary[];
  /** Only on a record that was fetched from the backend. */
  readonly s3PresignedGetUrl?: string;
  /** Only in the library: milliseconds that the PUT may take. */
  readonly uploadTimeout?: number;
}

export type DriverMediaByUuid = Readonly<Record<string, DriverMediaUploadRecord>>;

/** What analytics is told of an attempt of the queue. */
export interface MediaUploadLog
  extends Pick<DriverMediaUploadRecord, 'uuid' | 'createdAtMs' | 'type' | 'contentLength'> {
  readonly bgUpload: boolean;
  readonly uploadAttempts: readonly UploadAttemptSummary[];
}
