import type { ComponentType } from 'react';

export type EventLogger = (eventType: string, params: Readonly<Record<string, unknown>>) => void;

let logger: EventLogger = () => {};

/** Every `logEvent` call goes to this function from now on. */
export function setEventLogger(nextLogger: EventLogger): void {
  logger = nextLogger;
}

export interface LoggerProps {
  readonly logEvent: EventLogger;
}

/** Adds `logEvent`; one that the parent passes wins. */
export function withLogger<P extends LoggerProps>(
  Component: ComponentType<P>,
): ComponentType<Omit<P, 'logEvent'> & Partial<LoggerProps>> {
  function WithLogger(props: Omit<P, 'logEvent'> & Partial<LoggerProps>) {
    const allProps = { logEvent: logger, ...props } as unknown as P;
    return <Component {...allProps} />;
  }
  WithLogger.displayName = Component.displayName ?? Component.name;
  return WithLogger;
}
