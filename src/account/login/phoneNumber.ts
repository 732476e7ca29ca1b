/** A phone number as riders read it: groups of 3, 4 and 4 digits. */
export const groupedNumber = (digits: string): string =>
  [digits.slice(0, 3), digits.slice(3, 7), digits.slice(7, 11)].filter(Boolean).join('-');
