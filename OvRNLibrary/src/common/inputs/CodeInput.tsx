import { useEffect, useRef, type Ref } from 'react';
import { Keyboard, Platform, StyleSheet, View } from 'react-native';
import { APP_COLOR } from '../../../../src/foundation/looks/colors';
import { steadyTime } from '../../../../src/foundation/steadyClock';
import { GetScreenSize } from '../style/screen';
import { StyledText } from '../text/StyledText';
import { OvTextHolderInput, type OvTextHolderInputProps, type RenderCharOptions } from './OvTextHolderInput';

/** A phone's width is shared by eight boxes; a wide window keeps that size. */
const WIDEST = 480;

export const codeBoxWidth = (): number => Math.ceil(Math.min(GetScreenSize().width, WIDEST) / 8);

type CodeInputProps = {
  ref?: Ref<OvTextHolderInput>;
  /** Number of characters. */
  count: number;
  label: string;
  fontSize?: number;
  editable?: boolean;
  autoFocus?: boolean;
  onChangeText: (text: string) => unknown;
  readText?: OvTextHolderInputProps['readText'];
  textInputProps?: OvTextHolderInputProps['textInputProps'];
};

/** By then also a slow phone has changed the keyboard of the page before for the one of this page. */
const SETTLING = 1000;

/** The back key closes Android's keyboard and leaves the field its focus. A page that is covered keeps off the one above it. */
function useFocusWithKeyboard() {
  const focusedAt = useRef<number>(undefined);
  useEffect(() => {
    if (Platform.OS !== 'android') return undefined;
    let timer: ReturnType<typeof setTimeout>;
    const release = () => {
      if (focusedAt.current !== undefined && !Keyboard.isVisible()) Keyboard.dismiss();
    };
    const listener = Keyboard.addListener('keyboardDidHide', () => {
      clearTimeout(timer);
      timer = setTimeout(release, (focusedAt.current ?? 0) + SETTLING - steadyTime());
    });
    return () => {
      clearTimeout(timer);
      listener.remove();
    };
  }, []);
  return {
    onFocus: () => {
      focusedAt.current = steadyTime();
    },
    onBlur: () => {
      focusedAt.current = undefined;
    },
  };
}

/** A row of boxes for a short code, of digits unless its input says otherwise. */
export function CodeInput({ ref, count, label, fontSize = 22, editable = true, ...input }: CodeInputProps) {
  const focus = useFocusWithKeyboard();
  const width = codeBoxWidth();
  const dot = { width: width / 3, height: width / 3, borderRadius: width / 6 };
  const renderBox = ({ curChar, cursor, isPlaceholder }: RenderCharOptions) => {
    const color = isPlaceholder || !editable ? APP_COLOR.appPlaceholderText : APP_COLOR.appText;
    return (
      <View style={[styles.box, { width, height: width * 1.25 }, cursor ? styles.current : styles.other]}>
        {cursor ? (
          <View style={[styles.dot, dot]} />
        ) : (
          <StyledText style={{ fontSize, color, fontWeight: '400' }}>{curChar}</StyledText>
        )}
      </View>
    );
  };
  return (
    <OvTextHolderInput
      ref={ref}
      inputMask={'X'.repeat(count)}
      placeholder={' '.repeat(count)}
      editable={editable}
      autoFocus={input.autoFocus}
      style={styles.row}
      renderCharFn={renderBox}
      onChangeText={input.onChangeText}
      readText={input.readText}
      {...focus}
      textInputProps={{ keyboardType: 'numeric', 'aria-label': label, ...input.textInputProps }}
    />
  );
}

const styles = StyleSheet.create({
  row: { justifyContent: 'space-between' },
  box: { alignItems: 'center', justifyContent: 'center', borderRadius: 4, backgroundColor: '#FFFFFF' },
  current: { borderWidth: 2, borderColor: APP_COLOR.focusedCursor },
  other: { borderWidth: StyleSheet.hairlineWidth, borderColor: APP_COLOR.normalBorder },
  dot: { backgroundColor: APP_COLOR.focusedCursor },
});
