import { Platform } from 'react-native';
import { APP_IMAGES } from '../../foundation/looks/images';
import { ScaleSize } from '../../foundation/looks/styles';
import { isValidString } from '../../foundation/values';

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
  // Inside a text phones lift a picture by its margin, browsers place it by its alignment.
  const style = JSON.stringify(
    Platform.OS === 'web' ? { verticalAlign: 'middle' } : { marginBottom: size - 4, marginTop: 0 },
  );
  const coin = ` [@IMAGE=${ScaleSize(size)}@JSON=${style}~${String(APP_IMAGES.INVITE_CREDIT)}]`;
  let left = most;
  return text.replaceAll('C', (letter, place: number) => (place >= from && left-- > 0 ? coin : letter));
}
