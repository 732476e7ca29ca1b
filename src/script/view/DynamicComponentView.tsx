import type { ReactNode } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { HideIndicator, RenderIndicator, type IndicatorHost } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { UsingTooltip, type TooltipScript } from '../../../OvRNLibrary/src/common/overlays/tooltip';
import { ShowActionSheet } from '../../../OvRNLibrary/src/common/popups/actionSheet';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
import {
  CloneScript,
  isValidArray,
  isValidFunction,
  isValidObject,
  isValidString,
  type AnyRecord,
} from '../../foundation/values';
import { GetCurNavigation } from '../../navigation/registry';
import { ShowPopupViewer, ShowStackViewer, type Closer } from '../../navigation/viewers';
import { leadsNowhere } from '../engine/registry';
import { GetScript, SetDynamicValue } from '../engine/scripts';
import { GetDynamicValue } from '../engine/values';
import { hideOtherNavigation, leavesOtherNavigation, navigationFor } from './otherNavigation';
import { RenderComponent, type NodeHooks } from './render';

export interface DynamicComponentViewProps extends NodeHooks {
  /** One node or a list of them. */
  scripts?: any;
  datas?: unknown;
  navigation?: Navigation;
  style?: StyleProp<ViewStyle>;
  defaultKey?: string;
  tooltip?: TooltipScript;
  /** Takes the place of the engine's `SetDynamicValue` for the nodes of this view. */
  setDynamicValue?: (request: AnyRecord) => void;
  [containerProp: string]: unknown;
}

type ValueToSet = { type?: string; key?: string; value?: unknown; update?: boolean };

/** Draws script nodes and is their host: their calls reach its methods, and it keeps the values they store. */
export class DynamicComponentView extends SafeMountComponent<DynamicComponentViewProps> implements IndicatorHost {
  static componentName = 'DynamicComponentView';

  showIndicator?: boolean;

  SetDynamicValue = ({ type, key, value, update = false }: ValueToSet): void => {
    const request = { type, key, value, target: this, update };
    const { setDynamicValue } = this.props;
    if (isValidFunction(setDynamicValue)) setDynamicValue(request);
    else SetDynamicValue(request);
  };

  GetDynamicValue = (request: { scriptBlock: unknown; setDynamicValueFn?: (value: unknown) => void }): unknown =>
    GetDynamicValue({ ...request, target: this });

  render(): ReactNode {
    const { scripts, datas, navigation, style, defaultKey = 'MainScript', tooltip, ...others } = this.props;
    const { getTextForKey, getPropsForKey, getStyleForKey, renderForKey, getFunctionPropsForKey, ...container } =
      others;
    delete container.setDynamicValue;
    const nodes: unknown[] = isValidArray(scripts) ? scripts : [scripts];
    const ownStyle = getStyleForKey ? getStyleForKey({ key: defaultKey, style, datas }) : style;
    return UsingTooltip({
      tooltip,
      render: () => (
        <Animated.View {...container} style={ownStyle}>
          {nodes.map((script, index) =>
            RenderComponent({
              target: this,
              navigation,
              // Drawing settles values in the script; a copy lets the next drawing see what has changed since.
              script: CloneScript(script),
              datas,
              defaultKey: `${defaultKey}_${index}`,
              getTextForKey,
              getPropsForKey,
              getStyleForKey,
              renderForKey,
              getFunctionPropsForKey,
            }),
          )}
          {RenderIndicator(this)}
        </Animated.View>
      ),
    });
  }
}

/** A button in the header of a page. */
export const scriptButton = (scripts: unknown): ReactNode => (
  <DynamicComponentView scripts={scripts} style={{ width: 52, height: 44 }} />
);

const nothing: Closer = () => {};

/** The closers of the sheet and the popup opened last. A call without a list of scripts closes the held one. */
const held: { sheet?: Closer; popup?: Closer } = {};

export const sheetStyle = () =>
  ({
    flexGrow: 0,
    flexShrink: 0,
    backgroundColor: '#ffffff',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    paddingBottom: Math.max(GetIPhoneXBottomSpace(), 20),
    overflow: 'hidden',
  }) as const;

/** Keeps a closer until what it closes has gone; a newer one that took its place stays. */
function hold(place: 'sheet' | 'popup', close: Closer): { closer: Closer; drop: () => void } {
  held[place] = close;
  return {
    closer: close,
    drop: () => {
      if (held[place] === close) held[place] = undefined;
    },
  };
}

function closeHeld(place: 'sheet' | 'popup'): Closer {
  held[place]?.();
  return nothing;
}

