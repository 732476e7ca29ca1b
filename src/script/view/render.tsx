import { createElement, type ReactNode } from 'react';
import type { ViewStyle } from 'react-native';
import { guarded } from '../../../OvRNLibrary/src/common/base/attempt';
import { DrawingGuard } from '../../../OvRNLibrary/src/common/base/DrawingGuard';
import { ForceUpdateComponent, type ForceUpdateProps } from '../../../OvRNLibrary/src/common/base/ForceUpdateComponent';
import { ShowColorButton, type ColorButtonProps } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { SoftShadow } from '../../../OvRNLibrary/src/common/style/SoftShadow';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES, isPackagedImage } from '../../foundation/looks/images';
import { SetInitializePoint } from '../../foundation/points';
import { GetItemPresenterStore, RegisterItemPresenter } from '../../foundation/refresh';
import { GetScriptData } from '../../foundation/scriptDocument';
import { SpokenName } from '../../foundation/words/texts';
import { absoluteFillObject } from '../../foundation/looks/styles';
import {
  CloneScript,
  isPlainRecord,
  isRecord,
  isValidArray,
  isValidFunction,
  isValidNumber,
  isValidObject,
  isValidString,
  type AnyRecord,
} from '../../foundation/values';
import { FindDynamicComponent } from '../engine/components';
import { SafeCloneObject } from '../engine/copy';
import { GetDynamicFunction, ParseValueFromData, type FunctionPropsHook } from '../engine/functions';
import { ConvertScriptStyle, ParseScriptFromData } from '../engine/scripts';
import { GetDynamicValue } from '../engine/values';
import { packagedAnimation } from './animations';
import { GetButtonStyleProps } from './controls';
import { CheckVisibility } from './visibility';

type Hook<Field extends string> = (
  request: { componentType?: string; key: string; datas: any } & Record<Field, any>,
) => any;

/** With these a host adjusts or draws single nodes of its script by their keys. */
export interface NodeHooks {
  getTextForKey?: Hook<'text'>;
  getPropsForKey?: Hook<'props'>;
  getStyleForKey?: Hook<'style'>;
  /** Draws the nodes whose component is "UserRender". */
  renderForKey?: (key: string) => ReactNode;
  getFunctionPropsForKey?: FunctionPropsHook;
}

export interface RenderRequest extends NodeHooks {
  /** The host: calls of `targetFunction` blocks go to it, and bound values that the data lack come from it. */
  target?: unknown;
  navigation?: any;
  /** A node that may be written to. Hosts take a fresh copy for each of their own drawings. */
  script: any;
  datas?: any;
  /** The place in a list; absent for a single node. */
  index?: number;
  defaultKey?: string;
  /** The node around this one. */
  parent?: AnyRecord;
}

/** What a refresh by key hands to a node. It stays until the next one. */
export interface NodeUpdate {
  children?: unknown;
  text?: unknown;
  nextStyle?: AnyRecord;
  nextProps?: AnyRecord;
  nextDatas?: unknown;
}

const DYNAMIC_COMPONENT = 'DynamicComponent';
/** They call their props as functions. */
const WITH_FUNCTION_PROPS = new Set([
  'Switch',
  'SwitchField',
  'CheckBox',
  'CheckBoxField',
  'TextInput',
  'TextHolderInput',
]);
/** They cannot hold a bare text. */
const PLAIN_VIEWS = new Set(['View', 'ScrollView', 'AnimatedView', 'Touchable']);

/** One node on the screen. It can be refreshed by its key, and code can wait until it is there. */
class DrawnNode extends ForceUpdateComponent<NodeUpdate, ForceUpdateProps<NodeUpdate> & { nodeKey: string }> {
  static componentName = DYNAMIC_COMPONENT;

  didMount = (): (() => void) => {
    const { nodeKey: itemKey } = this.props;
    const key = `${DYNAMIC_COMPONENT}_${itemKey}`;
    const remove = RegisterItemPresenter({ reference: this, itemKey, componentName: DYNAMIC_COMPONENT });
    // Whoever waits for the node runs now.
    guarded(key, SetInitializePoint, { key });
    return () => {
      remove();
      const successor = GetItemPresenterStore({ itemKey })?.getReference(DYNAMIC_COMPONENT);
      if (!successor) SetInitializePoint({ key, set: false });
    };
  };
}

