import { useCallback, useEffect, useRef } from 'react';

/** One function for the component's whole life that calls the handler of the latest render: what takes it is not redrawn. */
export function useLatestCallback<Args extends unknown[], R>(handler: (...args: Args) => R): (...args: Args) => R {
  const latest = useRef(handler);
  useEffect(() => {
    latest.current = handler;
  });
  return useCallback((...args: Args) => latest.current(...args), []);
}
