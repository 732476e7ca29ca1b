import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import { app } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { isValidString, type AnyRecord } from '../foundation/values';
import { ShowPopupViewer } from '../navigation/viewers';
import { FindDynamicComponent } from '../script/engine/components';
import { ExcuteNavigateAction, leadsNowhere } from '../script/engine/registry';
import { GetScript } from '../script/engine/scripts';
import { leavesOtherNavigation, navigationFor } from '../script/view/otherNavigation';

interface Hooks {
  /** Opens the form on the second navigator, which leaves with it. */
  showOtherNavigation?: boolean;
  onClosed?: () => void;
  componentDidMountFn?: (...args: unknown[]) => void;
  componentWillUnmountFn?: (...args: unknown[]) => void;
  [hookOfTheForm: string]: unknown;
}

interface StackOptions extends Hooks {
  navigation?: Navigation;
  /** Of the page, such as its title. */
  navigationProps?: AnyRecord;
  formFieldScriptKey?: string;
  formFieldProps?: AnyRecord;
}

interface PopupOptions extends Hooks {
  navigation?: Navigation;
  formFieldScriptKey?: string;
  style?: AnyRecord;
  modal?: boolean;
  transitionType?: string;
}

/** The form that is on the screen. It is not opened a second time. */
let shownKey: string | undefined;

const isShown = (key: unknown) => isValidString(key) && key === shownKey;

/** A link may name a country that has no form of its own. */
const isForm = (key: unknown): key is string => isValidString(key) && Boolean(GetScript('FormFields', key).formField);

/** A form counts as shown while its page is there: one that could not open must not be refused from then on. */
const whileShown = (key: string | undefined, { componentDidMountFn, componentWillUnmountFn }: Hooks) => ({
  componentDidMountFn: (...args: unknown[]) => {
    shownKey = key;
    ExcuteFunction(componentDidMountFn, ...args);
  },
  componentWillUnmountFn: (...args: unknown[]) => {
    if (shownKey === key) shownKey = undefined;
    ExcuteFunction(componentWillUnmountFn, ...args);
  },
});

const hooksOfForm = ({ onButtonPressForKey, getTextForKey, getStyleForKey, getPropsForKey }: Hooks) => ({
  onButtonPressForKey,
  getTextForKey,
  getStyleForKey,
  getPropsForKey,
});

/** Whether the form's button sends a request that only a logged-in rider may send. */
const needsLogin = (scriptKey: unknown): boolean =>
  isValidString(scriptKey) && GetScript('FormFields', scriptKey).submitButton?.appFunction?.props?.useToken === true;

/** Opens a form of the script data by its key. */
export function ShowFormFieldScriptStack(options: StackOptions): void {
  const { navigation, navigationProps, formFieldScriptKey, formFieldProps, showOtherNavigation, onClosed } = options;
  if (isShown(formFieldScriptKey) || leadsNowhere(!isForm(formFieldScriptKey))) return;
  const props = {
    showOtherNavigation: !navigation && showOtherNavigation,
    Screen: 'FormFieldScriptView',
    backButton: true,
    withoutGesture: false,
    withoutBorder: true,
    ...navigationProps,
    properties: { scriptKey: formFieldScriptKey, ...hooksOfForm(options), ...formFieldProps },
    onClosed,
    ...whileShown(formFieldScriptKey, options),
  };
  const open = () => ExcuteNavigateAction({ navigation, navigateAction: { functionName: 'ShowStackViewer', props } });
  // Asked for the login afterwards, a visitor would have filled the form in for nothing.
  if (needsLogin(formFieldScriptKey)) app.CheckLoginUser(open);
  else open();
}

export const FormFunctions = () => ({
  ShowFormFieldScriptStack,

  ShowFormFieldScriptPopup: async (options: PopupOptions) => {
    const { formFieldScriptKey: scriptKey, style, modal = true, transitionType = 'fadeIn', onClosed } = options;
    if (isShown(scriptKey) || leadsNowhere(!isForm(scriptKey))) return;
    const usesOther = !options.navigation && options.showOtherNavigation === true;
    const leave = leavesOtherNavigation(usesOther);
    const hooks = whileShown(scriptKey, options);
    const close = ShowPopupViewer({
      navigation: await navigationFor(options.navigation, usesOther),
      transitionType,
      Element: FindDynamicComponent('FormFieldScriptView'),
      properties: { scriptKey, style: { ...POPUP, ...style }, inPopup: true, ...hooksOfForm(options) },
      modal,
      onClosed,
      ...hooks,
      componentWillUnmountFn: (...args: unknown[]) => {
        leave();
        hooks.componentWillUnmountFn(...args);
      },
    });
    if (!close) leave();
  },
});

const POPUP = { backgroundColor: '#FFFFFF', borderRadius: 12, marginHorizontal: 16 };