const OWN_WAYS = new Set<unknown>(['Button', 'UserRender']);

/** Whether nodes of that component draw anything. A script may name some that only a later version of the app has. */
export const canDraw = (component: unknown): boolean =>
  OWN_WAYS.has(component) || Boolean(FindDynamicComponent(component));

/** Draws one node of a view script with everything below it. What the component table does not know draws nothing. */
export function RenderComponent(request: RenderRequest): ReactNode {
  const { script: node, datas, target, index, defaultKey } = request;
  if (!isPlainRecord(node)) return null;
  ParseValueFromData({
    script: node,
    datas,
    target,
    drawing: true,
    parseFunction: WITH_FUNCTION_PROPS.has(node.component),
  });

  const key = String(isValidObject(node.key) ? node.key : defaultKey);
  const identity = isValidNumber(index) ? `${key}_${index}` : key;
  const bound = boundNode(request, key);
  if (node.component === 'Button') {
    return <DrawingGuard key={identity}>{ShowColorButton(buttonProps(request, bound, identity))}</DrawingGuard>;
  }
  if (!canDraw(node.component) || (node.component === 'UserRender' && !request.renderForKey)) return null;
  const draw = (update?: NodeUpdate) => <DrawingGuard>{drawNode(request, bound, update)}</DrawingGuard>;
  return <DrawnNode key={identity} nodeKey={key} propsRender={draw} />;
}

interface BoundNode {
  key: string;
  text: any;
  props: AnyRecord;
  style: AnyRecord;
}

/** Text, props and style of a node after the host has had its say. */
function boundNode(request: RenderRequest, key: string): BoundNode {
  const { script: node, datas, getTextForKey, getPropsForKey, getStyleForKey } = request;
  const componentType = node.component;
  const about = { componentType, key, datas };
  const media = mediaProps(componentType, SafeCloneObject(node.props) ?? {});
  const scaled = ConvertScriptStyle({ style: node.style });
  return {
    key,
    text: getTextForKey ? getTextForKey({ ...about, text: node.text }) : node.text,
    props: (getPropsForKey ? getPropsForKey({ ...about, props: media }) : media) ?? {},
    style: (getStyleForKey ? getStyleForKey({ ...about, style: scaled }) : scaled) ?? {},
  };
}

/** Scripts name packaged pictures and animations; remote pictures are loaded anew when the document's image date changes. */
function mediaProps(componentType: unknown, props: AnyRecord): AnyRecord {
  const { source } = props;
  if (componentType === 'Lottie' && isValidString(source)) return { ...props, source: packagedAnimation(source) };
  if (componentType !== 'Image') return props;
  if (isValidString(source)) return { ...props, source: (APP_IMAGES as AnyRecord)[source] };
  if (!isRecord(source) || isPackagedImage(source) || !isValidString(source.uri)) return props;
  const date = GetScriptData('SCRIPT_INFO', 'image_update_date') ?? '20220101';
  return { ...props, source: { uri: `${source.uri}${source.uri.includes('?') ? '&' : '?'}${date}` } };
}

/** Props may hold blocks that stay live in the script. */
function currentProps({ datas, target }: RenderRequest, props: AnyRecord): AnyRecord {
  return Object.fromEntries(
    Object.entries(props).map(([name, value]) => [name, GetDynamicValue({ scriptBlock: value, datas, target })]),
  );
}

function drawNode(request: RenderRequest, bound: BoundNode, update: NodeUpdate = {}): ReactNode {
  const { script: node, target } = request;
  if (!CheckVisibility(node.visibility, target)) return null;

  const { key } = bound;
  const children = update.children ?? node.children;
  const datas = update.nextDatas ?? request.datas;
  const { hasSubScripts, nextScript, nextDatas } = ParseScriptFromData({ script: children, datas });
  if (hasSubScripts && !isValidArray(nextDatas)) {
    const script = CloneScript(nextScript);
    return RenderComponent({ ...request, script, datas: nextDatas, defaultKey: `${key}_child_0`, index: undefined });
  }
  if (hasSubScripts) {
    const items = (nextDatas as unknown[]).map((item, index) =>
      RenderComponent({
        ...request,
        script: CloneScript(nextScript),
        parent: node,
        datas: item,
        index,
        defaultKey: `${key}_child_${index}`,
      }),
    );
    return drawComponent(request, bound, update, items);
  }
  const content = contentOf(request, key, update.text ?? bound.text, children);
  return drawShadow(node.shadow, bound.style, drawComponent(request, bound, update, content));
}

