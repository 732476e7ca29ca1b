/*
 * Draws a column of text inputs and writes what their callbacks receive into the shared list of
 * events through `logged`. The masked inputs all come from one table and one loop, with two ways
 * of drawing a character that share `letter`; the other inputs are written out one by one. No
 * typed text is kept in the page's state. The one handle the page holds is a ref, through which a
 * button sets a text from outside.
 */
import { useRef } from 'react';
import { Text, View, type TextStyle } from 'react-native';
import { AutoGrowTextInput } from '../../../../OvRNLibrary/src/common/kept/AutoGrowTextInput';
import {
  OvTextHolderInput,
  type OvTextHolderInputProps,
  type RenderCharOptions,
} from '../../../../OvRNLibrary/src/common/inputs/OvTextHolderInput';
import { OvTextInput } from '../../../../OvRNLibrary/src/common/inputs/OvTextInput';
import { ShowTextInput } from '../../../../OvRNLibrary/src/common/kept/ShowTextInput';
import { logged } from './events';
import { Example } from './Example';
import { Press } from './Press';

/**
 * The growing input lays `padding: 0` over this, so a change of padding here reaches only the
 * other inputs that use it.
 */
const box = { borderWidth: 1, borderColor: '#C8CFDC', borderRadius: 8, padding: 10, fontSize: 16 } as const;
/**
 * With its margins a box takes 3 + 40 + 3 = 46 of width, so a code of six needs 276 in one row.
 */
const code = { width: 40, height: 52, margin: 3, borderRadius: 8, borderWidth: 1, borderColor: '#C8CFDC' } as const;

/**
 * The cursor is placed absolutely and takes no room, so the character stays centred whether a
 * cursor is there or not. `letter` is declared further down, which works because it is called only
 * while drawing, after the module has run.
 */
const inBox = ({ curChar, cursor, isPlaceholder }: RenderCharOptions) => (
  <View style={[code, { alignItems: 'center', justifyContent: 'center' }]}>
    {cursor && <View style={{ position: 'absolute', left: 8 }}>{cursor}</View>}
    <Text style={letter(isPlaceholder)}>{curChar}</Text>
  </View>
);

/**
 * Here the cursor stands in the row before its character and takes up width. There is no fixed
 * width, so characters sit as close as in plain text, and `minWidth` keeps a place open for an
 * empty one.
 */
const inLine = ({ curChar, cursor, isPlaceholder }: RenderCharOptions) => (
  <View style={{ flexDirection: 'row', alignItems: 'center', minWidth: 8, height: 32 }}>
    {cursor}
    <Text style={letter(isPlaceholder)}>{curChar}</Text>
  </View>
);

const letter = (isPlaceholder: boolean): TextStyle => ({
  fontFamily: 'Pretendard',
  fontSize: 22,
  color: isPlaceholder ? '#A9AFB3' : '#161D24',
});

/**
 * A title is also the React key, the label for accessibility and the start of each logged name, so
 * titles must differ. Where a placeholder is given it has one character per X and none for
 * separators: MMYY has four for the four X of `XX / XX`. The props are spread after `style` and
 * before the handlers, so a row can replace the style but not the logging.
 */
const MASKED: { title: string; props: OvTextHolderInputProps }[] = [
  { title: 'Code of six', props: { inputMask: 'XXXXXX', placeholder: '      ', renderCharFn: inBox } },
  { title: 'Expiry date', props: { inputMask: 'XX / XX', placeholder: 'MMYY', value: '123', renderCharFn: inLine } },
  {
    title: 'From the right',
    props: { inputMask: 'XXX', placeholder: '000', reverse: true, value: '5', renderCharFn: inLine },
  },
  { title: 'Default boxes, hidden', props: { inputMask: 'XXXX', maxInputCount: 4, isPasscode: true } },
  {
    title: 'A whole placeholder text',
    props: {
      inputMask: 'XXX-XXXX-XXXX',
      placeholder: '           ',
      placeholderText: 'Phone number',
      renderCharFn: inLine,
    },
  },
];

export function InputsPage() {
  // Empty until the input is mounted, hence the `?.` in the button that calls `setValue`.
  const replaced = useRef<OvTextInput>(null);
  return (
    <>
      {MASKED.map(({ title, props }) => (
        <Example key={title} title={title}>
          <OvTextHolderInput
            style={{ minHeight: 44 }}
            {...props}
            textInputProps={{ keyboardType: 'number-pad', 'aria-label': title }}
            onChangeText={logged(`${title}: onChangeText`)}
            onBackspace={logged(`${title}: onBackspace`)}
            onEnter={() => logged(`${title}: onEnter`)()}
          />
        </Example>
      ))}
      <Example title="Text input whose handler answers in capitals">
        <OvTextInput
          ref={replaced}
          aria-label="Capitals"
          placeholder="Type something"
          style={box}
          onChangeText={(text) => {
            // Logged before the change of case: for `kivo` the list shows "kivo" while the handler
            // returns `KIVO`.
            logged('onChangeText')(text);
            return text.toUpperCase();
          }}
          onBackspace={logged('onBackspace')}
          onEnter={() => logged('onEnter')()}
        />
        <Press actions={{ "setValue('kivo')": () => replaced.current?.setValue('kivo') }} />
      </Example>
      <Example title="Not editable">
        <OvTextInput aria-label="Fixed" editable={false} defaultValue="010-1234-5678" style={[box, { color: 'red' }]} />
      </Example>
      <Example title="Bordered row">
        {ShowTextInput({ placeHolder: 'Nickname', onChangeTextFn: logged('onChangeTextFn') })}
      </Example>
      <Example title="Growing by lines">
        <AutoGrowTextInput
          textInputStyle={[box, { padding: 0 }]}
          textInputProps={{ 'aria-label': 'Growing' }}
          maxComposerHeight={88}
          onInputSizeChanged={logged('onInputSizeChanged')}
        />
      </Example>
    </>
  );
}
