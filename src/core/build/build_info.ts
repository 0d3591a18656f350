import type { BuildRecord } from '#device/system/build_record.ts';
import { buildRecord } from '#device/system/build_record.ts';

export const NodeEnv = { test: 'test', development: 'development', production: 'production' } as const;
export type NodeEnv = (typeof NodeEnv)[keyof typeof NodeEnv];

export const BrixBuildType = { prod: 'prod', dev: 'dev' } as const;
export type BrixBuildType = (typeof BrixBuildType)[keyof typeof BrixBuildType];

export interface BuildInfo {
  readonly NODE_ENV: NodeEnv;
  readonly BRIX_BUILD_TYPE: BrixBuildType;
  /** Screens attach their accessibility labels only here. */
  readonly isQa: boolean;
  readonly SHA: string;
  readonly SENTRY_RELEASE_ID: string;
  readonly BUILD_NUMBER: number;
  readonly BUNDLE_VERSION: string;
  readonly BUNDLE_VERSION_AND_BUILD_NUMBER: string;
}

export function makeBuildInfo(record: BuildRecord): BuildInfo {
  // A text without a number, and 0, count as the first build.
  const buildNumber = Number.parseInt(record.buildNumber, 10) || 1;
  const version = `${record.majorVersion}.${record.minorVersion}.${buildNumber}`;
  const isDevRelease = record.shortRevisionId === 'dev' || record.shortRevisionId === 'dev_no_sentry';
  return {
    NODE_ENV: record.nodeEnv,
    BRIX_BUILD_TYPE: record.buildType,
    isQa: record.buildType === BrixBuildType.dev || record.nodeEnv === NodeEnv.test,
    SHA: `brix:${record.revision}`,
    SENTRY_RELEASE_ID: isDevRelease
      ? `brix:${record.shortRevisionId}`
      : `brix:${version}:(${buildNumber}):${record.shortRevisionId}`,
    BUILD_NUMBER: buildNumber,
    BUNDLE_VERSION: version,
    BUNDLE_VERSION_AND_BUILD_NUMBER: `${version}(${buildNumber})`,
  };
}

export const {
  NODE_ENV,
  BRIX_BUILD_TYPE,
  isQa,
  SHA,
  SENTRY_RELEASE_ID,
  BUILD_NUMBER,
  BUNDLE_VERSION,
  BUNDLE_VERSION_AND_BUILD_NUMBER,
} = makeBuildInfo(buildRecord.current);

/**
 * The developer-bundle switch: there a reducer's exception reaches the developer instead of restarting the app, and
 * developer-only features show.
 */
export function isDevBundle(): boolean {
  return false;
}
