import { PureComponent, type ReactNode } from 'react';
import {
  PixelRatio,
  Platform,
  StyleSheet,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type TextInputSelectionChangeEvent,
  type TextStyle,
} from 'react-native';
import { scalingSettings, type ScalingProps } from '../text/textScale';

/** Stands in the input while it is empty. */
export const EMPTY_TEXT = '\u200B';

type ContentSize = { width: number; height: number };

export type AutoGrowTextInputProps = {
  text?: string;
  lineHeight?: number;
  initComposerHeight?: number;
  /** 0 for no cap. */
  maxComposerHeight?: number;
  multiline?: boolean;
  scrollEnabled?: boolean;
  textInputStyle?: StyleProp<TextStyle>;
  textInputAutoFocus?: boolean;
  keyboardAppearance?: TextInputProps['keyboardAppearance'];
  textInputProps?: TextInputProps & ScalingProps;
  onTextChanged?: (text: string) => void;
  onInputSizeChanged?: (contentSize: ContentSize, height: number) => void;
};

type State = { text: string; height: number; disabled: boolean; measured?: string };

const hasText = (text: string) => text !== '' && text !== EMPTY_TEXT;

/** An input that grows by whole lines. */
export class AutoGrowTextInput extends PureComponent<AutoGrowTextInputProps, State> {
  state: State = { text: this.props.text ?? '', height: this.props.initComposerHeight ?? 0, disabled: false };

  private input: TextInput | null = null;
  private contentSize: ContentSize = { width: 0, height: 0 };
  private cursor = this.state.text.length;

  getText = (): string => this.state.text;
  getContentSize = (): ContentSize => this.contentSize;
  getIsTypingDisabled = (): boolean => this.state.disabled;
  setIsTypingDisabled = (disabled: boolean): void => this.setState({ disabled });
  focus = (): void => this.input?.focus();
  isFocused = (): boolean => this.input?.isFocused() ?? false;
  clear = (): void => this.setState({ text: '' });

  private get fontScale(): number {
    const { fontScaling, maxScaling } = this.props.textInputProps ?? {};
    const scale = PixelRatio.getFontScale();
    return fontScaling === true && scale >= 1 && typeof maxScaling === 'number' ? Math.min(scale, maxScaling) : 1;
  }

  private get line(): number {
    return (this.props.lineHeight ?? 22) * this.fontScale;
  }

  private wholeLines(height: number): number {
    return Math.max(this.line, Math.round(height / this.line) * this.line);
  }

  private changeText = (typed: string): void => {
    if (this.state.disabled) return;
    const text = typed.replaceAll(EMPTY_TEXT, '');
    this.setState({ text });
    this.props.onTextChanged?.(text);
  };

  private changeSize = (size: ContentSize): void => {
    const { multiline = true, maxComposerHeight = 0, onInputSizeChanged } = this.props;
    const { text } = this.state;
    if (!multiline || (hasText(text) && size.width === 0)) return;
    this.contentSize = size;
    const whole = this.wholeLines(size.height);
    const height = maxComposerHeight > 0 ? Math.min(whole, maxComposerHeight * this.fontScale) : whole;
    if (height === this.state.height) return;
    // With the cursor in the middle, the height up to the cursor counts: a hidden copy measures it.
    const measured = this.cursor < text.length ? text.slice(0, this.cursor) : undefined;
    this.setState({ height, measured });
    if (measured === undefined) onInputSizeChanged?.(size, height);
  };

  /** A browser reports at least the height that the input has, so a text that got shorter is measured by hand. */
  componentDidUpdate(_props: AutoGrowTextInputProps, before: State): void {
    if (Platform.OS !== 'web' || before.text === this.state.text || !this.input) return;
    const node = this.input as unknown as HTMLTextAreaElement;
    const { height } = node.style;
    node.style.height = 'auto';
    const size = { width: node.scrollWidth, height: node.scrollHeight };
    node.style.height = height;
    this.changeSize(size);
  }

  private measurePart = ({ height }: ContentSize): void => {
    this.setState({ measured: undefined });
    this.props.onInputSizeChanged?.(this.contentSize, Math.ceil(height / this.line) * this.line - this.line);
  };

  render(): ReactNode {
    const { multiline = true, scrollEnabled = false, textInputStyle, textInputProps } = this.props;
    const { fontScaling, maxScaling, ...inputProps } = textInputProps ?? {};
    const { text, height, disabled, measured } = this.state;
    const shared: TextInputProps = {
      ...scalingSettings({ fontScaling, maxScaling }),
      multiline,
      scrollEnabled,
      // An empty text area is two lines high in a browser.
      ...(Platform.OS === 'web' && { rows: 1 }),
    };
    const lineHeight = this.props.lineHeight ?? 22;
    return (
      <View>
        <TextInput
          {...shared}
          ref={(input) => {
            this.input = input;
          }}
          value={text || EMPTY_TEXT}
          maxLength={disabled ? 0 : 10_000_000}
          editable={!disabled}
          blurOnSubmit={false}
          underlineColorAndroid="transparent"
          autoFocus={this.props.textInputAutoFocus}
          keyboardAppearance={this.props.keyboardAppearance ?? 'default'}
          onChangeText={this.changeText}
          onContentSizeChange={({ nativeEvent }) => this.changeSize(nativeEvent.contentSize)}
          onSelectionChange={({ nativeEvent }: TextInputSelectionChangeEvent) => {
            this.cursor = nativeEvent.selection.end;
          }}
          style={[{ lineHeight }, height > 0 && { height }, textInputStyle]}
          {...inputProps}
        />
        {measured !== undefined && (
          <TextInput
            {...shared}
            editable={false}
            value={measured || EMPTY_TEXT}
            onContentSizeChange={({ nativeEvent }) => this.measurePart(nativeEvent.contentSize)}
            style={[{ lineHeight }, textInputStyle, styles.hidden]}
          />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  hidden: { position: 'absolute', left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
});
