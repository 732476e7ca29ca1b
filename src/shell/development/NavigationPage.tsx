/*
 * Puts the app's navigators on trial, with buttons that open stack pages, popups, web pages,
 * message boxes and sheets, and a log of what the pages went through. Icons, font and toolkit host
 * are set while the module loads, before a component renders. Pages and popups draw the same set
 * of buttons, so they can be piled on each other. Mounts, focus changes and closings go through
 * `note` into one shared array. A second navigator lies over the first and is switched through a
 * module variable, because its switches sit in components that receive nothing but a navigation.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';
import { FillToolkitHost, type Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowActionSheet } from '../../../OvRNLibrary/src/common/popups/actionSheet';
import { ShowMessageBox } from '../../../OvRNLibrary/src/common/popups/messageBox';
import { LoadCustomIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { SetGlobalFontFamily } from '../../../OvRNLibrary/src/common/text/OvText';
import { SERVICE_ADDRESS } from '../../foundation/settings';
import { AppNavigator, CreateOtherNavigation } from '../../navigation/AppNavigator';
import { SetRightButtonFn } from '../../navigation/bindButtons';
import * as registry from '../../navigation/registry';
import { RenderCancelButton, RenderSettingButton, RenderTitleButtons } from '../../navigation/titleButtons';
import { toolkitEntries } from '../../navigation/toolkitEntries';
import { TRANSITIONS } from '../../navigation/transitions';
import * as viewers from '../../navigation/viewers';
import GLYPHS from '../../res/glyphs/kivoterCodes.json';

LoadCustomIcon(GLYPHS);
SetGlobalFontFamily('Pretendard');
FillToolkitHost(toolkitEntries);

const { GetCurNavigation, GetRootNavigation, GoMain, NavigationGoBack, SetCurNavigation, SetRootNavigation } = registry;
const { ShowPopupViewer, ShowStackViewer, ShowTitlePopupViewer, ShowWebpageViewer } = viewers;

/** What happened to the pages, for `window.navigation.events`. */
const events: string[] = [];
/**
 * `void` drops the new length that `push` returns, so the callbacks built on this return
 * undefined. The array is shared with `window.navigation`, so add to it and never put a new array
 * in its place.
 */
const note = (text: string) => void events.push(text);

function Button({ label, onPress }: { label: string; onPress: () => unknown }) {
  return (
    <Text role="button" style={styles.button} onPress={onPress}>
      {label}
    </Text>
  );
}

type TrialProps = { name?: string; closeFn?: (result?: unknown) => void; navigation?: Navigation };

/**
 * The page that most buttons open. Its handlers are arrow fields, so they keep `this` when they
 * are passed on as plain functions.
 */
class Trial extends SafeMountComponent<TrialProps> {
  static componentName = 'Trial';

  /**
   * The name is read once here, so the "gone" note carries the name from mounting, while the focus
   * notes read the current prop. The returned function is the counterpart that records the end of
   * the page.
   */
  didMount = (): (() => void) => {
    const { name } = this.props;
    note(`${name} mounted`);
    // Hands over this instance. `openPage` refers to `openSettings` and `leave` by string, so
    // renaming either field means changing the string there too; the compiler may not notice.
    SetRightButtonFn(this);
    return () => note(`${name} gone`);
  };

  onWillFocusFn = (): void => note(`${this.props.name} willFocus`);
  onDidFocusFn = (): void => note(`${this.props.name} didFocus`);
  onWillBlurFn = (): void => note(`${this.props.name} willBlur`);
  onDidBlurFn = (): void => note(`${this.props.name} didBlur`);

  openSettings = (): void => note(`${this.props.name} settings`);
  /**
   * Closes with 'left', whereas the button in the page closes with "result of A" for a page named
   * A, so the two ways of closing can be told apart by their value. Without a `closeFn` nothing
   * happens.
   */
  leave = (): void => this.props.closeFn?.('left');

  render(): ReactNode {
    const { name, closeFn } = this.props;
    return (
      <View style={styles.page}>
        <Text style={styles.title}>{name}</Text>
        <Choices />
        <TextInput placeholder="Write here" style={styles.input} />
        <Button label={`Close ${name}`} onPress={() => closeFn?.(`result of ${name}`)} />
      </View>
    );
  }
}

/**
 * Inherits the whole behaviour of Trial and differs in its `componentName`, which gives the title
 * popup a screen class of its own.
 */
class OtherTrial extends Trial {
  static componentName = 'OtherTrial';
}

/**
 * A plain function component, shown through `Element` where Trial goes through `Screen`. It has no
 * lifecycle handlers, so its mounting and focus leave no notes.
 */
const Box = ({ name, closeFn }: TrialProps) => (
  <View style={styles.box}>
    <Text style={styles.title}>{name}</Text>
    <Button label={`Close ${name}`} onPress={() => closeFn?.(`result of ${name}`)} />
  </View>
);

/**
 * `String` also copes with a missing result: closing without a value is noted as "closed with
 * undefined".
 */
const closeFn = (result: unknown) => note(`closed with ${String(result)}`);

/**
 * `more` is spread last and shallowly, so its keys win as a whole. Passing `{ title: 'X' }`
 * changes just the title, but passing `properties` replaces the name and the title buttons
 * together.
 */
