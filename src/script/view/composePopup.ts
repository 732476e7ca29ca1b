import { APP_COLOR } from '../../foundation/looks/colors';
import { systemWeights } from '../../foundation/looks/styles';
import {
  CloneScript,
  isPlainRecord,
  isValidArray,
  isValidObject,
  isValidString,
  type AnyRecord,
} from '../../foundation/values';
import { MergeScript } from '../engine/copy';
import { ParseValueFromData } from '../engine/functions';
import type { ScriptNode } from '../engine/types';

const { GREY } = APP_COLOR.KIVOTER;

const HEADER_STYLE = { alignItems: 'center', marginTop: 24, marginBottom: 12 };
const ICON_STYLE = { fontSize: 48, marginBottom: 12, marginTop: -4 };
const IMAGE_STYLE = { marginBottom: 20, marginTop: 8, resizeMode: 'cover' };
const TITLE_STYLE = { textAlign: 'center', fontSize: 18, lineHeight: 24, color: GREY[1100], ...systemWeights.bold };
const MESSAGE_STYLE = { textAlign: 'center', fontSize: 14, lineHeight: 22, marginBottom: 8, color: GREY[800] };

const styleOf = (part: unknown): AnyRecord | undefined => (isPlainRecord(part) ? part.style : undefined);

/**
 * Lays the content of a message popup into its template and gives the script nodes to draw, its buttons by themselves. A part
 * shows only when both have it. Neither of the two is changed.
 */
export function composePopup(template: AnyRecord, given: AnyRecord): { nodes: ScriptNode[]; buttons?: ScriptNode } {
  // The nodes take parts of the content along, and drawing writes into nodes.
  const content = CloneScript(given);
  /** A section of the template with the content filled in, when the content has something for it. */
  const section = (name: string): AnyRecord | undefined => {
    if (!isValidObject(template[name]) || !isValidObject(content[name])) return undefined;
    const holder = { section: CloneScript(template[name]) };
    ParseValueFromData({ script: holder, datas: content });
    return holder.section;
  };
  const styled = (base: AnyRecord, part: AnyRecord, name: string) => ({
    ...base,
    ...part.style,
    ...styleOf(content[name]),
  });

  const [icon, image, title, message, child] = ['icon', 'image', 'title', 'message', 'child'].map(section);
  const header: ScriptNode[] = [];
  if (icon) header.push({ component: 'Icon', props: icon.props, style: styled(ICON_STYLE, icon, 'icon') });
  if (image) header.push({ component: 'Image', props: image.props, style: styled(IMAGE_STYLE, image, 'image') });
  if (title) {
    const key = isValidString(content.titleKey) ? content.titleKey : 'title';
    const heading = { ...title, props: { role: 'heading', ...title.props } };
    header.push(textNode(key, heading, styled(TITLE_STYLE, title, 'title')));
  }

  const nodes: ScriptNode[] = [];
  if (header.length) nodes.push({ component: 'View', style: HEADER_STYLE, children: header });
  if (message) {
    const key = isValidString(content.messageKey) ? content.messageKey : 'message';
    nodes.push({ component: 'View', children: [textNode(key, message, styled(MESSAGE_STYLE, message, 'message'))] });
  }
  if (child) {
    const children = Array.isArray(child) ? child : [child];
    nodes.push({ component: 'View', style: { ...styleOf(child), ...styleOf(content.child) }, children });
  }
  return { nodes, buttons: composeButtons(template.buttons, content.buttons) };
}

const textNode = (key: string, { text, props }: AnyRecord, style: AnyRecord): ScriptNode => ({
  component: 'Text',
  key,
  text,
  props,
  style,
});

/** The renderer resolves what the slots read of the content. An empty place in the content leaves its slot empty. */
function composeButtons(template: AnyRecord | undefined, buttons: unknown): ScriptNode | undefined {
  const slots = template?.data;
  if (!isValidArray<AnyRecord>(slots) || !isValidArray(buttons)) return undefined;
  const filled = slots
    .map((slot, index) => ({ slot, button: buttons[index] }))
    .filter((place): place is { slot: AnyRecord; button: AnyRecord } => isPlainRecord(place.button));
  if (!filled.length) return undefined;
  const { buttonGap = 12, buttonHeight = 56, style } = template!;
  const isRow = style?.flexDirection === 'row';
  const children = filled.map(({ slot, button }, index) => {
    const props = CloneScript(slot.props) ?? {};
    MergeScript(props, button.props);
    return {
      component: 'Button',
      ...CloneScript(slot),
      ...button,
      props,
      style: {
        ...(isRow && { flex: 1 }),
        height: buttonHeight,
        [isRow ? 'marginRight' : 'marginBottom']: index < filled.length - 1 ? buttonGap : 0,
        ...button.style,
      },
    };
  });
  return {
    component: 'View',
    style: { alignItems: 'stretch', justifyContent: 'center', padding: 16, ...style },
    children,
  };
}
