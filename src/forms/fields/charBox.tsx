import type { ReactNode } from 'react';
import { StyleSheet, View, type TextStyle, type ViewStyle } from 'react-native';
import type { RenderCharOptions } from '../../../OvRNLibrary/src/common/inputs/OvTextHolderInput';
import { COMMON_COLOR } from '../../../OvRNLibrary/src/common/style/palette';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { GetCharWidth, type CharStyles } from '../fieldStyles';

export interface CharProps {
  /** Changes of single characters. */
  charStyles?: CharStyles;
  /** Of the places that need not be filled. */
  additionalPlaceholderColor?: string;
}

const LETTER = /[A-Z]/;

export const CURSOR = { backgroundColor: APP_COLOR.focusedCursor };

interface CharBoxOptions extends CharProps {
  textStyle: TextStyle;
  validCount: number;
  editable: boolean;
  boxStyle?: ViewStyle;
  /** The room between the characters, out of that of the field and that of the character. */
  spacing: (ofText: number, ofChar: number) => number;
}

/** One character of a number that the rider types into a pattern. */
export function drawCharBox(
  { curIndex, curChar, fontSize, cursor, isPlaceholder }: RenderCharOptions,
  { charStyles, additionalPlaceholderColor, textStyle, boxStyle, validCount, editable, spacing }: CharBoxOptions,
): ReactNode {
  const { charWidth, charStyle } = GetCharWidth({ curChar, fontSize, charStyles });
  const { placeholderColor, ...ownStyle } = charStyle;
  const beyond = curIndex >= validCount ? additionalPlaceholderColor : undefined;
  const emptyColor = placeholderColor ?? beyond ?? COMMON_COLOR.appPlaceholderText;
  const color = editable ? APP_COLOR.appText : APP_COLOR.appMoreLightText;
  const width = charWidth + spacing(textStyle.letterSpacing ?? 0, ownStyle.letterSpacing ?? 0);
  return (
    <View style={[{ width }, boxStyle]}>
      <StyledText
        style={[
          { fontSize, fontWeight: '400', fontVariant: ['tabular-nums'] },
          textStyle,
          { color: isPlaceholder ? emptyColor : color },
          ownStyle,
          isPlaceholder && LETTER.test(curChar) && styles.letter,
        ]}
      >
        {curChar}
      </StyledText>
      {cursor && <View style={styles.cursor}>{cursor}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  // Wider than the digit whose place it holds, it would touch its neighbours.
  letter: { transform: [{ scaleX: 0.86 }] },
  cursor: { position: 'absolute', left: 0, top: 0, bottom: 0, justifyContent: 'center' },
});
