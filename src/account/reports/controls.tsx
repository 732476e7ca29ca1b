/** What the report forms are put together from. */
import type { ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { OvTextInput } from '../../../OvRNLibrary/src/common/inputs/OvTextInput';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { LoadImageFromPicker } from '../../foundation/looks/pictures';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { APP_TEXT } from '../../foundation/words/texts';
import { device } from '../../platform/device';
import { takePhoto } from '../takePhoto';

/**
 * The look follows isChosen for each role, while role settles what assistive technology is told.
 */
type ChoiceProps = {
  text: string;
  isChosen: boolean;
  onPress: () => void;
  /** One of several, any of several, or a way to something else. */
  role?: 'radio' | 'checkbox' | 'button';
  /**
   * Applied last, so it overrides the chosen and the plain look alike.
   */
  style?: StyleProp<ViewStyle>;
};

/**
 * A 'button' gets no aria-checked, since it leads elsewhere and has no checked state to announce.
 * It can still be coloured as chosen, as when a vehicle was scanned.
 */
export const Choice = ({ text, isChosen, onPress, role = 'radio', style }: ChoiceProps) => (
  <Touchable
    role={role}
    aria-checked={role === 'button' ? undefined : isChosen}
    onPress={() => ButtonPress(onPress)}
    style={[styles.choice, isChosen && styles.chosen, style]}
  >
    <StyledText style={[styles.label, isChosen && styles.chosenLabel, { fontSize: ScaleSize(14) }]}>{text}</StyledText>
  </Touchable>
);

/**
 * Children of type Choice share a row in equal widths, because each grows from a basis of 0
 * whatever the length of its text.
 */
export const Choices = ({ children }: { children: ReactNode }) => <View style={styles.choices}>{children}</View>;

/**
 * Side of a square tile in the strip. The camera tile uses the same style, so it lines up with the
 * photos.
 */
const PHOTO = 80;

/** An emulator has no camera. */
const newPhoto = () => (device.isEmulator ? LoadImageFromPicker({ maxFiles: 1 }) : takePhoto());

/** The paths are changed in place. */
export const PhotoStrip = ({ paths, onChanged }: { paths: string[]; onChanged: () => void }) => {
  // When no photo comes back, the list stays untouched and onChanged is not called. Otherwise the
  // path goes to the end of the caller's own array. That array keeps its identity, so onChanged
  // has to force a redraw: a comparison of old and new value would find no difference.
  const add = async () => {
    const photo = await newPhoto();
    if (!photo) return;
    paths.push(photo.path);
    onChanged();
  };
  // Paths must be distinct, as each serves both as the React key and as the means to find the
  // photo. With ['a', 'b', 'c'], removing 'b' finds index 1 and leaves ['a', 'c'] in the same
  // array.
  const remove = (path: string) => {
    paths.splice(paths.indexOf(path), 1);
    onChanged();
  };
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.photos}>
      <Touchable
        role="button"
        aria-label={APP_TEXT('APP_COMMON', 'BUTTON', 'TAKE_PHOTO')}
        onPress={() => ButtonPress(() => void add())}
        style={[styles.photo, styles.add]}
      >
        {RenderVectorIcon({
          vectorIconNames: { simpleLineIconName: 'camera' },
          iconSize: 28,
          iconStyle: { color: APP_COLOR.appLightText },
        })}
      </Touchable>
      {paths.map((path) => (
        <View key={path}>
          <Image source={{ uri: path }} style={styles.photo} />
          <Touchable
            role="button"
            aria-label={APP_TEXT('APP_COMMON', 'BUTTON', 'DELETE')}
            hitSlop={8}
            onPress={() => ButtonPress(() => remove(path))}
            style={styles.badge}
          >
            {RenderVectorIcon({
              vectorIconNames: { customIconName: 'close' },
              iconSize: 10,
              iconStyle: { color: APP_COLOR.appWhite },
            })}
          </Touchable>
        </View>
      ))}
    </ScrollView>
  );
};

/**
 * Caps the input and stands in the counter, so the limit shown is the one enforced.
 */
const LONGEST_REASON = 120;

/**
 * The component keeps no text of its own: text comes from the owner, and edits go back through
 * onChangeText.
 */
type ReasonProps = {
  title?: string;
  text: string;
  placeholder: string;
  onChangeText: (text: string) => void;
  onFocus: () => void;
};

/**
 * Since text is passed as defaultValue, it only fills the input at the start, and typing does not
 * wait for the owner. The counter does depend on text, so the owner must draw this again after
 * each change: 'It stops' then reads '8 / 120'. The title is not drawn here but only names the
 * input for screen readers.
 */
export const Reason = ({ title, text, placeholder, onChangeText, onFocus }: ReasonProps) => (
  <View style={styles.reason}>
    <OvTextInput
      multiline
      aria-label={title}
      defaultValue={text}
      placeholder={placeholder}
      maxLength={LONGEST_REASON}
      onChangeText={onChangeText}
      onFocus={onFocus}
      style={[styles.reasonText, { fontSize: ScaleSize(14), lineHeight: ScaleSize(20) }]}
    />
    <StyledText
      style={[styles.counter, { fontSize: ScaleSize(12) }]}
    >{`${text.length} / ${LONGEST_REASON}`}</StyledText>
  </View>
);

/**
 * The badge sticks out 8 at the top and right of its photo. The strip's padding of 8 makes room
 * for that, and the gap of 16 leaves 8 between a badge and the next photo, so these numbers should
 * change together.
 */
const styles = StyleSheet.create({
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  choice: {
    flexGrow: 1,
    flexBasis: 0,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 8,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: APP_COLOR.KIVOTER.GREY[500],
    backgroundColor: APP_COLOR.appWhite,
  },
  chosen: { borderColor: APP_COLOR.KIVOTER.GREEN[300], backgroundColor: APP_COLOR.KIVOTER.GREEN[300] },
  label: { textAlign: 'center', color: APP_COLOR.appDarkText },
  chosenLabel: { color: APP_COLOR.appWhite, ...systemWeights.bold },
  // The badges reach beyond the photos.
  photos: { gap: 16, paddingTop: 8, paddingRight: 8 },
  photo: { width: PHOTO, height: PHOTO, borderRadius: 8, backgroundColor: APP_COLOR.placeholderBackground },
  add: { alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    top: -8,
    right: -8,
    width: 24,
    height: 24,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: APP_COLOR.blackButton,
  },
  reason: { borderRadius: 8, borderWidth: 1, borderColor: APP_COLOR.KIVOTER.GREY[500], padding: 12 },
  reasonText: { minHeight: 96, textAlignVertical: 'top', color: APP_COLOR.appText },
  counter: { alignSelf: 'flex-end', color: APP_COLOR.appLightText },
});
