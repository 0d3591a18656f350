/** The tabs of a day's log, by the translation keys of their titles. */
export const TAB_LOG = 'hos-tab-log';
export const TAB_DOCUMENTS = 'hos-tab-documents';

export function getTabIndex(tab: string): 0 | 1 {
  return tab === TAB_DOCUMENTS ? 1 : 0;
}
