const { privacyManifests } = require('./tools/native/collected.cjs');
const { checkHosts } = require('./tools/settings.cjs');

/** Opens the app for secure links that begin so. On iPhones the host itself says which of its paths it means. */
const opensFor = ({ host, pathname }) => ({
  action: 'VIEW',
  autoVerify: true,
  data: [{ scheme: 'https', host, ...(pathname !== '/' && { pathPrefix: pathname }) }],
  category: ['BROWSABLE', 'DEFAULT'],
});

/** The stores compare it as a number. */
function readVersionCode({ KIVO_VERSION_CODE: code }) {
  if (code && !/^[1-9]\d*$/.test(code)) {
    throw new Error(`KIVO_VERSION_CODE has to be a whole number such as 13, and is "${code}".`);
  }
  return Number(code || 1);
}

/**
 * What an operator gets from others (keys, an own host for links) belongs to the installation, not into the sources. The
 * stores take each version code once. The version itself is that of package.json.
 */
module.exports = ({ config }) => {
  checkHosts(process.env);
  const versionCode = readVersionCode(process.env);
  const {
    EXPO_PUBLIC_KIVO_SERVICE: service,
    EXPO_PUBLIC_KIVO_LINK_HOST: links,
    EXPO_PUBLIC_KIVO_SHORT_LINKS: shortLinks = service && service.replace(/\/*$/, '/l/'),
    EXPO_PUBLIC_KIVO_MESSENGER_LINK_HOST: messenger,
  } = process.env;
  const addresses = [links, shortLinks].filter((address) => address?.startsWith('https:')).map((one) => new URL(one));
  return {
    ...config,
    scheme: [config.scheme, ...(messenger ? [new URL(messenger).protocol.slice(0, -1)] : [])],
    android: {
      ...config.android,
      versionCode,
      ...(process.env.KIVO_GOOGLE_SERVICES && { googleServicesFile: process.env.KIVO_GOOGLE_SERVICES }),
      intentFilters: addresses.map(opensFor),
    },
    ios: {
      ...config.ios,
      buildNumber: String(versionCode),
      privacyManifests,
      // Even an empty list would want a signature that allows such links.
      ...(addresses.length > 0 && {
        associatedDomains: [...new Set(addresses.map(({ host }) => `applinks:${host}`))],
      }),
    },
    plugins: [
      ...config.plugins,
      [
        'react-native-maps',
        {
          androidGoogleMapsApiKey: process.env.KIVO_MAPS_KEY_ANDROID ?? 'none',
          iosGoogleMapsApiKey: process.env.KIVO_MAPS_KEY_IOS ?? 'none',
        },
      ],
    ],
  };
};