function drawComponent(
  { script: node, navigation, renderForKey, getFunctionPropsForKey, ...request }: RenderRequest,
  { key, props, style }: BoundNode,
  { nextStyle, nextProps }: NodeUpdate,
  content: ReactNode,
): ReactNode {
  if (node.component === 'UserRender') return renderForKey?.(key);
  const all = {
    navigation,
    style: { ...style, ...nextStyle },
    ...currentProps(request as RenderRequest, props),
    ...nextProps,
    getFunctionPropsForKey,
  };
  return createElement(FindDynamicComponent(node.component), all, content);
}

function drawShadow(shadow: unknown, { borderRadius }: AnyRecord, content: ReactNode): ReactNode {
  if (!isPlainRecord(shadow)) return content;
  const style = { borderRadius, alignSelf: 'stretch', ...ConvertScriptStyle({ style: shadow.style }) } as const;
  return (
    <SoftShadow distance={4} startColor={APP_COLOR.appShadow} style={style} {...shadow.props}>
      {content}
    </SoftShadow>
  );
}

function contentOf(request: RenderRequest, key: string, text: unknown, children: unknown): ReactNode {
  const { script: node, datas, target } = request;
  const hasText = isValidString(text) || isRecord(text) || isValidNumber(text);
  if (!hasText) return drawChildren(request, key, children);
  return drawText(node.component, GetDynamicValue({ scriptBlock: text, datas, target }));
}

function drawText(componentType: string, text: ReactNode): ReactNode {
  return PLAIN_VIEWS.has(componentType) && isValidObject(text) ? <StyledText>{text}</StyledText> : text;
}

function drawChildren(request: RenderRequest, key: string, children: unknown): ReactNode {
  if (!isValidArray(children)) return undefined;
  return children.map((child, index) => {
    if (!isPlainRecord(child)) return typeof child === 'string' ? drawText(request.script.component, child) : null;
    return RenderComponent({
      ...request,
      script: child,
      parent: request.script,
      index,
      defaultKey: `${key}_child_${index}`,
    });
  });
}

/**
 * A button without a height fills its place. In a view that is as high as its content a share of that height says nothing:
 * browsers pass over it, but phones take it from whatever lies further outside.
 */
function fullHeight(parent: AnyRecord | undefined): ViewStyle {
  if (!PLAIN_VIEWS.has(parent?.component) || isValidObject(parent?.style?.height)) return { height: '100%' };
  const isRow = String(parent?.style?.flexDirection).startsWith('row');
  return { height: 'auto', ...(isRow ? { alignSelf: 'stretch' } : { flexGrow: 1 }) };
}

const holdsButtons = (children: unknown): boolean =>
  Array.isArray(children) &&
  children.some((child) => isPlainRecord(child) && (child.component === 'Button' || holdsButtons(child.children)));

function buttonProps(request: RenderRequest, { key, props, style }: BoundNode, identity: string): ColorButtonProps {
  const { script: node, datas, target, navigation, getFunctionPropsForKey } = request;
  const current = currentProps(request, props);
  const onButtonPress = GetDynamicFunction({
    scriptBlock: current.onButtonPress ?? node,
    key,
    analyticsKey: node.analyticsKey,
    datas,
    target,
    navigation,
    getFunctionPropsForKey,
  });
  return {
    key: identity,
    indicatorStyle: absoluteFillObject,
    indicatorSize: 'large',
    accessibilityLabel: SpokenName(node.analyticsKey),
    ...current,
    shadow: node.shadow,
    holdsButtons: holdsButtons(node.children),
    isVisible: () => CheckVisibility(node.visibility, target),
    viewStyle: { ...fullHeight(request.parent), ...style },
    buttonStyle: ConvertScriptStyle({ style: current.buttonStyle }),
    ...GetButtonStyleProps({
      buttonStyleType: node.buttonStyleType,
      textStyle: current.textStyle,
      buttonHeight: current.buttonHeight,
      viewStyle: style,
    }),
    onButtonPress: isValidFunction(onButtonPress) ? () => onButtonPress() : undefined,
    child: drawChildren(request, key, node.children),
  };
}
