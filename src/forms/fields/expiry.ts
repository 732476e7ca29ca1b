import { CARD_DATE_PLACEHOLDER } from '../../script-data/forms/CreditCardEditor';

/** Browsers fill in the whole year of a card, and riders paste it so. The card asks for its last two digits. */
const readExpiry = (text: string): string => {
  const [, month, year] = /^\D*(\d{1,2})\D+(?:20)?(\d\d)\D*$/.exec(text) ?? /^(\d\d)20(\d\d)$/.exec(text) ?? [];
  return month && year ? month.padStart(2, '0') + year : text;
};

export const readerFor = (placeholder?: string) => (placeholder === CARD_DATE_PLACEHOLDER ? readExpiry : undefined);
