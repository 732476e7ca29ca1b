import type { TextStyle, ViewStyle } from 'react-native';
import { APP_COLOR } from '../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../foundation/looks/styles';
import { isRecord, type AnyRecord } from '../foundation/values';
import { ConvertScriptStyle, GetScript } from '../script/engine/scripts';
import { IsFieldFocused } from './protocol';

const green = APP_COLOR.KIVOTER.GREEN[200];

/** For documents that say nothing about the look of fields. The key `focusd` is spelled as in the scripts. */
const PLAIN = {
  title: {
    default: { height: 20, fontSize: 16, ...systemWeights.semibold },
    focusd: { color: green },
  },
  text: {
    default: { fontSize: 24, ...systemWeights.semibold },
    focusd: { color: APP_COLOR.appText },
  },
  border: {
    default: {
      height: 56,
      borderBottomWidth: 2,
      flexDirection: 'row',
      justifyContent: 'flex-start',
      alignItems: 'center',
    },
    focusd: { borderBottomColor: green },
  },
};

type Field = Parameters<typeof IsFieldFocused>[0];

function styleOf(part: keyof typeof PLAIN, field: Field): AnyRecord {
  const script = GetScript('FormFields', `_fieldStyle^${part}`);
  const look = (state: 'default' | 'focusd') =>
    ConvertScriptStyle({ style: isRecord(script[state]) ? script[state] : PLAIN[part][state] });
  return { ...look('default'), ...(IsFieldFocused(field) && look('focusd')) };
}

export const GetFieldTitleStyle = (field: Field): TextStyle => styleOf('title', field);
export const GetFieldTextStyle = (field: Field): TextStyle => styleOf('text', field);
export const GetFieldBorderStyle = (field: Field): ViewStyle => styleOf('border', field);

/** Changes of single characters of a masked input; `default` is for all that have no entry of their own. */
export type CharStyles = Record<string, TextStyle & { charWidth?: number; placeholderColor?: string }>;

const NARROW: Record<string, number> = { ' ': 0.2, '-': 0.6, '.': 0.25, M: 0.85, D: 0.75 };
const DIGIT_WIDE = /[\d●XY/]/;

/** The room for one character of an input that is drawn character by character, and how that one looks. */
export function GetCharWidth({
  curChar,
  fontSize,
  charStyles = {},
}: {
  curChar: string;
  fontSize: number;
  charStyles?: CharStyles;
}): { charWidth: number; charStyle: Omit<CharStyles[string], 'charWidth'> } {
  const { charWidth, ...charStyle } = charStyles[curChar] ?? charStyles.default ?? {};
  const factor = NARROW[curChar] ?? (DIGIT_WIDE.test(curChar) ? 0.65 : 0.75);
  return { charWidth: charWidth ?? ScaleSize(factor * fontSize), charStyle };
}
