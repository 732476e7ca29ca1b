/*
 * Draws scripts from the script document, lets the user switch between them and runs app functions
 * typed in by name. Stored records are loaded first, then the script data, and drawing waits for
 * both. The chosen name lives in ScriptPage, which takes it from the address at the start and
 * afterwards from the row of names or from the console.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';
import { LoadCustomIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { SetGlobalFontFamily } from '../../../OvRNLibrary/src/common/text/OvText';
import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { InitialLoadLocalStorage } from '../../foundation/stored/records';
import { GetScriptData } from '../../foundation/scriptDocument';
import { parseJson } from '../../foundation/values';
import GLYPHS from '../../res/glyphs/kivoterCodes.json';
import { AddDynamicComponents, FindDynamicComponent } from '../../script/engine/components';
import { InitScriptData } from '../../script/engine/loader';
import { GetScript } from '../../script/engine/scripts';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';
import { developmentScripts } from './scriptExports';
import { AppLayers } from './toolkit/AppLayers';

// The home screen's texts show even before the scanner's panel is there.
if (!FindDynamicComponent('QRScanButton')) AddDynamicComponents({ QRScanButton: FindDynamicComponent('View') });

// Runs while the module loads, so icons and font are set before the first text is drawn.
LoadCustomIcon(GLYPHS);
SetGlobalFontFamily('Pretendard');

/** One script, or the scripts of a list such as "MAIN_VIEW_SCRIPT", by the name in the address: `?script=Banners`. */
const asked = () => new URLSearchParams(globalThis.location?.search ?? '').get('script') || 'MAIN_VIEW_SCRIPT';

/**
 * Draws a view script of the current document and runs app functions by name. In a browser `window.script` holds the
 * functions of the script engine.
 */
export function ScriptPage() {
  const [isLoaded, setLoaded] = useState(false);
  // `asked` is passed uncalled, so the address is read once at the first render and later choices
  // are not overwritten by it.
  const [name, setName] = useState(asked);

  useEffect(() => {
    // Set before the loading starts, so the console has the functions even while the page is still
    // empty. `show` is the state setter, so a script can be chosen from there too.
    (globalThis as { script?: object }).script = developmentScripts({ show: setName });
    // The order matters: the script data is initialized after the stored records are in. If either
    // step fails, `isLoaded` stays false and neither scripts nor command line appear.
    void InitialLoadLocalStorage()
      .then(() => InitScriptData())
      .then(() => setLoaded(true));
  }, []);

  return (
    <AppLayers>
      <View style={styles.page}>{isLoaded && <Scripts name={name} choose={setName} />}</View>
    </AppLayers>
  );
}

/**
 * Names in here stand for lists of script names; any other name is looked up as a single script. A
 * further list has to be added here to be resolved as one.
 */
const LISTS = ['MAIN_VIEW_SCRIPT', 'RIDING_VIEW_SCRIPT'];

/**
 * For a list, each entry is looked up and the results are joined one level deep, so an entry that
 * yields an array adds its items singly. A list missing from the document gives undefined.
 */
function scriptsOf(name: string): unknown {
  if (!LISTS.includes(name)) return GetScript(name);
  return GetScriptData<string[]>('VIEW_SCRIPTS', name)?.flatMap((entry) => GetScript(entry));
}

/**
 * `GetScript` without a name supplies the table whose keys become buttons. The `key` on the view
 * remounts it when another name is chosen, so no state carries over from the script before.
 */
function Scripts({ name, choose }: { name: string; choose: (name: string) => void }): ReactNode {
  const names = [...LISTS, ...Object.keys(GetScript() ?? {})];
  return (
    <>
      <ScrollView horizontal style={styles.names}>
        {names.map((other) => (
          <Text
            key={other}
            role="button"
            onPress={() => choose(other)}
            style={[styles.name, other === name && styles.chosen]}
          >
            {other}
          </Text>
        ))}
      </ScrollView>
      <ScrollView style={styles.page} contentContainerStyle={styles.content} testID="drawn">
        <DynamicComponentView key={name} scripts={scriptsOf(name)} />
      </ScrollView>
      <Command />
    </>
  );
}

/**
 * Stays mounted while scripts are switched, so what was typed remains. Automatic capitals are off
 * because they would alter function names and keys.
 */
function Command() {
  const [name, setName] = useState('ShowScriptMessagePopup');
  const [props, setProps] = useState('{"messagePopupDataKey": "noRidingRegion"}');
  // A null or undefined outcome of parsing becomes an empty object, so the function always gets
  // props. Its own result is dropped.
  const run = () => void ExcuteAppFunction(name, parseJson(props) ?? {});
  return (
    <View style={styles.command}>
      <TextInput aria-label="Command" value={name} onChangeText={setName} style={styles.input} autoCapitalize="none" />
      <TextInput aria-label="Props" value={props} onChangeText={setProps} style={styles.input} autoCapitalize="none" />
      <Text role="button" onPress={run} style={styles.run}>
        Run
      </Text>
    </View>
  );
}

const text = { fontFamily: 'Pretendard', fontSize: 14 };

/**
 * `flexGrow: 0` on `names` stops the horizontal list from taking a share of the page's height, as
 * a ScrollView grows by default.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#ffffff' },
  names: { flexGrow: 0, borderBottomWidth: 1, borderBottomColor: '#00000022' },
  name: { ...text, padding: 10, color: APP_COLOR.appText },
  chosen: { color: '#00A843' },
  content: { padding: 16, flexGrow: 1 },
  command: { padding: 8, gap: 4, backgroundColor: '#F1F3F4' },
  input: { ...text, padding: 8, backgroundColor: '#ffffff', borderRadius: 6 },
  run: { ...text, padding: 10, textAlign: 'center', backgroundColor: '#00A843', color: '#ffffff', borderRadius: 6 },
});
