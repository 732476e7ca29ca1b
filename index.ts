import { registerRootComponent } from 'expo';
import type { ComponentType } from 'react';
import { LogBox } from 'react-native';
import { LoadTextFonts } from './OvRNLibrary/src/common/text/fonts';
import { App } from './src/shell/App';
import { StartAppModules } from './src/shell/start/modules';
import { AddAppLog, UploadUserLog } from './src/foundation/appLog';
import { SetBuiltInLocalization } from './src/foundation/words/texts';
import { uncaught } from './src/platform/uncaught';
import { LOCAL_LOCALIZATION } from './src/script-data/localization';
import { StartScriptEngine } from './src/script/start';
import { OWN_TEXTS } from './src/texts/own';

LogBox.ignoreAllLogs();
LoadTextFonts();
SetBuiltInLocalization(
  () => LOCAL_LOCALIZATION,
  () => OWN_TEXTS,
);
StartScriptEngine();
StartAppModules();

let root: ComponentType = App;

// The literal comparison lets the bundler drop everything in here from a released build.
if (process.env.EXPO_PUBLIC_KIVO_DEVELOPMENT === '1') {
  const { developmentPage } =
    require('./src/shell/development/pages') as typeof import('./src/shell/development/pages');
  const { showFoundation } =
    require('./src/shell/development/foundation') as typeof import('./src/shell/development/foundation');
  const { showApi } = require('./src/shell/development/api') as typeof import('./src/shell/development/api');
  showFoundation();
  showApi();
  root = developmentPage(globalThis.location?.search ?? '') ?? root;
}

try {
  registerRootComponent(root);
} catch (error) {
  const response = JSON.stringify(error, Object.getOwnPropertyNames(error));
  AddAppLog('App Catch Error !!!', response);
  void UploadUserLog({ functionName: 'App Catch Error !!!', response });
}

// One press or timer that fails must not end the app, with a ride on perhaps.
uncaught.follow((error) =>
  AddAppLog('Uncaught error', `${String(error)}\n${(error as Error | undefined)?.stack ?? ''}`),
);
