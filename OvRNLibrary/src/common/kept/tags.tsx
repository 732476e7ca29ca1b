/*
 * Draws texts as rounded chips, one alone or a wrapping row of them. `renderTagView` makes a `Tag`
 * for each text and binds its callbacks to the position in the list. An editable `Tag` becomes
 * touchable and gets a cross for deleting. Being selected changes none of the chip's styles; it is
 * passed to the touchable as `aria-selected`.
 */
import type { ReactNode } from 'react';
import { Animated, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { isSameNumber, isValidArray } from '../../../../src/foundation/values';
import { ButtonPress } from '../base/press';
import { Touchable } from '../base/Touchable';
import { COMMON_COLOR } from '../style/palette';
import { appDefaultText, appMini1Icon } from '../style/textStyles';
import { RenderVectorIcon } from '../text/icons';
import { ownText } from '../text/ownTexts';
import { StyledText } from '../text/StyledText';

type TagProps = {
  tagText?: string;
  color?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Only an editable chip takes touches. */
  editable?: boolean;
  selected?: boolean;
  child?: ReactNode;
  onSelectFn?: () => void;
  onDeleteFn?: () => void;
};

/**
 * `style` and `textStyle` come last in their arrays, so they win over `color` and the built-in
 * looks. `child` stands between the text and the cross.
 */
export function Tag(props: TagProps) {
  const { tagText = '', color, style, textStyle, editable = false, selected, child, onSelectFn, onDeleteFn } = props;
  const chip = (
    <Animated.View style={[styles.chip, { backgroundColor: color ?? COMMON_COLOR.categoryTagColor }, style]}>
      <StyledText
        style={[
          appDefaultText,
          styles.text,
          { color: COMMON_COLOR.categoryTagTextColor },
          editable && styles.besideCross,
          textStyle,
        ]}
      >
        {tagText.trim()}
      </StyledText>
      {child}
      {editable && (
        <View style={styles.delete}>
          <Touchable
            role="button"
            aria-label={ownText('DELETE')}
            onPress={(event) => {
              // The cross lies inside the touchable chip. Without this, a press on it could also
              // reach the chip and select what is being deleted.
              event.stopPropagation();
              ButtonPress(onDeleteFn);
            }}
            style={styles.cross}
          >
            {RenderVectorIcon({
              vectorIconNames: { materialIconName: 'close' },
              iconStyle: [appMini1Icon, { marginLeft: 1, color: `${COMMON_COLOR.buttonCancel}AA` }],
            })}
          </Touchable>
        </View>
      )}
    </Animated.View>
  );
  // Without the touchable around it, a plain chip never calls `onSelectFn`.
  if (!editable) return chip;
  return (
    <Touchable aria-selected={selected} onPress={() => ButtonPress(onSelectFn)}>
      {chip}
    </Touchable>
  );
}

type TagListOptions = {
  tagList?: readonly string[];
  editable?: boolean;
  style?: StyleProp<ViewStyle>;
  tagStyle?: StyleProp<ViewStyle>;
  tagTextStyle?: StyleProp<TextStyle>;
  /**
   * Compared with the position in `tagList`, not with the text.
   */
  selectedIndex?: number | string;
  onSelectFn?: (index: number) => void;
  onDeleteFn?: (index: number) => void;
};

/** A row of rounded chips that goes on in further lines. */
export function renderTagView(options: TagListOptions): ReactNode {
  const { tagList = [], editable = false, style, tagStyle, tagTextStyle, selectedIndex } = options;
  // Not even the row is drawn here, so its margin takes no space.
  if (!isValidArray(tagList)) return null;
  // The keys join text and position, so two equal texts 'a' at 0 and 1 become `tag_a0` and
  // `tag_a1`. Removing a chip shifts the later positions, and those chips are mounted anew.
  return (
    <View style={[styles.row, style]}>
      {tagList.map((text, index) => (
        <Tag
          key={`tag_${text}${index}`}
          tagText={text}
          style={tagStyle}
          textStyle={tagTextStyle}
          editable={editable}
          selected={isSameNumber(selectedIndex, index)}
          onSelectFn={() => options.onSelectFn?.(index)}
          onDeleteFn={() => options.onDeleteFn?.(index)}
        />
      ))}
    </View>
  );
}

/**
 * A radius of 16 is half the height of 32, which makes the ends fully round. `besideCross` must
 * follow `text` in the style array to cut the right margin from 14 to 4 next to the cross.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', marginBottom: 2 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: 32,
    margin: 4,
    borderRadius: 16,
  },
  text: { marginHorizontal: 14 },
  besideCross: { marginRight: 4 },
  delete: { marginRight: 4 },
  cross: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center' },
});