const openPage = (name: string, more = {}) =>
  ShowStackViewer({
    Screen: Trial,
    title: name,
    closeFn,
    properties: {
      name,
      rightButton: RenderTitleButtons([
        RenderSettingButton({ functionName: 'openSettings' }),
        RenderCancelButton({ functionName: 'leave' }),
      ]),
    },
    ...more,
  });

/**
 * Trial draws these buttons and they open Trial again; this works because the screens are named
 * inside press handlers, not while rendering. The message box asks for the current navigation at
 * the press, so it follows whichever navigator is current by then.
 */
function Choices() {
  return (
    <View style={styles.choices}>
      {['A', 'B', 'C'].map((name) => (
        <Button key={name} label={`Page ${name}`} onPress={() => openPage(name)} />
      ))}
      <Button
        label="Popup"
        onPress={() => ShowPopupViewer({ Screen: Trial, closeFn, properties: { name: 'Popup' } })}
      />
      <Button label="Box" onPress={() => ShowPopupViewer({ Element: Box, closeFn, properties: { name: 'Box' } })} />
      <Button
        label="Title popup"
        onPress={() => ShowTitlePopupViewer({ Screen: OtherTrial, title: 'Title popup', properties: { name: 'T' } })}
      />
      <Button
        label="Web page"
        onPress={() => ShowWebpageViewer({ title: 'Web page', url: `${SERVICE_ADDRESS}/toolkit/ask.html` })}
      />
      <Button
        label="Message"
        onPress={() =>
          ShowMessageBox(GetCurNavigation(), {
            titleText: 'Title',
            messageText: 'A question',
            leftButtonText: 'No',
            rightButtonText: 'Yes',
            rightButtonFn: () => true,
          })
        }
      />
      <Button
        label="Sheet"
        onPress={() => ShowActionSheet({ child: <Box name="Sheet" />, onClosed: () => note('sheet closed') })}
      />
      <Button label="Main" onPress={() => GoMain()} />
    </View>
  );
}

/**
 * Adds one popup button for each key of TRANSITIONS, so a new transition shows up here without a
 * change.
 */
function MainTrial({ navigation }: { navigation: Navigation }) {
  // The initializer of `useState` serves as a run-once step during the first render, so the root
  // navigation is registered before the children render and before effects run. The state value
  // itself is not used.
  useState(() => SetRootNavigation(navigation));
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <Text style={styles.title}>Main</Text>
      <Choices />
      <View style={styles.choices}>
        {Object.keys(TRANSITIONS).map((transitionType) => (
          <Button
            key={transitionType}
            label={transitionType}
            onPress={() => ShowPopupViewer({ Screen: Trial, transitionType, properties: { name: transitionType } })}
          />
        ))}
      </View>
      <Button label="Second navigator" onPress={() => showOther(true)} />
    </ScrollView>
  );
}

/**
 * Does nothing until the effect of NavigationPage puts the state setter here. The buttons call it
 * through an arrow function, so they read the variable at the press and find the setter even
 * though they were rendered earlier.
 */
let showOther: (shown: boolean) => void = () => {};

function OtherTrialMain({ navigation }: { navigation: Navigation }) {
  // Makes this navigator current for as long as it is mounted. When it is hidden, the cleanup
  // calls the setter without a navigation, so the registry isn't left holding one that is gone.
  useEffect(() => {
    SetCurNavigation(navigation);
    return () => SetCurNavigation();
  }, [navigation]);
  return (
    <View style={styles.other}>
      <Text style={styles.title}>Second</Text>
      <Choices />
      <Button label="Hide" onPress={() => showOther(false)} />
    </View>
  );
}

/**
 * Lives at module level, so the navigator gets the same function on each render.
 */
function hideOther(): boolean {
  showOther(false);
  return true;
}

/** Every kind of page, one above the other. `window.navigation` holds the functions and what happened. */
export function NavigationPage() {
  const [isOtherShown, setOtherShown] = useState(false);
  useEffect(() => {
    // React keeps a state setter the same for the component's whole life, so storing it once is
    // enough.
    showOther = setOtherShown;
    const open = { ...registry, ...viewers, openPage, Trial, OtherTrial, events, GetRootNavigation, NavigationGoBack };
    Object.assign(globalThis, { navigation: open });
  }, []);
  // The first navigator stays mounted whatever the state, so its pages survive showing and hiding
  // the second. The second comes later in the tree and therefore lies on top; hiding it unmounts
  // it and runs its cleanup.
  return (
    <View style={styles.page}>
      <AppNavigator first="Main" Screen={MainTrial} />
      {isOtherShown ? (
        <View style={StyleSheet.absoluteFill}>
          <CreateOtherNavigation Screen={OtherTrialMain} onBackFromFirst={hideOther} />
        </View>
      ) : null}
    </View>
  );
}

/**
 * The background of `other` has the alpha EE, 238 of 255 or about 93 %, so the pages below shimmer
 * through.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#FFFFFF' },
  other: { flex: 1, backgroundColor: '#FFFFFFEE', padding: 16, justifyContent: 'center' },
  content: { padding: 16, gap: 16 },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 8 },
  title: { fontSize: 20, fontWeight: '700', padding: 8 },
  button: { color: '#0A8F3F', fontWeight: '600', padding: 8 },
  input: { margin: 8, padding: 8, borderWidth: 1, borderColor: '#CCCCCC', borderRadius: 6 },
  box: { flex: 1, margin: 40, padding: 16, borderRadius: 12, backgroundColor: '#FFFFFF' },
});
