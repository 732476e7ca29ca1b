import { registerRootComponent } from 'expo';
import type { ComponentType } from 'react';
import { LoadTextFonts } from './OvRNLibrary/src/common/text/fonts';
import { FirstPage } from './src/app/FirstPage';

LoadTextFonts();

let root: ComponentType = FirstPage;

// The literal comparison lets the bundler drop everything in here from a released build.
if (process.env.EXPO_PUBLIC_KIVO_DEVELOPMENT === '1') {
  const { developmentPage } = require('./src/app/development') as typeof import('./src/app/development');
  root = developmentPage(globalThis.location?.search ?? '') ?? root;
}

registerRootComponent(root);
