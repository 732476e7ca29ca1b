/**
 * What an operator gets from others (keys, an own host for links) belongs to the installation, not into the sources. The
 * stores take each version code once. The version itself is that of package.json.
 */
module.exports = ({ config }) => {
  const versionCode = Number(process.env.KIVO_VERSION_CODE ?? 1);
  const links = process.env.EXPO_PUBLIC_KIVO_LINK_HOST;
  const { host } = links ? new URL(links) : {};
  return {
    ...config,
    android: {
      ...config.android,
      versionCode,
      ...(process.env.KIVO_GOOGLE_SERVICES && { googleServicesFile: process.env.KIVO_GOOGLE_SERVICES }),
      ...(host && {
        intentFilters: [
          {
            action: 'VIEW',
            autoVerify: true,
            data: [{ scheme: 'https', host }],
            category: ['BROWSABLE', 'DEFAULT'],
          },
        ],
      }),
    },
    ios: { ...config.ios, buildNumber: String(versionCode), ...(host && { associatedDomains: [`applinks:${host}`] }) },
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
