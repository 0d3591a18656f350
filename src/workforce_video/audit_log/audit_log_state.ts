/** A stream or a view that has been opened. */
export type AuditedPage = { readonly streamId: number } | { readonly viewUuid: string };

export interface WorkforceVideoAuditLogState {
  /**
   * An opened page without an entry yet. The entry names the page's cameras, and so waits for them: a link opens a page
   * before they have come.
   */
  readonly unreportedPage?: AuditedPage;
}

export const initialWorkforceVideoAuditLogState: WorkforceVideoAuditLogState = {};
