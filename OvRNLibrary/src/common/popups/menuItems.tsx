/*
 * Builds the rows of a menu from plain item objects, and the ready-made cancel block. A row takes
 * its background from the item's content style and derives its bottom line from that colour.
 */
import { type ReactNode } from 'react';
import { processColor, StyleSheet, View, type ColorValue } from 'react-native';
import { COMMON_TEXT } from '../../../../src/foundation/words/kitTexts';
import { isValidNumber, isValidString } from '../../../../src/foundation/values';
import { ButtonPress } from '../base/press';
import { Touchable } from '../base/Touchable';
import { lightBottomBorder } from '../style/constants';
import { COMMON_COLOR } from '../style/palette';
import { appPopupMenuText } from '../style/textStyles';
import { StyledText } from '../text/StyledText';
import type { PopupMenuBlock, PopupMenuItem } from './menuPages';

/** The same colour with three quarters of its lightness. */
function darkened(color: ColorValue): ColorValue {
  const value = processColor(color);
  // Platform colours and unreadable ones do not become a number and are returned unchanged.
  if (!isValidNumber(value)) return color;
  // Red, green and blue sit in the lower three bytes; the mask also copes with negative numbers,
  // and alpha is dropped.
  const channels = [value >> 16, value >> 8, value].map((channel) => (channel & 255) / 255);
  const lightness = (Math.max(...channels) + Math.min(...channels)) / 2;
  const darker = lightness * 0.75;
  // The largest spread between channels possible at a lightness: 1 at one half, 0 at black and
  // white.
  const room = (light: number) => 1 - Math.abs(2 * light - 1);
  // Scaling the spread keeps hue and saturation: pure red goes from lightness 0.5 to 0.375 with
  // spread 0.75, giving rgb(191, 0, 0). White has no room, so 0 avoids the division and gives
  // rgb(191, 191, 191).
  const spread = room(lightness) > 0 ? room(darker) / room(lightness) : 0;
  const mixed = channels.map((channel) => Math.round((darker + (channel - lightness) * spread) * 255));
  return `rgb(${mixed.join(', ')})`;
}

/** One row of a menu. A press closes the menu first, so that a page opened by the row lies above what is left. */
export function RenderMenuItem(item: PopupMenuItem, index: number, close: () => void): ReactNode {
  const { text, child, onButtonPress, menuStyle, viewStyle, textStyle } = item;
  // Flattened first, since the style may be a nested array.
  const backgroundColor = StyleSheet.flatten(viewStyle)?.backgroundColor ?? COMMON_COLOR.appWhite;
  const press = () => {
    close();
    onButtonPress?.();
  };
  return (
    <Touchable
      // Rows have no identity beyond their place.
      key={`menu_${index}`}
      role="button"
      onPress={() => ButtonPress(press)}
      style={[
        styles.row,
        lightBottomBorder,
        { backgroundColor, borderBottomColor: darkened(backgroundColor) },
        menuStyle,
      ]}
    >
      <View style={[styles.content, viewStyle]}>
        {isValidString(text) ? (
          <StyledText fontScaling maxScaling={1.1} style={[appPopupMenuText, textStyle]}>
            {text}
          </StyledText>
        ) : (
          child
        )}
      </View>
    </Touchable>
  );
}

/** The usual last block: one red row that only closes the menu. */
export function cancelMenuItemBlock(options: PopupMenuItem = {}): PopupMenuBlock {
  // Given options override the label, and a colour in their textStyle wins over the red as it
  // comes later. An onButtonPress among them still runs after the close.
  return [
    {
      text: COMMON_TEXT('APP_COMMON', 'BUTTON', 'CANCEL'),
      ...options,
      viewStyle: options.viewStyle,
      textStyle: [{ color: COMMON_COLOR.appRed }, options.textStyle],
    },
  ];
}

const styles = StyleSheet.create({
  row: { width: '100%' },
  content: { height: 60, alignItems: 'center', justifyContent: 'center' },
});
