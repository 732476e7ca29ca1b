/*
 * Turns a form field into a list cell with the control that suits its type: a text input, a
 * picture gallery or a switch. The field object is the shared state: controls write into it with
 * `writeField` and then tell the owner through `onChangeValue`. Pictures and switches also redraw
 * the cell, while a text input keeps its own text. When `onFormFieldEdit` is given, the cell's
 * press goes there, and texts and picture buttons can no longer be edited in place.
 */
import { useReducer, type ReactNode } from 'react';
import { StyleSheet, View, type TextStyle } from 'react-native';
import { ScaleSize } from '../../../../src/foundation/looks/styles';
import { ShowSwitch } from '../buttons/switches';
import { OvTextInput } from '../inputs/OvTextInput';
import { ListCell } from '../lists/ListCell';
import { COMMON_COLOR } from '../style/palette';
import { DarkText, DefaultS, MoreThickText, PlaceholderText } from '../style/textStyles';
import { OvText } from '../text/OvText';
import { ShowCellTitle } from '../cells/cellContent';
import { imagesOf, writeField, type FormField } from './formField';
import { ImageButtons, ImageGallery, pickImages, type PressImage } from './ImageField';

export type FormFieldCellOptions = {
  /**
   * Changes are written into this object, and the same one goes to `onChangeValue`.
   */
  formType: FormField;
  cellPushable?: boolean;
  cellIndex?: number;
  /** After every change; a returned text takes the place of a typed one. */
  onChangeValue?: (cellIndex: number, field: FormField) => unknown;
  /** Takes over the cell's press; the field is then shown, and edited elsewhere. */
  onFormFieldEdit?: (field: FormField) => void;
  cellAccessoryView?: ReactNode;
  onPressImageFn?: PressImage;
};

/**
 * Must name the same kinds as the switch in `drawField`; a kind missing here draws no cell at all.
 */
const KINDS = ['SLTEXT', 'MLTEXT', 'IMAGE', 'SWITCH'];

/** A table cell that shows one field of a form and lets the rider change it. */
export function ShowFormFieldCell(options: FormFieldCellOptions): ReactNode {
  const { formType, cellIndex = 0 } = options;
  if (!KINDS.includes(formType.type)) return null;
  // The key gives another field or index a fresh cell, so that an input does not keep the text
  // typed for the previous one.
  return <FormFieldCell key={`${formType.key}${cellIndex}`} {...options} />;
}

