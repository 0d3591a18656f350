/** Buckets of the latency histogram by their upper bound in milliseconds, which still belongs to the bucket. */
export const MobileInteractionLatencyBucketUpperBounds = {
  '1ms': 1,
  '50ms': 50,
  '100ms': 100,
  '500ms': 500,
  '1s': 1000,
  '2s': 2000,
  '5s': 5000,
  '10s': 10000,
  '20s': 20000,
  '30s': 30000,
  infinity: 2 ** 63,
} as const;
export type MobileInteractionLatencyBucket = keyof typeof MobileInteractionLatencyBucketUpperBounds;

/** The backend gets the buckets in this order. */
export const globalInteractionLatencyReportingEmptyHistogram: Readonly<Record<MobileInteractionLatencyBucket, number>> =
  {
    '100ms': 0,
    '10s': 0,
    '1ms': 0,
    '1s': 0,
    '20s': 0,
    '2s': 0,
    '30s': 0,
    '500ms': 0,
    '50ms': 0,
    '5s': 0,
    infinity: 0,
  };

export const latencyBucketsByBound = Object.keys(
  MobileInteractionLatencyBucketUpperBounds,
) as readonly MobileInteractionLatencyBucket[];
