import { APP_COLOR } from '../../foundation/looks/colors';
import type { Dynamic, FunctionBlock, ScriptRecord, StyleRecord, Visibility } from '../../script/engine/types';
import { text } from '../vocabulary';

/** A field of a form. Fields without a key only show something. */
export interface FormField {
  title?: Dynamic<string>;
  key?: string;
  type:
    | 'ButtonField'
    | 'DropdownMenuField'
    | 'DynamicComponent'
    | 'EmailEditField'
    | 'MaskTextEditField'
    | 'PhoneNumberEdit'
    | 'SliderSelectButton'
    | 'TextEditField'
    | 'TextField';
  props?: ScriptRecord;
}

/** The fields of a row stand side by side. */
export interface FormRow {
  viewStyle?: StyleRecord;
  visibility?: Visibility;
  fields: FormField[];
}

export interface FormScript {
  analyticsKey: string;
  style?: StyleRecord;
  contentContainerStyle?: StyleRecord;
  mainTitle?: { style?: StyleRecord; text?: Dynamic<string> };
  description?: { style?: StyleRecord; text?: Dynamic<string> };
  formField: {
    datas: FormRow[];
    extentionProps: {
      /** Whether each field is valid at first. Only the keys named here are collected and sent. */
      validateInputs: Record<string, boolean>;
      state?: { focusedKey?: string };
      lastInputKey?: string;
      onFocused?: Record<string, string>;
    };
  };
  /** Without an action the collected values go to whoever opened the form. */
  submitButton?: { title: Dynamic<string> } & FunctionBlock;
}

/** What a form says about a field that it places: where the focus goes next, and how the field fits into its row. */
export interface Placement {
  style?: StyleRecord;
  nextFieldKey?: string;
}

export const next = ({ nextFieldKey }: Placement) => ({ ...(nextFieldKey && { nextFieldKey }) });

/** The copy that the engine makes drops a member with this text, so a default below it no longer applies. */
export const NOT_SET = 'undefined';

export const INSET = { paddingHorizontal: 16 };

export const numeric = { textInputProps: { keyboardType: 'numeric' } };

export const digits = (letterSpacing: number) => ({ fontFamily: 'Roboto', fontSize: 20, letterSpacing });

export const allInvalid = (...keys: string[]) => Object.fromEntries(keys.map((key) => [key, false]));

export const formText = (path: string) => text(`SCRIPT_TEXT^FormFields^${path}`);

export const OK_BUTTON = { title: formText('PersonalInputView^submitButton^title') };

/** A row with some space above it. */
export const below = (marginTop: number, ...fields: FormField[]): FormRow => ({ viewStyle: { marginTop }, fields });

const { GREEN, GREY } = APP_COLOR.KIVOTER;

/** The look of every form field. The key `focusd` is spelled so. */
export const fieldStyle = {
  title: {
    default: { height: 20, fontSize: 16, color: GREY[800], fontWeight: '600' },
    focusd: { color: GREEN[200] },
  },
  text: {
    default: { fontSize: 24, color: APP_COLOR.appText, fontWeight: '600' },
    focusd: { color: APP_COLOR.appText },
  },
  border: {
    default: {
      height: 56,
      borderBottomWidth: 2,
      borderBottomColor: APP_COLOR.lightBorder,
      flexDirection: 'row',
      justifyContent: 'flex-start',
      alignItems: 'center',
    },
    focusd: { borderBottomColor: GREEN[200] },
  },
};
