import { registerRootComponent } from 'expo';
import type { ComponentType } from 'react';
import { LoadTextFonts } from './OvRNLibrary/src/common/text/fonts';
import { StartAccountFields } from './src/account/storeFields';
import { FirstPage } from './src/app/FirstPage';
import { DevLogViewer } from './src/app/logs/DevLogViewer';
import { UserDevLogSearchView } from './src/app/logs/UserDevLogSearchView';
import { SetBuiltInLocalization } from './src/foundation/texts';
import { LOCAL_LOCALIZATION } from './src/script-data/localization';
import { AddDynamicComponents } from './src/script/engine/components';
import { StartScriptEngine } from './src/script/start';

LoadTextFonts();
SetBuiltInLocalization(LOCAL_LOCALIZATION);
StartScriptEngine();
StartAccountFields();
AddDynamicComponents({ DevLogViewer, UserDevLogSearchView });

let root: ComponentType = FirstPage;

// The literal comparison lets the bundler drop everything in here from a released build.
if (process.env.EXPO_PUBLIC_KIVO_DEVELOPMENT === '1') {
  const { developmentPage } = require('./src/app/development') as typeof import('./src/app/development');
  const { showFoundation } = require('./src/app/developmentGlobals') as typeof import('./src/app/developmentGlobals');
  const { showApi } = require('./src/app/developmentApi') as typeof import('./src/app/developmentApi');
  showFoundation();
  showApi();
  root = developmentPage(globalThis.location?.search ?? '') ?? root;
}

registerRootComponent(root);
