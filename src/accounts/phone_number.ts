/** "5550100123" reads "555-010-0123"; what isn't plain digits, or too few of them, stays as it is. */
export function formatPhoneNumber(phone: string): string {
  const groups = /^([0-9]*)([0-9]{3})([0-9]{3})([0-9]{4})$/.exec(phone)?.slice(1);
  return groups ? groups.filter(Boolean).join('-') : phone;
}