export function ShowDynamicComponentActionSheet({
  navigation = GetCurNavigation(),
  scripts,
  modal = true,
  onClosed,
}: {
  navigation?: Navigation;
  scripts?: any;
  modal?: boolean;
  onClosed?: () => void;
} = {}): Closer {
  if (!navigation) return nothing;
  if (!isValidArray(scripts) && held.sheet) return closeHeld('sheet');
  const close = ShowActionSheet({
    navigation,
    modal,
    closeFn: onClosed,
    onClosed: () => drop(),
    child: (
      <DynamicComponentView
        navigation={navigation}
        scripts={scripts}
        defaultKey="DynamicComponentActionSheet"
        style={sheetStyle()}
      />
    ),
  });
  const { closer, drop } = hold('sheet', close);
  return closer;
}

export interface DynamicPageOptions extends NodeHooks {
  navigation?: Navigation;
  dynamicComponentData?: { scriptKey?: string; scripts?: unknown; datas?: unknown };
  scripts?: unknown;
  navigationProps?: AnyRecord;
  showOtherNavigation?: boolean;
  style?: AnyRecord;
  onClosed?: (...args: unknown[]) => void;
  componentDidMountFn?: (...args: unknown[]) => void;
  componentWillUnmountFn?: (...args: unknown[]) => void;
}

function scriptsOf({ scripts, dynamicComponentData }: DynamicPageOptions): unknown {
  if (isValidObject(scripts)) return scripts;
  const { scriptKey, scripts: inline } = dynamicComponentData ?? {};
  const named = isValidString(scriptKey) ? GetScript(scriptKey) : undefined;
  return isValidObject(named) && Object.keys(named).length > 0 ? named : inline;
}

function pageProperties(options: DynamicPageOptions, scripts: unknown, defaultKey: string, style: AnyRecord) {
  const { getTextForKey, getPropsForKey, getStyleForKey, renderForKey, getFunctionPropsForKey } = options;
  return {
    scripts,
    datas: options.dynamicComponentData?.datas,
    defaultKey,
    style: { ...style, ...options.style },
    getTextForKey,
    getPropsForKey,
    getStyleForKey,
    renderForKey,
    getFunctionPropsForKey,
  };
}

const POPUP_PAGE = { modal: true, transitionType: 'fadeIn', withoutAnimation: false, withoutGesture: false };

/** Shows script nodes over the dimmed screen. */
export async function ShowDynamicComponentPopupView(options: DynamicPageOptions = {}): Promise<Closer | undefined> {
  const scripts = scriptsOf(options);
  if (leadsNowhere(!isValidObject(scripts))) return undefined;
  const { showOtherNavigation = false, navigationProps = POPUP_PAGE } = options;
  const navigation = await navigationFor(options.navigation, showOtherNavigation);
  if (!navigation) return nothing;
  if (!isValidArray(scripts) && held.popup) {
    if (showOtherNavigation) hideOtherNavigation();
    return closeHeld('popup');
  }
  const close = ShowPopupViewer({
    navigation,
    ...navigationProps,
    Element: DynamicComponentView,
    properties: pageProperties(options, scripts, 'DynamicComponentPopup', {
      flexGrow: 0,
      flexShrink: 0,
      overflow: 'hidden',
      // The dimmed layer is a row: what grows in it is meant to fill it in height as well.
      ...(options.style?.flexGrow && { alignSelf: 'stretch' }),
    }),
    onClosed: options.onClosed,
    componentDidMountFn: (...args: unknown[]) => {
      ExcuteAppFunction('HideSplashView');
      HideIndicator();
      ExcuteFunction(options.componentDidMountFn, ...args);
    },
    componentWillUnmountFn: (...args: unknown[]) => {
      if (showOtherNavigation) hideOtherNavigation();
      ExcuteFunction(options.componentWillUnmountFn, ...args);
      drop();
    },
  });
  const { closer, drop } = hold('popup', close ?? nothing);
  return closer;
}

const STACK_PAGE = { backButton: true, withoutGesture: false, withoutBorder: true };

/** Shows script nodes as a page of their own. */
export async function ShowDynamicComponentStackView(options: DynamicPageOptions = {}): Promise<Closer | undefined> {
  const scripts = scriptsOf(options);
  if (leadsNowhere(!isValidObject(scripts))) return undefined;
  const leave = leavesOtherNavigation(options.showOtherNavigation);
  const navigation = await navigationFor(options.navigation, options.showOtherNavigation);
  if (!navigation) return nothing;
  const { navigationProps = STACK_PAGE, onClosed, componentDidMountFn, componentWillUnmountFn } = options;
  ShowStackViewer({
    navigation,
    ...navigationProps,
    Screen: DynamicComponentView,
    properties: pageProperties(options, scripts, 'DynamicComponent_StackView', {
      flex: 1,
      marginBottom: GetIPhoneXBottomSpace(),
    }),
    onClosed,
    componentDidMountFn,
    componentWillUnmountFn: (...args: unknown[]) => {
      leave();
      ExcuteFunction(componentWillUnmountFn, ...args);
    },
  });
  return nothing;
}
