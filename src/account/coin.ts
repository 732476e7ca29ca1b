import { Platform } from 'react-native';
import { APP_IMAGES } from '../foundation/looks/images';
import { ScaleSize } from '../foundation/looks/styles';

/**
 * The picture of a coin inside a text, where the letter "C" stands for credit. Browsers place a picture there
 * by its alignment as well.
 */
export function coinPicture(size: number, phone: object, browser?: object): string {
  const style = JSON.stringify(Platform.OS === 'web' ? { verticalAlign: 'middle', ...browser } : phone);
  return `[@IMAGE=${ScaleSize(size)}@JSON=${style}~${String(APP_IMAGES.INVITE_CREDIT)}]`;
}
