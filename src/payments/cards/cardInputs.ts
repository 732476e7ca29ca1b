/** What a card is asked for, in the order in which it is typed. */
import {
  CARD_BIRTHDAY_MASK,
  CARD_BIRTHDAY_PLACEHOLDER,
  CARD_CVC_MASK,
  CARD_CVC_PLACEHOLDER,
  CARD_DATE_MASK,
  CARD_DATE_PLACEHOLDER,
  CARD_NUMBER_PLACEHOLDER,
} from '../../script-data/forms/CreditCardEditor';

export const KEYS = ['CARD_NUMBER', 'CARD_DATE', 'CARD_PASSWORD', 'CARD_BIRTHDAY_OR_CVC'] as const;

export type InputKey = (typeof KEYS)[number];

interface CardInput {
  /** Of its label among the texts on cards. */
  name: string;
  placeholder: string;
  placeholderName?: string;
  mask: string;
  /** With so many digits it takes no more. */
  count: number;
  /** So many digits may be missing: not every card has them. */
  tolerance: number;
  /** What browsers and phones may keep and fill in here. */
  filledIn: 'cc-number' | 'cc-exp' | 'cc-csc' | 'off';
}

const BIRTHDAY: CardInput = {
  name: 'BIRTHDAY',
  placeholder: CARD_BIRTHDAY_PLACEHOLDER,
  mask: CARD_BIRTHDAY_MASK,
  count: 8,
  tolerance: 0,
  filledIn: 'off',
};
const CVC: CardInput = {
  name: 'CVC',
  placeholder: CARD_CVC_PLACEHOLDER,
  mask: CARD_CVC_MASK,
  count: 4,
  tolerance: 1,
  filledIn: 'cc-csc',
};

export const cardInputs = (needCVC: boolean): Record<InputKey, CardInput> => ({
  CARD_NUMBER: {
    name: 'NUMBER',
    placeholder: CARD_NUMBER_PLACEHOLDER,
    mask: 'XXXX XXXX XXXX XXXX',
    count: 16,
    tolerance: 2,
    filledIn: 'cc-number',
  },
  CARD_DATE: {
    name: 'CARD_DATE',
    placeholder: CARD_DATE_PLACEHOLDER,
    mask: CARD_DATE_MASK,
    count: 4,
    tolerance: 0,
    filledIn: 'cc-exp',
  },
  // Nobody is asked for the last two digits.
  CARD_PASSWORD: {
    name: 'PASSWORD',
    placeholder: '●●✕✕',
    placeholderName: 'PASSWORD_PLACEHOLDER',
    mask: 'XXXX',
    count: 2,
    tolerance: 0,
    filledIn: 'off',
  },
  CARD_BIRTHDAY_OR_CVC: needCVC ? CVC : BIRTHDAY,
});

export const isCompleteEntry = ({ count, tolerance }: CardInput, value: string): boolean =>
  value.length >= count - tolerance;
