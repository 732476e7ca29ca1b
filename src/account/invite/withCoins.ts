import { isValidString } from '../../foundation/values';
import { coinPicture } from '../coin';

type Coins = {
  size: number;
  /** How many of the letters stand for credit. */
  most: number;
  /** Place of the first letter that may. */
  from?: number;
};

/** A text in which a capital "C" stands for credit, with the picture of a coin in its place. */
export function withCoins(text: unknown, { size, most, from = 0 }: Coins): string {
  if (!isValidString(text)) return '';
  const coin = ` ${coinPicture(size, { marginBottom: size - 4, marginTop: 0 })}`;
  let left = most;
  return text.replaceAll('C', (letter, place: number) => (place >= from && left-- > 0 ? coin : letter));
}
