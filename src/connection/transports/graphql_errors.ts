/** Messages of the errors that the connection raises itself. The queues compare the first two. */
export const ErrorNotConnected = 'not connected';
export const ErrorMutationTimeout = 'mutation timed out';
export const ErrorOneShotSubscriptionTimeout = 'oneShot subscription timed out';
export const ErrorConnectionClosed = 'connection closed';

/** The backend has refused an operation; the message is its own text. */
export class GraphqlError extends Error {
  readonly requestId: string | undefined;
  readonly status: string | undefined;

  constructor(message: string, requestId?: string, status?: string) {
    super(message);
    this.name = 'GraphqlError';
    this.requestId = requestId;
    this.status = status;
  }
}

/** Refused since it would cost more than it may. */
export class GraphqlBoundingError extends GraphqlError {
  readonly boundingInfo: { readonly boundingThreshold: number; readonly boundingMeasurement: number };

  constructor(message: string, boundingThreshold: number, boundingMeasurement: number, requestId?: string) {
    super(message, requestId);
    this.name = 'GraphqlBoundingError';
    this.boundingInfo = { boundingThreshold, boundingMeasurement };
  }
}
