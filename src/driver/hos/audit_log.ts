/*
 * Names an audit log action, or gives a dash without one.
 */
import { DriverHosAuditLogActions } from '#driver/hos/audit_log_constants.ts';

export function auditLogAction(action: number): string {
  return DriverHosAuditLogActions[action]?.Name ?? '-';
}
