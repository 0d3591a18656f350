/** A remark that is offered with a change of duty status; one without a key is shown as it is written. */
export interface SuggestedRemark {
  /**
   * The type asks for it even where there is no translation; asWritten fills it in for those
   * remarks.
   */
  readonly translationKey: string;
  /**
   * In the customers' lists this text must stay as it is to the character: 'Meal Break ' with its
   * closing blank and 'Meal Break' are two different remarks to a report that counts by text.
   */
  readonly remark: string;
}

/**
 * The list for a driver with neither customer's feature. Each entry has its own key beside the
 * English text, so a new remark here needs a translation as well.
 */
export const NONEXPORTABLE_SUGGESTED_REMARKS: readonly SuggestedRemark[] = [
  { translationKey: 'remark-break', remark: 'Break' },
  { translationKey: 'remark-pre-trip-inspection', remark: 'Pre-Trip Inspection' },
  { translationKey: 'remark-post-trip-inspection', remark: 'Post-Trip Inspection' },
  { translationKey: 'remark-waiting', remark: 'Waiting' },
  { translationKey: 'remark-loading', remark: 'Loading' },
  { translationKey: 'remark-unloading', remark: 'Unloading' },
  { translationKey: 'remark-meal', remark: 'Meal' },
  { translationKey: 'remark-drop-and-hook', remark: 'Drop & Hook' },
  { translationKey: 'remark-fuel', remark: 'Fuel' },
  { translationKey: 'remark-lunch', remark: 'Lunch' },
  { translationKey: 'remark-shop', remark: 'Shop' },
  { translationKey: 'remark-delivery', remark: 'Delivery' },
  { translationKey: 'remark-misattributed-duty-status-time', remark: 'Misattributed Duty Status Time' },
];

// Two customers have lists of their own. Their reports count remarks by the exact text, odd blanks included.

export const NONEXPORTABLE_OSTREL_SUGGESTED_REMARKS = asWritten([
  'Pre Trip Inspection',
  'Post Trip Inspection',
  'Delivery',
  'Pick Up',
  'Drop',
  'Hook',
  'Rest Break',
  'Meal Break ',
  'OFF DUTY',
  'Acct Delay - Dispatch',
  'Acct Delay - Shop Delay',
  'Acct Delay - Wait Load ',
  'Acct Delay - Blocked',
  'Road Delay -  Accident',
  'Road Delay - Breakdown ',
  'Road Delay - Law',
  'C-Layover',
  'C-Personal Use',
  'J-AFTER UNL',
  'J-B4 UNLOAD',
  'J-BATHROOM',
  'J-BLOCKED',
  'J-DISPATCH\u00a0',
  'J-EQUIP',
  'J-Fueling',
  'J-JOCKEY',
  'J-LAW',
  'J-MANAGEMENT',
  'J-MEAL',
  'J-NO HELP',
  'J-NO READY',
  'J-SHOPDELAY',
  'J-SHOPSTWRD',
  'J-SPOT',
  'J-TRL IN DR',
  'J-WAITING',
  'Yard Move',
]);

/**
 * Each group gets its prefix before it is wrapped: 'Scale [SCALE]' becomes 'T-Scale [SCALE]', and
 * 'Meeting [30]' becomes 'GR-Meeting [30]'. The code in brackets does not identify a reason by
 * itself, since [16] stands in both 'T-HOS Break [16]' and 'GR-Waiting on Perishable [16]'.
 */
export const NONEXPORTABLE_QUIMBLY_SUGGESTED_REMARKS = [
  // The letters name the division.
  ...asWritten(
    [
      'Load not ready [LDNOTRDY]',
      'Pre-Trip Repair [PREREPAR]',
      'Nature Break [NATBRK]',
      'Scale [SCALE]',
      'Law Enforcement - DOT [LAW]',
      'Breakdown [BRKDN]',
      'Post Trip Repair [PSTREPAR]',
      'Equipment [EQUIP]',
      'Meal Break [MEAL]',
      'Ferry [FRYDLY]',
      'HOS Break [16]',
    ].map((reason) => `T-${reason}`),
  ),
  ...asWritten(
    [
      'HOS Break [1]',
      'Mechanical Breakdown [22]',
      'Waiting on Grocery [15]',
      'Waiting on Perishable [16]',
      'Waiting on Dispatch [17]',
      'Waiting-Equipment [6]',
      'Administration [98]',
      'Meeting [30]',
      'Computer [28]',
      'Waiting to Fuel [20]',
      'YMS [45]',
      'DOT Inspection [31]',
      'Drug Test [26]',
      'Waiting on Load [47]',
      'Hours of Service [37]',
      'Driver Accident [25]',
      'Hauling Trailers [40]',
      'Home Terminal Delay [52]',
      'Road Test [33]',
    ].map((reason) => `GR-${reason}`),
  ),
];

/** A driver for whom both customers' features are on gets the first one's list. */
export function getSuggestedRemarks(hasOstrelRemarks: boolean, hasQuimblyRemarks: boolean): readonly SuggestedRemark[] {
  // The lists are built once, when the module loads, so the same flags give the same array each
  // time and a comparison by reference holds.
  if (hasOstrelRemarks) return NONEXPORTABLE_OSTREL_SUGGESTED_REMARKS;
  if (hasQuimblyRemarks) return NONEXPORTABLE_QUIMBLY_SUGGESTED_REMARKS;
  return NONEXPORTABLE_SUGGESTED_REMARKS;
}

/**
 * This has to remain a function declaration. The lists above call it while the module loads, which
 * works because declarations are hoisted; a const arrow function in this place would throw there.
 */
function asWritten(remarks: readonly string[]): readonly SuggestedRemark[] {
  // No trimming or joining of blanks here, or the odd spacing in the lists would be lost.
  return remarks.map((remark) => ({ translationKey: '', remark }));
}
