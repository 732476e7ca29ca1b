const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');
const { keepToTrial } = require('./tools/settings.cjs');

// Releases are made in the other mode.
if (process.env.NODE_ENV === 'development') keepToTrial(process.env);

const config = getDefaultConfig(__dirname);
config.resolver.assetExts.push('wasm', 'woff2');

// The navigator asks for this one function, which phones no longer have, by loading every part of React Native at the start.
config.resolver.resolveRequest = (context, name, platform) =>
  platform === 'web' && name === '../InteractionManager'
    ? { type: 'empty' }
    : context.resolveRequest(context, name, platform);

// The settings and the app's own record, with its version, are written into the code: code prepared for others must not be
// taken from the cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify([settings.sort(([a], [b]) => (a < b ? -1 : 1)), getConfig(__dirname).exp]);

// In the browser a module runs when something first uses it: running all of them would hold up the first drawing. On phones
// some have to run at the start, such as the one that names the task for positions in the background.
config.transformer.getTransformOptions = async (_entries, { platform }) => ({
  transform: { experimentalImportSupport: true, inlineRequires: platform === 'web' },
});

module.exports = config;
