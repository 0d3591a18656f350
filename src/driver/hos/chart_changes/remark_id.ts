/** The phone names a remark itself, so that it can be deleted before the backend has heard of it. */
export function makeRemarkId(): number {
  return Math.floor(Math.random() * Number.MAX_SAFE_INTEGER);
}