function FormFieldCell(options: FormFieldCellOptions): ReactNode {
  const { formType: field, cellPushable = true, cellIndex = 0, onChangeValue, onFormFieldEdit } = options;
  // The field is not React state, so writing to it draws nothing by itself; counting up does.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  // Undefined means read-only. Both true and false allow editing, and only true marks the title.
  const editable = field.mandatory !== undefined;
  const tell = () => onChangeValue?.(cellIndex, field);
  const changed = () => {
    tell();
    redraw();
  };

  const press = () => {
    // The outside editor comes first, even for a read-only field. Without it a text field focuses
    // its input, and a field with no `ref` ignores the press.
    if (onFormFieldEdit) onFormFieldEdit(field);
    else if (field.type !== 'IMAGE') field.ref?.focus();
    else if (editable) pickImages(field, changed);
  };

  const mark = field.mandatory ? ` [@C=${COMMON_COLOR.appRed}~*]` : '';
  const thick = field.mandatory === true && field.type !== 'SWITCH';
  const title = ShowCellTitle(field.key + mark, [styles.title, thick && MoreThickText]);

  return (
    <ListCell
      // No button: it holds inputs, which nothing could reach inside one.
      role="none"
      focusable={false}
      disabled={!cellPushable}
      onPress={press}
      style={styles.cell}
    >
      <View style={styles.content}>{drawField()}</View>
      {options.cellAccessoryView}
    </ListCell>
  );

  // Function declarations are hoisted, so the return above can already call this one.
  function drawField(): ReactNode {
    switch (field.type) {
      case 'SLTEXT':
        return (
          <View style={styles.row}>
            {title}
            <View style={styles.lineBox}>{drawText(styles.lineText, false)}</View>
          </View>
        );
      case 'MLTEXT':
        return (
          <View style={{ paddingBottom: ScaleSize(8) }}>
            <View style={styles.titleRow}>{title}</View>
            <View style={styles.areaBox}>{drawText(styles.areaText, true)}</View>
          </View>
        );
      case 'IMAGE': {
        // An empty list must not reach `ImageGallery`, whose start index would be -1; the hint is
        // drawn in its place.
        const isEmpty = imagesOf(field).length === 0;
        return (
          <>
            <View style={[styles.row, styles.imageTitle]}>
              {title}
              <View style={styles.space} />
              {editable && <ImageButtons field={field} usable={cellPushable && !onFormFieldEdit} changed={changed} />}
            </View>
            {isEmpty ? drawHint(styles.imageHint) : <ImageGallery {...options} field={field} changed={changed} />}
          </>
        );
      }
      case 'SWITCH':
        return (
          <>
            <View style={[styles.row, styles.switchRow]}>
              {title}
              {ShowSwitch({
                value: field.value === true,
                accessibilityLabel: field.key,
                onValueChangeFn: (value) => {
                  writeField(field, { value });
                  changed();
                },
              })}
            </View>
            {drawHint(styles.switchHint)}
          </>
        );
      default:
        return null;
    }
  }

  function drawHint(style: TextStyle): ReactNode {
    return field.placeholder ? <OvText style={[PlaceholderText, style]}>{field.placeholder}</OvText> : null;
  }

  function drawText(textStyle: TextStyle, multiline: boolean): ReactNode {
    const style = [DefaultS, DarkText, textStyle];
    const hintColor = field.placeholderTextColor ?? COMMON_COLOR.appPlaceholderText;
    // A single line that is too long loses its middle, so both ends stay readable.
    const line = multiline ? {} : ({ numberOfLines: 1, ellipsizeMode: 'middle' } as const);
    // Anything but a string, such as a switch's boolean, counts as empty text.
    const value = typeof field.value === 'string' ? field.value : '';
    if (!editable) {
      return (
        <OvText {...line} style={style}>
          {value}
        </OvText>
      );
    }
    if (onFormFieldEdit) {
      return (
        <OvText {...line} style={[style, { color: hintColor }]}>
          {field.placeholder}
        </OvText>
      );
    }
    // `textInputProps` may replace the settings above it but not the two handlers below it, which
    // keep the field's `ref` and value up to date.
    return (
      <OvTextInput
        multiline={multiline}
        scrollEnabled={!multiline}
        defaultValue={value}
        placeholder={field.placeholder}
        placeholderTextColor={hintColor}
        autoCorrect={false}
        aria-label={field.key}
        style={style}
        {...field.textInputProps}
        setReference={(ref) => writeField(field, { ref })}
        onChangeText={(text) => {
          writeField(field, { value: text });
          // No redraw is needed, as the input already shows what was typed. The owner's answer is
          // returned so that it can replace the text.
          return tell();
        }}
      />
    );
  }
}

const styles = StyleSheet.create({
  cell: { flexDirection: 'row', alignItems: 'center' },
  content: { flex: 1 },
  title: { flexShrink: 0 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: ScaleSize(44) },
  space: { flexGrow: 1 },
  lineBox: { flexGrow: 1, flexShrink: 1, marginLeft: ScaleSize(16) },
  lineText: { letterSpacing: -0.32, textAlign: 'right', paddingVertical: 0, paddingRight: 0 },
  titleRow: { height: ScaleSize(44), flexDirection: 'row', alignItems: 'center' },
  areaBox: { marginLeft: ScaleSize(8), marginRight: -ScaleSize(4) },
  areaText: { letterSpacing: -0.32, textAlign: 'left', flexGrow: 1, paddingVertical: 0 },
  imageTitle: { height: ScaleSize(48) },
  imageHint: { marginLeft: ScaleSize(8), paddingBottom: 10 },
  switchRow: { justifyContent: 'space-between' },
  switchHint: { marginLeft: ScaleSize(8), marginVertical: 10 },
});
