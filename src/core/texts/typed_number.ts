/** How every field reads a number that somebody has typed. */

/** With blanks or apostrophes between the thousands: "1 234", "1'234". */
const blankBetweenThousands = /(?<=\d)[\s'’](?=\d{3}(?!\d))/g;
/** Digits with at most one sign that begins the decimals; neither "1e3" nor "0x10". */
const plainDecimal = /^[-+]?(\d+[.,]?\d*|[.,]\d+)$/;

/**
 * Reads a number as a person types it. A dot or a comma begins the decimals, whatever the phone's country: a driver who
 * types "405,50" never means 40,550. Such a sign stands between thousands only where it occurs twice, where the other
 * sign follows it, or in a text like "1,234" if it is the phone's own sign for thousands. Undefined for a text that is
 * no number: it must not become another one.
 */
export function readTypedNumber(text: string, groupSeparator: string): number | undefined {
  const typed = text.trim().replace(blankBetweenThousands, '');
  const signs = typed.match(/[.,]/g) ?? [];
  const [first = '', last = ''] = [signs[0], signs.at(-1)];
  const isGrouped = signs.length > 1 || (first === groupSeparator && /^[-+]?[1-9]\d{0,2}[.,]\d{3}$/.test(typed));
  const ungrouped = isGrouped ? withoutGroups(typed, first, first === last ? '' : last) : typed;
  // Adding 0 turns a typed "-0" into 0.
  return plainDecimal.test(ungrouped) ? Number(ungrouped.replace(',', '.')) + 0 : undefined;
}

/** Empty where the groups are not of three digits each. */
function withoutGroups(typed: string, groupSign: string, decimalSign: string): string {
  const [whole = '', decimals, ...more] = decimalSign ? typed.split(decimalSign) : [typed];
  const [head = '', ...groups] = whole.split(groupSign);
  const isSound = /^[-+]?\d{1,3}$/.test(head) && groups.every((group) => /^\d{3}$/.test(group)) && more.length === 0;
  return isSound ? `${head}${groups.join('')}.${decimals ?? ''}` : '';
}
